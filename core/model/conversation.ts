import {ENDPOINTS} from '#/core/config/endpoints'
import {convertTimeLocale} from '#/core/config/formatting'
import {type MemberFields, Utilisateur} from './member'
import {isHijab} from './profile'
import {
  copyFields,
  isOne,
  isSet,
  isTrue,
  number,
  plainValues,
  recordOf,
  section,
  type Wire,
  type WireKeys,
} from './record'

export enum MessageType {
  /** The notice that a photo was revealed or blurred. */
  RevealPhoto,
  Text,
  Call,
  MissCall,
}

/** The pictures of a GIF, in the format of the search service. */
export interface GifImages {
  fixed_width?: {url: string; width: string | number; height: string | number}
  fixed_height_small?: {url: string; width?: string | number; height?: string | number}
  fixed_width_small_still?: {url: string}
}

/** The data of a message besides its text, with the names that the service uses. */
export interface MessageOptions {
  /** Chosen by the sender; the same on every device. */
  uuid?: string
  feeling?: string
  feeling_onlast?: boolean
  /** Sent when a reaction is removed: the text and the options of the last message before it. */
  back_options?: MessageOptions & {subject?: string}
  /** The message that a reaction or a reply refers to. */
  parent_uuid?: string
  giphy?: string
  giphyImages?: GifImages
  voice_uuid?: string
  voice_length?: number | string
  ephemeral?: string
  ephemeral_delay?: number | string
  ephemeral_uuid?: string
  ephemeral_captured?: boolean
  read?: boolean | number
  read_at?: number | string
  /** "refused", "autocancel", "cancel" or "finish" */
  virtualdate?: string
  virtualdate_from?: number
  virtualdate_endedby?: number
  /** "ended" or "missed" */
  call_status?: string
  call_time?: string
  /** Seconds since 1970. */
  call_end_at?: number
  /** "on", or another text if the photo was blurred again. */
  reveal_photo?: string
  id_from?: number
  id_to?: number
  /** The message hasn't been confirmed by the service yet. */
  sending?: boolean
  /**
   * The time of a read marker that arrived before the service's answer. Only that answer shows whether the message had
   * been received by then.
   */
  earlyMarker?: number
  [key: string]: unknown
}

/** The message that a reply quotes; only the fields of its kind are set. */
export interface ParentMessage {
  uuid?: string
  body?: string
  giphy?: string
  giphyImages?: GifImages
  ephemeral?: string
  read_at?: number
  voice?: string
  voice_length?: number | string
}

/** One conversation in the list of conversations. */
export interface Message {
  id: number
  /** The beginning of the last message. */
  subject?: string
  /** Local time, which sorts as a text. */
  update: string
  isRead?: boolean | number
  unreadMessage: number
  isSuper: boolean
  isNotInteract: boolean
  isNotReply: boolean
  /** The permission to call: an `EStatusCall`, "receive_first" or "receive". */
  callState?: {status?: string}
  user: Utilisateur
  /** The options of the last message, if it has no text. */
  options?: MessageOptions
}

const PARTNER: WireKeys<MemberFields> = {
  texts: {thumbnail: 'thumbnail', name: 'name', link: 'link'},
  numbers: {entity: 'entity', online: 'online', uuid: 'uuid'},
}

const buildPartner = (partner: Wire) => copyFields(new Utilisateur({isHijab: isHijab(partner)}), partner, PARTNER)

/**
 * The first entry in each list identifies a kind of message, the others are shown with it. The first kind that matches
 * is used.
 */
const SHOWN_OPTIONS = [
  ['giphy'],
  ['ephemeral', 'ephemeral_delay', 'read', 'read_at'],
  ['voice_uuid', 'voice_length'],
  ['call_status'],
] as const

function shownOptions(options: MessageOptions): MessageOptions | undefined {
  const shown = SHOWN_OPTIONS.find(([kind]) => options[kind])
  return shown && Object.fromEntries(shown.flatMap(key => (key in options ? [[key, options[key]]] : [])))
}

const THREAD: WireKeys<Message> = {texts: {subject: 'subject'}, numbers: {isRead: 'isRead'}}

