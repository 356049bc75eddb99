import dayjs from 'dayjs'
import {
  MessageDetail,
  type MessageOptions,
  type MessagesThread,
  MessageType,
  type PrecacheMessageDetail,
} from '#/core/model/conversation'
import {type MemberFields, Utilisateur} from '#/core/model/member'
import {MessageActionsTypes, type XmppNewMessage} from '#/core/store/actions/messages'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, knownFields, sameId} from '#/core/store/collections'

type Action =
  ActionsOf<typeof import('#/core/store/actions/messages')> | ActionsOf<typeof import('#/core/store/actions/profiles')>

interface CacheState {
  /** The conversations that were opened since the app started, by the partner's uuid. */
  precacheMessageDetail: Readonly<Record<string, PrecacheMessageDetail>>
}

export const initialCacheState: CacheState = {precacheMessageDetail: {}}

/** Like `sameId`, but values that aren't set are never the same. */
const isSame = (one: unknown, other: unknown) => Boolean(one) && sameId(one, other)

/** Changes the cached conversation with that partner. Does nothing if it wasn't opened. */
function change(
  state: CacheState,
  partner: unknown,
  toNext: (held: PrecacheMessageDetail) => PrecacheMessageDetail,
): CacheState {
  const conversations = state.precacheMessageDetail
  const held = conversations[String(partner)]
  const next = held && toNext(held)
  return next && next !== held ? {precacheMessageDetail: {...conversations, [String(partner)]: next}} : state
}

const withPartner = (state: CacheState, uuid: Id, fields: MemberFields) =>
  change(state, uuid, held => ({...held, you: held.you && new Utilisateur({...held.you, ...fields})}))

function changeMessages<Page extends MessagesThread>(
  conversation: Page,
  isMeant: (message: MessageDetail) => boolean,
  changes: (message: MessageDetail) => Partial<MessageDetail>,
): Page {
  if (!conversation.messages.some(isMeant)) return conversation
  const messages = conversation.messages.map(message =>
    isMeant(message) ? new MessageDetail({...message, ...changes(message)}) : message,
  )
  return {...conversation, messages}
}

const mergeOptions = <Page extends MessagesThread>(
  conversation: Page,
  isMeant: (options: MessageOptions) => boolean,
  news: MessageOptions,
) =>
  changeMessages(
    conversation,
    ({options}) => Boolean(options && isMeant(options)),
    ({options}) => ({options: {...options, ...knownFields(news)}}),
  )

export const withReaction = <Page extends MessagesThread>(conversation: Page, {parent_uuid, feeling}: MessageOptions) =>
  mergeOptions(conversation, ({uuid}) => isSame(uuid, parent_uuid), {feeling})

/** The notice that a member has revealed their photos isn't counted as a message. */
export const isCounted = ({type}: MessageDetail) => type !== MessageType.RevealPhoto

/** The messages that the service has already sent on a page. */
export const servedOf = ({messages, numberOfNewMessage}: PrecacheMessageDetail) =>
  messages.filter(isCounted).slice(numberOfNewMessage)

const inFront = (conversation: PrecacheMessageDetail, message: MessageDetail) => ({
  ...conversation,
  id: conversation.id || message.threadId || 0,
  messages: [message, ...conversation.messages],
  numberOfNewMessage: conversation.numberOfNewMessage + Number(isCounted(message)),
})

/** A message that arrived in real time has an id from this device, and another one at the service. */
export const isSameMessage = (one: MessageDetail) => (other: MessageDetail) =>
  sameId(one.id, other.id) || isSame(one.options?.uuid, other.options?.uuid)

/** Adds what a cached message lacks and the page has: the pictures of a GIF, or the quote of a reply. */
function withMissingParts(held: PrecacheMessageDetail, page: MessagesThread) {
  function missingIn(message: MessageDetail) {
    const {options, parentMessage} = message
    const lacksPictures = options?.giphy && !options.giphyImages
    const lacksQuote = options?.parent_uuid && !parentMessage
    if (!lacksPictures && !lacksQuote) return {}
    const known = page.messages.find(isSameMessage(message))
    const giphyImages = lacksPictures ? known?.options?.giphyImages : undefined
    return knownFields({
      options: giphyImages && {...options, giphyImages},
      parentMessage: lacksQuote ? known?.parentMessage : undefined,
    })
  }
  return changeMessages(held, message => Object.keys(missingIn(message)).length > 0, missingIn)
}

