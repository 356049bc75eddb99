/*
 * Checks the message operations of the client against a simulated service. A table of calls is
 * compared with the requests they should send; the tests after it sign in as a member, call the
 * client, and then look at the result, the last request, or the data in the service's `world`.
 * They all use the one `given`, and the account signed in last decides who is asking. `failNext`
 * sets the reply to the next request at an endpoint, so it has to come right before the call it is
 * meant for.
 */
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {MessageDetail, MessageParams} from '#/core/model/conversation'

const given = testService()

const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]

/**
 * Matches a version 4 UUID in lower case: the third group starts with 4, the fourth with 8, 9, a
 * or b. It has no anchors and doubled backslashes, since it is a string that is built into longer
 * patterns.
 */
const UUID = '[\\da-f]{8}-[\\da-f]{4}-4[\\da-f]{3}-[89ab][\\da-f]{3}-[\\da-f]{12}'

/**
 * The expected result for a reply that can't be used, such as one without the message or without
 * the recording's URL.
 */
const INVALID = {errors: [{message: 'error_invalid_response_object'}]}

const photo = {uri: 'data:image/jpeg;base64,cGl4ZWxz', name: 'photo.jpg', type: 'image/jpeg'}

/**
 * The name's extension and the type differ on purpose of the check below: the request must contain
 * `<voice.mp4 audio/aac>`, both exactly as given.
 */
const voice = {uri: 'data:audio/aac;base64,c291bmQ=', name: 'voice.mp4', type: 'audio/aac'}

/** The service's copy of the conversation that both accounts start with. */
const conversation = () => given.service.world.conversations.between(AMINA, KARIM)!

// A row holds the expected request, the kind of failure handling, and the call. The kinds follow
// the operation's `failure`: "reply" goes with `responseRejection`, "data" with `errorAsData`,
// "guarded" with `guardedErrorAsData` and "errors" with `fieldErrors`. NOW stands for the current
// time. In the row for a conversation, `options=true` occurs twice because both the operation's
// own query and `MessageParams` contribute it.
testOperations(given, 'amina', [
  [
    'GET /core/thread/list?options=true&long_subject=true&unread_counter=true&without_fixtimezone=true&timeStamp=NOW' +
      '&appversion=2.1.0&start=2&filter=unread json no-store',
    'reply',
    client => client.getMessages({start: 2, filter: 'unread'}),
  ],
  [
    `DELETE /core/thread?appversion=2.1.0&threads[0]=${THREAD} form no-store`,
    'data',
    client => client.deleteMessages([{id: THREAD}]),
  ],
  [
    `GET /core/thread/${THREAD}/${KARIM}?appversion=2.1.0&answered=true&with_voicereply=true&options=true` +
      '&virtualdate=true&without_fixtimezone=true&with_blur_photo=true&timeStamp=NOW' +
      '&start=0&size=20&order=NEWEST&options=true json no-store',
    'data',
    client => client.getMessageDetail(THREAD, KARIM, new MessageParams()),
  ],
  [
    `GET /extra/canXmpp/${KARIM}?appversion=2.1.0&checkGhost=true&timeStamp=NOW json no-store`,
    'guarded',
    client => client.getCanSendMessage(KARIM),
  ],
  [
    `POST /main/link/report/${THREAD}.json?appversion=2.1.0 form no-store type=3&description=Il%20insiste&blacklist=1&to=${KARIM}`,
    'data',
    client => client.reportMessage(THREAD, {type: 3, description: 'Il insiste', blacklist: 1, to: KARIM}),
  ],
  [
    `POST /extra/reportVoiceMessage?appversion=2.1.0 parts no-store id_from=${AMINA}&id_to=${KARIM}&id_thread=${THREAD}&voice_uuid=5&is_block=true`,
    'data',
    client =>
      client.reportVoiceMessage({id_from: AMINA, id_to: KARIM, id_thread: THREAD, voice_uuid: '5', is_block: true}),
  ],
  [
    `POST /core/reveal-photo/${KARIM}?appversion=2.1.0&timeStamp=NOW form no-store state=on`,
    'errors',
    client => client.revealPhoto(KARIM, 'on'),
  ],
  ['GET /core/service-messages/2?appversion=2.1.0 json no-store', 'data', client => client.getServiceMessage(2)],
  [
    'DELETE /core/service-messages/2/7?appversion=2.1.0 form no-store',
    'data',
    client => client.deleteServiceMessage(7, 2),
  ],
  ['PUT /core/service-messages/2/7?appversion=2.1.0 form no-store', 'data', client => client.readServiceMessage(7, 2)],
  ['GET /extra/chatInspiration?appversion=2.1.0 json no-store', 'data', client => client.getInspirations()],
  ['POST /extra/chatInspiration?appversion=2.1.0 parts no-store id=1', 'data', client => client.setInspiration(1)],
])

