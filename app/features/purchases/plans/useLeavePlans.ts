import {useNavigation} from '@react-navigation/native'
import {useDispatch} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {setActiveModalSearchScreen} from '#/core/store/actions/notices'
import type {SubscriptionRouteParams} from './planRules'

/**
 * Returns the function that closes the plans. After a limit among the profiles it leads to the Discovery tab, because
 * the member would only reach the limit again there.
 */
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
