import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native'
import {useRef} from 'react'
import {ListUserService, selectLacksRequiredPhoto} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore} from '#/app/hooks/appHooks'
import {useAppServices} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {showBuyBackModal} from '#/core/store/actions/membership'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'
import type {SearchRouteParams} from '../../routes'
import {promoOf} from '../promoRules'

export const hasBackCredit = ({monprofil}: RootState) => Number(monprofil.monprofil.backProfileRemain) > 0

// A promotion isn't part of the list, so the cursor is still on the member before it.
const memberBefore = (params?: SearchRouteParams) =>
  promoOf(params) ? ListUserService.getNavigateInfo() : ListUserService.getLastRefusedInfo()

/**
 * Returns the function that brings back the last skipped member, or undefined if there is none. The screen slides in
 * from the side to which it had left.
 */
export function useBackProfile(
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>,
  params?: SearchRouteParams,
) {
  const {onCheckPhotoUser} = useAppServices()
  const store = useAppStore()
  const left = useRef<SearchRouteParams>(undefined)
  const isOffered = useAppSelector(state => params?.canBack && !hasShutOut(state, memberBefore(params).uuid))

  function goBack() {
    // Only once per screen: a second press before the next screen is rendered would lose the position in the list.
    if (left.current === params) return
    const state = store.getState()
    if (selectLacksRequiredPhoto(state)) return onCheckPhotoUser()
    if (!hasBackCredit(state)) return store.dispatch(showBuyBackModal())
    const refused = memberBefore(params)
    if (!refused.uuid) return
    left.current = params
    if (!promoOf(params)) {
      ListUserService.setLastBackFrom(ListUserService.getNavigateInfo())
      ListUserService.setNavigateInfo(refused)
    }
    const how = {canBack: false, isBack: true, gestureDirection: 'horizontal-inverted'}
    navigation.dispatch(StackActions.replace('Search', {uuid: refused.uuid, guest: guestOf(refused.user), ...how}))
  }
  return isOffered ? goBack : undefined
}
