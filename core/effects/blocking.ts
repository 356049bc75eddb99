import {call, put, select} from 'typed-redux-saga'
import {isTrue} from '#/core/model/record'
import {
  BlocklistActionsTypes,
  blocklistAttempt,
  blocklistError,
  blocklistSuccess,
  blockPersonAttempt,
  blockPersonError,
  blockPersonSuccess,
  getBlocklist,
  RevertProfileActionTypes,
  removeBlocklistAttempt,
  removeBlocklistError,
  removeBlocklistSuccess,
  revertProfileAttempt,
  revertProfileFail,
  revertProfileSuccess,
} from '#/core/store/actions/blocking'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displaySuccess} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {readMyProfile, stored} from './device'
import {forgetPartner, isBlocked, letBackIn, reloadPermissions, shutOut} from './parting'
import {carryOut, request, successToast, toldFailure} from './request'
import {type ActionOf, inOrder, latest} from './watching'

export const loadBlocklist = request({
  attempt: () => blocklistAttempt(true),
  *ask(client, {params}: ActionOf<typeof BlocklistActionsTypes.GET_BLOCKLIST>) {
    // The inner `stored` runs to its end first, so the request starts once the login has been read
    // from the phone.
    return yield* call([client, 'getBlocklist'], yield* stored('login'), params)
  },
  success: blocklist => blocklistSuccess(blocklist),
  exception: () => [blocklistError('Error occured while fetching Myprofile blocklist'), catchError()],
})

/** The service confirms an unblocking with a plain text or with the usual record. */
function unblockedToast({success}: {success?: unknown}) {
  // 'person_unblocked' is shown as it is. A text that merely means true, such as '1', is no
  // message, so it goes the other way, as does a missing or empty one; there 'settings_updated' is
  // the fallback.
  const isText = typeof success === 'string' && success && !isTrue(success)
  return isText ? displaySuccess(success) : successToast({success}, 'settings_updated')
}

export function* blocking() {
  yield* latest(BlocklistActionsTypes.GET_BLOCKLIST, loadBlocklist)

  yield* inOrder(
    BlocklistActionsTypes.GET_BLOCKPERSON,
    request({
      attempt: () => blockPersonAttempt(true),
      ask: (client, {uuid}) => client.blockPerson(uuid),
      // Gives an empty record if the member is on the service's list, and false if not. The empty
      // record is truthy, so it can serve as the reply; as it has no text, the toast falls back to
      // 'starlist_person_blocked'.
      confirm: async (client, {uuid}) => (await isBlocked(client, Number(uuid))) && {},
      *success(reply, {uuid}) {
        yield* carryOut([
          blockPersonSuccess(reply, uuid),
          getBlocklist({lockUserId: uuid}),
          successToast(reply, 'starlist_person_blocked'),
        ])
        // Follows the report and the toast, so the member hears of the block before conversations,
        // invitations and other lists are cleaned up.
        yield* shutOut(Number(uuid))
      },
      ...toldFailure(blockPersonError, 'Error occured while block this person'),
    }),
    {passesHanging: true},
  )

  yield* inOrder(
    BlocklistActionsTypes.REMOVE_BLOCKLIST,
    request({
      attempt: () => removeBlocklistAttempt(true),
      *ask(client, {item}) {
        return yield* call([client, 'removeBlocklist'], yield* stored('login'), Number(item.profil.uuid))
      },
      // The reverse of the check for blocking: being absent from the list is what proves the
      // unblocking.
      confirm: async (client, {item}) => !(await isBlocked(client, Number(item.profil.uuid))) && {},
      *success(reply, {item}) {
        const uuid = Number(item.profil.uuid)
        yield* put(removeBlocklistSuccess(reply, uuid))
        // The new permissions are requested before the toast and before `letBackIn`, which reopens
        // the conversation. The test of blocking fixes this order.
        yield* reloadPermissions(uuid)
        yield* carryOut(unblockedToast(reply))
        yield* letBackIn(uuid)
      },
      ...toldFailure(removeBlocklistError, 'Error occured while remove Myprofile blocklist'),
    }),
  )
}

/** Hides a member, who then no longer appears anywhere. */
export function* revertProfileSaga() {
  yield* inOrder(
    RevertProfileActionTypes.REVERT_PROFILE,
    request({
      attempt: () => revertProfileAttempt(),
      ask: (client, {uuid}) => client.revertProfile(Number(uuid)),
      async confirm(client, {uuid}) {
        const {revertProfiles = []} = await readMyProfile(client)
        // `includes` compares strictly, so a uuid that arrives as the text '3001' has to become a
        // number to be found. A profile without `revertProfiles` counts as an empty list, which
        // means not hidden.
        return revertProfiles.includes(Number(uuid)) && {}
      },
      *success(reply, {uuid, threadId}) {
        // May be unknown, for instance after the shared info was reset. `Number` then gives NaN or
        // 0, both falsy, and the profile isn't reloaded; the member is still removed below.
        const own = Number(yield* select(({sharedInfo}: RootState) => sharedInfo.uuid))
        yield* put(revertProfileSuccess({result: reply, uuid, threadId}))
        if (own) yield* put(getMyProfile(own))
        // Without a conversation the id becomes NaN; the lists are still cleared, but no messages
        // are deleted.
        yield* forgetPartner(Number(uuid), Number(threadId))
        yield* carryOut(successToast(reply, 'avoid_contact_success'))
      },
      ...toldFailure(revertProfileFail, 'Error occured while revert profile'),
    }),
    {passesHanging: true},
  )
}
