/*
 * Tests how a conversation is loaded, scrolled back and refreshed when replies are lost, refused
 * or late. `talking` fills the service's conversation with numbered messages and opens it on the
 * phone. The tests then hold or fail single endpoints to fix the order in which a sending, a page
 * and its GIFs finish. Most checks read the cached messages, newest first, and wait for a state or
 * a request before the next step, since the order of events is what is being tested.
 */
import {
  getMessageDetail,
  MessageActionsTypes,
  refreshMessageDetail,
  sendMessage,
  sendMessageXmpp,
} from '#/core/store/actions/messages'
import {getSigninXmpp} from '#/core/store/actions/session'
import {type Phone, signedIn} from '#/core/testing/phone'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {GIFS_LIMIT} from './gifs'

const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]

/**
 * The same string selects an endpoint for failing, holding and counting its requests.
 */
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'

const PAGE = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'

const GIFS = 'GET /v1/gifs'

/** What is on screen, the newest first. */
const shown = ({state}: Phone) => state.cache.precacheMessageDetail[KARIM]?.messages.map(({body}) => body) ?? []

/** A phone on which the conversation is open. The service holds `count` messages from Karim. */
async function talking(count: number) {
  const phone = await signedIn('amina')
  const {conversations} = phone.service.world
  const thread = conversations.thread(THREAD)!
  // Empties the service's own list in place, so the conversation holds just the messages added
  // below.
  thread.messages.length = 0
  const hear = (body: string, options = {}) => conversations.add(thread, {from: KARIM, to: AMINA, body, options})
  // The body is the message's number, so the highest number is the newest message.
  for (let number = 1; number <= count; number += 1) hear(`${number}`)
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  return Object.assign(phone, {hear})
}

test('scrolling back twice skips no message, though only the newest page was reloaded', async () => {
  const phone = await talking(90)
  const bodies = Array.from({length: 90}, (_, number) => `${90 - number}`)

  for (const visit of ['first', 'second']) {
    const seen: (string | undefined)[] = []
    for (let page = 1; page <= 3; page += 1) {
      // The number of messages seen is the position to load from: 0 asks for the newest page,
      // anything higher for an older one.
      await phone.answersTo(getMessageDetail(THREAD, KARIM, seen.length))
      // Neighbouring pages share a message, so those already seen are dropped before counting on.
      const news = phone.state.messageDetail.data!.messages.map(({body}) => body).filter(body => !seen.includes(body))
      seen.push(...news)
    }
    // A skipped message would shift all later bodies. The visit is part of the value so that a
    // failure tells which round it was.
    expect([visit, seen]).toEqual([visit, bodies.slice(0, seen.length)])
    // Without this, loading nothing would pass too, as the comparison above only covers what was
    // seen.
    expect(seen.length).toBeGreaterThan(50)
  }
})

test('a conversation stops loading even if the app can’t find out whether a message has arrived', async () => {
  const phone = await signedIn('amina')
  phone.service.failAlways(SENDING, {drop: 'answer'})
  phone.service.failAlways(PAGE, {drop: 'request'})
  phone.dispatch(sendMessage(THREAD, KARIM, 'Salam'))
  // The conversation isn't open yet, so this request comes from the app checking on the message
  // whose answer was lost.
  await until(() => phone.service.requestsTo(PAGE).length)

  phone.dispatch(getMessageDetail(THREAD, KARIM))
  await until(() => !phone.state.messageDetail.isFetching)
  expect(phone.state.messageDetail.error).toBeTruthy()
})

test('a reaction that waits to be sent is shown on its message, also when the conversation is loaded anew', async () => {
  const phone = await talking(3)
  // With three messages, newest first, index 1 is the message '2'.
  const {uuid: parent_uuid} = phone.state.cache.precacheMessageDetail[KARIM]!.messages[1]!.options!
  phone.service.failAlways(SENDING, {status: 503})
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Amina a réagi', {parent_uuid, feeling: 'joy'}))
  await until(() => phone.service.requestsTo(SENDING).length)
  const again = await phone.restart()
  await again.atRest()
  // Covers both ways to load: the one that shows errors and the quiet refresh.
  for (const load of [getMessageDetail(THREAD, KARIM), refreshMessageDetail(THREAD, KARIM)]) {
    await again.answersTo(load)
    // The reaction must not appear as a message of its own.
    expect(shown(again)).toEqual(['3', '2', '1'])
    expect(again.state.cache.precacheMessageDetail[KARIM]?.messages[1]?.options?.feeling).toBe('joy')
  }
})

