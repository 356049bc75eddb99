/*
 * Exercises the sending of messages over HTTP from end to end: a simulated phone dispatches the
 * same actions as the app, and a simulated service is told to fail, hold or spoil its answers. The
 * tests then compare what the service has stored with what the phone shows, reports or keeps on
 * the device. Each test first brings the phone into one conversation, sets up the fault,
 * dispatches, and polls until the lane has reacted. The pauses and the clock are shared between
 * tests, so they are reset around each one.
 */
import {pauses} from '#/core/config/pauses'
import {
  getMessageDetail,
  getMessages,
  sendMessageXmpp,
  sendVoiceMessage,
  setCanSendMessage,
} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {getDeeplinkSignin, getSigninXmpp, logout} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName, Fault} from '#/service/index'
import {outbox} from './outbox'

const [KARIM, THREAD] = [3001, 500001]
/**
 * These strings are keys: faults are set and requests counted by them, so a test works only if
 * they name the endpoint that the phone really calls.
 */
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
const CONVERSATION = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'
const RENEWAL = 'GET /api/gate/{{login}}.json'
const RECORDING = 'POST /api/v3/voiceMessage'

const MINUTE = 60_000

/**
 * `persist` and the last test compare with this very object to tell words from a recording, so
 * pass it on as it is, not as a copy.
 */
const text = sendMessageXmpp(THREAD, KARIM, 'Salam', {})
const voice = {uri: 'data:audio/aac;base64,AAAA', name: 'voice.aac', type: 'audio/aac'}
const recording = sendVoiceMessage({voice, voice_length: '00:07', to: KARIM, thread_id: THREAD})

// Some tests raise these values to ten minutes. Short ones let a lane make many attempts within
// the time of a test.
beforeEach(() => {
  pauses.retry = 10
  pauses.longestRetry = 20
})
// Puts back the real `Date.now` after `passTime`; otherwise the next test would start with its
// clock ahead.
afterEach(() => jest.restoreAllMocks())

type Phone = Awaited<ReturnType<typeof signedIn>>

/**
 * The service's side, with the newest message last. `shownOn` is the phone's side, with the newest
 * first.
 */
const storedAt = ({service}: Phone) => service.world.conversations.thread(THREAD)!.messages
const shownOn = ({state}: Phone) => state.cache.precacheMessageDetail[KARIM]!.messages

/** Ends each pause, as the phone's return to the front does. */
const hurry = (isOver: () => boolean) =>
  until(() => {
    // Has to be repeated with each check, since a wake ends only the pause that is running, and
    // the next failure starts another.
    outbox().wake()
    return isOver()
  })

/**
 * The conversation is loaded before a test begins, because `shownOn` reads its cache without a
 * check. `forceApi` makes the messages go over HTTP although the line is online.
 */
async function inConversation() {
  const phone = await signedIn('amina')
  phone.showChat(KARIM)
  phone.dispatch(getSigninXmpp())
  await until(() => phone.line?.status === 'online')
  phone.dispatch(setCanSendMessage({uuid: KARIM, forceApi: true}))
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  return phone
}

test('a refusal with the status of a success ends a message, and the next one follows', async () => {
  const phone = await inConversation()
  phone.service.failNext(SENDING, {status: 200, body: {CONTENT: [], errors: [{message: 'you_cannot_write_to'}]}})
  phone.dispatch(text)
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Tu es là ?', {}))
  await until(() => storedAt(phone).at(-1)?.body === 'Tu es là ?')
  // One request for each message: a refusal is final, so the first isn't tried again.
  expect(phone.service.requestsTo(SENDING)).toHaveLength(2)
  expect(phone.actions).toContainEqual(displayError('you_cannot_write_to'))
})

test('a recording that didn’t get through is sent again, and she isn’t asked to do so herself', async () => {
  const phone = await inConversation()
  const before = storedAt(phone).length
  phone.service.failNext(RECORDING, {drop: 'request'})
  phone.dispatch(recording)
  await until(() => storedAt(phone).length > before)
  expect(phone.state.catchError.error).toBe(false)
})

