import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {updateMyProfil} from '#/core/store/actions/myProfile'

/** Spends one of the member's boosts. A further press would spend another, be it on another screen. */
export function useStartBoost() {
  const store = useAppStore()
  const isSending = useAppSelector(state => state.updatedProfil.isFetching)

  function start() {
    const {monprofil, updatedProfil} = store.getState()
    const {uuid} = monprofil.monprofil
    if (uuid && !updatedProfil.isFetching) store.dispatch(updateMyProfil(uuid, {account: {mise_avant: 1}}))
  }

  return {start, isSending}
}
