import type {NativeStackNavigationOptions} from '@react-navigation/native-stack'
import {AppStack, type ScreenComponent, type ScreenProps} from './AppStack'
import * as appScreens from './appScreens'
import {BottomTabs} from './BottomTabs'
import {PlaceholderScreen} from './PlaceholderScreen'
import {type MainRouteParams, type MainScreen, otherScreens} from './routes'
import {useInitAnalytics} from './useInitAnalytics'
import {useInitProfile} from './useInitProfile'
import {useUnblockProfile} from './useUnblockProfile'

const SCREENS: Record<MainScreen, ScreenComponent> = {
  ...appScreens,
  EnterCode: PlaceholderScreen,
  ApplyCodeSuccess: PlaceholderScreen,
}

const inOrder = Object.fromEntries(otherScreens.map(name => [name, SCREENS[name]])) as typeof SCREENS

const fromBottom: NativeStackNavigationOptions = {animation: 'slide_from_bottom'}

/** Everything that a signed-in member sees: the tabs, and the screens that open over them. */
export function MainStack({route: {params}}: ScreenProps<MainRouteParams>) {
  const {onCheckPhotoUser, onPressCheckPayFunction} = params ?? {}
  useInitAnalytics()
  useInitProfile()
  useUnblockProfile()
  return (
    <AppStack
      screens={{MainTab: BottomTabs, ...inOrder}}
      initialParams={{onCheckPhotoUser, onPressCheckPayFunction}}
      screenOptions={{gestureEnabled: false, animationTypeForReplace: 'push'}}
      options={{
        Subscription: fromBottom,
        Offer3DaysFree: fromBottom,
        Call: {...fromBottom, animationDuration: 500},
      }}
    />
  )
}