/** Adds the partner's reactions and read marks that this device has missed. */
function withPartnersMarks(held: PrecacheMessageDetail, page: MessagesThread, partner: string) {
  return page.messages.reduce((conversation, known) => {
    if (sameId(known.from, partner)) return conversation
    const {feeling, read, read_at, ephemeral_captured} = known.options ?? {}
    const marks = Object.entries({feeling, read, read_at, ephemeral_captured}).filter(([, value]) => value)
    const isKnown = isSameMessage(known)
    return changeMessages(
      conversation,
      own =>
        isKnown(own) &&
        (Boolean(known.isRead && !own.isRead) || marks.some(([name, mark]) => own.options?.[name] !== mark)),
      own => ({isRead: own.isRead || known.isRead, options: {...own.options, ...Object.fromEntries(marks)}}),
    )
  }, held)
}

/**
 * Puts the newest page in front of the cached messages. `newOnPage` of its messages were added here, since the service
 * didn't have them yet. If messages may be missing between the two, the page replaces the cached ones. None are missing
 * if both have a message that was already on an earlier page of the service. Other common messages prove nothing:
 * messages from the member's other devices don't arrive over the connection, and the partner may have written a lot
 * before the member's own message reached the service.
 */
function withNewestPage(held: PrecacheMessageDetail, page: MessagesThread, newOnPage: number): PrecacheMessageDetail {
  const onPage = page.messages.map(message => held.messages.find(isSameMessage(message)) ?? message)
  const others = held.messages.filter(message => !onPage.includes(message))
  const place = held.messages.findIndex(message => onPage.includes(message))
  // The page lacks messages that are being sent now, or were sent while the page waited for its GIFs.
  const newer = others.filter(({options}, at) => options?.sending || at < place)
  const served = servedOf({...page, messages: onPage, numberOfNewMessage: newOnPage})
  const isWhole = servedOf(held).some(message => served.includes(message))
  const older = isWhole ? others.filter(other => !newer.includes(other)) : []
  const numberOfNewMessage = newer.filter(isCounted).length + newOnPage
  return {...page, messages: [...newer, ...onPage, ...older], numberOfNewMessage}
}

function withPage(held: PrecacheMessageDetail | undefined, page: MessagesThread): PrecacheMessageDetail {
  const {numberOfNewMessage: newOnPage} = page
  if (!held?.messages.length) return {...page, numberOfNewMessage: newOnPage ?? 0}
  if (newOnPage !== undefined) return withNewestPage(held, page, newOnPage)

  const messages = page.messages.map(message => held.messages.find(isSameMessage(message)) ?? message)
  // The service may repeat a message that was sent twice: the older one is kept.
  const without = (list: MessageDetail[]) => list.filter(message => !messages.includes(message))
  const end = held.messages.findLastIndex(message => messages.includes(message)) + 1 || held.messages.length
  const whole = [...without(held.messages.slice(0, end)), ...messages, ...held.messages.slice(end)]
  return {...page, messages: whole, numberOfNewMessage: held.numberOfNewMessage}
}

/** How far the clocks of two phones may differ, in seconds. */
const CLOCK_SLACK = 3

/** `marker`: the time when the partner read the conversation, in seconds. */
const isCovered = ({datetime}: MessageDetail, marker?: number) =>
  marker !== undefined && dayjs(datetime).unix() <= Math.ceil(marker) + CLOCK_SLACK

function withSent(conversation: PrecacheMessageDetail, message: MessageDetail) {
  const {options} = message
  if (options?.feeling && options.parent_uuid) return withReaction(conversation, options)
  const sent = new MessageDetail({
    ...message,
    id: Number(message.id),
    threadId: Number(message.threadId),
    type: message.type ?? MessageType.Text,
    isRead: message.isRead ?? false,
  })
  // It may already be shown, since before the service had it.
  const shown = conversation.messages.find(held => isSame(held.options?.uuid, options?.uuid))
  if (!shown) return inFront(conversation, sent)
  // Its time stays as the member has seen it, and so do the partner's reaction and read mark.
  const kept = knownFields({feeling: shown.options?.feeling})
  const isRead = shown.isRead || sent.isRead || isCovered(sent, shown.options?.earlyMarker)
  Object.assign(sent, {datetime: shown.datetime, isRead, options: {...options, ...kept}})
  return {
    ...conversation,
    id: conversation.id || sent.threadId || 0,
    messages: conversation.messages.map(held => (held === shown ? sent : held)),
  }
}

/** Replaces a photo or a recording that the page still shows as loading. */
export function withArrived<Page extends MessagesThread>(page: Page, sent: MessageDetail): Page {
  const isSent = isSameMessage(sent)
  return changeMessages(
    page,
    held => Boolean(held.options?.sending) && isSent(held),
    ({datetime}) => ({...sent, datetime}),
  )
}

export function withoutMessage<Page extends MessagesThread>(page: Page, message: MessageDetail): Page {
  const messages = page.messages.filter(held => !isSameMessage(message)(held))
  if (messages.length === page.messages.length) return page
  const {numberOfNewMessage} = page
  return {...page, messages, ...(numberOfNewMessage && {numberOfNewMessage: numberOfNewMessage - 1})}
}

