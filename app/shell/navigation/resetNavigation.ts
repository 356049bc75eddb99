import {CommonActions, type NavigationProp} from '@react-navigation/native'
import {NavigationService} from './NavigationService'

/** Leaves all that is open for one route. Opens the signed-in area, the welcome or the rest of a sign-up. */
export function resetNavigation(
  navigation: Pick<NavigationProp<object>, 'dispatch'>,
  name: string,
  params: object = {},
) {
  if (name === 'Main') {
    NavigationService.setCurrentScreen('Search')
    NavigationService.setActiveTab('Search')
  }
  if (name === 'Home') NavigationService.setCurrentScreen('Home')
  if (name === 'RegisterInfo') NavigationService.setCurrentScreen('Congratulation')
  navigation.dispatch(CommonActions.reset({index: 0, routes: [{name, params}]}))
}
