import dayjs from 'dayjs'
import {call, delay, fork, put, race, select} from 'typed-redux-saga'
import {getGifDataFromNewMessage} from '#/core/effects/gifs'
import {updateRealTimeInvitation} from '#/core/effects/messages'
import {MessageType, withoutGifPictures} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {displayXmppNotification, setCurrentCall} from '#/core/store/actions/conversationExtras'
import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  addReceivedRevert,
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {
  deleteMessagesSuccess,
  getGifsByIdSuccess,
  sendMessageXmppSuccess,
  syncMessagesIntoStore,
  syncMessagesWithXmpp,
  syncMessagesWithXmppAttempt,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import {removeBlockByUuid} from '#/core/store/actions/settings'
import {knownFields, sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {onePerFacade} from '../line/onePerFacade'
import {memberOf, type XmppMessageBody} from '../line/stanzas'
import {localId} from '../outgoing/localId'
import {activeChat} from './activeChat'
import type {ReceivedChat} from './received'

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

/** The member hears no more of someone who has hidden them. */
export function* forgetHider(hider: number, threadId?: unknown) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  yield* put(getMyProfile(Number(sharedInfo.uuid)))
  yield* put(addReceivedRevert([hider]))
  yield* put(removeNotificationByUuid(hider))
  yield* put(removeContactRequest(hider))
  yield* put(removeRefusedContactRequest(hider))
  yield* put(removeBlockByUuid(hider))
  yield* put(removeUserFromDiscovery(hider))
  yield* put(removeHighlightedInvitation(hider))
  if (threadId) yield* put(deleteMessagesSuccess([{uuid: String(hider), id: String(threadId)}], {success: true}))
}

function timeOf({stanza, content}: ReceivedChat) {
  const times = [stanza.getChild('delay')?.attrs.stamp, content?.datetime]
  return localTime(times.find(time => time && dayjs(time).isValid()))
}

/** A copy names the partner, of whom the sending device has told the others. */
function partnerIn({partner, isCopy}: ReceivedChat, content: XmppMessageBody, entity: number | null) {
  const {pseudo_to, thumbnail, online, isHijab} = (isCopy && content.options) || {}
  const name = (pseudo_to as string) || content.pseudo_from
  const known = {thumbnail: (thumbnail as string) || content.avatar, username: name, name, online, isHijab}
  return new Utilisateur({...knownFields(known as object), uuid: partner, entity: entity === WOMAN ? 1 : WOMAN})
}

function* recordOf(chat: ReceivedChat, content: XmppMessageBody) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  const {stanza, threadId, partner, sender, isCopy} = chat
  const isSuper = Boolean(Number(content.super))
  const record: XmppNewMessage = {
    id: localId(),
    threadId,
    body: content.body,
    from: partnerIn(chat, content, sharedInfo.entity),
    to: isCopy ? partner : memberOf(stanza.attrs.to) || Number(sharedInfo.uuid),
    update: timeOf(chat),
    options: content.options && withoutGifPictures(content.options),
    parentMessage: content.parent_message ? withoutGifPictures(content.parent_message) : null,
    isMe: isCopy,
    myId: isCopy ? sender : null,
    type: MessageType.Text,
    isSuper,
    isNotInteract: isSuper,
    isNotReply: content.type === 'message',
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

const isTrue = (value: unknown) => value === true || value === '1' || value === 'true'

/** The service writes flags as texts. */
function withFlags({options, ...record}: XmppNewMessage): XmppNewMessage {
  if (!options) return record
  const isUnreadPhoto = options.ephemeral && !options.giphy && String(options.read) === '0'
  return {
    ...record,
    options: {
      ...options,
      ...(isUnreadPhoto && {read: false}),
      ...(options.feeling_onlast !== undefined && {feeling_onlast: isTrue(options.feeling_onlast)}),
    },
  }
}

function* endSync(record: XmppNewMessage) {
  yield* delay(SYNC_DELAY)
  yield* put(syncMessagesWithXmpp(record))
}

function* showMessage(record: XmppNewMessage, content: XmppMessageBody, partner: number) {
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const feeling = record.options?.feeling
  yield* put(syncMessagesWithXmppAttempt(true))
  yield* put(sendMessageXmppSuccess(record, premium, activeChat.get() === partner))
  if (content.type === 'message' && !record.isSuper) {
    yield* updateRealTimeInvitation({uuid: partner, typeMessage: record.isMe ? 'send' : 'received'})
  }
  if (!feeling) yield* fork(endSync, record)
  // The banner leads to who has sent the message, whoever it claims to be from.
  if (feeling !== 'remove' && !record.isMe) yield* put(displayXmppNotification({...content, id_from: partner}))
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
function* showInList(chat: ReceivedChat, {body, options}: XmppMessageBody) {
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
export function* takeMessage(chat: ReceivedChat, content: XmppMessageBody, isOld: boolean) {
  const isMessage = content.type === 'message' || content.type === 'feeling'
  const uuid = content.options?.uuid ?? ''
  if (isMessage && arrivedUuids().has(uuid)) return
  if (isMessage && (yield* uuidsOnPage(chat.partner)).has(uuid)) {
    if (content.type === 'message') yield* showInList(chat, content)
    return
  }
  if (isOld) return
  const record = withFlags(yield* withGifs(yield* recordOf(chat, content)))
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)

  if (isMessage) {
    if (uuid) remember(uuid)
    yield* showMessage(record, content, chat.partner)
  } else if (content.type === 'reveal_photo') {
    yield* put(sendMessageXmppSuccess({...record, type: MessageType.RevealPhoto}, premium))
  } else if (content.type === 'call') {
    if (record.options?.call_status) yield* showCallNotice(record, chat.partner)
    if (content.call) yield* put(setCurrentCall({...record, type: MessageType.Call, call: content.call}))
  }
}
