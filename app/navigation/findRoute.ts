import {CommonActions, type NavigationAction, type NavigationState, type PartialState} from '@react-navigation/native'
import {type RouteName, routesOf} from './routeTypes'

/** The path to every route in a navigator, from the outermost route to the route itself. */
const pathsIn = (navigator: string): string[][] =>
  routesOf(navigator).flatMap(([name]) => [[name], ...pathsIn(name).map(path => [name, ...path])])

/** The top-level route for a name: the welcome stands for the whole signed-out area. */
export const areaOf = (name: RouteName): RouteName => (name === 'Home' ? 'AuthStack' : name)

/**
 * The path to a route. If several navigators have it, the one in the current area counts: the terms of use, for
 * example, open beside the sign-in and beside the settings.
 */
function pathTo(name: string, {index, routes}: NavigationState) {
  const found = pathsIn('Root').filter(path => path.at(-1) === name)
  const outermost = found.sort((a, b) => a.length - b.length)[0]
  return found.find(([area]) => area === routes[index]?.name) ?? outermost ?? [name]
}

/**
 * The signed-in area is opened only by a sign-in or at the end of a sign-up. Until then its screens can't be opened.
 */
export const isWithinReach = (root: NavigationState, name: string) =>
  pathTo(name, root)[0] !== 'Main' || root.routes.some(route => route.name === 'Main')

/** Whether a route is open in any navigator, on top or beneath others. It may not be drawn yet. */
export const isOpen = ({routes}: NavigationState | PartialState<NavigationState>, name: string): boolean =>
  routes.some(route => route.name === name || (route.state && isOpen(route.state, name)))

/** How many times the member can go back before leaving the app. */
export function waysBack({
  type,
  index = 0,
  routes,
  history = [],
}: NavigationState | PartialState<NavigationState>): number {
  const isTabs = type === 'tab'
  const visited = isTabs
    ? routes.filter(({key}) => history.some(visit => (visit as {key?: string}).key === key))
    : routes.slice(0, index + 1)
  return visited.reduce((sum, {state}) => sum + (state ? waysBack(state) : 0), visited.length - 1)
}

/**
 * The parameters that open a screen in a navigator that isn't mounted yet. Unless `initial` is set, that navigator's
 * first screen is opened beneath it.
 */
const nested = ([screen, ...inner]: string[], params?: object, initial = false): object | undefined =>
  screen ? {screen, params: nested(inner, params), initial, pop: true} : params

/**
 * The action that opens a route by its name, in whatever navigator it is. If the route is open already, the action goes
 * back to it. It then keeps its parameters unless there are new ones.
 */
export function navigateTo(root: NavigationState | undefined, name: string, params?: object): NavigationAction {
  if (!root) return CommonActions.navigate(name, params)
  const path = [...pathTo(name, root)]
  let navigator = root
  while (path.length > 1) {
    const inner = navigator.routes.findLast(route => route.name === path[0])?.state
    if (inner?.stale !== false) break
    navigator = inner as NavigationState
    path.shift()
  }
  const [next = name, ...inner] = path
  const isKept = !params || inner.length > 0
  // The back button must lead a signed-in member back into the app, not to the welcome.
  const isAlone = next === 'AuthStack' && root.routes.some(({name}) => name === 'Main')
  const action = CommonActions.navigate(next, nested(inner, params, isAlone), {merge: isKept, pop: true})
  return {...action, target: navigator.key}
}
