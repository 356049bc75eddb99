import {selectIsMan, selectIsPremium, selectIsWoman} from '#/app/helpers/appUtils'
import {offerMembership} from '#/app/navigation/appNavigation'
import type {RootState} from '#/core/store/rootReducer'

/** A woman counts as having the advanced search until the service says otherwise. */
export function selectHasAdvancedSearch(state: RootState) {
  const {monprofil: me, isFetching} = state.monprofil
  return (
    !isFetching && (selectIsWoman(state) ? me.isRidez === undefined || Boolean(me.isRidez) : selectIsPremium(state))
  )
}

/** Runs `action` if the member may use saved searches, and otherwise offers a membership. */
export function withSavedSearches(state: RootState, action: () => void) {
  const {monprofil: me, isFetching} = state.monprofil
  if (isFetching) return
  if (selectIsMan(state) ? selectIsPremium(state) : me.isRidez !== false) action()
  else offerMembership(state)
}
