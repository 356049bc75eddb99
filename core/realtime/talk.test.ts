import {getMessageDetail, seenMessageXmpp, sendMessageXmpp, typingMessageXmpp} from '#/core/store/actions/messages'
import {getSignin} from '#/core/store/actions/session'
import type {LocalService} from '#/service/index'
import {aService, stopServices} from '#/service/testing'
import type {RunningClient} from './testing/client'
import {closeApps, emptyStorage, openApp, storedSession, until} from './testing/phones'
import {startProsody} from './testing/prosody'

const [AMINA, KARIM] = [2001, 3001]

afterEach(async () => {
  await closeApps()
  await stopServices()
})

const isOnline = ({state}: RunningClient) => state.signin.isConnectedInRealTime && state.signin

/** The conversation as the member has it on screen, oldest message first. */
function conversationWith(partner: number, {state}: RunningClient) {
  const messages = state.cache.precacheMessageDetail[partner]?.messages ?? []
  return [...messages].reverse()
}

const lastWith = (partner: number, client: RunningClient) => conversationWith(partner, client).at(-1)

async function openConversation(client: RunningClient, thread: number, partner: number) {
  client.dispatch(getMessageDetail(thread, partner, 0, true))
  await until(() => lastWith(partner, client))
}

/** What two members do in a conversation, and what each sees of the other. */
async function talk(amina: RunningClient, karim: RunningClient, tablet: RunningClient, thread: number) {
  await until(() => isOnline(amina) && isOnline(karim) && isOnline(tablet))
  await openConversation(amina, thread, KARIM)
  await openConversation(karim, thread, AMINA)
  await openConversation(tablet, thread, KARIM)

  amina.dispatch(typingMessageXmpp(thread, KARIM, true))
  expect((await until(() => karim.state.messageDetail.typing)).state).toBe(true)

  amina.dispatch(sendMessageXmpp(thread, KARIM, 'Salam "Karim" & <les autres>', {}))
  const question = await until(() => conversationWith(AMINA, karim).find(({body}) => body?.startsWith('Salam')))
  expect(question).toMatchObject({body: 'Salam "Karim" & <les autres>', from: AMINA, to: KARIM, threadId: thread})
  expect(karim.state.messages.data[0]).toMatchObject({unreadMessage: 1, isNotReply: true, user: {name: 'Amina'}})
  expect(karim.state.xmppNotification.notification).toMatchObject({
    // Her login, until her own profile has come.
    pseudo_from: expect.stringMatching(/^amina$/i),
  })

  const uuid = question.options?.uuid
  karim.dispatch(seenMessageXmpp(thread, AMINA))
  await until(() => amina.state.messageDetail.hasSeen)
  expect(lastWith(KARIM, amina)).toMatchObject({isRead: true, options: {uuid}})

  karim.dispatch(sendMessageXmpp(thread, AMINA, 'Coucou', {parent_uuid: uuid}, {uuid, body: question.body}))
  const reply = await until(() => conversationWith(KARIM, amina).find(({body}) => body === 'Coucou'))
  expect(reply).toMatchObject({from: KARIM, to: AMINA, parentMessage: {uuid}})

  karim.dispatch(sendMessageXmpp(thread, AMINA, 'a réagi', {parent_uuid: uuid, feeling: 'joy'}))
  await until(() => conversationWith(KARIM, amina).find(({options}) => options?.feeling === 'joy'))
  expect(lastWith(KARIM, amina)?.body).toBe('Coucou')

  amina.dispatch(sendMessageXmpp(thread, KARIM, '', {giphy: 'heart'}))
  await until(() => lastWith(AMINA, karim)?.options?.giphyImages?.fixed_width?.url)

  // Her tablet has followed it all.
  const seen = (client: RunningClient) =>
    conversationWith(KARIM, client)
      .slice(-3)
      .map(({body, from, to}) => ({body, from, to}))
  await until(() => lastWith(KARIM, tablet)?.options?.giphy)
  expect(seen(tablet)).toEqual(seen(amina))
}

const threadOf = ({world}: LocalService) => world.conversations.between(AMINA, KARIM)!.id

async function signIn(client: RunningClient, service: LocalService, handle: string) {
  const {email: username, password} = service.member(handle)
  client.dispatch(getSignin({username, password}))
  await until(() => isOnline(client))
}

test('two members talk, one of them on two devices', async () => {
  const service = await aService()
  const phones = [emptyStorage(), emptyStorage(), emptyStorage()].map(storage => openApp(service, storage))
  const [amina, karim, tablet] = phones as [RunningClient, RunningClient, RunningClient]
  await Promise.all([
    signIn(amina, service, 'amina'),
    signIn(karim, service, 'karim'),
    signIn(tablet, service, 'amina'),
  ])
  await talk(amina, karim, tablet, threadOf(service))
  expect(service.complaints).toEqual([])
})

test('the same with a chat server that somebody else has written', async () => {
  const service = await aService()
  const sessions = [await storedSession(service, 'amina'), await storedSession(service, 'karim')]
  const server = await startProsody({[AMINA]: sessions[0]!.password, [KARIM]: sessions[1]!.password})
  try {
    const tabletStorage = emptyStorage()
    for (const key of await sessions[0]!.storage.getAllKeys()) {
      await tabletStorage.setItem(key, (await sessions[0]!.storage.getItem(key)) ?? '')
    }
    const phones = [sessions[0]!.storage, sessions[1]!.storage, tabletStorage].map(storage =>
      openApp(service, storage, server.configs),
    )
    const [amina, karim, tablet] = phones as [RunningClient, RunningClient, RunningClient]
    await talk(amina, karim, tablet, threadOf(service))
    await closeApps()
  } finally {
    await server.stop()
  }
})