// The service stores the message, but the phone gets no usable answer. The lane then marks it as
// in doubt and finds it by its uuid in `settleDoubts`. The second message shows that the lane has
// moved on; a repeated first one would make three new messages instead of two.
test.each<Fault>([{status: 204}, {status: 404, page: '<html>Not found</html>'}, {body: {success: false}}])(
  'a message that the service has is not sent again, even if the answer is %j',
  async answer => {
    const phone = await inConversation()
    const before = storedAt(phone).length
    phone.service.failNext(SENDING, {...answer, drop: 'answer'})
    phone.dispatch(text)
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Tu es là ?', {}))
    await until(() => storedAt(phone).at(-1)?.body === 'Tu es là ?')
    expect(storedAt(phone)).toHaveLength(before + 2)
  },
)

test('words that are refused while the service ends the session are still there after the next sign-in', async () => {
  const phone = await inConversation()
  // Held back until the sign-out is done, so that `storeRefusal` runs after it and must look
  // whether the device still has the message.
  const refusal = phone.service.hold(SENDING, {error: 'you_cannot_write_to'})
  phone.dispatch(text)
  await refusal.arrived
  await phone.answersTo(logout(true))
  refusal.release()
  await phone.atRest()
  // Signing in loads the stored messages. This one is marked `isRefused`, so it is reported as
  // `refusedBefore` and not sent again.
  phone.dispatch(getDeeplinkSignin({uuid: phone.member.id, secret: phone.member.puk}))
  await until(() => phone.state.refusedMessages.data.some(({body}) => body === 'Salam'))
})

test('words that are refused after she has signed out are not stored on the phone again', async () => {
  const phone = await inConversation()
  const refusal = phone.service.hold(SENDING, {error: 'you_cannot_write_to'})
  phone.dispatch(text)
  await refusal.arrived
  await phone.answersTo(logout())
  refusal.release()
  await until(() => !outbox().messages.length)
  // The sign-out has deleted the message, so `storeRefusal` finds nothing and must not write it
  // back.
  expect(await phone.storage.getAllKeys()).toEqual(['language'])
})

test('after an outage the next message waits no longer than any other, even if nobody has confirmed the last', async () => {
  const phone = await inConversation()
  const attempts = () => phone.service.requestsTo(SENDING).length
  pauses.longestRetry = 10 * MINUTE
  phone.service.failAlways(SENDING, {status: 503})
  phone.dispatch(text)
  await hurry(() => attempts() > 15)
  // From now on the service stores the message while the phone still hears nothing, so it is the
  // lookup that ends the entry.
  phone.service.failAlways(SENDING, {status: 503, drop: 'answer'})
  await hurry(() => !phone.state.unsentMessages.length)
  expect(storedAt(phone).at(-1)?.body).toBe('Salam')

  phone.service.recover()
  // Followed by `until`, not `hurry`: nothing cuts the pause after this failure short. The test
  // passes only if `end` has set `lastPause` back to 0, so that the pauses grown during the outage
  // don't carry over.
  phone.service.failNext(SENDING, {status: 503})
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Tu es là ?', {}))
  await until(() => storedAt(phone).at(-1)?.body === 'Tu es là ?')
})

test.each<[string, Fault, EndpointName]>([
  ['sent', {status: 401}, SENDING],
  ['looked up', {drop: 'answer'}, CONVERSATION],
])('a message that can’t be %s with a new session either waits like any other', async (_what, fault, refused) => {
  const phone = await inConversation()
  const attempts = () => phone.service.requestsTo(refused).length
  const before = attempts()
  // The first pause must be long as well, so that further attempts can't come from pauses that
  // simply ran out.
  pauses.longestRetry = pauses.retry = 10 * MINUTE
  phone.service.failAlways(SENDING, fault)
  phone.service.failAlways(refused, {status: 401})
  phone.dispatch(text)
  await hurry(() => attempts() > before)
  // Time for many more attempts.
  for (const _time of Array(20)) await phone.answersTo(getMessages())
  // The limit leaves room for the attempts that `hurry` woke. One attempt for each of the twenty
  // requests above would exceed it.
  expect(attempts() - before).toBeLessThan(10)
})

