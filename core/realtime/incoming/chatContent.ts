/*
 * Turns the fields of a chat stanza into a `Said`, or into nothing when what its kind needs is
 * missing. `readContent` gives the raw stanza its typed fields, and the result goes to
 * `saidByService` or `saidByMember`. Both end in the same table of readers, one for each kind. The
 * service's content gets there whole, while a member's is first cut down to the fields marked
 * 'theirs' in `whoMaySay`, and may lead to a question for the service instead. Nothing is
 * remembered from one stanza to the next.
 */
import type {MessageOptions, ParentMessage} from '#/core/model/conversation'
import {text} from '#/core/model/record'
import {buildXmppVirtualDateFromJson, type VirtualDate} from '#/core/model/virtualDate'
import type {CallEvent} from '#/core/store/actions/messages'
import {address, amount, type Fields, flag, id, key, kind, listOf, moment, record, word} from './fields'
import {call, fields, kinds, options, type Question, quote} from './whoMaySay'

/** A message in the conversation, or a step of a call. */
export interface Words {
  type: 'message' | 'feeling' | 'reveal_photo' | 'call'
  body?: string
  options?: MessageOptions
  parentMessage?: ParentMessage
  isSuper: boolean
  call?: CallEvent
}

/** The content of a chat stanza, by type. */
export type Said =
  | Words
  | {type: 'invisible_profile'; hider: number; threadId?: number}
  | {type: 'virtualdate' | 'autocancel_virtualdate'; date: VirtualDate}
  | {type: 'ephemeral_capture'; options: MessageOptions}
  | {type: 'force_logout'}
  | {type: 'reset_token'; notice: string; isReload: boolean}
  | {type: 'reload_profile'; isReload: boolean}
  /** Only a banner is shown. */
  | {type: 'news'}

/**
 * The kinds that have a reader. `news` has none, since `saidByService` makes it out of whatever
 * type it doesn't know.
 */
export type ChatKind = Exclude<Said['type'], 'news'>

/** A step of a running call. It may also leave a notice in the conversation. */
export const isCallStep = (said: Said) => said.type === 'call' && Boolean(said.call)

/** The signed-in member and the partner. */
export interface Pair {
  self: number
  partner: number
}

// biome-ignore format: a table
const messageOptions = {
  uuid: word, parent_uuid: word, giphy: word,
  feeling: word, feeling_onlast: flag,
  voice_uuid: word, voice_length: word,
  ephemeral: word, ephemeral_uuid: word, ephemeral_delay: amount, ephemeral_captured: flag, read: flag, read_at: amount,
  virtualdate: word, virtualdate_from: id, virtualdate_endedby: id,
  call_status: word, call_time: word, call_end_at: amount, id_from: id, id_to: id,
  reveal_photo: word,
}
/**
 * The nested record is built from `messageOptions` and not from `allOptions`, so the nesting ends
 * after one level.
 */
const allOptions = {...messageOptions, back_options: record({...messageOptions, subject: text})}

/** Without pictures: a sender could name any address, and find out who looks at it. */
// biome-ignore format: a table
const quoteFields = {
  uuid: word, body: text, giphy: word, ephemeral: word, read_at: amount, voice: word, voice_length: word,
}

// biome-ignore format: a table
const virtualDate = record({
  id, id_from: id, id_to: id, id_thread: id, pseudo_from: word, pseudo_to: word,
  status: word, subject: text, time_left: amount, cancel_by: id, updated_at: moment, created_at: moment,
})

const callFields = {
  id: key,
  uuid: word,
  by: id,
  action: word,
  identify: word,
  objects: listOf(record({sessionId: word, trackId: word, trackName: word})),
}

// biome-ignore format: a table
const chatFields = {
  type: kind, body: text, options: record(allOptions), parent_message: record(quoteFields), super: amount,
  call: record(callFields), virtualdate: virtualDate,
  id_from: id, id_to: id, id_thread: id, pseudo_from: word, avatar: address, datetime: moment,
  flash_msg: text, reloadapp: flag,
  title: text, sub_type: word, refuse_reason: text, premium_to: word,
}

export type OptionName = keyof typeof allOptions
export type QuoteField = keyof typeof quoteFields
export type CallField = keyof typeof callFields
export type ChatField = keyof typeof chatFields
export type Content = Fields<typeof chatFields>

