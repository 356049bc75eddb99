import type {Client} from '@xmpp/client'
import {isFault, isUnknownSession, isVerdict, messageOf} from '#/core/api/outcome'
import {isRenewed} from '#/core/api/renewals'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {elapsed} from '#/core/config/elapsed'
import {longerPause, pauses} from '#/core/config/pauses'
import type {MessageDetail} from '#/core/model/conversation'
import {carriesMessages, withdraw, write} from '../line/line'
import {chatStanza, memberOf, type Stanza} from '../line/stanzas'
import {arrivedAmong, post, Refused} from './post'
import type {Unsent} from './unsent'

/**
 * A message that breaks the connection, causes an error in the service, or is refused without a reason, must not hold up
 * the messages behind it for ever.
 */
const MOST_FAULTS = 5
/** In milliseconds: by then a general fault of the service is over. */
const LONGEST_FAULT = 600_000
/** In milliseconds: how long after sending the server may still return a message as undeliverable. */
const LATEST_BOUNCE = 60_000

/**
 * `kept`: the message is stored, and is being sent or waits for a connection. `stale`: it waits until the member's
 * session is renewed. Only HTTP gives a reply.
 */
export type Outcome = 'kept' | 'stale' | {reply: MessageDetail} | {refusal: string}

interface Entry {
  message: Unsent
  isStored: Promise<unknown>
  isKeptTold?: boolean
  /** When it was sent over the connection, which hasn't confirmed it yet. */
  onLineSince?: number
  stanza?: Stanza
  /** It was sent before, and it is unknown whether it arrived. */
  isInDoubt: boolean
  faults: number
}

interface Owner {
  /** A member's messages must not be sent as another member's. */
  isSignedIn(member: number): Promise<boolean>
  tell(message: Unsent, outcome: Outcome): void
  store(message: Unsent): Promise<unknown>
  /** Called when the message has arrived, or never will. */
  forget(message: Unsent): void
}

/** From now on the message may be sent another way. */
function takeOffLine(entry: Entry) {
  if (entry.stanza) withdraw(entry.stanza)
  entry.onLineSince = undefined
}

/**
 * The messages to one partner, sent in order: over the connection while that is open, otherwise over HTTP. It changes
 * between the two only while no message is unconfirmed. Messages that a broken connection leaves unconfirmed are sent
 * again with the same uuid.
 */
export class Lane {
  private readonly entries: Entry[] = []
  private readonly facade = VelunoraClient.getInstance()
  /** The messages that were recently sent over the connection, and when. */
  private written = new Map<Entry, number>()
  /** Before the latest attempt. */
  private lastPause = 0
  private isWorking = false
  private isClosed = false
  /** A photo may take minutes to send. The messages behind it are reported as `kept` meanwhile. */
  private isPosting = false
  private rise = () => {}
  private onTried = () => {}

  constructor(private readonly owner: Owner) {}

  /** All messages that aren't known to have arrived. */
  messages() {
    return this.entries.map(({message}) => message)
  }

  /** `isInDoubt`: the message is left from an earlier run of the app. */
  add(message: Unsent, isStored: Promise<unknown>, isInDoubt: boolean) {
    this.entries.push({message, isStored, isInDoubt, faults: 0})
    this.entries.sort((one, other) => one.message.place - other.message.place)
    this.wake()
    if (this.isPosting) for (const waiting of this.entries) this.tellKept(waiting)
    this.work()
  }

  /** What still waits is sent over HTTP, where the service can refuse it. */
  leaveLine() {
    for (const {message} of this.entries) message.chat = undefined
  }

  /** Another lane takes over the messages from the device's storage. */
  close() {
    this.isClosed = true
    this.wake()
  }

  /** Ends the current wait, because sending may be possible again. */
  wake() {
    this.rise()
  }

  /** Tries at once. Resolves after the attempt: either everything has arrived, or sending isn't possible now. */
  tryNow() {
    const isOver = new Promise<void>(resolve => {
      this.onTried = resolve
    })
    if (!this.entries.length) this.onTried()
    const onLine = this.entries.find(({onLineSince}) => onLineSince)
    // Doesn't wait for a broken connection to come back: the service is asked what has arrived, and gets the rest.
    if (onLine && !carriesMessages(this.facade.getXmppClient())) this.takeBack(onLine)
    this.wake()
    return isOver
  }

  /** Takes back the messages that were recently sent over the connection, so that they can be sent another way. */
  recall() {
    this.forgetOldWritings()
    const entries = [...this.written.keys()]
    this.written = new Map()
    for (const entry of entries) {
      takeOffLine(entry)
      this.end(entry)
    }
    return entries.map(({message}) => message)
  }

  private forgetOldWritings() {
    for (const [entry, since] of this.written) if (elapsed(since) > LATEST_BOUNCE) this.written.delete(entry)
  }

  private async tellKept(entry: Entry) {
    if (entry.isKeptTold) return
    entry.isKeptTold = true
    await entry.isStored
    this.owner.tell(entry.message, 'kept')
  }

  private sleep(limit: number) {
    for (const entry of this.entries) this.tellKept(entry)
    return new Promise<void>(resolve => {
      const timer = setTimeout(resolve, limit)
      this.rise = () => {
        clearTimeout(timer)
        resolve()
      }
    })
  }

