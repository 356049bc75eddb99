import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native'
import {useAppStore, useThrottledCallback} from '#/app/config/appHooks'
import {ListUserService, selectLacksRequiredPhoto} from '#/app/config/appUtils'
import {useAppServices} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {showBuyBackModal} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'

export const hasBackCredit = ({monprofil}: RootState) => Number(monprofil.monprofil.backProfileRemain) > 0

/** Brings back the last member whom this one passed over, from the side to which the card had left. */
export function useBackProfile(navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>, isOnPromo: boolean) {
  const {onCheckPhotoUser} = useAppServices()
  const store = useAppStore()
  return useThrottledCallback(() => {
    const state = store.getState()
    if (selectLacksRequiredPhoto(state)) return onCheckPhotoUser()
    if (state.profil.isFetching) return
    if (!hasBackCredit(state)) return store.dispatch(showBuyBackModal())
    // A promotion has no place in the list: the cursor is still on the member before it.
    const refused = isOnPromo ? ListUserService.getNavigateInfo() : ListUserService.getLastRefusedInfo()
    if (!refused.uuid) return
    if (!isOnPromo) {
      ListUserService.setLastBackFrom(ListUserService.getNavigateInfo())
      ListUserService.setNavigateInfo(refused)
    }
    const how = {canBack: false, isBack: true, gestureDirection: 'horizontal-inverted'}
    navigation.dispatch(StackActions.replace('Search', {uuid: refused.uuid, guest: guestOf(refused.user), ...how}))
  }, 500)
}
