/** Navigation under one roof, for the screens. The navigators aren't here: they hold the screens. */
export {getParentParam} from './getParentParam'
export {NavigationEvents} from './NavigationEvents'
export {NavigationService} from './NavigationService'
export {resetNavigation} from './resetNavigation'