test('a message is sent over HTTP only, and has the same id on every device', async () => {
  const {client} = given
  await given.signIn('amina')
  const {messages: threads} = await client.getMessages()
  const thread = threads.find(({user}) => user.uuid === KARIM)!

  const shown = await successOf(client.sendMessage(thread.id, KARIM, 'Salam Karim 👋'))
  // The question mark is escaped because this text becomes a pattern; a bare one would make the
  // "n" of "json" optional and never match the character itself.
  const request = `POST /main/thread/${thread.id}/${KARIM}.json\\?appversion=2.1.0 parts no-store body=Salam Karim 👋`
  // The anchors also prove that unused parts are left out, as nothing may stand between `body` and
  // `uuid`. Without a match `uuid` is undefined, and the comparison of `options` below fails.
  const [, uuid] = lastRequest(given.service).match(new RegExp(`^${request}&uuid=(${UUID})$`)) ?? []
  expect(shown).toBeInstanceOf(MessageDetail)
  // `from` is the stored number of the signed-in member, not a value of the reply. `sendMessage`
  // passes no `datetime`, so the one expected here comes from `MessageDetail` itself.
  expect(shown).toMatchObject({
    threadId: thread.id,
    body: 'Salam Karim 👋',
    isRead: false,
    from: AMINA,
    to: KARIM,
    datetime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
    options: {uuid},
  })

  const opened = await successOf(client.getMessageDetail(thread.id, KARIM, new MessageParams()))
  // The newest message comes first, so index 0 is the one just sent.
  expect(opened.messages[0]).toMatchObject({id: shown.id, body: shown.body, options: shown.options})
  await given.signIn('karim')
  expect((await client.getMessages()).messages[0]).toMatchObject({subject: 'Salam Karim 👋', user: {uuid: AMINA}})
})

test('the first message opens the conversation', async () => {
  const {conversations, members} = given.service.world
  const {id: sarah} = await given.signIn('sarah')
  // The partner must have no conversation with Sarah yet, or the last check would pass without a
  // new one.
  const stranger = members.find(({id, sex}) => sex === 'man' && !conversations.between(sarah, id))!.id
  const {threadId} = await successOf(given.client.sendMessage('', stranger, 'Salam'))
  // The empty thread id becomes 0 in the path; the real id is known only from the reply.
  expect(lastRequest(given.service)).toContain(`/thread/0/${stranger}.json`)
  expect(conversations.between(sarah, stranger)?.id).toBe(threadId)
})

// The last column lists the parts between `body` and `uuid`, in the order in which `sendMessage`
// adds them. `pseudo_to` and `online` are not options of a message and must not appear, and a
// `feeling_onlast` of false is dropped rather than sent.
test.each([
  ['a GIF', {giphy: 'heart', pseudo_to: 'karim', online: 1}, 'options={"giphy":"heart"}&'],
  ['a photo', {ephemeral: photo, ephemeral_delay: 5}, 'delay=5&picture=<photo.jpg image/jpeg>&'],
  ['an answer', {parent_uuid: 'first', feeling_onlast: false}, 'parent_uuid=first&'],
  [
    'a reaction',
    {parent_uuid: 'first', feeling: 'love', feeling_onlast: true},
    'parent_uuid=first&feeling=love&feeling_onlast=true&',
  ],
])('%s is sent with its own parts', async (_, options, parts) => {
  await given.signIn('amina')
  conversation().messages[0]!.options.uuid = 'first'
  await successOf(given.client.sendMessage(THREAD, KARIM, '', options))
  // `parts` enters the pattern unescaped. The braces of the GIF row still match literally, because
  // they don't form a repeat count.
  expect(lastRequest(given.service)).toMatch(new RegExp(` body=&${parts}uuid=${UUID}$`))
})

