/*
 * Checks the message states beside the cached conversations: the loaded page, the permissions
 * towards a partner, deletions, voice messages and the member's read marker. Each test replays
 * actions with `stateAfter` and compares the slice that they should have changed.
 */
import {Utilisateur} from '#/core/model/member'
import {
  deleteMessages,
  deleteMessagesAttempt,
  deleteMessagesError,
  deleteMessagesSuccess,
  getMessageDetailAttempt,
  getMessageDetailAttemptSuccess,
  getMessageDetailError,
  getMessageDetailSuccess,
  meSeenMessageSuccess,
  resetXmppNewMessage,
  saveVoiceIntoStore,
  seenMessageAttempt,
  sendMessageXmppSuccess,
  setCanSendMessage,
  updateMessageDetailAttempt,
  updateMessageDetailSuccess,
} from '#/core/store/actions/messages'
import {getSigninSuccess, saveSharedInfo} from '#/core/store/actions/session'
import {stateAfter} from '#/core/testing/stateAfter'
import {initialCanSend, permissionsFor} from './canSend'

const page = {id: 2, me: null, you: new Utilisateur({uuid: 12}), messages: []}

/**
 * It comes from another partner and thread than `page`, and its sender also serves as the next
 * member who signs in.
 */
const message = {from: new Utilisateur({uuid: 13}), threadId: 3, body: 'Salut'}

// The loading flag is already set before each row, so `isFetching: true` means that the row's
// actions left it alone. Neither a live message nor a page that still waits for its GIFs may end
// the loading.
test.each([
  ['a page', [getMessageDetailSuccess(page)], {isFetching: false, data: page}],
  ['no page', [getMessageDetailError('no answer')], {isFetching: false, data: null, error: 'no answer'}],
  ['a message before the page', [sendMessageXmppSuccess(message)], {isFetching: true, data: null, newMessage: message}],
  ['a page whose GIFs are on their way', [getMessageDetailAttemptSuccess(page)], {isFetching: true, data: page}],
  [
    'the GIFs of the page',
    [
      getMessageDetailAttemptSuccess(page),
      updateMessageDetailAttempt(true),
      updateMessageDetailSuccess({...page, id: 4}),
    ],
    {isFetching: false, isUpdating: false, data: {...page, id: 4}},
  ],
  ['a message that a screen takes', [sendMessageXmppSuccess(message), resetXmppNewMessage()], {newMessage: null}],
])('while a conversation is loading: %s', (_, actions, expected) => {
  expect(stateAfter(getMessageDetailAttempt(true), ...actions).messageDetail).toMatchObject(expected)
})

test('a photo that is revealed to one partner is not revealed to the next', () => {
  const toLeila = {uuid: 12, can: true, canBlurAvatar: true, blurAvatarState: 'on'}
  const {canSend} = stateAfter(setCanSendMessage(toLeila)).messageDetail
  // The uuid matches as text or number, and the stored object itself is returned. Any other
  // partner gets the initial permissions.
  expect(permissionsFor('12', canSend)).toBe(toLeila)
  expect(permissionsFor(13, canSend)).toBe(initialCanSend)
  expect(permissionsFor(undefined, initialCanSend)).toBe(initialCanSend)

  // Member 7 received these permissions; they must be gone once member 13 has signed in.
  const nextMember = stateAfter(saveSharedInfo({uuid: 7}), setCanSendMessage(toLeila), getSigninSuccess(message.from))
  expect(nextMember.messageDetail.canSend).toBe(initialCanSend)
})

test('the state of a deletion lists the deleted conversations until the next request', () => {
  const ids = [{uuid: '12', id: '2'}]
  const deleted = [deleteMessages(ids), deleteMessagesAttempt(true), deleteMessagesSuccess(ids, {})]
  expect(stateAfter(...deleted).deleteMessages).toMatchObject({success: true, deletedThreadIds: ids})
  // A success without ids must not empty the list, so the same array is still there. Only the next
  // `deleteMessages` clears it.
  expect(stateAfter(...deleted, deleteMessagesSuccess()).deleteMessages.deletedThreadIds).toBe(ids)
  expect(stateAfter(...deleted, deleteMessages(ids)).deleteMessages.deletedThreadIds).toEqual([])
  expect(stateAfter(...deleted, deleteMessagesError('refused')).deleteMessages).toMatchObject({success: false})
})

test('six voice messages are stored; the next one replaces the last', () => {
  // The second 'a' is ignored, so the first keeps its value 0. Six are stored when 'g' comes at
  // place 7, and it takes the place of 'f'.
  const saved = ['a', 'b', 'c', 'd', 'e', 'f', 'a', 'g'].map((uuid, place) => saveVoiceIntoStore(uuid, place))
  expect(stateAfter(...saved).voices.data).toEqual({a: 0, b: 1, c: 2, d: 3, e: 4, g: 7})
})

test('a read marker’s request ends, whether it was sent or not', () => {
  // The slice has no failure action, so this success is the one way in which the request ends.
  const {seenMessage} = stateAfter(seenMessageAttempt(), meSeenMessageSuccess(2, '7', 12))
  expect(seenMessage).toMatchObject({isFetching: false, data: {threadId: 2, from: '7', to: 12}})
})
