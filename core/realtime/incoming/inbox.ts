import dayjs from 'dayjs'
import {buffers, channel} from 'redux-saga'
import type {Signal} from '../line/line'
import {onePerFacade} from '../line/onePerFacade'
import {localId} from '../outgoing/localId'
import {isCallStep, type Words} from './chatContent'
import type {Heard, ReceivedChat} from './gate'

interface Line {
  readonly status: string
}

/** Something that has arrived over a connection. */
export interface Item {
  line: Line
  /** The member whose connection it is. */
  self: number
  item: Signal | Heard
  /** A running number, shared by arrivals and by requests for a conversation's newest page, to order them. */
  place: number
}

/** In milliseconds: nothing is held longer, so that the member doesn't miss it. */
const PATIENCE = 10_000

const isSignal = ({item}: Item) => typeof item === 'string'

/** A call step without a notice needs no place in the conversation. */
const isMereCallStep = ({item}: Item) => {
  const said = typeof item === 'string' ? undefined : item.chat?.said
  return said?.type === 'call' && isCallStep(said) && !said.options?.call_status
}

const isMessage = (chat?: ReceivedChat): chat is ReceivedChat & {said: Words} => chat?.said.type === 'message'

const messageIn = ({item}: Item) => (typeof item !== 'string' && isMessage(item.chat) ? item.chat : undefined)

class Inbox {
  /** Wakes the read loop when an item may be ready. */
  readonly bell = channel<true>(buffers.sliding(1))
  /** Not handled yet, oldest first. Nothing is ever dropped, since the server considers it delivered. */
  private readonly items: Item[] = []
  private readonly reasons = new Set<unknown>()
  /** Members about whom the service is being asked. Their items wait. */
  private readonly aside = new Set<number>()
  private patience?: ReturnType<typeof setTimeout>
  /** Called when an item is handled. */
  private readonly waiting: (() => void)[] = []
  /** When the newest page of the conversation with a partner was last asked for. */
  private readonly pages = new Map<number, number>()
  /** When the member last deleted the conversation with a partner. */
  private readonly deletions = new Map<number, number>()

  receive(line: Line, self: number, item: Signal | Heard) {
    this.items.push({line, self, item, place: localId()})
    this.watchTime()
    this.bell.put(true)
  }

  /** The item to handle next. Signals of the connection never wait, nor do calls, since the caller is waiting. */
  next() {
    const waits = ({item}: Item) => typeof item !== 'string' && this.aside.has(item.member ?? 0)
    const isHeld = (item: Item) => this.reasons.size && !isSignal(item) && !isMereCallStep(item)
    return this.items.find(item => !isHeld(item) && !waits(item))
  }

  /** Holds back everything from that member until `bringBack`. Others are not affected. */
  setAside(member: number) {
    this.aside.add(member)
  }

  bringBack(member: number) {
    this.aside.delete(member)
    this.bell.put(true)
  }

  /**
   * Resolves once every message that has arrived until now is handled. Later ones don't count, since a member's app
   * could send them without end. Nothing that holds messages back or handles one may wait for this: it would never end.
   */
  async caughtUp() {
    const now = localId()
    const isBehind = (item: Item) => item.place < now && !isSignal(item)
    while (this.items.some(isBehind)) await new Promise<void>(resolve => this.waiting.push(resolve))
  }

  remove(item: Item) {
    this.items.splice(this.items.indexOf(item), 1)
    for (const resolve of this.waiting.splice(0)) resolve()
  }

  /**
   * Holds back what arrives, until `release` is called with the same reason. The place of a message is only known once
   * the messages behind it are here, and the page that is being loaded.
   */
  hold(reason: unknown) {
    this.reasons.add(reason)
    this.watchTime()
  }

  release(reason: unknown) {
    if (this.reasons.delete(reason) && !this.reasons.size) this.open()
  }

  private open() {
    clearTimeout(this.patience)
    this.patience = undefined
    this.reasons.clear()
    this.bell.put(true)
  }

  private watchTime() {
    if (this.reasons.size && !this.items.every(isSignal)) this.patience ??= setTimeout(() => this.open(), PATIENCE)
  }

  /** The newest page of that conversation has arrived. It was requested at `place`. */
  notePage(partner: number, place: number) {
    this.pages.set(partner, place)
  }

  hasPageSince(partner: number, place: number) {
    return (this.pages.get(partner) ?? 0) > place
  }

  /** The member deleted the conversation with that partner at `place`. */
  noteDeletion(partner: number, place: number) {
    this.deletions.set(partner, place)
  }

  /** Whether it was written before the member deleted its conversation. It may have waited here or at the server. */
  private isDeleted({item, place}: Item) {
    if (typeof item === 'string' || !item.chat) return false
    const {chat, member, isLate} = item
    const deletedAt = this.deletions.get(chat.partner) ?? 0
    // If it didn't wait at the server, its time is the sender's, or missing.
    const isStored = isLate || (member && chat.time)
    return place < deletedAt || Boolean(isStored && dayjs(chat.time).valueOf() <= deletedAt)
  }

  /**
   * Whether a message is older than the page that its conversation was opened with. It would be added at the end,
   * though it is on that page, or belongs before it. It is older if it arrived before the page was requested, or if a
   * later message is known from the page (`isOnPage`). The same holds for a conversation that was deleted since.
   */
  isHistory(item: Item, isOnPage: (uuid: string) => boolean) {
    if (this.isDeleted(item)) return true
    const message = messageIn(item)
    if (!message) return false
    const {partner} = message
    function isKnown(other: Item) {
      const later = other.place > item.place ? messageIn(other) : undefined
      return later?.partner === partner && isOnPage(later.said.options?.uuid ?? '')
    }
    return this.hasPageSince(partner, item.place) || this.items.some(isKnown)
  }
}

export const inbox = onePerFacade(() => new Inbox())