test('the permissions and the list mean the same in every dialect of the service', async () => {
  const {client, service} = given
  await given.signIn('amina')
  const {calls} = conversation()
  // Seen by Amina, this must give `blocked_me` 1 as Karim is in `blockedBy`, `blocked_partner` 0
  // as she is not, and `hide_notice` 1 for "pending" alone.
  Object.assign(calls, {status: 'deactivated', blockedBy: [KARIM], requestBy: AMINA, hidden: {[AMINA]: ['pending']}})
  service.world.conversations.say({from: 'karim', to: 'amina', body: 'Salam'})
  const ask = async () => {
    const {linkable, messages} = await client.getMessages()
    return {permissions: await client.getCanSendMessage(KARIM), linkable, unread: messages[0]!.unreadMessage}
  }
  const usual = await ask()
  expect(usual.permissions).toMatchObject({
    xmpp: {can: true, force_api: false},
    audio_call: {hide_notice: {pending: 1, accepted: 0}, blocked_me: 1, blocked_partner: 0, request_by: AMINA},
  })
  // `usual` was read before the dialect changed, so differences between the replies have to be
  // evened out by the client's builders.
  for (const dialect of ['terse', 'mild'] as const) {
    service.dialect = dialect
    expect(await ask()).toEqual(usual)
  }
})

test('a photo without a viewing time is not sent', async () => {
  await given.signIn('amina')
  const sent = await given.client.sendMessage(THREAD, KARIM, '', {ephemeral: photo, ephemeral_delay: 0})
  expect(sent).toEqual({errors: [{message: 'error_try_again'}]})
  // The refusal comes before anything is sent: a delay of 0 counts as no viewing time.
  expect(given.service.requests).toEqual([])
})

test('a message that the service refuses is a failure', async () => {
  await given.signIn('youssef')
  const send = () => given.client.sendMessage(0, 2002, 'Salam')
  expect(await send()).toMatchObject({errors: [{message: 'invalid_profile'}]})

  const endpoint = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
  // With an empty list there is no first message to read an id from, so `model` ends in a failure
  // instead of a half-filled message.
  given.service.failNext(endpoint, {body: {CONTENT: {thread: {id: 7}, message: []}}})
  expect(await send()).toEqual(INVALID)
  // These options have no `uuid`, so the reply's text is ignored and the result keeps the text
  // that was sent, "Salam". The id "12" becomes the number 12.
  const message = [{id: '12', body: 'internal', options: {giphy: 'tea'}}]
  given.service.failNext(endpoint, {body: {CONTENT: {thread: {id: 7}, message}}})
  expect(await send()).toMatchObject({id: 12, threadId: 7, body: 'Salam', options: {giphy: 'tea'}})
})

describe('a voice message', () => {
  const endpoint = 'POST /api/v3/voiceMessage'
  const input = {voice, voice_length: '00:07', to: KARIM, thread_id: THREAD}

  test('is sent and can be played', async () => {
    const {client, service} = given
    await given.signIn('amina')
    const parent_message = {uuid: conversation().messages[0]!.options.uuid}
    const sent = await successOf(client.sendVoiceMessage({...input, parent_message}))
    // Only the first UUID is replaced, which is the new message's own; `parent_uuid` stays and is
    // compared exactly.
    expect(lastRequest(service).replace(new RegExp(UUID), 'NEW')).toBe(
      `POST /extra/voiceMessage?appversion=2.1.0 parts no-store uuid=NEW&thread_id=${THREAD}` +
        `&voice=<voice.mp4 audio/aac>&voice_length=00:07&to=${KARIM}&parent_uuid=${parent_message.uuid}`,
    )
    // The service keeps messages oldest first, so the new one is at the end here, unlike in a
    // loaded conversation.
    const {id, options} = conversation().messages.at(-1)!
    expect(sent).toMatchObject({id, threadId: THREAD, from: AMINA, to: KARIM, isRead: false, options})

    await given.signIn('karim')
    // The recording is found by `voice_uuid`, not by the message's `uuid`, and the recipient can
    // load it too.
    const address = await client.getVoiceMessage(THREAD, String(options.voice_uuid))
    expect(lastRequest(service)).toBe(
      `GET /extra/voiceMessage?appversion=2.1.0&thread_id=${THREAD}&uuid=${options.voice_uuid} json no-store`,
    )
    expect(await (await fetch(address as string)).text()).toBe('sound')
  })

  test('rejects with the reply if it isn’t allowed, and returns any other refusal', async () => {
    await given.signIn('amina')
    // Status 499 counts as aborted and rejects with the whole reply; the refusal further down goes
    // through `onUnsent` and resolves with `errors`.
    given.service.failNext(endpoint, {status: 499, message: 'enough'})
    await expect(given.client.sendVoiceMessage(input)).rejects.toMatchObject({status: 499, data: {message: 'enough'}})
    given.service.failNext(endpoint, {error: 'too_long'})
    expect(await given.client.sendVoiceMessage(input)).toEqual({errors: [{message: 'too_long'}]})
  })

  test.each([{page: '<h1>Oh</h1>'}, {body: {data: {}}}, {status: 503}])('%j is not a recording’s URL', async fault => {
    await given.signIn('amina')
    given.service.failNext('GET /api/v3/voiceMessage', fault)
    expect(await given.client.getVoiceMessage(THREAD, '')).toEqual(INVALID)
  })
})

