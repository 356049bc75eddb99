import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import {inProduction} from '#/app/config/environment'
import {deviceStorage} from '#/core/config/deviceStorage'
import {activeChat} from '#/core/realtime/incoming/activeChat'
import {analytics} from '#/platform/vendors/analytics'
import {areaOf, isOpen, isWithinReach, navigateTo} from './findRoute'
import {modalFlag} from './modalFlag'
import {preparePageName} from './pageNames'
import type {ActiveTab, Destination} from './routeTypes'

/** The container of all navigators. An action goes to the focused screen first, and from there outwards. */
export type TopLevelNavigator = Pick<NavigationContainerRef<ParamListBase>, 'dispatch' | 'getRootState' | 'addListener'>

/** Lets code outside the screens navigate, and knows the current screen. */
export class CustomNavigation {
  private navigator?: TopLevelNavigator
  private currentScreen = 'Startup'
  private lastScreen = 'Startup'
  private activeTab: ActiveTab = 'Discovery'
  private routeKeyActiveScreen = ''

  constructor() {
    this.init()
  }

  /** A member with a session starts in the feed. */
  async init() {
    const token = await deviceStorage.getItem('token').catch(() => null)
    if (token && this.currentScreen !== 'Congratulation') this.currentScreen = 'Search'
  }

  setTopLevelNavigator(navigator: TopLevelNavigator) {
    this.navigator = navigator
  }
  getCurrentNavigator = () => this.navigator

  setCurrentScreen(route: string) {
    this.currentScreen = route
  }
  getCurrentScreen = () => this.currentScreen

  setLastScreen(route: string) {
    this.lastScreen = route
  }
  getLastScreen = () => this.lastScreen

  setActiveTab(tab: ActiveTab) {
    this.activeTab = tab
  }
  getActiveTab = () => this.activeTab

  getHasModal = modalFlag.get

  setActiveChat = activeChat.set
  getActiveChat = activeChat.get

  /** The key of the focused photo screen, so that `setParams` can reach it from elsewhere. */
  setRouteKeyActiveScreen(key: string) {
    this.routeKeyActiveScreen = key
  }
  getRouteKeyActiveScreen = () => this.routeKeyActiveScreen

  canOpen(route: string) {
    const root = this.navigator?.getRootState()
    return root ? isWithinReach(root, route) : Boolean(this.navigator)
  }

  /** Opens a route in whatever navigator it is, or goes back to it. */
  navigate(...[route, params]: Destination) {
    if (!this.canOpen(route)) return
    this.currentScreen = route
    this.nestedNavigate(CommonActions.navigate(route, params))
  }

  /** Calls back once the route isn't open any more, even if it was left before it was drawn. */
  onceLeft(route: string, tell: () => void) {
    const stop = this.navigator?.addListener('state', () => {
      const root = this.navigator?.getRootState()
      if (root && isOpen(root, route)) return
      stop?.()
      tell()
    })
  }

  /** The same for an existing action. It doesn't change the current screen's name. */
  nestedNavigate({payload}: NavigationAction) {
    const {name, params} = payload as {name: string; params?: object}
    this.send(navigateTo(this.navigator?.getRootState(), name, params))
  }

  push(...[route, params]: Destination) {
    this.send(StackActions.push(route, params))
  }

  resetNavigate(...[route, params]: Destination) {
    this.send(CommonActions.reset({index: 0, routes: [{name: areaOf(route), params}]}))
  }

  replace(...[route, params]: Destination) {
    this.send(StackActions.replace(route, params))
  }

  goBack() {
    this.send(CommonActions.goBack())
  }

  /** `source` is the key of the route whose parameters change. By default it is the focused one. */
  setParams(params: object, source = '') {
    this.send({...CommonActions.setParams(params), source})
  }

  private send(action: NavigationAction) {
    this.navigator?.dispatch(action)
  }

  preparePageName = preparePageName

  changePageTracking(route: string) {
    const previous = this.currentScreen
    if (route === previous) return
    this.lastScreen = previous
    this.currentScreen = route
    this.sendLogChangePageEvent(previous, route)
  }

  sendLogChangePageEvent(previous: string, route: string) {
    return inProduction(async () => {
      const page = preparePageName(route)
      await analytics.logEvent('changePage', {param: 'newPage', value: `${preparePageName(previous)} - ${page}`})
      await analytics.logScreenView({screen_name: page, screen_class: route})
    })
  }
}

export const NavigationService = new CustomNavigation()
