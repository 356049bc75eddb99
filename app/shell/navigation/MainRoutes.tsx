import {AppStack} from './AppStack'
import {AuthStack} from './AuthStack'
import {Contact, Maintenance, Secret} from './appScreens'
import {MainStack} from './MainStack'
import {RegisterInfoStack} from './RegisterInfoStack'
import type {AppServices} from './routes'

const AREAS = {
  Home: AuthStack,
  Contact,
  Secret,
  Main: MainStack,
  RegisterInfo: RegisterInfoStack,
  Maintenance,
}

export type Area = keyof typeof AREAS

interface MainRoutesProps extends AppServices {
  /** Read once, when the app has something to show. */
  defaultScreen?: Area
}

/** The areas of the app. Each is left for another as a whole. */
export const MainRoutes = ({defaultScreen = 'Home', onCheckPhotoUser, onPressCheckPayFunction}: MainRoutesProps) => (
  <AppStack
    screens={AREAS}
    initialRouteName={defaultScreen}
    initialParams={{onCheckPhotoUser, onPressCheckPayFunction}}
    options={{Maintenance: {gestureEnabled: false}}}
  />
)
