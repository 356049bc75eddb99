import type {XmppNotification} from '#/core/store/actions/notifications'
import {memberOf, NS, parseRecord, type Stanza, textIn} from '../line/stanzas'
import {readEvent, type ServiceEvent} from './event'
import {address, amount, id, moment, record, word} from './fields'
import {newsOf, readSaid, type Said, type Speaker, type Talk} from './said'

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

/**
 * Nobody knows the service's own address: it is whoever has no member's number. From the member's bare address only
 * their own server writes.
 */
function speakerOf({attrs}: Stanza, self: string): Speaker {
  const from = String(attrs.from ?? self)
  return from === self ? 'service' : memberOf(from) || 'service'
}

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
  const isFromServer = String(outer.attrs.from ?? self).split('/')[0] === self
  // What the server gave to another device and copied to this one is a message like any other. Only it may bring copies:
  // anybody else could put words into the member's mouth.
  const stanza = (isFromServer && forwarded(outer, 'received')) || outer
  const copy = isFromServer ? forwarded(stanza, 'sent') : undefined
  const speaker = speakerOf(stanza, self)
  const heard: Heard = {speaker, threadId: threadOf(stanza), isLate: false}
  if (stanza.name !== 'message') return {...heard, isPresence: stanza.name === 'presence'}

  const {type, from} = stanza.attrs
  const [first] = stanza.getChildElements()
  if (type === 'error') return {...heard, bounce: {partner: memberOf(from), isFinal: first?.attrs.type === 'cancel'}}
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
