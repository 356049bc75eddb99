import {authRoutes} from '#/app/features/auth/routes'
import {callRoutes} from '#/app/features/calls/routes'
import {discoveryRoutes} from '#/app/features/discovery/routes'
import {invitationRoutes} from '#/app/features/invitations/routes'
import {messagingRoutes} from '#/app/features/messaging/routes'
import {myProfileRoutes} from '#/app/features/my-profile/routes'
import {profileRoutes} from '#/app/features/profile/routes'
import {purchaseRoutes} from '#/app/features/purchases/routes'
import {registrationRoutes} from '#/app/features/registration/routes'
import {settingsRoutes} from '#/app/features/settings/routes'
import {legalRoutes} from '#/app/legal/routes'
import {route} from '#/app/navigation/routeTypes'

export interface MainRouteParams {
  /** How a closed account was restored at this sign-in: a `REACTIVATION_TYPE`, or empty. */
  comebackFrom?: string
  fromRegister?: boolean
}

const oneScreenTab = () => route('MainTab', () => require('./stacks').OneScreenTab)

/** The routes that contain other routes. */
const navigators = {
  AuthStack: route('Root', () => require('./stacks').AuthStack),
  RegisterInfo: route('Root', () => require('./stacks').RegisterInfoStack),
  Main: route<MainRouteParams | undefined>('Root', () => require('./MainStack').MainStack),
  MainTab: route('Main', () => require('./BottomTabs').BottomTabs),
  DiscoveryTab: oneScreenTab(),
  SearchTab: route('MainTab', () => require('./SearchTab').SearchTab),
  MessageTab: oneScreenTab(),
  InvitationTab: oneScreenTab(),
  /** Set by a link: an editor to open, or the sheet that sells boosts. */
  MyAccountTab: route<{hash?: string; showBoost?: boolean} | undefined>(
    'MainTab',
    () => require('./stacks').OneScreenTab,
  ),
}

/** Every screen of the app by the name of its route. */
export const appScreens = {
  ...navigators,
  ...authRoutes,
  ...callRoutes,
  ...discoveryRoutes,
  ...invitationRoutes,
  ...legalRoutes,
  ...messagingRoutes,
  ...myProfileRoutes,
  ...profileRoutes,
  ...purchaseRoutes,
  ...registrationRoutes,
  ...settingsRoutes,
}

type Declared = typeof appScreens

declare module '#/app/navigation/routeTypes' {
  interface AppRoutes extends Declared {}
}
