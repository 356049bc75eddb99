/*
 * Turns the raw record of a chat stanza into one of the kinds that the app acts on, or into
 * nothing. `readSaid` picks a reader by the type, and most readers check the fields against the
 * `Talk`, above all against who speaks. Where a member claims what only the service can know, the
 * result is `ask_service`, a reason to ask and not a fact. `newsOf` takes the same raw record
 * together with that result and makes the banner from them.
 */
import type {MessageOptions, ParentMessage} from '#/core/model/conversation'
import {buildXmppVirtualDateFromJson, type VirtualDate} from '#/core/model/virtualDate'
import type {CallEvent} from '#/core/store/actions/messages'
import type {XmppNotification} from '#/core/store/actions/notifications'
import {address, amount, flag, id, key, kind, listOf, moment, record, text, word} from './fields'
import type {Speaker} from './speaker'

/** What stands in the conversation. */
export interface Words {
  type: 'message' | 'feeling' | 'reveal_photo' | 'call'
  body?: string
  options?: MessageOptions
  parentMessage?: ParentMessage
  /**
   * Present even when false: the read loop tells `Words` from the other kinds by this key.
   */
  isSuper: boolean
  /**
   * Set for a step under way, and missing when the call only leaves its notice.
   */
  call?: CallEvent
}

/** What a chat stanza says. */
export type Said =
  | Words
  | {type: 'invisible_profile'; hider: number; threadId?: number}
  | {type: 'virtualdate'; date: VirtualDate}
  | {type: 'ephemeral_capture'; options: MessageOptions}
  | {type: 'force_logout'}
  | {type: 'reset_token'; notice: string; isReload: boolean}
  | {type: 'reload_profile'; isReload: boolean}
  /** A member's app claims what only the service can know. */
  | {type: 'ask_service'; about: 'session' | 'conversations'}
  /** There is only a banner to show. */
  | {type: 'news'}

/** A step of a call that is under way. It may also leave a line in the conversation. */
export const isCallStep = (said: Said) => said.type === 'call' && Boolean(said.call)

/**
 * What the ids in a body are checked against. A `partner` of 0 stands for none, and the kinds
 * between two are then refused.
 */
export interface Talk {
  speaker: Speaker
  /** The signed-in member. */
  self: number
  /** The other of the two. */
  partner: number
  /** The member wrote it on another device. */
  isCopy: boolean
}

type Raw = Readonly<Record<string, unknown>>

/**
 * Shared by the options, the `back_options` inside them and a capture, so a field added here is
 * read in all three.
 */
const optionKinds = {
  ...{uuid: word, parent_uuid: word, feeling: word, feeling_onlast: flag},
  ...{giphy: word, voice_uuid: word, voice_length: word},
  ...{ephemeral: word, ephemeral_delay: amount, ephemeral_captured: flag, read: flag, read_at: amount},
  ...{virtualdate: word, virtualdate_from: id, virtualdate_endedby: id},
  ...{call_status: word, call_time: word, call_end_at: amount, reveal_photo: word},
}
/**
 * One level only: the inner record has no `back_options` of its own.
 */
const readOptions = record({...optionKinds, back_options: record({...optionKinds, subject: text})})
/** Without pictures: a sender could name any address, and learn who looks at it. */
const readQuote = record({
  ...{uuid: word, body: text, giphy: word, ephemeral: word, read_at: amount, voice: word, voice_length: word},
})
const readCall = record({
  ...{id: key, uuid: word, by: id, action: word, identify: word},
  objects: listOf(record({sessionId: word, trackId: word, trackName: word})),
})
const readDate = record({
  ...{id, id_from: id, id_to: id, id_thread: id, status: word, updated_at: moment, created_at: moment},
  ...{pseudo_from: word, pseudo_to: word, time_left: amount, subject: text, cancel_by: id},
})
const readCapture = record({...optionKinds, ephemeral_uuid: word})

