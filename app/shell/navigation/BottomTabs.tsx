import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import type {ViewStyle} from 'react-native'
import {NavigationService} from '#/app/navigation/NavigationService'
import {routesOf, type Tab, tabs} from '#/app/navigation/routes'
import {TabBar} from './TabBar'
import {useMessagesGuard} from './useMessagesGuard'

const Tabs = createBottomTabNavigator<Record<string, undefined>>()

/** Browsers would otherwise lead the tab key through the tabs that nobody sees. */
const beneath = {visibility: 'hidden'} as ViewStyle

export function BottomTabs() {
  const mayOpenMessages = useMessagesGuard()
  return (
    <Tabs.Navigator
      initialRouteName="SearchTab"
      backBehavior="history"
      screenOptions={({navigation, route}) => {
        // Not `isFocused()`: under another screen no tab is, and the options aren't asked for again on the way back.
        const {routes, index} = navigation.getState()
        return {headerShown: false, sceneStyle: routes[index]?.name === route.name ? null : beneath}
      }}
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
