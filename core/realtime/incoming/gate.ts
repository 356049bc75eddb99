import dayjs from 'dayjs'
import type {XmppNotification} from '#/core/store/actions/notifications'
import {memberOf, NS, parseRecord, type Stanza, textIn} from '../line/stanzas'
import {type Content, type Pair, readContent, type Said, saidByMember, saidByService} from './chatContent'
import {questionIn, readEvent, type ServiceEvent} from './eventContent'
import {amount, id, moment, word} from './fields'
import {speakerOf} from './speaker'
import type {Question} from './whoMaySay'

/** A member's name and photo. */
export interface Who {
  name?: string
  thumbnail?: string
  online?: number
  isHijab?: boolean
}

/** The content of a chat stanza. */
export interface ReceivedChat extends Pair {
  /** The member wrote it on another device. */
  isCopy: boolean
  /** The conversation that the stanza names. */
  threadId: number
  said: Said
  /** The text of the banner. */
  news?: XmppNotification
  /** The partner's name and photo. */
  who: Who
  /** When it was written, or when it reached the server. */
  time?: string
}

/** A checked stanza: it has only valid fields, and only content that its sender is allowed to send. */
export interface Heard {
  /**
   * The partner, if the stanza is from a member: from the partner, or a copy of the member's own message from another
   * device.
   */
  member?: number
  threadId: number
  isPresence?: boolean
  /** The server has returned a message of the member as undeliverable. */
  bounce?: {partner: number; isFinal: boolean}
  /** The server has stored it for a while. */
  isLate?: boolean
  /** Only from the service. */
  event?: ServiceEvent
  /** The question for the service, if only the service can know whether the content is true. */
  question?: Question
  typing?: {state: boolean; isVoice: boolean}
  /** When the partner has read the conversation, in seconds. */
  readAt?: number
  seenPhoto?: string
  chat?: ReceivedChat
}

/** In characters: no server delivers a longer text. */
const LONGEST_RECORD = 262_144

const readRecord = (json?: string | null) => (json && json.length <= LONGEST_RECORD ? parseRecord(json) : null)

/** Reads the nested elements "event", "items", "item" and "json", each the first child of the one before it. */
function eventIn(stanza: Stanza) {
  const json = ['event', 'items', 'item', 'json'].reduce<Stanza | undefined>((parent, name) => {
    const [first] = parent?.getChildElements() ?? []
    return first?.getName() === name ? first : undefined
  }, stanza)
  return readEvent(readRecord(json?.getText()))
}

const forwarded = (stanza: Stanza, name: string) =>
  stanza.getChild(name, NS.carbons)?.getChild('forwarded')?.getChild('message')

/** The conversation's number, which some senders write into the stanza's id. */
const threadOf = (stanza: Stanza) => id(textIn(stanza, 'thread')) ?? id(stanza.attrs.id) ?? 0

function typingIn(stanza: Stanza) {
  const composing = stanza.getChild('composing')
  if (!composing && !stanza.getChild('paused')) return undefined
  return {state: Boolean(composing), isVoice: composing?.attrs.isVoice === 'true'}
}

/**
 * The partner has just read the conversation, whatever their phone's clock says. Only a mark that the server had stored
 * keeps its time, unless that is in the future.
 */
function readAtIn(stanza: Stanza, isStored: boolean) {
  const time = amount(stanza.getChild('received', NS.markers)?.attrs.id)
  const now = Date.now() / 1000
  return time && (isStored ? Math.min(time, now) : now)
}

/**
 * When the stanza reached the server, if it was stored there. Only the last mark is the server's: the sender may have
 * added others before it. A stanza that wasn't stored has only the sender's, so its marks are ignored.
 */
function arrivalOf(stanza: Stanza, awaySince?: number) {
  const stamp = moment(stanza.getChildren('delay').at(-1)?.attrs.stamp)
  const time = dayjs(stamp).valueOf()
  return awaySince !== undefined && time >= awaySince && time <= Date.now() ? stamp : undefined
}

const chatIn = (stanza: Stanza) => readContent(readRecord(textIn(stanza, 'body')))

