import {useNavigation} from '@react-navigation/native'
import {useDispatch} from '#/app/config/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {setActiveModalSearchScreen} from '#/core/store/actions/notices'
import type {SubscriptionRouteParams} from './planRules'

/** The way back. A member who has met a limit among the profiles would only meet it again there. */
export function useLeavePlans({fromTabSearch, fromTabDiscovery}: SubscriptionRouteParams = {}) {
  const dispatch = useDispatch()
  const navigation = useNavigation()
  return () => {
    if (!fromTabSearch && !fromTabDiscovery) return navigation.goBack()
    dispatch(setActiveModalSearchScreen(''))
    NavigationService.navigate('Discovery')
    NavigationService.setActiveTab('Discovery')
  }
}
