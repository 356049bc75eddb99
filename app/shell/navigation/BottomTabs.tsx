import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import type {ViewStyle} from 'react-native'
import {NavigationService} from '#/app/navigation/NavigationService'
import {routesOf, type Tab, tabs} from '#/app/navigation/routeTypes'
import {RescuedScreen} from './RescuedScreen'
import {TabBar} from './TabBar'
import {useMessagesGuard} from './useMessagesGuard'

const Tabs = createBottomTabNavigator<Record<string, undefined>>()

/** Otherwise the tab key would reach the hidden tabs in a browser. */
const beneath = {visibility: 'hidden'} as ViewStyle

export function BottomTabs() {
  const mayOpenMessages = useMessagesGuard()
  return (
    <Tabs.Navigator
      initialRouteName="SearchTab"
      backBehavior="history"
      screenOptions={({navigation, route}) => {
        // Not `isFocused()`: no tab has the focus while another screen covers them, and the options aren't updated on
        // the way back.
        const {routes, index} = navigation.getState()
        return {headerShown: false, sceneStyle: routes[index]?.name === route.name ? null : beneath}
      }}
      screenLayout={({children}) => <RescuedScreen>{children}</RescuedScreen>}
      tabBar={props => <TabBar {...props} />}
    >
      {routesOf('MainTab').map(([tab, {load}]) => (
        <Tabs.Screen
          key={tab}
          name={tab}
          getComponent={load}
          listeners={{
            focus: () => NavigationService.setActiveTab(tabs[tab as Tab]),
            tabPress: event => {
              if (tab === 'MessageTab' && !mayOpenMessages()) event.preventDefault()
            },
          }}
        />
      ))}
    </Tabs.Navigator>
  )
}
