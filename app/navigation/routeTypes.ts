import type {RouteProp} from '@react-navigation/native'
import type {NativeStackNavigationOptions, NativeStackNavigationProp} from '@react-navigation/native-stack'
import type {ComponentType} from 'react'

/** The five tabs in the order of the bar, each with the screen that its stack holds. */
export const tabs = {
  DiscoveryTab: 'Discovery',
  SearchTab: 'Search',
  MessageTab: 'Messages',
  InvitationTab: 'Demandes',
  MyAccountTab: 'MyAccount',
} as const

export type Tab = keyof typeof tabs
/** The active tab is identified by the name of its screen. */
export type ActiveTab = (typeof tabs)[Tab]

/** The navigators: the root, the signed-out area, the signed-in one with its tabs, and the rest of a sign-up. */
export type Navigator = 'Root' | 'AuthStack' | 'Main' | 'MainTab' | Tab | 'RegisterInfo'

// biome-ignore lint/suspicious/noExplicitAny: a navigator holds screens of all parameters.
type ScreenComponent = ComponentType<any>

type Options<Params> = NativeStackNavigationOptions | ((params: Params) => NativeStackNavigationOptions)

export interface Route<Params = never> {
  navigators: Navigator[]
  /** Called when the screen is first shown, so that its code doesn't run earlier. */
  load: () => ScreenComponent
  options?: Options<Params>
}

/**
 * Declares a route in its feature's `routes.ts`. Parameters must be plain data: no functions and no members, since a
 * member and its contact request refer to each other.
 */
export const route = <Params extends object | undefined = undefined>(
  navigators: Navigator | Navigator[],
  load: Route['load'],
  options?: Options<Params>,
): Route<Params> => ({navigators: [navigators].flat(), load, options})

/** Every route of the app by its name. The shell fills it with those of the features. */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to from another file.
export interface AppRoutes {}

export type RouteName = keyof AppRoutes
export type RouteParams = {[Name in RouteName]: AppRoutes[Name] extends Route<infer Params> ? Params : never}

/** A route with its parameters. */
export type Destination = {
  [Name in RouteName]: undefined extends RouteParams[Name]
    ? [name: Name, params?: RouteParams[Name]]
    : [name: Name, params: RouteParams[Name]]
}[RouteName]

/** The navigation object for components that several screens use. */
export type Navigation = Omit<NativeStackNavigationProp<RouteParams>, 'setParams' | 'replaceParams' | 'pushParams'>

/** The props that the screen of a route receives. */
export interface ScreenProps<Name extends RouteName> {
  navigation: NativeStackNavigationProp<RouteParams, Name>
  route: RouteProp<RouteParams, Name>
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}

let declared: [name: string, route: Route][] = []

/** The shell passes in the features' routes, since this layer may not import the features. */
export function registerRoutes(routes: Record<RouteName, Route>) {
  declared = Object.entries(routes)
}

/** The routes directly inside a navigator. Empty for the name of a screen. */
export const routesOf = (navigator: string) =>
  declared.filter(([, {navigators}]) => navigators.includes(navigator as Navigator))

/** The screen of a route, to draw it outside a navigator. */
export function screenOf(name: RouteName) {
  const found = declared.find(([declaredName]) => declaredName === name)
  if (!found) throw new Error(`The route ${name} is not registered`)
  return found[1].load()
}

export const tabbarScreens: readonly string[] = Object.values(tabs)

/** The screens that open over the tabs for a signed-in member. */
export const otherScreens = () => routesOf('Main').flatMap(([name]) => (name === 'MainTab' ? [] : name))

/** Whether a screen belongs to the signed-in area, and not to the sign-in or the sign-up. */
export const isMainScreen = (name: string) => tabbarScreens.includes(name) || otherScreens().includes(name)
