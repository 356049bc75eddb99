import type {NavigationAction, ParamListBase, Router, StackNavigationState} from '@react-navigation/native'
import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack'
import type {ComponentProps} from 'react'
import {type Navigator as NavigatorName, type RouteName, routesOf} from '#/app/navigation/routeTypes'
import {RescuedScreen} from './RescuedScreen'
import {SlideIn} from './SlideIn'

type State = StackNavigationState<ParamListBase>

/** Navigating to an open route goes back to it. Otherwise two screens that lead to each other would pile up. */
const returnToOpenRoutes = <Action extends NavigationAction>(original: Router<State, Action>) => ({
  getStateForAction: (state: State, action: Action, options: Parameters<typeof original.getStateForAction>[2]) =>
    original.getStateForAction(
      state,
      action.type === 'NAVIGATE' ? {...action, payload: {pop: true, ...action.payload}} : action,
      options,
    ),
})

const {Navigator, Screen} = createNativeStackNavigator<Record<string, object | undefined>>()

const plain: NativeStackNavigationOptions = {headerShown: false, animation: 'slide_from_right'}

interface AppStackProps {
  /** The stack holds the routes that are declared for this navigator. */
  name: NavigatorName
  initialRouteName?: RouteName
  /** Options for all screens. */
  screenOptions?: NativeStackNavigationOptions
  /** Wraps the screens. It stays in place while they move. */
  layout?: ComponentProps<typeof Navigator>['layout']
}

/** A stack of screens. The screens draw their own headers. */
export function AppStack({name, initialRouteName, screenOptions, layout}: AppStackProps) {
  return (
    <Navigator
      initialRouteName={initialRouteName}
      screenOptions={{...plain, ...screenOptions}}
      layout={layout}
      screenLayout={({navigation, children}) => (
        <SlideIn isPushed={navigation.getState().index > 0}>
          <RescuedScreen>{children}</RescuedScreen>
        </SlideIn>
      )}
      UNSTABLE_router={returnToOpenRoutes}
    >
      {routesOf(name).map(([screen, {load, options}]) => (
        <Screen
          key={screen}
          name={screen}
          getComponent={load}
          options={typeof options === 'function' ? ({route}) => options(route.params as never) : options}
        />
      ))}
    </Navigator>
  )
}
