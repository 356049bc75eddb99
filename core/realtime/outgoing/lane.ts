import type {Client} from '@xmpp/client'
import {messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {pauses} from '#/core/config/pauses'
import type {MessageDetail} from '#/core/model/conversation'
import {carriesMessages, write} from '../line/line'
import {chatStanza, memberOf} from '../line/stanzas'
import {arrivedAmong, isFault, isSilence, isStale, isTurnedAway, post, Refused} from './post'
import type {Unsent} from './unsent'

/** A message that breaks the line, or over which the service stumbles, must not hold up those behind it for ever. */
const MOST_FAULTS = 5
/** In milliseconds: a fault of the service itself is over by then. */
const LONGEST_FAULT = 600_000
/** In milliseconds: so long after it was written the server may still send a message back. */
const LATEST_BOUNCE = 60_000

/** After this many failed requests for what the service has received, all unconfirmed messages are resent. */
const MOST_QUESTIONS = 4

/**
 * `kept`: it is safe, and on its way or waiting for one. `stale`: it waits for the member's session to be renewed.
 * A reply comes only over HTTP.
 */
export type Outcome = 'kept' | 'stale' | {reply: MessageDetail} | {refusal: string}

interface Entry {
  message: Unsent
  isStored: Promise<unknown>
  isKeptTold?: boolean
  /** When it was written to the line, which hasn't said yet that it arrived. */
  onLineSince?: number
  /** It went out before, and nobody knows whether it arrived. */
  isInDoubt: boolean
  faults: number
}

interface Owner {
  /** Their messages must not go out as another member's. */
  isSignedIn(member: number): Promise<boolean>
  tell(message: Unsent, outcome: Outcome): void
  /** It has arrived, or never will. */
  forget(message: Unsent): void
}

/**
 * The messages to one partner. They go over the line while that is up, else over HTTP, in order: the way changes only
 * while nothing is open on the other. What stays open, because a line broke, goes out again under its uuid.
 */
export class Lane {
  private readonly entries: Entry[] = []
  private readonly facade = VelunoraClient.getInstance()
  /** What has lately gone over the line, and when. */
  private written = new Map<Entry, number>()
  private failures = 0
  private questions = 0
  private isWorking = false
  private isClosed = false
  /** A photo may take minutes: what is written behind it is safe all the same. */
  private isPosting = false
  private rise = () => {}
  private onTried = () => {}

  constructor(private readonly owner: Owner) {}

  /** All that isn't known to have arrived. */
  messages() {
    return this.entries.map(({message}) => message)
  }

  /** `isInDoubt`: an earlier run of the app has left it. */
  add(message: Unsent, isStored: Promise<unknown>, isInDoubt: boolean) {
    this.entries.push({message, isStored, isInDoubt, faults: 0})
    this.entries.sort((one, other) => one.message.place - other.message.place)
    this.wake()
    if (this.isPosting) for (const waiting of this.entries) this.tellKept(waiting)
    this.work()
  }

  /** Another lane takes the messages over from the device. */
  close() {
    this.isClosed = true
    this.wake()
  }

  /** Ends the present wait, because sending may be possible again. */
  wake() {
    this.rise()
  }

  /** Doesn't wait for the next try. Resolves when that is over: all has arrived, or something stands in the way. */
  tryNow() {
    const isOver = new Promise<void>(resolve => {
      this.onTried = resolve
    })
    if (!this.entries.length) this.onTried()
    const onLine = this.entries.find(({onLineSince}) => onLineSince)
    // Nobody waits now for a broken line to come back: the service is asked what has arrived, and gets the rest.
    if (onLine && !carriesMessages(this.facade.getXmppClient())) this.takeBack(onLine)
    this.wake()
    return isOver
  }

  /** Gives up what has lately gone over the line, so that it can be sent another way. */
  recall() {
    this.forgetOldWritings()
    const entries = [...this.written.keys()]
    this.written = new Map()
    for (const entry of entries) {
      entry.onLineSince = undefined
      this.end(entry)
    }
    return entries.map(({message}) => message)
  }

  private forgetOldWritings() {
    for (const [entry, since] of this.written) if (Date.now() - since > LATEST_BOUNCE) this.written.delete(entry)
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

  /** Before the next request, after one that has failed. */
  private pause() {
    this.onTried()
    return this.sleep(Math.min(pauses.retry * 2 ** this.failures++, pauses.longestRetry))
  }

  private end(entry: Entry) {
    const place = this.entries.indexOf(entry)
    if (place < 0) return
    this.entries.splice(place, 1)
    this.owner.forget(entry.message)
    if (!this.entries.length) this.onTried()
    this.wake()
  }

  /** Until the last message has arrived, or the member has left. */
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
    // From here to the sending nothing may be waited for: the line could be another one by then.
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
    try {
      await write(client, chatStanza(entry.message.chat!, client.options.domain), onReceipt)
      this.tellKept(entry)
    } catch {
      this.takeBack(entry)
    }
  }

  /** Those written after it go out again as well: the order counts for more than a message that comes twice. */
  private takeBack(entry: Entry) {
    if (!entry.onLineSince) return
    entry.faults += 1
    for (const later of this.entries.slice(this.entries.indexOf(entry))) {
      later.isInDoubt ||= Boolean(later.onLineSince)
      later.onLineSince = undefined
    }
    this.wake()
  }

  /** Asks the service which of the messages that went out without an answer it has. */
  private async settleDoubts() {
    const doubtful = this.entries.filter(({isInDoubt}) => isInDoubt)
    try {
      const arrived = await arrivedAmong(doubtful.map(({message}) => message))
      for (const entry of doubtful) {
        const reply = arrived.get(entry.message.uuid)
        if (reply) this.arrive(entry, reply)
      }
      this.failures = 0
    } catch (failure) {
      if (isStale(failure)) this.owner.tell(doubtful[0]!.message, 'stale')
      if (!isSilence(failure)) this.questions += 1
      if (this.questions < MOST_QUESTIONS) {
        await this.pause()
        return
      }
    }
    this.questions = 0
    for (const entry of doubtful) entry.isInDoubt = false
  }

  private arrive(entry: Entry, reply: MessageDetail) {
    this.end(entry)
    this.owner.tell(entry.message, {reply})
  }

  private async awaitReceipt(first: Entry, since: number) {
    const left = since + pauses.brokenLine - Date.now()
    if (left > 0) await this.sleep(left)
    else this.takeBack(first)
  }

  private async post(entry: Entry) {
    const {message} = entry
    try {
      this.isPosting = true
      const reply = await post(message).finally(() => {
        this.isPosting = false
      })
      this.failures = 0
      this.arrive(entry, reply)
    } catch (failure) {
      if (isFault(failure)) entry.faults += 1
      const isHopeless = entry.faults > MOST_FAULTS && Date.now() - message.place > LONGEST_FAULT
      if (failure instanceof Refused || isHopeless) {
        this.end(entry)
        this.owner.tell(message, {refusal: failure instanceof Refused ? failure.message : messageOf(failure)})
        return
      }
      if (isStale(failure)) this.owner.tell(message, 'stale')
      entry.isInDoubt = !isTurnedAway(failure)
      if (this.mayWrite(entry, this.facade.getXmppClient())) return
      await this.pause()
    }
  }
}