/**
 * Leaves `call` out, which `readCallWords` fills in. A `super` that is missing or 0 gives false.
 */
function wordsOf(raw: Raw, type: Words['type']): Words {
  return {
    type,
    body: text(raw.body),
    options: readOptions(raw.options),
    parentMessage: readQuote(raw.parent_message),
    isSuper: Boolean(amount(raw.super)),
  }
}

/**
 * One of these is enough to show a message without text. A message with nothing but a
 * `parent_uuid` is dropped.
 */
const shownOptions = ['giphy', 'ephemeral', 'voice_uuid', 'virtualdate', 'call_status', 'feeling']

function readMessage(raw: Raw): Words | undefined {
  const words = wordsOf(raw, 'message')
  return words.body || shownOptions.some(name => words.options?.[name]) ? words : undefined
}

/**
 * A text alone isn't enough here, unlike in a message.
 */
function readFeeling(raw: Raw): Words | undefined {
  const words = wordsOf(raw, 'feeling')
  return words.options?.feeling ? words : undefined
}

/** The notice that a call leaves, or a step of one that is under way. */
function readCallWords(raw: Raw, {self, partner}: Talk): Words | undefined {
  const words = wordsOf(raw, 'call')
  const pair = record({id_from: id, id_to: id})(raw.options)
  // Both must be named, in either order. With self 5 and partner 8, a pair of 8 and 5 passes; 8
  // and 9 doesn't, and its ids are left out of the options.
  const areTheTwo = [self, partner].every(member => member === pair?.id_from || member === pair?.id_to)
  const call = readCall(raw.call)
  // A step without `by` counts, but one that names a third member doesn't.
  const isTheirs = call?.action && (!call.by || [self, partner].includes(call.by))
  if (!words.options?.call_status && !isTheirs) return undefined
  // A notice stays even if its step is refused: `call` is then undefined, so `isCallStep` doesn't
  // take it for a step.
  return {...words, options: {...words.options, ...(areTheTwo && pair)}, call: isTheirs ? call : undefined}
}

/**
 * A member can hide only themselves. If they name somebody else, the list of conversations has to
 * be asked for instead.
 */
function readHiding(raw: Raw, {speaker}: Talk): Said | undefined {
  const hider = id(raw.id_from)
  if (!hider) return undefined
  if (speaker !== 'service' && speaker !== hider) return {type: 'ask_service', about: 'conversations'}
  return {type: 'invisible_profile', hider, threadId: id(raw.id_thread)}
}

function readVirtualDate(raw: Raw, {speaker, self, partner}: Talk): Said | undefined {
  const date = readDate(raw.virtualdate)
  if (!date?.id || !date.status) return undefined
  const {id_from, id_to, subject} = date
  const isOwn = id_from === self
  const other = isOwn ? id_to : id_from
  // With self 5, a date from 8 to 5 has 8 as the other, and one from 8 to 9 is dropped, whoever
  // says it. A member may only speak of a date with themselves, so the other must be the partner.
  // The service may name anybody.
  if (!other || (!isOwn && id_to !== self) || (speaker !== 'service' && other !== partner)) return undefined
  // What is said of the member's own proposal stands under their own name.
  const virtualdate = {id_thread: 0, time_left: 0, ...date, subject: isOwn && speaker !== 'service' ? '' : subject}
  return {type: 'virtualdate', date: buildXmppVirtualDateFromJson({virtualdate, avatar: address(raw.avatar)})}
}

/**
 * `ephemeral_uuid` goes before `ephemeral`. Without either, nobody could tell which capture is
 * meant, so nothing is returned.
 */
function readCaptured(raw: Raw): Said | undefined {
  const {ephemeral_uuid, ...options} = readCapture(raw.options) ?? {}
  const ephemeral = ephemeral_uuid ?? options.ephemeral
  return ephemeral
    ? {type: 'ephemeral_capture', options: {...options, ephemeral, read: Boolean(options.read)}}
    : undefined
}

