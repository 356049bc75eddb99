import dayjs from 'dayjs'
import {call, delay, fork, put, race, select} from 'typed-redux-saga'
import {getGifDataFromNewMessage} from '#/core/effects/gifs'
import {updateRealTimeInvitation} from '#/core/effects/messages'
import {MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {getGifsByIdSuccess} from '#/core/store/actions/gifs'
import {
  sendMessageXmppSuccess,
  syncMessagesIntoStore,
  syncMessagesWithXmpp,
  syncMessagesWithXmppAttempt,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {knownFields, sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {onePerFacade} from '../line/onePerFacade'
import {localId} from '../outgoing/localId'
import {activeChat} from './activeChat'
import type {ReceivedChat} from './gate'
import type {Words} from './said'

/** In milliseconds. */
const GIF_LIMIT = 5000
const SYNC_DELAY = 100

const WOMAN = 2

/** The uuids of the messages that have come over the line, of which the last may be repeated. */
const REMEMBERED = 5000
const arrivedUuids = onePerFacade(() => new Set<string>())

function remember(uuid: string) {
  const uuids = arrivedUuids()
  uuids.add(uuid)
  const [oldest] = uuids
  if (oldest && uuids.size > REMEMBERED) uuids.delete(oldest)
}

/** The messages of a conversation that its history has brought, and not the line. */
export function* uuidsOnPage(partner: number) {
  const {cache} = yield* select((state: RootState) => state)
  const held = cache.precacheMessageDetail[String(partner)]?.messages ?? []
  return new Set(held.flatMap(({options}) => options?.uuid || []).filter(uuid => !arrivedUuids().has(uuid)))
}

/** In milliseconds: no clock is ahead by more. A message from the future would stay in front for ever. */
const DAY = 86_400_000

const timeOf = ({time}: ReceivedChat) => localTime(dayjs(time).valueOf() < Date.now() + DAY ? time : undefined)

function* recordOf(chat: ReceivedChat, {type, body, options, parentMessage, isSuper}: Words) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  const {threadId, partner, self, who, isCopy} = chat
  const known = knownFields({...who, username: who.name})
  const entity = sharedInfo.entity === WOMAN ? 1 : WOMAN
  const record: XmppNewMessage = {
    id: localId(),
    threadId,
    body,
    from: new Utilisateur({...known, uuid: partner, entity}),
    to: isCopy ? partner : self,
    update: timeOf(chat),
    options,
    parentMessage: parentMessage ?? null,
    isMe: isCopy,
    myId: isCopy ? self : null,
    type: MessageType.Text,
    isSuper,
    isNotInteract: isSuper,
    isNotReply: type === 'message',
    callState: null,
  }
  return record
}

/** A GIF is named by its id alone. Without its pictures, or when they are slow to come, the message is shown all the same. */
function* picturesOf(gif?: string) {
  if (!gif) return undefined
  const {data} = yield* select(({gifsById}: RootState) => gifsById)
  try {
    const {found} = yield* race({found: call(getGifDataFromNewMessage, data, gif), late: delay(GIF_LIMIT)})
    if (found?.newData) yield* put(getGifsByIdSuccess([found.newData]))
    return found?.giphyImages
  } catch {
    return undefined
  }
}

function* withGifs(record: XmppNewMessage) {
  const {options, parentMessage} = record
  const quoted = yield* picturesOf(parentMessage?.giphy)
  const own = yield* picturesOf(options?.giphy)
  return {
    ...record,
    ...(quoted && {parentMessage: {...parentMessage, giphyImages: quoted}}),
    ...(own && {options: {...options, giphyImages: own}}),
  }
}

function* endSync(record: XmppNewMessage) {
  yield* delay(SYNC_DELAY)
  yield* put(syncMessagesWithXmpp(record))
}

function* showMessage(record: XmppNewMessage, {said, partner, news}: ReceivedChat) {
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const feeling = record.options?.feeling
  yield* put(syncMessagesWithXmppAttempt(true))
  yield* put(sendMessageXmppSuccess(record, premium, activeChat.get() === partner))
  if (said.type === 'message' && !record.isSuper) {
    yield* updateRealTimeInvitation({uuid: partner, typeMessage: record.isMe ? 'send' : 'received'})
  }
  if (!feeling) yield* fork(endSync, record)
  if (news && feeling !== 'remove' && !record.isMe) yield* put(displayXmppNotification(news))
}

/** A call that was missed or has ended, as a line of the conversation. */
function* showCallNotice(record: XmppNewMessage, partner: number) {
  const {premium, uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const {id_from, id_to, call_status} = record.options ?? {}
  const isMe = id_from && id_to ? sameId(id_from, uuid) : record.isMe
  const type = call_status === 'ended' ? MessageType.MissCall : MessageType.Call
  yield* put(sendMessageXmppSuccess({...record, isMe, type}, premium, activeChat.get() === partner))
}

/** The conversation's page has brought it, and the member has read it there. The list doesn't know it yet. */
function* showInList(chat: ReceivedChat, {body, options}: Words) {
  const {partner, isCopy} = chat
  const {messages, sharedInfo} = yield* select((state: RootState) => state)
  const thread = messages.data.find(({user}) => sameId(user?.uuid, partner))
  if (!thread) return
  const read = {isRead: true, unreadMessage: 0, isNotReply: !isCopy, update: timeOf(chat)}
  yield* put(
    syncMessagesIntoStore([{...thread, ...read, subject: body || thread.subject, options}], sharedInfo.premium),
  )
  yield* updateRealTimeInvitation({uuid: partner, typeMessage: isCopy ? 'send' : 'received'})
}

/** Puts what one member has written to the other where it belongs. */
export function* takeWords(words: Words, chat: ReceivedChat, isOld: boolean) {
  const {type, options, call: step} = words
  const isMessage = type === 'message' || type === 'feeling'
  const uuid = options?.uuid ?? ''
  if (isMessage && arrivedUuids().has(uuid)) return
  if (isMessage && (yield* uuidsOnPage(chat.partner)).has(uuid)) {
    if (type === 'message') yield* showInList(chat, words)
    return
  }
  if (isOld) return
  const record = yield* withGifs(yield* recordOf(chat, words))
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)

  if (isMessage) {
    if (uuid) remember(uuid)
    yield* showMessage(record, chat)
  } else if (type === 'reveal_photo') {
    yield* put(sendMessageXmppSuccess({...record, type: MessageType.RevealPhoto}, premium))
  } else {
    if (options?.call_status) yield* showCallNotice(record, chat.partner)
    if (step) yield* put(setCurrentCall({...record, type: MessageType.Call, call: step}))
  }
}
