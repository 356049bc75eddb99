import type {XmppNotification} from '#/core/store/actions/notifications'
import {memberOf, NS, parseRecord, type Stanza, textIn} from '../line/stanzas'
import {readEvent, type ServiceEvent} from './event'
import {address, amount, id, moment, record, word} from './fields'
import {newsOf, readSaid, type Said, type Talk} from './said'
import {type Speaker, speakerOf} from './speaker'

/** A name and a photo, as whoever speaks has them. */
export interface Who {
  name?: string
  thumbnail?: string
  online?: number
  isHijab?: boolean
}

/** What comes with a chat stanza. */
export interface ReceivedChat extends Talk {
  threadId: number
  said: Said
  news?: XmppNotification
  /** The partner. */
  who: Who
  /** When it was written, or has reached the server. */
  time?: string
}

/** A stanza as the app may take it: clean, and from somebody who may say it. */
export interface Heard {
  speaker: Speaker
  threadId: number
  isPresence?: boolean
  /** The server has sent a message of the member's back. */
  bounce?: {partner: number; isFinal: boolean}
  /** The server has kept it for a while. */
  isLate: boolean
  event?: ServiceEvent
  typing?: {state: boolean; isVoice: boolean}
  /** When the partner has read the conversation, in seconds. */
  readAt?: number
  seenPhoto?: string
  chat?: ReceivedChat
}

/** In characters: no server passes on more in one piece. */
const LONGEST_RECORD = 262_144

const readRecord = (json?: string | null) => (json && json.length <= LONGEST_RECORD ? parseRecord(json) : null)

/** "event", "items", "item" and "json", each the first child of the one before it. */
function eventIn(stanza: Stanza) {
  const json = ['event', 'items', 'item', 'json'].reduce<Stanza | undefined>((parent, name) => {
    const [first] = parent?.getChildElements() ?? []
    return first?.getName() === name ? first : undefined
  }, stanza)
  return readRecord(json?.getText())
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

const readHeading = record({
  ...{id_from: id, id_to: id, id_thread: id, pseudo_from: word, avatar: address, datetime: moment},
})
/** A copy names the partner, of whom the sending device has told the others. */
const readCopiedOptions = record({pseudo_to: word, thumbnail: address, online: amount, isHijab: amount})

function readChat(stanza: Stanza, speaker: Speaker, self: number, copy?: Stanza): ReceivedChat | undefined {
  const raw = readRecord(textIn(copy ?? stanza, 'body'))
  if (!raw) return undefined
  const {id_from, id_to, id_thread, pseudo_from, avatar, datetime} = readHeading(raw)!
  const of = copy && readCopiedOptions(raw.options)
  // The service speaks for members too.
  const spokenOf = [id_from, id_to].find(member => member && member !== self) ?? 0
  const talk = {
    speaker: copy ? self : speaker,
    self,
    partner: copy ? (id_to ?? memberOf(copy.attrs.to)) : speaker === 'service' ? spokenOf : speaker,
    isCopy: Boolean(copy),
  }
  const said = talk.partner === self ? undefined : readSaid(raw, talk)
  return (
    said && {
      ...talk,
      threadId: (copy && id_thread) || threadOf(copy ?? stanza),
      said,
      news: newsOf(raw, said, talk),
      who: {
        name: of?.pseudo_to ?? pseudo_from,
        thumbnail: of?.thumbnail ?? avatar,
        online: of?.online,
        isHijab: of?.isHijab === undefined ? undefined : Boolean(of.isHijab),
      },
      time: moment(stanza.getChild('delay')?.attrs.stamp) ?? datetime,
    }
  )
}

/**
 * The one way in. It tells who speaks, takes from what they send only what is known and of the right kind, and leaves out
 * what they may not say. Nothing behind it sees a stanza. `self` is the signed-in member's bare address.
 */
export function admit(outer: Stanza, self: string): Heard {
  // Only the member's own server may bring copies, and only the outermost stanza can be one: what another member has sent
  // may itself look like a copy, with words for the member's own mouth.
  const isFromServer = (outer.attrs.from ?? self) === self
  const received = isFromServer ? forwarded(outer, 'received') : undefined
  const copy = isFromServer ? forwarded(outer, 'sent') : undefined
  const stanza = received ?? outer
  const {type, from = received ? '' : self} = stanza.attrs
  const speaker = speakerOf(from, self)
  if (!speaker) return {speaker: 'service', threadId: 0, isLate: false}
  const heard: Heard = {speaker, threadId: threadOf(stanza), isLate: false}
  if (stanza.name !== 'message') return {...heard, isPresence: stanza.name === 'presence'}

  if (type === 'error') {
    // The server sends a message back from the address that it went to, which names no device.
    const isBounce = !received && !from.includes('/')
    const [first] = stanza.getChildElements()
    return isBounce ? {...heard, bounce: {partner: memberOf(from), isFinal: first?.attrs.type === 'cancel'}} : heard
  }
  return {
    ...heard,
    isLate: Boolean(stanza.getChild('delay')),
    event: readEvent(eventIn(stanza), speaker),
    typing: typingIn(stanza),
    readAt: amount(stanza.getChild('received', NS.markers)?.attrs.id),
    seenPhoto: word(readRecord(stanza.getChild('displayed')?.attrs.id)?.ephemeralId),
    chat: type === 'chat' ? readChat(stanza, speaker, memberOf(self), copy) : undefined,
  }
}
