import {buffers, channel} from 'redux-saga'
import type {Signal} from '../line/line'
import {onePerFacade} from '../line/onePerFacade'
import {localId} from '../outgoing/localId'
import {isCallStep, type Words} from './chatContent'
import type {Heard, ReceivedChat} from './gate'

interface Line {
  readonly status: string
}

/** What has come over a line. */
export interface Item {
  line: Line
  /** The member whose line it is. */
  self: number
  item: Signal | Heard
  /** A running number, shared by arrivals and by requests for a conversation's newest page, to order them. */
  place: number
}

/** In milliseconds: nothing is held longer, or the member would miss it. */
const PATIENCE = 10_000

const isSignal = ({item}: Item) => typeof item === 'string'

/** Only what leaves a line in the conversation has to find its place there. */
const isMereCallStep = ({item}: Item) => {
  const said = typeof item === 'string' ? undefined : item.chat?.said
  return said?.type === 'call' && isCallStep(said) && !said.options?.call_status
}

const isMessage = (chat?: ReceivedChat): chat is ReceivedChat & {said: Words} => chat?.said.type === 'message'

const messageIn = ({item}: Item) => (typeof item !== 'string' && isMessage(item.chat) ? item.chat : undefined)

class Inbox {
  /** Wakes the read loop when an item may be ready. */
  readonly bell = channel<true>(buffers.sliding(1))
  /** Not dealt with yet, oldest first. Nothing is ever dropped: the server takes it for received. */
  private readonly items: Item[] = []
  private readonly reasons = new Set<unknown>()
  /** Members of whom the service is being asked. */
  private readonly aside = new Set<number>()
  private patience?: ReturnType<typeof setTimeout>
  /** When the newest page of the conversation with a partner was last asked for. */
  private readonly pages = new Map<number, number>()

  receive(line: Line, self: number, item: Signal | Heard) {
    this.items.push({line, self, item, place: localId()})
    this.watchTime()
    this.bell.put(true)
  }

  /** What is to be dealt with next. The line's own signals never wait, nor do calls: somebody is on the phone. */
  next() {
    const waits = ({item}: Item) => typeof item !== 'string' && this.aside.has(item.member ?? 0)
    const isHeld = (item: Item) => this.reasons.size && !isSignal(item) && !isMereCallStep(item)
    return this.items.find(item => !isHeld(item) && !waits(item))
  }

  /** Keeps back what that member says, and nothing else, until `bringBack`. */
  setAside(member: number) {
    this.aside.add(member)
  }

  bringBack(member: number) {
    this.aside.delete(member)
    this.bell.put(true)
  }

  get hasMessages() {
    return !this.items.every(isSignal)
  }

  remove(item: Item) {
    this.items.splice(this.items.indexOf(item), 1)
  }

  /**
   * Keeps back what comes, until `release` is called for the same reason: where a message belongs can only be told once
   * those behind it are here, and the page that is being loaded.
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
    if (this.reasons.size && this.hasMessages) this.patience ??= setTimeout(() => this.open(), PATIENCE)
  }

  /** The newest page of that conversation is here. It was asked for at `place`. */
  notePage(partner: number, place: number) {
    this.pages.set(partner, place)
  }

  hasPageSince(partner: number, place: number) {
    return (this.pages.get(partner) ?? 0) > place
  }

  /**
   * Whether a message belongs to what was there when its conversation was opened: it would now be put at the end, though
   * it is on the newest page, or older than all that is on it. It does if it came before that page was asked for, or if
   * one behind it is known from the page (`isOnPage`).
   */
  isHistory(item: Item, isOnPage: (uuid: string) => boolean) {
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