/** The banner for a stanza from the service. */
function newsOf(content: Content, said: Said, partner: number): XmppNotification | undefined {
  const {type, sub_type, title, body, refuse_reason, premium_to, id_from, id_thread} = content
  const options = 'options' in said ? said.options : undefined
  if (!body && !options?.giphy) return undefined
  return {type, sub_type, title, body, refuse_reason, premium_to, id_from: partner || id_from, id_thread, options}
}

function readServiceChat(stanza: Stanza, self: number): ReceivedChat | undefined {
  const content = chatIn(stanza)
  if (!content) return undefined
  const {id_from, id_to, virtualdate, pseudo_from: name, avatar: thumbnail, datetime} = content
  // The partner that the stanza is about.
  const named = [id_from, id_to, virtualdate?.id_from, virtualdate?.id_to]
  const partner = named.find(member => member && member !== self) ?? 0
  const said = saidByService(content, {self, partner})
  return (
    said && {
      ...{self, partner, said, isCopy: false},
      threadId: threadOf(stanza),
      news: newsOf(content, said, partner),
      who: {name, thumbnail},
      time: moment(stanza.getChild('delay')?.attrs.stamp) ?? datetime,
    }
  )
}

/** Reads a copy of a message that the member has sent from another device. */
function readCopy(copy: Stanza, self: number): Heard {
  const content = chatIn(copy)
  const partner = memberOf(copy.attrs.to)
  const {said} = (content && partner && saidByMember(content, {self, partner})) || {}
  const threadId = threadOf(copy)
  if (!said || said.type === 'call') return {threadId}
  return {member: partner, threadId, chat: {self, partner, said, threadId, isCopy: true, who: {}}}
}

function readMember(stanza: Stanza, partner: number, self: number, awaySince?: number): Heard {
  const threadId = threadOf(stanza)
  const content = stanza.attrs.type === 'chat' ? chatIn(stanza) : undefined
  const {said, question} = content ? saidByMember(content, {self, partner}) : {}
  const event = eventIn(stanza)
  return {
    member: partner,
    threadId,
    question: question ?? (event && questionIn(event)),
    typing: typingIn(stanza),
    readAt: readAtIn(stanza, awaySince !== undefined),
    seenPhoto: word(readRecord(stanza.getChild('displayed')?.attrs.id)?.ephemeralId),
    chat: said && {self, partner, said, threadId, isCopy: false, who: {}, time: arrivalOf(stanza, awaySince)},
  }
}

/**
 * All stanzas enter the app here. Finds out who has sent a stanza, and returns only known and valid fields that this
 * sender is allowed to send. No other code reads incoming stanzas. `own` is the signed-in member's bare address.
 * `awaySince` is set while the server delivers what was stored for this device: the time when the device went offline,
 * in milliseconds.
 */
export function admit(outer: Stanza, own: string, awaySince?: number): Heard {
  const self = memberOf(own)
  // Only the member's own server may send copies, and only the outermost stanza can be one: another member's message
  // may look like a copy too, and would put words into this member's mouth.
  const isFromServer = (outer.attrs.from ?? own) === own
  const copy = isFromServer ? forwarded(outer, 'sent') : undefined
  if (copy) return readCopy(copy, self)

  const received = isFromServer ? forwarded(outer, 'received') : undefined
  const stanza = received ?? outer
  const {type, from = received ? '' : own} = stanza.attrs
  const speaker = speakerOf(from, own)
  const threadId = threadOf(stanza)
  if (!speaker || speaker === self) return {threadId}
  if (stanza.name !== 'message') return {threadId, isPresence: stanza.name === 'presence'}

  if (type === 'error') {
    // The server returns a message from the address that it was sent to, which names no device.
    if (received || from.includes('/')) return {threadId}
    const [first] = stanza.getChildElements()
    return {threadId, bounce: {partner: memberOf(from), isFinal: first?.attrs.type === 'cancel'}}
  }
  if (speaker !== 'service') return readMember(stanza, speaker, self, awaySince)
  return {
    threadId,
    isLate: Boolean(stanza.getChild('delay')),
    event: eventIn(stanza),
    chat: type === 'chat' ? readServiceChat(stanza, self) : undefined,
  }
}