export const readContent = record(chatFields)

/**
 * The two ids and `ephemeral_uuid` are taken out here for all kinds that use this. `readCall` puts
 * the ids back once it has checked them. `options` is an object even if the stanza had none, and a
 * `super` of 0 counts as not super.
 */
function wordsOf({body, options = {}, parent_message, super: isSuper}: Content, type: Words['type']): Words {
  const {id_from: _from, id_to: _to, ephemeral_uuid: _photo, ...shown} = options
  return {type, body, options: shown, parentMessage: parent_message, isSuper: Boolean(isSuper)}
}

/**
 * One of these is enough to show a message without a body. With only `voice_uuid` it is kept, with
 * only `parent_uuid` it is dropped.
 */
const shownOptions: OptionName[] = ['giphy', 'ephemeral', 'voice_uuid', 'virtualdate', 'call_status', 'feeling']

function readMessage(content: Content): Words | undefined {
  const words = wordsOf(content, 'message')
  return words.body || shownOptions.some(name => words.options?.[name]) ? words : undefined
}

/**
 * Taking a feeling back passes too: it arrives as the value 'remove', which `showMessage` tells
 * apart later.
 */
function readFeeling(content: Content): Words | undefined {
  const words = wordsOf(content, 'feeling')
  return words.options?.feeling ? words : undefined
}

/** The notice that a call leaves, or a step of a running call. */
function readCall(content: Content, {self, partner}: Pair): Words | undefined {
  const words = wordsOf(content, 'call')
  const {call, options: {id_from, id_to} = {}} = content
  // Both must be named, in either order. For members 5 and 9, a call from 9 to 5 passes, but one
  // from 9 to 7 doesn't, nor one from 5 to 5. Without the ids, the notice takes its direction from
  // whoever sent the stanza.
  const areTheTwo = [self, partner].every(member => member === id_from || member === id_to)
  // A step that doesn't say whose it is gets accepted. One by a third member is left out, though a
  // notice in the same stanza still goes through.
  const isTheirs = call?.action && (!call.by || [self, partner].includes(call.by))
  if (!words.options?.call_status && !isTheirs) return undefined
  return {...words, options: {...words.options, ...(areTheTwo && {id_from, id_to})}, call: isTheirs ? call : undefined}
}

function readVirtualDate({virtualdate: date, avatar}: Content, {self}: Pair): VirtualDate | undefined {
  const isOfTheMember = date && [date.id_from, date.id_to].includes(self)
  // Ids of 0 are refused like missing ones, and the signed-in member has to be one of the two.
  if (!date?.id || !date.status || !date.id_from || !date.id_to || !isOfTheMember) return undefined
  // The zeros stand before the spread, so they only fill in for keys that `date` lacks.
  return buildXmppVirtualDateFromJson({virtualdate: {id_thread: 0, time_left: 0, ...date}, avatar})
}

/**
 * Doesn't use `wordsOf`, which would drop the `ephemeral_uuid` that is needed here. That uuid wins
 * over `ephemeral` and is passed on under the latter's name: 'a' and 'b' become `ephemeral: 'a'`.
 * A missing `read` becomes false.
 */
function readCaptured({
  options: {ephemeral_uuid, id_from: _from, id_to: _to, ...options} = {},
}: Content): Said | undefined {
  const ephemeral = ephemeral_uuid ?? options.ephemeral
  return ephemeral
    ? {type: 'ephemeral_capture', options: {...options, ephemeral, read: Boolean(options.read)}}
    : undefined
}

const dated = (type: 'virtualdate' | 'autocancel_virtualdate') => (content: Content, pair: Pair) => {
  const date = readVirtualDate(content, pair)
  return date && {type, date}
}

/**
 * Typed over all of `ChatKind`, so a kind that is added to `Said` doesn't compile until it has a
 * reader here. A reader returns undefined for content that is to be ignored.
 */
