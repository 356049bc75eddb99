import type {REACTIVATION_TYPE} from '#/app/config/appConstants'

/** The screens of the five tabs, by the names under which the app knows the active tab. */
export const tabbarScreens = ['Discovery', 'Demandes', 'Messages', 'Search', 'MyAccount'] as const

/** What opens over the tabs for a signed-in member. */
export const otherScreens = [
  'Chat',
  'Notifications',
  'ChangeEmail',
  'EmailDuplicated',
  'ChangeFirstname',
  'ChangePassword',
  'Blacklist',
  'SettingNotification',
  'CGU',
  'Privacy',
  'DataPrivacy',
  'LegalNotice',
  'BlurPhoto',
  'SalePromo',
  'Settings',
  'EditMyProfile',
  'EditCriteria',
  'ServiceMessage',
  'EditProfile',
  'RefusedInvitation',
  'EditMyDesires',
  'Subscription',
  'Profile',
  'SearchFilter',
  'SendSuperInvitation',
  'PromoSubscription',
  'VerificationLiveness',
  'ChoosePlanSubscription',
  'EnterCode',
  'ApplyCodeSuccess',
  'CardPayment',
  'Offer3DaysFree',
  'Call',
  'CongratulationPayment',
  'CallFeedback',
] as const

/** Welcome, sign-in and the steps of a sign-up until there is an account. */
export const signedOutScreens = [
  'Home',
  'Login',
  'Secret',
  'ForgotPassword',
  'CGU',
  'Privacy',
  'LegalNotice',
  'BirthdayForm',
  'CityForm',
  'CountryForm',
  'EntityForm',
  'FromForm',
  'OriginForm',
  'RegionForm',
  'ZipcodeForm',
  'VPN',
  'CheckSmsCodeForgotPassword',
  'ChangeNewPassword',
  'ChangeNewPasswordSuccess',
  'GoogleApplePage',
  'AddFirstnameSpecial',
] as const

/** Where a new member goes on once the account stands. */
export const registrationScreens = ['Congratulation'] as const

export type ActiveTab = (typeof tabbarScreens)[number]
export type MainScreen = (typeof otherScreens)[number]
export type SignedOutScreen = (typeof signedOutScreens)[number]
export type RegistrationScreen = (typeof registrationScreens)[number]

/** The five tabs in the order of the bar, each with the one screen of its stack. */
export const tabs = {
  Discovery: 'Discovery',
  SearchTab: 'Search',
  Messages: 'Messages',
  Demandes: 'Demandes',
  MyAccountTab: 'MyAccount',
} as const satisfies Record<string, ActiveTab>

export type Tab = keyof typeof tabs

/** What the start screen lends to the signed-in app: every screen there can call it. */
export interface AppServices {
  /** Asks the member for a profile photo where one is required. */
  onCheckPhotoUser?: () => void
  /** Runs a purchase, after the notices that the store wants before it. */
  onPressCheckPayFunction?: (product: number | string | undefined, payFunction: () => void) => void
}

export interface MainRouteParams extends AppServices {
  /** How a closed account came back with this sign-in. */
  comebackFrom?: (typeof REACTIVATION_TYPE)[keyof typeof REACTIVATION_TYPE] | ''
  fromRegister?: boolean
}

/** The routes of a navigator, each with those of the navigator that it holds. */
export interface RouteTree {
  readonly [name: string]: RouteTree
}

const screens = (names: readonly string[]): RouteTree => Object.fromEntries(names.map(name => [name, {}]))

export const routeTree: RouteTree = {
  Home: screens(signedOutScreens),
  Contact: {},
  Secret: {},
  Main: {
    MainTab: Object.fromEntries(Object.entries(tabs).map(([tab, screen]) => [tab, screens([screen])])),
    ...screens(otherScreens),
  },
  RegisterInfo: screens(registrationScreens),
  Maintenance: {},
}