test('a conversation keeps every message that was loaded, also when more than a page is new', async () => {
  const phone = await talking(50)
  // Extends the stored conversation further back than its newest page.
  await phone.answersTo(getMessageDetail(THREAD, KARIM, 20))
  const before = shown(phone)
  const news = Array.from({length: 30}, (_, place) => `new ${place}`)
  for (const body of news) phone.hear(body)
  await phone.answersTo(refreshMessageDetail(THREAD, KARIM))
  // The new messages were added oldest first, but the screen has the newest first.
  const whole = [...news.toReversed(), ...before]
  // The large page of 100 has room for all 80 messages, so it may bring older ones than were shown
  // before. Only the start is compared.
  expect(shown(phone).slice(0, whole.length)).toEqual(whole)
})

test('a conversation doesn’t wait for GIFs that are already known', async () => {
  const phone = await talking(3)
  phone.hear('Regarde', {giphy: 'tea'})
  await phone.answersTo(refreshMessageDetail(THREAD, KARIM))
  const DAY = 86_400_000
  // The first argument repeats the time limit in `awaitGifs`, so the two have to change together.
  shortenWaits(2 * GIFS_LIMIT, DAY)
  // The same GIF as before, so no id is missing and the page can be shown without another request
  // for GIFs.
  phone.hear('Encore', {giphy: 'tea'})
  await phone.answersTo(refreshMessageDetail(THREAD, KARIM))
  expect(phone.state.cache.precacheMessageDetail[KARIM]?.messages[0]?.options?.giphyImages).toBeTruthy()
})

test('new messages are shown even if the member scrolls back before their GIFs have loaded', async () => {
  const phone = await talking(50)
  phone.hear('Regarde', {giphy: 'tea'})
  const held = phone.service.hold(GIFS)
  phone.dispatch(refreshMessageDetail(THREAD, KARIM))
  await held.arrived
  // This page arrives while the refresh waits for its GIFs. The refresh then gives up its own page
  // and has to try again, or 'Regarde' would never be shown.
  phone.dispatch(getMessageDetail(THREAD, KARIM, 20))
  await until(() => shown(phone).length > 20)
  held.release()
  await until(() => shown(phone)[0] === 'Regarde')
  expect(shown(phone).slice(0, 3)).toEqual(['Regarde', '50', '49'])
})

test.each([
  ['is on its way', PAGE],
  ['waits for its GIFs', GIFS],
] as const)('a message that is refused while the newest page %s isn’t shown as sent', async (_, endpoint) => {
  const phone = await talking(3)
  phone.hear('Regarde', {giphy: 'tea'})
  const sending = phone.service.hold(SENDING, {error: 'you_cannot_write_to'})
  phone.dispatch(sendMessage(THREAD, KARIM, 'Salam'))
  // The message has to be on its way before the refresh starts, so that it is among the unsent
  // ones added to the page.
  await sending.arrived
  const held = phone.service.hold(endpoint)
  phone.dispatch(refreshMessageDetail(THREAD, KARIM))
  await held.arrived
  sending.release()
  // The refusal must be known before the page or its GIFs go on. In the other order, the message
  // would be removed from a finished page, which is the easier case.
  await until(() => phone.state.refusedMessages.data.length)
  held.release()
  await until(() => shown(phone).includes('Regarde'))
  await phone.atRest()
  expect(shown(phone)).toEqual(['Regarde', '3', '2', '1'])
})

test('a photo from before a restart that arrives while the conversation waits for its GIFs isn’t shown as loading', async () => {
  const phone = await talking(3)
  phone.hear('Regarde', {giphy: 'tea'})
  // Keeps the photo unsent, so that it is still waiting after the restart.
  phone.service.failAlways(SENDING, {status: 503})
  const photo = {uri: 'data:image/jpeg;base64,AAAA', name: 'photo.jpg', type: 'image/jpeg'}
  phone.dispatch(sendMessage(THREAD, KARIM, '', {ephemeral: photo, ephemeral_delay: 5}))
  await until(() => phone.service.requestsTo(SENDING).length)
  phone.service.recover()
  // Has to come before the restart, or the photo could be sent before the conversation is loading.
  const sending = phone.service.hold(SENDING)
  const again = await phone.restart()
  again.showChat(KARIM)
  again.dispatch(getSigninXmpp())
  await sending.arrived
  const gifs = phone.service.hold(GIFS)
  again.dispatch(getMessageDetail(THREAD, KARIM))
  await gifs.arrived
  sending.release()
  // Looks at the actions instead of the screen, because the page is still waiting for its GIFs.
  await until(() => again.actions.some(({type}) => type === MessageActionsTypes.SEND_MESSAGE_SUCCESS))
  gifs.release()
  await until(() => shown(again).includes('Regarde'))
  const [sent] = again.state.cache.precacheMessageDetail[KARIM]!.messages
  // The photo's file has given way to an id made of digits, while the delay is kept.
  expect(sent?.options).toMatchObject({ephemeral: expect.stringMatching(/^\d+$/), ephemeral_delay: 5})
  expect(sent?.options?.sending).toBeFalsy()
})