const readers: Readonly<Record<ChatKind, (content: Content, pair: Pair) => Said | undefined>> = {
  message: readMessage,
  feeling: readFeeling,
  reveal_photo: content => wordsOf(content, 'reveal_photo'),
  call: readCall,
  // The sender is the one who hides, so a stanza without `id_from` is ignored. The thread may be
  // missing.
  invisible_profile: ({id_from: hider, id_thread}) =>
    hider ? {type: 'invisible_profile', hider, threadId: id_thread} : undefined,
  virtualdate: dated('virtualdate'),
  autocancel_virtualdate: dated('autocancel_virtualdate'),
  ephemeral_capture: readCaptured,
  force_logout: () => ({type: 'force_logout'}),
  reset_token: ({flash_msg, reloadapp}) => ({
    type: 'reset_token',
    notice: flash_msg ?? '',
    isReload: Boolean(reloadapp),
  }),
  // One that is addressed to another member, or to nobody, is ignored.
  reload_profile: ({id_to, reloadapp}, {self}) =>
    id_to === self ? {type: 'reload_profile', isReload: Boolean(reloadapp)} : undefined,
}

/**
 * Looks at own keys only. With `in`, a type such as 'toString' would be found on the prototype and
 * called as a reader.
 */
const isKnown = (type: string): type is ChatKind => Object.hasOwn(readers, type)

/** `isOfTwo`: it concerns the member and a partner. `hasBanner`: the code that shows it also shows its banner. */
// biome-ignore format: a table
export const manners: Readonly<Record<Said['type'], {isOfTwo: boolean; hasBanner: boolean}>> = {
  message:                {isOfTwo: true,  hasBanner: true},
  feeling:                {isOfTwo: true,  hasBanner: true},
  call:                   {isOfTwo: true,  hasBanner: true},
  virtualdate:            {isOfTwo: true,  hasBanner: true},
  autocancel_virtualdate: {isOfTwo: true,  hasBanner: true},
  reveal_photo:           {isOfTwo: true,  hasBanner: false},
  ephemeral_capture:      {isOfTwo: true,  hasBanner: false},
  invisible_profile:      {isOfTwo: false, hasBanner: false},
  force_logout:           {isOfTwo: false, hasBanner: false},
  reset_token:            {isOfTwo: false, hasBanner: false},
  reload_profile:         {isOfTwo: false, hasBanner: false},
  news:                   {isOfTwo: false, hasBanner: false},
}

/** The content of a stanza from the service. */
export function saidByService(content: Content, pair: Pair): Said | undefined {
  const {type} = content
  if (!type) return undefined
  if (!isKnown(type)) return {type: 'news'}
  // Without a partner (0), a message has no conversation to go to and is dropped, while a
  // `force_logout` is still read.
  return pair.partner || !manners[type].isOfTwo ? readers[type](content, pair) : undefined
}

/**
 * Keeps the entries that the table marks 'theirs' and drops the rest, including names that the
 * table lacks. It looks at one level only, so a nested object stays or goes as a whole. An
 * undefined part stays undefined, and the defaults in the readers still apply.
 */
const theirsIn = <Part extends object>(part: Part | undefined, table: Readonly<Record<keyof Part, string>>) =>
  part &&
  (Object.fromEntries(Object.entries(part).filter(([name]) => table[name as keyof Part] === 'theirs')) as Partial<Part>)

/** The content of a stanza from a member, and the question that the phone has to ask the service because of it. */
export function saidByMember(content: Content, pair: Pair): {said?: Words; question?: Question} {
  const {type = ''} = content
  if (!isKnown(type)) return {}
  const word = kinds[type]
  // The whole kind is the service's to tell, so nothing of the content is passed on, only the
  // question.
  if (word !== 'theirs') return {question: word}
  // Options with an empty or false value claim nothing and raise no question.
  const given = Object.entries(content.options ?? {}).flatMap(([name, value]) =>
    value ? options[name as OptionName] : [],
  )
  // The first option that needs a question decides, and later ones are not asked about. 'known'
  // and 'no' raise none, but `theirsIn` drops those options all the same.
  const question = given.find(word => word !== 'theirs' && word !== 'known' && word !== 'no')
  // The nested parts come after the spread, so that their filtered versions replace the whole
  // ones.
  const own = {
    ...theirsIn(content, fields),
    options: theirsIn(content.options, options),
    parent_message: theirsIn(content.parent_message, quote),
    call: theirsIn(content.call, call),
  }
  // The cast holds only as long as `kinds` marks no kind 'theirs' whose reader returns something
  // other than `Words`.
  const said = readers[type](own, pair) as Words | undefined
  // A question holds back what was said, except for a call: its step is passed on at once, beside
  // the question.
  return question && type !== 'call' ? {question} : {said, question}
}
