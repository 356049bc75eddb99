import type {NavigationProp, ParamListBase} from '@react-navigation/native'

type Params = Record<string, unknown> | undefined

/**
 * A parameter of the tab that holds the screen. Links open the tab, so its screen finds their parameters here. `path`
 * may be nested: "a.b".
 */
export function getParentParam<Value = unknown>(
  navigation: Pick<NavigationProp<ParamListBase>, 'getParent'>,
  path: string,
  fallback: Value | '' = '',
) {
  const {history, routes = []} = navigation.getParent()?.getState() ?? {}
  const visited = history?.at(-1) as {key?: string} | undefined
  const params = routes.find(({key}) => key === visited?.key)?.params
  const found = path.split('.').reduce<unknown>((value, key) => (value as Params)?.[key], params)
  return (found === undefined ? fallback : found) as Value | ''
}
