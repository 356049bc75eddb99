import {CommonActions, type NavigationAction, type NavigationState, type PartialState} from '@react-navigation/native'
import {type RouteName, routesOf} from './routes'

/** Every route in a navigator with those that lead to it, the outermost first. */
const pathsIn = (navigator: string): string[][] =>
  routesOf(navigator).flatMap(([name]) => [[name], ...pathsIn(name).map(path => [name, ...path])])

/** The route of the root that a name stands for: the welcome stands for the whole signed-out area. */
export const areaOf = (name: RouteName): RouteName => (name === 'Home' ? 'AuthStack' : name)

/**
 * Several navigators may hold a route. The one in the area where the member is counts: the terms of use open beside the
 * sign-in as well as beside the settings.
 */
function pathTo(name: string, {index, routes}: NavigationState) {
  const found = pathsIn('Root').filter(path => path.at(-1) === name)
  const outermost = found.sort((a, b) => a.length - b.length)[0]
  return found.find(([area]) => area === routes[index]?.name) ?? outermost ?? [name]
}

/** Only a sign-in or the end of a sign-up opens the signed-in area. Until then nothing leads to its screens. */
export const isWithinReach = (root: NavigationState, name: string) =>
  pathTo(name, root)[0] !== 'Main' || root.routes.some(route => route.name === 'Main')

/** How often the member can go back before the app is left. */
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
 * A screen in a navigator that isn't drawn yet is named by the parameters of the route that holds it. Unless it is
 * `initial`, that navigator's first screen lies beneath.
 */
const nested = ([screen, ...inner]: string[], params?: object, initial = false): object | undefined =>
  screen ? {screen, params: nested(inner, params), initial, pop: true} : params

/**
 * Leads to a route by its bare name, wherever it stands. One that is open already is gone back to, with the parameters
 * that it had unless new ones are given.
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
  // The way back from there leads a member into the app, not to the welcome.
  const isAlone = next === 'AuthStack' && root.routes.some(({name}) => name === 'Main')
  const action = CommonActions.navigate(next, nested(inner, params, isAlone), {merge: isKept, pop: true})
  return {...action, target: navigator.key}
}
