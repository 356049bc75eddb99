import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import type {ViewStyle} from 'react-native'
import {AppStack, type ScreenComponent, type ScreenProps} from './AppStack'
import {Demandes, Discovery, Messages, MyAccount} from './appScreens'
import {NavigationService} from './NavigationService'
import {type AppServices, type Tab, tabs} from './routes'
import {SearchTab} from './SearchTab'
import {TabBar} from './TabBar'
import {useMessagesGuard} from './useMessagesGuard'

const Tabs = createBottomTabNavigator<Record<string, object | undefined>>()

const SCREENS: Record<Exclude<Tab, 'SearchTab'>, Record<string, ScreenComponent>> = {
  Discovery: {Discovery},
  Messages: {Messages},
  Demandes: {Demandes},
  MyAccountTab: {MyAccount},
}

function OneScreenTab({route: {name, params}}: ScreenProps<AppServices>) {
  const {onCheckPhotoUser, onPressCheckPayFunction} = params ?? {}
  return (
    <AppStack
      screens={SCREENS[name as keyof typeof SCREENS]}
      initialParams={{onCheckPhotoUser, onPressCheckPayFunction}}
    />
  )
}

const STACKS: Record<Tab, ScreenComponent> = {
  Discovery: OneScreenTab,
  SearchTab,
  Messages: OneScreenTab,
  Demandes: OneScreenTab,
  MyAccountTab: OneScreenTab,
}

/** Browsers would otherwise lead the tab key through the tabs that nobody sees. */
const beneath = {visibility: 'hidden'} as ViewStyle

export function BottomTabs({route: {params}}: ScreenProps<AppServices>) {
  const mayOpenMessages = useMessagesGuard()
  return (
    <Tabs.Navigator
      initialRouteName="SearchTab"
      backBehavior="history"
      screenOptions={({navigation}) => ({headerShown: false, sceneStyle: navigation.isFocused() ? null : beneath})}
      tabBar={props => <TabBar {...props} />}
    >
      {(Object.keys(tabs) as Tab[]).map(tab => (
        <Tabs.Screen
          key={tab}
          name={tab}
          component={STACKS[tab]}
          initialParams={params}
          listeners={{
            focus: () => NavigationService.setActiveTab(tabs[tab]),
            tabPress: event => {
              if (tab === 'Messages' && !mayOpenMessages()) event.preventDefault()
            },
          }}
        />
      ))}
    </Tabs.Navigator>
  )
}