/**
 * Undefined means that the stanza is ignored.
 */
type Reader = (raw: Raw, talk: Talk) => Said | undefined

/** Every kind that the app knows, whoever says it. */
const readers: Readonly<Record<string, Reader>> = {
  message: readMessage,
  feeling: readFeeling,
  // Has no condition, since even missing options say something: `newsOf` takes them for a revealed
  // photo.
  reveal_photo: raw => wordsOf(raw, 'reveal_photo'),
  call: readCallWords,
  invisible_profile: readHiding,
  virtualdate: readVirtualDate,
  autocancel_virtualdate: readVirtualDate,
  ephemeral_capture: readCaptured,
  force_logout: (_raw, {speaker}) =>
    speaker === 'service' ? {type: 'force_logout'} : {type: 'ask_service', about: 'session'},
  reset_token: ({flash_msg, reloadapp}, {speaker}) =>
    speaker === 'service'
      ? {type: 'reset_token', notice: text(flash_msg) ?? '', isReload: Boolean(reloadapp)}
      : {type: 'ask_service', about: 'session'},
  // A member may cause this too, but `isReload` is true only if the service says so. One that is
  // meant for somebody else is dropped.
  reload_profile: ({id_to, reloadapp}, {speaker, self}) =>
    id(id_to) === self ? {type: 'reload_profile', isReload: Boolean(reloadapp) && speaker === 'service'} : undefined,
}

/**
 * The only kinds that a copy from another device may bring.
 */
const ownKinds = ['message', 'feeling']
/**
 * A virtual date isn't among them, since its reader finds the other member in the date itself.
 */
const kindsOfTwo = [...ownKinds, 'reveal_photo', 'call', 'ephemeral_capture']

export function readSaid(raw: Raw, talk: Talk): Said | undefined {
  const type = kind(raw.type)
  if (!type || (talk.isCopy && !ownKinds.includes(type))) return undefined
  if (!talk.partner && kindsOfTwo.includes(type)) return undefined
  // `hasOwn` keeps a type such as 'constructor' from finding what objects inherit. If the reader
  // refuses a known type, that is final: it doesn't become 'news'.
  if (Object.hasOwn(readers, type)) return readers[type]!(raw, talk)
  return talk.speaker === 'service' ? {type: 'news'} : undefined
}

const readServiceNews = record({
  ...{type: kind, sub_type: word, title: text, body: text, refuse_reason: text, premium_to: word},
})

/** For these the banner has words of its own, and the body only says that there is something to tell. */
const toldByType = ['message', 'feeling', 'virtualdate', 'ephemeral_capture']

/** What the banner tells. A member's words never stand there as if they were the service's. */
export function newsOf(raw: Raw, said: Said, {speaker, partner}: Talk): XmppNotification | undefined {
  const heading = {id_from: partner || id(raw.id_from), id_thread: id(raw.id_thread)}
  const options = 'options' in said ? said.options : undefined
  if (speaker === 'service') {
    const news = readServiceNews(raw)
    // Without a text or a giphy there is nothing to show, and so no banner.
    return news?.body || options?.giphy ? {...news, ...heading, options} : undefined
  }
  const type = kind(raw.type) ?? ''
  if (said.type === 'reveal_photo') {
    // Missing options or 'on' mean revealed. Options with any other value, or without
    // `reveal_photo`, mean blurred.
    const isRevealed = !said.options || said.options.reveal_photo === 'on'
    const body = isRevealed ? 'pseudo_revealed_his_photo' : 'pseudo_blurred_his_photo'
    return {...heading, type, body}
  }
  // Goes by the raw type: a member's 'autocancel_virtualdate' is read as a 'virtualdate', yet gets
  // no banner. Nor does a member's call.
  return toldByType.includes(type) ? {...heading, type, body: text(raw.body), options} : undefined
}
