import type {
  NavigationAction,
  NavigationProp,
  ParamListBase,
  RouteProp,
  Router,
  StackNavigationState,
} from '@react-navigation/native'
import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack'
import type {ComponentProps, ComponentType} from 'react'

type State = StackNavigationState<ParamListBase>

/** What every screen is given. */
export interface ScreenProps<Params extends object = object> {
  navigation: NavigationProp<Record<string, object | undefined>>
  route: RouteProp<Record<string, Params>>
}

// biome-ignore lint/suspicious/noExplicitAny: a stack holds screens of all parameters.
export type ScreenComponent = ComponentType<any>

/** A route that is open already is gone back to. Otherwise two screens that lead to each other would pile up. */
const returnToOpenRoutes = <Action extends NavigationAction>(original: Router<State, Action>) => ({
  getStateForAction: (state: State, action: Action, options: Parameters<typeof original.getStateForAction>[2]) =>
    original.getStateForAction(
      state,
      action.type === 'NAVIGATE' ? {...action, payload: {pop: true, ...action.payload}} : action,
      options,
    ),
})

const {Navigator, Screen} = createNativeStackNavigator<Record<string, object | undefined>>()

type Options = ComponentProps<typeof Screen>['options']

const plain: NativeStackNavigationOptions = {headerShown: false, animation: 'slide_from_right'}

interface AppStackProps<Name extends string> {
  /** In their order; the first one opens, unless `initialRouteName` names another. */
  screens: Record<Name, ScreenComponent>
  initialRouteName?: Name
  /** For all screens. */
  screenOptions?: NativeStackNavigationOptions
  /** For the screens that are shown otherwise than the rest. */
  options?: Partial<Record<Name, Options>>
  initialParams?: object
  /** Draws around the screens, which move while it stays. */
  layout?: ComponentProps<typeof Navigator>['layout']
}

/** Screens that lie on one another. They bring their own headers. */
export function AppStack<Name extends string>(props: AppStackProps<Name>) {
  const {screens, initialRouteName, screenOptions, options, initialParams, layout} = props
  return (
    <Navigator
      initialRouteName={initialRouteName}
      screenOptions={{...plain, ...screenOptions}}
      layout={layout}
      UNSTABLE_router={returnToOpenRoutes}
    >
      {(Object.keys(screens) as Name[]).map(name => (
        <Screen
          key={name}
          name={name}
          component={screens[name]}
          options={options?.[name]}
          initialParams={initialParams}
        />
      ))}
    </Navigator>
  )
}
