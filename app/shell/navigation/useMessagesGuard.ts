import {useAppStore} from '#/app/config/hooks/store'
import {openPlans} from '#/app/navigation/openPlans'
import {getMyProfile} from '#/core/store/actions/myProfile'

/** Says whether the messages may be opened: conversations are for members who pay, or who already have one. */
export function useMessagesGuard() {
  const store = useAppStore()
  return () => {
    const {monprofil, messages, sharedInfo} = store.getState()
    if (monprofil.isFetching) return false
    if (!monprofil.monprofil.uuid) {
      // It could not be loaded, and nothing else would ask for it again.
      if (sharedInfo.uuid) store.dispatch(getMyProfile(sharedInfo.uuid))
      return false
    }
    if (monprofil.monprofil.premium || messages.data.length || messages.serviceMessages.length) return true
    openPlans(store.getState())
    return false
  }
}
