import {deviceType, selectIsPremium} from '#/app/helpers/appUtils'
import type {useAppStore} from '#/app/hooks/appHooks'
import {isSet} from '#/core/model/record'
import type {likeProfile, requestContact} from '#/core/store/actions/invitations'
import {getStatistic} from '#/core/store/actions/notifications'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {initialState} from '#/core/store/rootReducer'

type Store = ReturnType<typeof useAppStore>
type FirstContact = ReturnType<typeof likeProfile | typeof requestContact>

/**
 * Sends an invitation or a like. Resolves to undefined if it failed. Subscribes to the store directly, because the feed
 * has often replaced the sender's screen before the answer arrives. Others may be sent, and answered, in the meantime.
 */
export function sendFirstContact(store: Store, action: FirstContact) {
  const isLike = action.type === ProfilActionsTypes.LIKE_PROFILE
  const recipient = isLike ? action.params.user.uuid : action.uuid
  const key = isLike ? 'likeProfile' : 'requestedContact'

  return new Promise<{isFirst: boolean} | undefined>(resolve => {
    let held = store.getState()[key]
    const stop = store.subscribe(() => {
      const before = held
      held = store.getState()[key]
      const {isFetching, error, data, uuid} = held
      const hasLeft = held === initialState[key]
      if (held === before || isFetching || !(hasLeft || sameId(uuid, recipient))) return
      stop()
      resolve(hasLeft || error ? undefined : {isFirst: isSet(data?.first_time)})
    })
    store.dispatch(action)
  }).then(sent => {
    // A refusal may mean that none is left.
    if (!isLike && !selectIsPremium(store.getState())) store.dispatch(getStatistic(true, deviceType))
    return sent
  })
}