test('a partner without an account doesn’t hide the other conversations', async () => {
  const endpoint = 'GET /api/v4/thread/list'
  await given.signIn('karim')
  const threads = [
    {id: 1, WITH: null},
    {id: 2, WITH: {uuid: AMINA}},
  ]
  given.service.failNext(endpoint, {body: {CONTENT: {threads}}})
  expect((await given.client.getMessages()).messages).toMatchObject([{id: 2, user: {uuid: AMINA}}])
  // Without `threads` the call rejects with no reason; it doesn't pass for an empty list.
  given.service.failNext(endpoint, {body: {CONTENT: {}}})
  await expect(given.client.getMessages()).rejects.toBeUndefined()
})

test('a conversation is loaded page by page, and is empty before its first message', async () => {
  await given.signIn('amina')
  const open = () => given.client.getMessageDetail(THREAD, KARIM, {...new MessageParams(), start: 20})
  const page = await successOf(open())
  expect(page).toMatchObject({id: THREAD, me: {uuid: AMINA}, you: {uuid: KARIM}})
  // `start: 20` skips the 20 newest messages. The newest is `at(-1)` in the service's copy, so the
  // page begins at `at(-21)`.
  expect(page.messages[0]).toMatchObject({id: conversation().messages.at(-21)?.id, threadId: THREAD})
  given.service.failNext('GET /api/v4/thread/{{threadId}}/{{uuid}}', {body: {CONTENT: {}}})
  expect(await open()).toEqual({id: 0, me: null, you: null, messages: []})
})

test('Quorisant has no virtual dates', async () => {
  const config = ClientConfiguration.getInstance()
  await given.signIn('amina')
  config.setConfigs({appname: 'Quorisant'})
  await given.client.getMessageDetail(THREAD, KARIM, new MessageParams())
  // The configuration is a shared instance, so the name is set back before the check; a failed
  // expectation then can't leave the other name to later tests.
  config.setConfigs({appname: 'Velunora'})
  expect(lastRequest(given.service)).toContain('&virtualdate=false&')
})

test('messages from the team are read and deleted', async () => {
  const {client} = given
  await given.signIn('amina')
  const list = () => successOf(client.getServiceMessage(2))
  const {id, contents} = (await list()).find(({readedAt}) => !readedAt)!
  expect(contents.length).toBeGreaterThan(0)
  // The arguments are the id and then the type, while the path has them the other way round: `(7,
  // 2)` requests `/2/7`.
  expect(await client.readServiceMessage(id, 2)).toEqual({CONTENT: {success: true}})
  // The list is loaded again after both changes, so the checks show what the service has stored
  // and not just its confirmation.
  expect((await list()).find(message => message.id === id)?.readedAt).toBeTruthy()
  expect(await client.deleteServiceMessage(id, 2)).toEqual({CONTENT: {success: true}})
  expect((await list()).some(message => message.id === id)).toBe(false)
})