  /** Waits after a failed request, longer each time. */
  private pause() {
    this.onTried()
    this.lastPause = longerPause(this.lastPause)
    return this.sleep(this.lastPause)
  }

  private end(entry: Entry) {
    const place = this.entries.indexOf(entry)
    if (place < 0) return
    this.entries.splice(place, 1)
    this.lastPause = 0
    this.owner.forget(entry.message)
    if (!this.entries.length) this.onTried()
    this.wake()
  }

  /** Runs until the last message has arrived, or the member has signed out. */
  private async work() {
    if (this.isWorking) return
    this.isWorking = true
    while (!this.isClosed && this.entries[0] && (await this.owner.isSignedIn(this.entries[0].message.from))) {
      await this.step()
    }
    this.isWorking = false
  }

  private async step() {
    const isWaiting = ({onLineSince}: Entry) => !onLineSince
    await this.entries.find(isWaiting)?.isStored
    // From here to the sending there must be no `await`: the connection could be another one afterwards.
    const [first] = this.entries
    const next = this.entries.find(isWaiting)
    const client = this.facade.getXmppClient()
    if (next?.isInDoubt) await this.settleDoubts()
    else if (next && this.mayWrite(next, client)) await this.write(next, client)
    else if (first?.onLineSince) await this.awaitReceipt(first, first.onLineSince)
    else if (next) await this.post(next)
  }

  private mayWrite({message, faults}: Entry, client: Client | null): client is Client {
    if (!message.chat || faults >= MOST_FAULTS || !carriesMessages(client)) return false
    return memberOf(client.jid?.toString()) === message.from
  }

  private async write(entry: Entry, client: Client) {
    entry.onLineSince = Date.now()
    this.forgetOldWritings()
    if (entry.message.chat?.type === 'message') this.written.set(entry, entry.onLineSince)
    const onReceipt = (isReceived: boolean) => {
      if (isReceived) this.end(entry)
      else this.takeBack(entry)
    }
    entry.stanza = chatStanza(entry.message.chat!, client.options.domain)
    try {
      await write(client, entry.stanza, onReceipt)
      this.tellKept(entry)
    } catch {
      this.takeBack(entry)
    }
  }

  /** The messages after it are sent again as well: keeping the order matters more than avoiding duplicates. */
  private takeBack(entry: Entry) {
    if (!entry.onLineSince) return
    entry.faults += 1
    for (const later of this.entries.slice(this.entries.indexOf(entry))) {
      later.isInDoubt ||= Boolean(later.onLineSince)
      takeOffLine(later)
    }
    this.wake()
  }

  /** Asks the service which of the unconfirmed messages it has. */
  private async settleDoubts() {
    const doubtful = this.entries.filter(({isInDoubt}) => isInDoubt)
    try {
      const arrived = await arrivedAmong(doubtful.map(({message}) => message))
      for (const entry of doubtful) {
        const reply = arrived.get(entry.message.uuid)
        if (reply) this.arrive(entry, reply)
      }
    } catch (failure) {
      const [first] = doubtful as [Entry]
      if (!isVerdict(failure) && !(await this.isHopeless(first, failure))) {
        await this.pause()
        return
      }
      // This conversation can't be read. A message that may arrive twice is better than one that never does.
    }
    for (const entry of doubtful) entry.isInDoubt = false
  }

  private arrive(entry: Entry, reply: MessageDetail) {
    this.end(entry)
    this.owner.tell(entry.message, {reply})
  }

  private async awaitReceipt(first: Entry, since: number) {
    const left = pauses.brokenLine - elapsed(since)
    if (left > 0) await this.sleep(left)
    else this.takeBack(first)
  }

  /**
   * Counts another fault, unless the message only waits for a connection, the service or a session. Returns whether there
   * were enough, for long enough.
   */
  private async isHopeless(entry: Entry, failure: unknown) {
    const {message} = entry
    if (isUnknownSession(failure) && !isRenewed()) {
      this.owner.tell(message, 'stale')
      return false
    }
    if (!isFault(failure) && !isUnknownSession(failure)) return false
    entry.faults += 1
    if (!message.faultySince) {
      message.faultySince = Date.now()
      // A sign-out may have deleted the message meanwhile.
      if (await this.owner.isSignedIn(message.from)) await this.owner.store(message)
    }
    return entry.faults > MOST_FAULTS && elapsed(message.faultySince) > LONGEST_FAULT
  }

  private async post(entry: Entry) {
    const {message} = entry
    try {
      this.isPosting = true
      const reply = await post(message).finally(() => {
        this.isPosting = false
      })
      this.arrive(entry, reply)
    } catch (failure) {
      if (failure instanceof Refused || (await this.isHopeless(entry, failure))) {
        // Told first: its end removes the message from the device.
        this.owner.tell(message, {refusal: failure instanceof Refused ? failure.message : messageOf(failure)})
        this.end(entry)
        return
      }
      // Only this answer is surely the service's own. A server on the way may refuse what the service has accepted.
      entry.isInDoubt = !isUnknownSession(failure)
      if (this.mayWrite(entry, this.facade.getXmppClient())) return
      await this.pause()
    }
  }
}
