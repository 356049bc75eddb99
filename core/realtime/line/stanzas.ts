import {xml} from '@xmpp/client'
import type {MessageOptions, ParentMessage} from '#/core/model/conversation'
import type {Id} from '#/core/store/collections'

export type Stanza = ReturnType<typeof xml>

export const NS = {
  carbons: 'urn:xmpp:carbons:2',
  chatStates: 'http://jabber.org/protocol/chatstates',
  errors: 'urn:ietf:params:xml:ns:xmpp-stanzas',
  management: 'urn:xmpp:sm:3',
  markers: 'urn:xmpp:chat-markers:0',
  ping: 'urn:xmpp:ping',
}

/** What a chat message of this app carries as the JSON text of its body. */
export interface XmppMessageBody {
  type?: string
  title?: string
  body?: string
  pseudo?: string
  pseudo_from?: string
  ip?: string
  deeplink?: string
  id_thread?: Id
  id_from?: Id
  id_to?: Id
  avatar?: string
  options?: MessageOptions
  datetime?: string
  parent_message?: ParentMessage
}

/** The member in an address such as "2001@host/device"; 0 for the service itself. */
export const memberOf = (jid = '') => Number(/^(\d+)@/.exec(jid)?.[1] ?? 0)

const jidOf = (member: Id, domain = '') => `${member}@${domain}`

const between = (from: Id, to: Id, domain?: string) => ({from: jidOf(from, domain), to: jidOf(to, domain)})

/** XML doesn't allow these two characters, and a server closes the connection because of them. */
const writeBody = (body: XmppMessageBody) =>
  JSON.stringify(body).replaceAll('\uFFFE', '\\ufffe').replaceAll('\uFFFF', '\\uffff')

export const chatStanza = (body: XmppMessageBody, domain?: string) =>
  xml(
    'message',
    {type: 'chat', ...between(body.id_from!, body.id_to!, domain)},
    xml('body', {}, writeBody(body)),
    xml('thread', {}, String(body.id_thread)),
  )

export const pingStanza = () => xml('iq', {type: 'get'}, xml('ping', {xmlns: NS.ping}))

interface Sign {
  from: Id
  to: Id
  threadId: Id
  domain?: string
}

/** `isVoice`: the member is recording, not typing. */
export const typingStanza = ({from, to, threadId, domain}: Sign, isTyping: boolean, isVoice?: boolean) =>
  xml(
    'message',
    {type: 'headline', ...between(from, to, domain)},
    xml('thread', {}, String(threadId)),
    isTyping
      ? xml('composing', {xmlns: NS.chatStates, isVoice: isVoice === undefined ? undefined : String(isVoice)})
      : xml('paused', {xmlns: NS.chatStates}),
  )

/** The marker's id is the time of reading in seconds, not the id of a message. */
export const readStanza = ({from, to, threadId, domain}: Sign) =>
  xml(
    'message',
    {type: 'headline', id: String(threadId), ...between(from, to, domain)},
    xml('received', {xmlns: NS.markers, id: String(Date.now() / 1000)}),
  )

export const photoSeenStanza = ({from, to, threadId, domain}: Sign, ephemeralId: string) =>
  xml(
    'message',
    {id: String(threadId), ...between(from, to, domain)},
    xml('displayed', {xmlns: NS.markers, id: JSON.stringify({ephemeralId})}),
  )

/**
 * Parses a record in a JSON text. Some senders escape its quotes once too often. Returns null for anything else: these
 * texts come from others, so one that can't be read is skipped.
 */
export function parseRecord<Content extends object = Record<string, unknown>>(text?: string | null): Content | null {
  for (const json of [text, text?.replaceAll('&quot;', '"')]) {
    try {
      const content = json && JSON.parse(json)
      if (content && typeof content === 'object') return content
    } catch {}
  }
  return null
}

/** The text of the first child with that name. */
export const textIn = (stanza: Stanza, name: string) => stanza.getChild(name)?.getText()
