import type {Client} from '@xmpp/client'
import {buffers, channel} from 'redux-saga'
import type {Signal} from './line'
import {localId} from './localId'
import {onePerFacade} from './onePerFacade'
import {type ReceivedChat, readChat, unwrapped} from './received'
import type {Stanza} from './stanzas'

/** What has come over a line. */
export interface Item {
  client: Client
  /** The bare address of the member whose line it is. */
  self: string
  item: Signal | Stanza
  chat?: ReceivedChat
  /** In the order of arrival, and of the questions for the newest page of a conversation. */
  place: number
}

interface Inbox {
  /** Not dealt with yet, oldest first. Nothing is ever dropped: the server takes it for received. */
  items: Item[]
  /** Rings when something has come. */
  bell: ReturnType<typeof channel<true>>
  /** When the newest page of the conversation with a partner was last asked for. */
  pages: Map<number, number>
}

export const inbox = onePerFacade<Inbox>(() => ({items: [], bell: channel(buffers.sliding(1)), pages: new Map()}))

export function receive(client: Client, item: Signal | Stanza) {
  const {items, bell} = inbox()
  const self = client.jid?.bare().toString() ?? ''
  const place = localId()
  if (typeof item === 'string' || item.name !== 'message') items.push({client, self, item, place})
  else {
    const stanza = unwrapped(item, self)
    const chat = stanza.attrs.type === 'chat' ? readChat(stanza, self) : undefined
    items.push({client, self, item: stanza, chat, place})
  }
  bell.put(true)
}

const isMessageWith = (partner: number, {chat}: Item) => chat?.partner === partner && chat.content?.type === 'message'

/** The uuids of the messages of a conversation that have come and aren't shown yet. */
export const waitingFrom = (partner: number) =>
  inbox()
    .items.filter(item => isMessageWith(partner, item))
    .flatMap(({chat}) => chat?.content?.options?.uuid || [])

/**
 * Whether a message belongs to what was there when its conversation was opened: it would now be put at the end, though
 * it is on the newest page, or older than all that is on it. It does if it came before that page was asked for, or if
 * one behind it is known from the page (`isOnPage`): what has waited at the server comes in one piece.
 */
export function isHistory({chat, place}: Item, isOnPage: (uuid: string) => boolean) {
  if (chat?.content?.type !== 'message') return false
  const {items, pages} = inbox()
  const isKnown = (other: Item) =>
    isMessageWith(chat.partner, other) && isOnPage(other.chat?.content?.options?.uuid ?? '')
  return place < (pages.get(chat.partner) ?? 0) || items.some(other => other.place > place && isKnown(other))
}
