import {call, put, select, take} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import {stored} from '#/core/effects/device'
import {updateRealTimeInvitation} from '#/core/effects/messages'
import {isWords, type Message, MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {
  type discardRefusedMessage,
  MessageActionsTypes,
  meSeenMessageSuccess,
  type seenEphemeralMessageXmpp,
  seenMessageAttempt,
  type seenMessageXmpp,
  sendMessageAttempt,
  sendMessageError,
  sendMessageSuccess,
  type sendMessageXmpp,
  showRefusedMessage,
  showSendingMessage,
  syncMessagesIntoStore,
  type typingMessageXmpp,
  updateReplyMessage,
  updateThreadList,
  updateUnsentMessages,
} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import {type Id, sameId} from '#/core/store/collections'
import {permissionsFor} from '#/core/store/reducers/canSend'
import {isCounted, isSameMessage} from '#/core/store/reducers/messageCache'
import {backSubjectOf, changeThreads} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {pictures} from '#/platform/photos/pictures'
import {randomUuid} from '#/platform/randomUuid'
import {messagesWith} from '../incoming/heldMessages'
import {mayBeTold, threadWith} from '../incoming/partners'
import {photoSeenStanza, readStanza, type Stanza, typingStanza, type XmppMessageBody} from '../line/stanzas'
import type {Outcome} from './lane'
import {localId} from './localId'
import {outbox} from './outbox'
import {type SendAction, shownMessage, type Unsent} from './unsent'

const configs = () => ClientConfiguration.getInstance().getConfigs()

const withoutConfiguration = () => displayError('Xmpp config not found!')

/**
 * The version of the member's photo that this partner may see. The clear one is sent only if the service has said that
 * this partner may see it, or everybody.
 */
function* avatarFor(partner: Id, thumbnail: string) {
  const {messageDetail, monprofil} = yield* select((state: RootState) => state)
  const {monprofil: own, isBlurring} = monprofil
  const {canBlurAvatar, blurAvatarState} = permissionsFor(partner, messageDetail.canSend)
  // The permissions know of photos that were blurred on another device since the profile was loaded.
  const isShown =
    canBlurAvatar && blurAvatarState ? blurAvatarState === 'on' : own.uuid && !own.photoPrivate && !isBlurring
  return isShown ? own.thumbnailCleaned || thumbnail : own.thumbnailBlurred || ''
}

type Sender = Record<'login' | 'uuid' | 'thumbnail', string>

function* chatOf(action: ReturnType<typeof sendMessageXmpp>, uuid: string, sender: Sender) {
  const {threadId, uuid: partner, body, options = {}, parent_message} = action
  const chat: XmppMessageBody = {
    title: '',
    body,
    pseudo: sender.login,
    pseudo_from: sender.login,
    ip: 'unknown',
    type: options.feeling && options.parent_uuid ? 'feeling' : 'message',
    deeplink: 'Discussion',
    id_thread: threadId,
    id_from: sender.uuid,
    id_to: partner,
    avatar: yield* avatarFor(partner, sender.thumbnail),
    options: {...options, uuid},
    datetime: new Date().toISOString(),
    ...(parent_message && {parent_message}),
  }
  return chat
}

/**
 * The first message of a conversation opens it, which is only possible over HTTP. Only there does the service refuse
 * what is for a member who is shut out.
 */
function* mayGoOverLine({threadId, uuid}: ReturnType<typeof sendMessageXmpp>) {
  const {canSend} = yield* select((state: RootState) => state.messageDetail)
  return Boolean(Number(threadId) && !permissionsFor(uuid, canSend).forceApi && (yield* mayBeTold(Number(uuid))))
}

/** The message as the service has stored it, with the data that only this device has. */
function withRequest(reply: MessageDetail, action: SendAction) {
  const isRecording = action.type === MessageActionsTypes.SEND_VOICE_MESSAGE
  const {parent_message} = isRecording ? action.input : action
  const options = isRecording ? undefined : (action.options as MessageOptions | undefined)
  return new MessageDetail({
    ...reply,
    type: MessageType.Text,
    ...(options && {options: {...options, ...reply.options}}),
    ...(parent_message && {parentMessage: parent_message}),
  })
}

/** Moves the conversation to the top of the list, or adds it if it is new. A list that was never loaded stays empty. */
function* showInThreads({to, threadId = 0, body, options, datetime}: MessageDetail) {
  const {messages, cache, sharedInfo} = yield* select((state: RootState) => state)
  if (!messages.isLoaded && !messages.data.length) return
  const listed = messages.data.find(({user}) => sameId(user.uuid, to))
  const user =
    listed?.user ?? cache.precacheMessageDetail[String(to)]?.you ?? partnerNamedIn(options, to, sharedInfo.entity)
  const thread = listed ?? {id: threadId, user, isSuper: false, isNotInteract: false, isNotReply: false}
  const subject = options?.feeling_onlast
    ? body?.replace(sharedInfo.name ?? '', '').trim() || backSubjectOf(options)
    : body
  const news = {subject, options, update: datetime, isRead: true, unreadMessage: 0}
  yield* put(syncMessagesIntoStore([{...thread, ...news}], sharedInfo.premium))
}

/** After a refusal the list of conversations shows the message before it again. */
function* takeFromThreads({to, options}: MessageDetail) {
  const {messages, cache} = yield* select((state: RootState) => state)
  const before = cache.precacheMessageDetail[String(to)]?.messages.find(({type}) => type !== MessageType.RevealPhoto)
  if (!before) return
  const showsIt = (thread: Message) => sameId(thread.user.uuid, to) && thread.options?.uuid === options?.uuid
  const threads = changeThreads(messages.data, showsIt, () => ({subject: before.body, options: before.options}))
  if (threads !== messages.data) yield* put(updateThreadList(threads))
}

/** The message's options name the partner, for the member's other devices. */
function partnerNamedIn(options: MessageOptions = {}, uuid: number | undefined, ownEntity: number | null) {
  const {pseudo_to = '', online = 0, thumbnail = ''} = options
  const known = {name: String(pseudo_to), online: Number(online), thumbnail: String(thumbnail)}
  return new Utilisateur({...known, uuid, entity: ownEntity === 1 ? 2 : 1})
}

/**
 * Whether the list already shows something later of that conversation. The answer to a photo, or on a bad line to any
 * message, may come after what both have written since.
 */
function* isOvertaken(message: MessageDetail, writtenAt: string) {
  const thread = yield* threadWith(Number(message.to))
  if (!thread) return false
  // The list shows photos and recordings only once they are sent.
  const isListed = (other: MessageDetail) => isCounted(other) && (isWords(other) || !other.options?.sending)
  const last = (yield* messagesWith(Number(message.to)))?.find(isListed)
  // She has left the conversation, and a new connection has emptied the cache.
  if (!last) return thread.update > writtenAt
  const {feeling, parent_uuid} = message.options ?? {}
  return feeling ? last.options?.uuid !== parent_uuid : !isSameMessage(message)(last)
}

function* showSent(message: MessageDetail, writtenAt = message.datetime) {
  yield* put(sendMessageSuccess(message))
  const {feeling, feeling_onlast} = message.options ?? {}
  const isLast = !(yield* isOvertaken(message, writtenAt))
  if (isLast && (!feeling || feeling_onlast)) yield* showInThreads(message)
  if (feeling) return
  yield* updateRealTimeInvitation({uuid: message.to!, typeMessage: 'send'})
  // With conversation 0 the action would mean that the partner is blocked.
  if (isLast && message.threadId) yield* put(updateReplyMessage(message.threadId, message.to!, false))
}

function* show(message: Unsent, outcome: Outcome, isFirst: boolean) {
  const {action} = message
  const isChat = action.type === MessageActionsTypes.SEND_MESSAGE_XMPP
  const shown = shownMessage(message)
  if (outcome === 'stale') yield* put(renewToken())
  // The recording isn't needed any more. If it can't be deleted, the system removes it when it empties its cache.
  if (typeof outcome === 'object' && action.type === MessageActionsTypes.SEND_VOICE_MESSAGE) {
    pictures.deleteFile(action.input.voice.uri).catch(() => {})
  }

  if (typeof outcome === 'object' && 'refusal' in outcome) {
    yield* put(showRefusedMessage(shown))
    yield* takeFromThreads(shown)
    yield* put(sendMessageError(outcome.refusal))
    yield* put(displayError(outcome.refusal))
  } else if (typeof outcome === 'object') {
    // A chat message is already shown, unless this is its first outcome. Its conversation may be new.
    if (isFirst || !isChat || !Number(action.threadId)) {
      yield* showSent(withRequest(outcome.reply, action), shown.datetime)
    }
  } else if (isFirst && isChat) {
    yield* showSent(shown)
  }
}

function* showSending(unsent: Omit<Unsent, 'from'>) {
  const from = yield* select(({sharedInfo}: RootState) => Number(sharedInfo.uuid))
  const shown = shownMessage({...unsent, from})
  yield* put(showSendingMessage(new MessageDetail({...shown, options: {...shown.options, sending: true}})))
}

/**
 * Sends a text, a GIF, a reaction, a photo or a recording. It is shown at once, and marked as sent when the service has
 * it.
 */
export function* send(action: SendAction) {
  // The message gets its place in the order before anything asynchronous happens.
  const place = localId()
  const isChat = action.type === MessageActionsTypes.SEND_MESSAGE_XMPP
  if (isChat && !configs()) {
    yield* put(withoutConfiguration())
    return
  }
  const uuid = (isChat && action.options?.uuid) || randomUuid()
  yield* showSending({place, uuid, action})
  const texts = yield* call(() => clientStorage().multiGet(['login', 'uuid', 'thumbnail']))
  const [login, member, thumbnail] = texts.map(text => text ?? '')
  if (!member) return
  yield* put(sendMessageAttempt(true))
  const sender = {login, uuid: member, thumbnail} as Sender
  const chat = isChat && (yield* mayGoOverLine(action)) ? yield* chatOf(action, uuid, sender) : undefined
  const message = {place, from: Number(member), uuid, action, chat}
  yield* show(message, yield* call([outbox(), 'send'], message), true)
}

/** Shows the later outcomes of messages that were shown as sent, or that are left from an earlier run of the app. */
export function* tellLaterOutcomes() {
  while (true) {
    const {message, outcome} = yield* take(outbox().later)
    // The member who wrote it may have signed out in the meantime.
    const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
    if (!sameId(message.from, uuid)) continue
    yield* outcome === 'refusedBefore' ? put(showRefusedMessage(shownMessage(message))) : show(message, outcome, false)
  }
}

/** Updates the store whenever the set of messages that the service may not have changes. */
export function* tellUnsent() {
  const box = outbox()
  while (true) {
    yield* put(updateUnsentMessages(box.messages.map(({uuid}) => uuid)))
    yield* take(box.changes)
  }
}

export function* forgetRefused({data}: ReturnType<typeof discardRefusedMessage>) {
  yield* call([outbox(), 'forget'], {place: data.id!})
}

/** The sender and the recipient. Without a configuration it is undefined, and the member sees an error. */
function* signTo(to: Id, threadId: Id) {
  const domain = configs()?.xmppDomain
  if (!domain) yield* put(withoutConfiguration())
  return domain ? {from: (yield* stored('uuid')) ?? '', to, threadId, domain} : undefined
}

/**
 * For signals such as "is typing". They wait until it is known whether the partner is shut out, and then must not learn
 * anything. Without a connection they are dropped.
 */
function* write(partner: Id, stanza: Stanza) {
  let isAllowed = yield* mayBeTold(Number(partner))
  while (isAllowed === undefined) {
    // Any action may bring the answer.
    yield* take('*')
    isAllowed = yield* mayBeTold(Number(partner))
  }
  if (!isAllowed) return
  const client = VelunoraClient.getInstance().getXmppClient()
  if (client?.status === 'online') yield* call(() => client.send(stanza).catch(() => {}))
}

export function* typingMessage({threadId, uuid, state, isRecordingVoice}: ReturnType<typeof typingMessageXmpp>) {
  const sign = yield* signTo(uuid, threadId)
  if (sign) yield* write(uuid, typingStanza(sign, state, isRecordingVoice))
}

export function* seenMessage({threadId, uuid}: ReturnType<typeof seenMessageXmpp>) {
  const sign = yield* signTo(uuid, threadId)
  if (!sign) return
  yield* put(seenMessageAttempt())
  yield* write(uuid, readStanza(sign))
  yield* put(meSeenMessageSuccess(threadId, sign.from, uuid))
}

export function* seenPhoto({threadId, uuid, ephemeralId}: ReturnType<typeof seenEphemeralMessageXmpp>) {
  const sign = yield* signTo(uuid, threadId)
  if (sign) yield* write(uuid, photoSeenStanza(sign, ephemeralId))
}