export function buildMessageFromJson(thread: Wire): Message {
  const message: Message = {
    id: Number(thread.id),
    update: convertTimeLocale(thread.update as string),
    unreadMessage: Number(thread.unreadMessage) || 0,
    isSuper: isSet(thread.isSuper),
    isNotInteract: isSet(thread.isNotInteract),
    isNotReply: isSet(thread.isNotReply),
    user: buildPartner(thread.WITH as Wire),
    callState: section(thread.callState),
  }
  copyFields(message, thread, THREAD)
  const options = !thread.body && thread.options ? shownOptions(buildOptions(thread.options)) : undefined
  return options ? {...message, options} : message
}

interface MessageFields {
  id?: number
  threadId?: number
  body?: string
  datetime: string
  isRead?: boolean | number
  parentMessage?: ParentMessage
  options?: MessageOptions
  type?: MessageType
  /** The members' ids. */
  from?: number
  to?: number
}

/** One message of a conversation. Without a `datetime` it gets the current time. */
export class MessageDetail extends recordOf<MessageFields>() {
  constructor(fields?: Partial<MessageFields>) {
    super(fields)
    this.datetime ??= convertTimeLocale(new Date().toISOString())
  }
}

/** A text or a GIF: no reaction, photo or recording. */
export const isWords = ({options}: MessageDetail) => !(options?.feeling || options?.ephemeral || options?.voice_uuid)

/** The part of a message that a reply to it contains. */
export function getParentMessage(message?: MessageDetail | null): ParentMessage | undefined {
  if (!message?.options) return undefined
  const {uuid = '', giphy, giphyImages, ephemeral, read_at, voice_uuid, voice_length} = message.options
  return {
    uuid: String(uuid),
    body: message.body,
    ...(giphy && {giphy}),
    ...(giphyImages && {giphyImages}),
    ...(ephemeral && {ephemeral: String(ephemeral), read_at: Number(read_at) || 0}),
    ...(voice_uuid && voice_length && {voice: String(voice_uuid), voice_length}),
  }
}

/**
 * How the value of each option is converted to the expected type. Other members' apps fill in the options and the quotes,
 * so only their plain values are kept. That also keeps a sender from naming the address of a GIF's pictures, to find out
 * who looks at it.
 */
const OPTION_KINDS = {
  feeling_onlast: isTrue,
  ephemeral_captured: isOne,
  read: isTrue,
  call_end_at: Number,
  virtualdate_from: Number,
  virtualdate_endedby: Number,
}

export function buildOptions(wire: unknown): MessageOptions {
  const options: MessageOptions = {...plainValues(wire)}
  for (const [key, toKind] of Object.entries(OPTION_KINDS)) if (options[key]) options[key] = toKind(options[key])
  return options
}

const DETAIL: WireKeys<MessageDetail> = {texts: {body: 'body'}, numbers: {isRead: 'isRead'}}

export function buildMessageDetailFromJson(wire: Wire, threadId: number): MessageDetail {
  const message = new MessageDetail({
    id: Number(wire.id),
    datetime: convertTimeLocale(wire.datetime as string),
    threadId,
    type: (number(wire.type) ?? MessageType.Text) as MessageType,
    from: Number(wire.FROM),
    to: Number(wire.TO),
  })
  copyFields(message, wire, DETAIL)
  if (wire.parent_message) {
    const quote = plainValues(wire.parent_message)
    message.parentMessage = copyFields<ParentMessage>({...quote}, quote, {texts: {body: 'body'}})
  }
  if (wire.options) message.options = buildOptions(wire.options)
  return message
}

/** Selects a page of a conversation. */
export class MessageParams {
  start = 0
  size: number = ENDPOINTS.MESSAGE.MESSAGES.size
  order = 'NEWEST'
  options = 'true'
}

/** One page of a conversation. */
export interface MessagesThread {
  /** 0 if no message was written yet. */
  id: number
  me: Utilisateur | null
  you: Utilisateur | null
  /** Newest first. */
  messages: MessageDetail[]
  /**
   * Only set on the newest page: how many of its first messages were added here, since the service didn't have them
   * yet.
   */
  numberOfNewMessage?: number
}

/** A cached conversation. `numberOfNewMessage` counts the messages that were on no page of the service yet. */
export interface PrecacheMessageDetail extends MessagesThread {
  numberOfNewMessage: number
}
