/*
 * Runs the conversation effects against a simulated service and checks both the actions that
 * follow and the store they leave behind. A test signs a phone in, dispatches through `answersTo`,
 * which yields the follow-up actions, and then reads `phone.state`. Faults are queued on
 * `phone.service` before the request they are meant for, so the order of the lines within a test
 * matters.
 */
import type {MessageDetail} from '#/core/model/conversation'
import {
  deleteMessages,
  deleteMessagesAttempt,
  deleteMessagesError,
  deleteMessagesSuccess,
  getCanSendMessage,
  getMessageDetail,
  getMessages,
  getMessagesAttempt,
  getMessagesError,
  setRevealPhoto,
} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {signedIn} from '#/core/testing/phone'

const [KARIM, THREAD] = [3001, 500001]

const PAGE = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'

type Phone = Awaited<ReturnType<typeof signedIn>>

/**
 * The `!` holds only after the conversation with this partner has been loaded, so call it after a
 * `getMessageDetail`.
 */
const conversation = ({state}: Phone) => state.cache.precacheMessageDetail[KARIM]!

test('a refused list is reported with its HTTP status', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext('GET /api/v4/thread/list', {status: 401, error: 'reconnect'})
  const failed = getMessagesError('Error ocured while fetching list threads')
  expect(await phone.answersTo(getMessages())).toEqual([
    getMessagesAttempt(true),
    failed,
    updateApiError({error: 401, message: 'reconnect'}),
    catchError(),
  ])
})

test('a deleted conversation is gone from the list, a refusal keeps it', async () => {
  const phone = await signedIn('amina')
  const ids = [{uuid: String(KARIM), id: String(THREAD)}]
  // The fault hits one request, so the same deletion goes through when it is asked for again
  // below.
  phone.service.failNext('DELETE /api/v4/thread', {error: 'not_now'})
  expect(await phone.answersTo(deleteMessages(ids))).toEqual([
    deleteMessagesAttempt(true),
    deleteMessagesError('not_now'),
    displayError('not_now'),
  ])
  expect(await phone.answersTo(deleteMessages(ids))).toEqual([
    deleteMessagesAttempt(true),
    deleteMessagesSuccess(ids, {success: {message: 'success_thread_removed'}}),
    updateStatistic('message', false, THREAD),
    displaySuccess('success_thread_removed'),
  ])
})

test('the permissions are those for the partner, and are reloaded when a photo is revealed', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getCanSendMessage(KARIM))
  expect(phone.state.messageDetail.canSend).toMatchObject({uuid: KARIM, can: true, forceApi: false, voice: true})
  const answers = await phone.answersTo(setRevealPhoto(KARIM, 'on'))
  expect(answers).toContainEqual(getCanSendMessage(KARIM))
  const notice = phone.state.messageSent.data as MessageDetail
  expect(notice).toMatchObject({options: {reveal_photo: 'on'}})
  // The effect puts the phone's local time on the notice. With a time that lies hours back, the
  // difference would be far above 60,000 ms.
  expect(Date.now() - Date.parse(notice.datetime)).toBeLessThan(60_000)

  // Here `message` is a text and not a message record, so there is nothing to add to the
  // conversation as sent.
  phone.service.failNext('POST /api/v4/reveal-photo/{{uuid}}', {body: {message: 'settings_updated'}})
  expect(await phone.answersTo(setRevealPhoto(KARIM, 'off'))).not.toContainEqual(
    expect.objectContaining({type: 'SEND_MESSAGE_SUCCESS'}),
  )
})

test('hidden photos are shown as hidden even if the permissions can’t be reloaded', async () => {
  const phone = await signedIn('amina')
  phone.member.photosPrivate = true
  await phone.answersTo(setRevealPhoto(KARIM, 'on'))
  expect(phone.state.messageDetail.canSend.blurAvatarState).toBe('on')
  // As each reload fails from here on, the 'off' below can only come from the answer to the change
  // itself.
  phone.service.failAlways('GET /api/v3/canXmpp/{{uuid}}', {status: 500})
  await phone.answersTo(setRevealPhoto(KARIM, 'off'))
  expect(phone.state.messageDetail.canSend.blurAvatarState).toBe('off')
})

describe('a conversation', () => {
  test('is loaded page by page, each message once, even if others arrive in the meantime', async () => {
    const phone = await signedIn('amina')
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    // The number of messages already shown is the offset of the next page.
    const before = conversation(phone).messages.length
    // The new message moves the older ones back by one. If 20 were loaded, offset 20 now starts
    // with the 20th again, which must not appear twice.
    phone.service.world.conversations.say({from: 'karim', to: 'amina', body: 'Entre deux pages'})
    await phone.answersTo(getMessageDetail(THREAD, KARIM, before))
    const shown = conversation(phone).messages.map(({id}) => id)
    const held = phone.service.world.conversations
      .thread(THREAD)!
      .messages.map(({id}) => id)
      .reverse()
    // `held` runs from newest to oldest. Its first entry is the message that arrived in between,
    // which paging back doesn't bring, so the comparison starts at index 1.
    expect(shown).toEqual(held.slice(1, shown.length + 1))
    expect(shown.length).toBeGreaterThan(before)
  })

  test('stops loading when its page or its GIFs fail to load', async () => {
    const phone = await signedIn('amina')
    // An HTML page takes the place of the JSON reply. Loading must end with some error text,
    // whichever it is.
    phone.service.failNext(PAGE, {page: '<h1>Oh</h1>'})
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    expect(phone.state.messageDetail).toMatchObject({isFetching: false, error: expect.stringMatching(/./)})

    // A GIF that can't be found isn't an error of the conversation: the message is still listed
    // first, with its GIF id, and `error` is empty again.
    phone.service.world.conversations.say({from: 'karim', to: 'amina', body: '', options: {giphy: 'no such'}})
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    expect(phone.state.messageDetail).toMatchObject({isFetching: false, error: ''})
    expect(conversation(phone).messages[0]?.options?.giphy).toBe('no such')
    phone.service.complaints.length = 0
  })
})