describe('a message without a clear answer is sent again for ten minutes', () => {
  async function persist(fault: Fault, message: typeof text | typeof recording, renewal?: Fault) {
    const phone = await inConversation()
    if (renewal) phone.service.failAlways(RENEWAL, renewal)
    const endpoint = message === text ? SENDING : RECORDING
    const attempts = () => phone.service.requestsTo(endpoint).length
    phone.service.failAlways(endpoint, fault)
    phone.dispatch(message)
    // Nine attempts are more than the five of `MOST_FAULTS`, so for an answer that counts as a
    // fault only the time still keeps the message from failing.
    await until(() => attempts() > 8)
    expect(phone.state.messageSent.error).toBe('')
    return {phone, attempts}
  }

  // Eleven minutes are 660,000 ms, past the 600,000 of `LONGEST_FAULT`. `now` is taken before the
  // spy replaces it, so the clock runs on from the later time. Timers aren't affected.
  function passTime(minutes = 11) {
    const {now} = Date
    jest.spyOn(Date, 'now').mockImplementation(() => now() + minutes * MINUTE)
  }

  test.each<[Fault, typeof text | typeof recording]>([
    [{status: 404, page: '<html>Not found</html>'}, recording],
    [{status: 403, body: {}}, text],
    [{status: 401}, text],
    [{status: 200, body: {success: false}}, text],
  ])('and is then told as failed, if the answer is %j', async (fault, message) => {
    const {phone} = await persist(fault, message)
    passTime()
    await until(() => phone.state.messageSent.error)
    expect(phone.state.messageSent.error).toBe('error_invalid_response_object')
  })

  // In these cases `isHopeless` returns before it counts a fault, so `faultySince` stays unset and
  // no amount of time makes the message fail.
  test.each<[string, Fault, Fault | undefined]>([
    ['nobody has refused it', {status: 200, page: '<html>Welcome to our hotel</html>'}, undefined],
    ['it waits for a new session', {status: 401}, {drop: 'request'}],
  ])('and longer, if %s', async (_why, fault, renewal) => {
    const {phone, attempts} = await persist(fault, text, renewal)
    passTime()
    const before = attempts()
    await until(() => attempts() > before + 8)
    phone.service.recover()
    await until(() => storedAt(phone).at(-1)?.body === 'Salam')
  })

  test('and renews the session again, which may have expired since', async () => {
    const {phone} = await persist({status: 401}, text)
    const renewal = phone.service.hold(RENEWAL)
    // Two minutes are below the limit of ten, so the message is still being tried when the new
    // renewal arrives.
    passTime(2)
    await renewal.arrived
    phone.service.recover()
    renewal.release()
    await until(() => storedAt(phone).at(-1)?.body === 'Salam')
  })

  test('and no longer because of a restart', async () => {
    const {phone} = await persist({status: 403, body: {}}, text)
    // The count of faults starts at 0 again in the new lane, but `faultySince` is stored with the
    // message. Without it, the ten minutes would begin anew with each restart.
    const again = await phone.restart()
    passTime()
    await until(() => again.state.messageSent.error)
  })
})

test.each([text, recording])('a $type stands once in the conversation if the answer lacks its uuid', async message => {
  const phone = await inConversation()
  const before = shownOn(phone).length
  phone.service.dialect = 'terse'
  await phone.answersTo(message)
  const [last, ...others] = shownOn(phone)
  // Exactly one message more than before: the answer must replace the one shown while sending,
  // although it has no uuid to match them by.
  expect(others).toHaveLength(before)
  expect(last).toMatchObject({threadId: THREAD, isRead: false})
  expect(last?.options).toMatchObject({uuid: storedAt(phone).at(-1)!.options.uuid})
  expect(last?.body).toBe(message === text ? 'Salam' : undefined)
  expect(last?.options?.sending).toBeFalsy()
})
