import {CommonActions, type NavigationAction} from '@react-navigation/native'
import {areaOf} from './findRoute'
import {NavigationService} from './NavigationService'
import type {Destination} from './routeTypes'

/** Closes all screens and opens one route: the signed-in area, the welcome or the rest of a sign-up. */
export function resetNavigation(
  navigation: {dispatch(action: NavigationAction): void},
  ...[name, params]: Destination
) {
  if (name === 'Main') {
    NavigationService.setCurrentScreen('Search')
    NavigationService.setActiveTab('Search')
  }
  if (name === 'Home') NavigationService.setCurrentScreen('Home')
  if (name === 'RegisterInfo') NavigationService.setCurrentScreen('Congratulation')
  navigation.dispatch(CommonActions.reset({index: 0, routes: [{name: areaOf(name), params: params ?? {}}]}))
}
