/** Navigation under one roof, for the screens. The navigators aren't here: they hold the screens. */
export {type AppServices, useAppServices} from './appServices'
export {getParentParam} from './getParentParam'
export {NavigationEvents} from './NavigationEvents'
export {NavigationService} from './NavigationService'
export {HELP_CENTRE, openLinkInappbrowser} from './openLinkInappbrowser'
export {resetNavigation} from './resetNavigation'
export type {Destination, Navigation, RouteName, RouteParams, ScreenProps} from './routes'
export {isMainScreen} from './routes'
