import {offerMembership} from '#/app/navigation/appNavigation'
import type {RootState} from '#/core/store/rootReducer'

/** A woman's account is taken for a full one until the service says otherwise. */
export const selectHasAdvancedSearch = ({monprofil: {monprofil: me, isFetching}}: RootState) =>
  !isFetching && (me.entity === 2 ? me.isRidez === undefined || Boolean(me.isRidez) : Boolean(me.premium))

/** Saved searches are for members: anybody else is offered the membership in place of the action. */
export function withSavedSearches(state: RootState, action: () => void) {
  const {monprofil: me, isFetching} = state.monprofil
  if (isFetching) return
  if (me.entity === 1 ? me.premium : me.isRidez !== false) action()
  else offerMembership(state)
}
