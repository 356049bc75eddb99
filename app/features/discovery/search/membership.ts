import {selectIsMan, selectIsPremium, selectIsWoman} from '#/app/config/appUtils'
import {offerMembership} from '#/app/navigation/appNavigation'
import type {RootState} from '#/core/store/rootReducer'

/** A woman's account is taken for a full one until the service says otherwise. */
export function selectHasAdvancedSearch(state: RootState) {
  const {monprofil: me, isFetching} = state.monprofil
  return (
    !isFetching && (selectIsWoman(state) ? me.isRidez === undefined || Boolean(me.isRidez) : selectIsPremium(state))
  )
}

/** Saved searches are for members: anybody else is offered the membership in place of the action. */
export function withSavedSearches(state: RootState, action: () => void) {
  const {monprofil: me, isFetching} = state.monprofil
  if (isFetching) return
  if (selectIsMan(state) ? selectIsPremium(state) : me.isRidez !== false) action()
  else offerMembership(state)
}