const markRead = (conversation: PrecacheMessageDetail, isMeant: (message: MessageDetail) => boolean) =>
  changeMessages(
    conversation,
    message => !message.isRead && isMeant(message),
    () => ({isRead: true}),
  )

/** Converts a message that arrived in real time to the format of the conversation. */
export function detailOf(message: XmppNewMessage, partner: Utilisateur) {
  const {options, type = MessageType.Text} = message
  const detail = {
    id: Number(message.id),
    threadId: Number(message.threadId),
    type,
    datetime: message.update || undefined,
    isRead: message.isRead ?? false,
    from: Number((message.isMe && message.myId) || options?.id_from || partner.uuid),
    to: Number(options?.id_to || message.to),
    body: message.body,
    parentMessage: message.parentMessage ?? undefined,
    options,
  }
  return new MessageDetail(knownFields(detail))
}

function withReceived(conversation: PrecacheMessageDetail, message: XmppNewMessage, partner: Utilisateur) {
  const {options} = message
  if (options?.feeling) return withReaction(conversation, options)
  const isKnown = conversation.messages.some(held => isSame(held.options?.uuid, options?.uuid))
  return isKnown ? conversation : inFront(conversation, detailOf(message, partner))
}

export function CacheReducer(state = initialCacheState, action: Action): CacheState {
  switch (action.type) {
    case MessageActionsTypes.SYNC_MESSAGE_DETAIL_INTO_STORE: {
      const held = state.precacheMessageDetail
      const partner = String(action.uuid)
      // The conversation was removed from the cache while an older page of it was loading.
      if (!held[partner] && action.data.numberOfNewMessage === undefined) return state
      const known =
        held[partner] && withPartnersMarks(withMissingParts(held[partner], action.data), action.data, partner)
      return {precacheMessageDetail: {...held, [partner]: withPage(known, action.data)}}
    }
    case MessageActionsTypes.SHOW_REFUSED_MESSAGE:
      return change(state, action.data.to, held => withoutMessage(held, action.data))
    case MessageActionsTypes.SHOW_SENDING_MESSAGE:
    case MessageActionsTypes.SEND_MESSAGE_SUCCESS: {
      const message = action.data
      return typeof message === 'object' ? change(state, message.to, held => withSent(held, message)) : state
    }
    case MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS: {
      const {from, callState} = action.data
      // A request for the permission to call uses the same action, but is no message.
      if (typeof from !== 'object' || callState) return state
      return change(state, from.uuid, held => withReceived(held, action.data, from))
    }
    case MessageActionsTypes.UPDATE_MESSAGE_DETAIL_OPTIONS_CACHE: {
      const {uuid, options} = action
      if (!options) return state
      const isMeant = (own: MessageOptions) =>
        isSame(own.uuid, options.uuid) || isSame(own.ephemeral, options.ephemeral)
      return change(state, uuid, held => mergeOptions(held, isMeant, options))
    }
    case MessageActionsTypes.SEEN_MESSAGE_XMPP:
      return change(state, action.uuid, held => markRead(held, ({from}) => sameId(from, action.uuid)))
    case MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS: {
      const {uuid, timestamp} = action.data
      const isSeen = (message: MessageDetail) =>
        !sameId(message.from, uuid) && !message.options?.sending && isCovered(message, timestamp)
      return change(state, uuid, held =>
        mergeOptions(markRead(held, isSeen), ({sending}) => Boolean(sending), {earlyMarker: timestamp}),
      )
    }
    case MessageActionsTypes.SEEN_EPHEMERAL_MESSAGE_XMPP: {
      const {uuid, ephemeralId} = action
      const seen = {read: true, read_at: Math.floor(Date.now() / 1000)}
      return change(state, uuid, held => mergeOptions(held, ({ephemeral}) => isSame(ephemeral, ephemeralId), seen))
    }
    case MessageActionsTypes.UPDATE_REPLY_MESSAGE: {
      if (Number(action.threadId)) return state
      return withPartner(state, action.uuid, {link: action.isUnBlock ? undefined : 'IGNORE'})
    }
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withPartner(state, action.uuid, action.photo)
    case MessageActionsTypes.DELETE_MESSAGES_SUCCESS: {
      const deleted = new Set(action.ids?.map(({uuid}) => uuid))
      const conversations = Object.entries(state.precacheMessageDetail)
      const left = conversations.filter(([partner]) => !deleted.has(partner))
      return left.length < conversations.length ? {precacheMessageDetail: Object.fromEntries(left)} : state
    }
    case MessageActionsTypes.RESET_MESSAGE_DETAIL_CACHE: {
      const partner = String(action.except)
      const kept = state.precacheMessageDetail[partner]
      return kept ? {precacheMessageDetail: {[partner]: kept}} : initialCacheState
    }
    default:
      return state
  }
}
