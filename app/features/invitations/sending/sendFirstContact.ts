import {deviceType, selectIsPremium} from '#/app/helpers/appUtils'
import type {useAppStore} from '#/app/hooks/appHooks'
import type {likeProfile, requestContact} from '#/core/store/actions/invitations'
import {getStatistic} from '#/core/store/actions/notifications'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import type {RootState} from '#/core/store/rootReducer'

type Store = ReturnType<typeof useAppStore>
type FirstContact = ReturnType<typeof likeProfile | typeof requestContact>

function requestIn({likeProfile: like, requestedContact: invitation}: RootState, isLike: boolean) {
  return isLike ? like : {...invitation, uuid: invitation.data?.uuid}
}

/**
 * Sends an invitation or a like. Resolves to undefined if it failed. Subscribes to the store directly, because the feed
 * has often replaced the sender's screen before the answer arrives.
 */
export function sendFirstContact(store: Store, action: FirstContact) {
  const isLike = action.type === ProfilActionsTypes.LIKE_PROFILE
  const recipient = isLike ? action.params.user.uuid : action.uuid
  const current = () => requestIn(store.getState(), isLike)

  return new Promise<{isFirst: boolean} | undefined>(resolve => {
    let wasFetching = current().isFetching
    const stop = store.subscribe(() => {
      const {isFetching, error, data, uuid} = current()
      const hasEnded = wasFetching && !isFetching
      wasFetching = isFetching
      if (!hasEnded) return
      if (!error && uuid === recipient) {
        stop()
        return resolve({isFirst: Boolean(data?.first_time)})
      }
      // This may have been the end of an earlier request, and ours starts only now.
      queueMicrotask(() => {
        if (current().isFetching) return
        stop()
        resolve(undefined)
      })
    })
    store.dispatch(action)
  }).then(sent => {
    // A refusal may mean that none is left.
    if (!isLike && !selectIsPremium(store.getState())) store.dispatch(getStatistic(true, deviceType))
    return sent
  })
}
