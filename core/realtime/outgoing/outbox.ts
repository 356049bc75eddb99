import {buffers, type Channel, channel} from 'redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {keysInUse} from '#/core/config/deviceStorage'
import {isWords} from '#/core/model/conversation'
import {lineUps} from '../line/line'
import {onePerFacade} from '../line/onePerFacade'
import {Lane, type Outcome} from './lane'
import {partnerOf, shownMessage, type Unsent} from './unsent'

const KEY = 'unsentMessage.'

/** In milliseconds: longer nobody waits for their sign-out. */
const LAST_TRY = 5000

/** Keeps every message on the device until it is known to have arrived, through restarts of the app as well. */
class Outbox {
  /** What becomes of a message after its first outcome, and of those of an earlier run of the app. */
  readonly later: Channel<{message: Unsent; outcome: Outcome | 'refusedBefore'}> = channel(buffers.expanding())
  /** Rings when a message has joined those that may not have arrived, or has left them. */
  readonly changes = channel<true>(buffers.sliding(1))
  private readonly facade = VelunoraClient.getInstance()
  private readonly storage = this.facade.configuration.getStorage()
  private readonly answers = new Map<number, (outcome: Outcome) => void>()
  private readonly lanes = new Map<number, Lane>()
  private member = 0
  private loading: Promise<unknown> = Promise.resolve()

  constructor() {
    lineUps.add(() => this.wake())
  }

  /** Sends what the device still holds of that member. What another one has left on it is forgotten. */
  open(member: number) {
    if (member && this.member !== member) {
      this.member = member
      for (const lane of this.lanes.values()) lane.close()
      this.lanes.clear()
      this.changes.put(true)
      this.loading = this.load(member).catch(() => {})
    }
    this.wake()
    return this.loading
  }

  /** Keeps the message, sends it, and tells what becomes of it first. */
  async send(message: Unsent) {
    const answer = new Promise<Outcome>(resolve => this.answers.set(message.place, resolve))
    // Those of an earlier run go first.
    await this.open(message.from)
    this.keep(message, false)
    return answer
  }

  /**
   * The server has sent a message to that partner back, and doesn't say which. The service is asked for the last ones, and
   * those that it lacks go again over HTTP, where a refusal names its message and its reason.
   */
  takeBounce(partner: number) {
    for (const {chat: _chat, ...message} of this.lanes.get(partner)?.recall() ?? []) this.keep(message, true)
  }

  private keep(message: Unsent, isInDoubt: boolean) {
    this.add(message, this.store(message), isInDoubt)
  }

  private store(message: Unsent) {
    // A device that can't keep it can still send it.
    return this.storage.setItem(`${KEY}${message.place}`, JSON.stringify(message)).catch(() => {})
  }

  /** What that member has written to the partner and the service may not know yet, oldest first. */
  async waitingFor(member: number, partner: number) {
    await this.open(member)
    return this.lanes.get(partner)?.messages() ?? []
  }

  /** All that isn't known to have arrived, whoever it is for. */
  get messages() {
    return [...this.lanes.values()].flatMap(lane => lane.messages())
  }

  /** Tries once more to send what is left, and gives what the service still lacks then. */
  async sendRest(member: number) {
    await this.open(member)
    let timer: ReturnType<typeof setTimeout> | undefined
    const late = new Promise(resolve => {
      timer = setTimeout(resolve, LAST_TRY)
    })
    await Promise.race([late, Promise.all([...this.lanes.values()].map(lane => lane.tryNow()))])
    clearTimeout(timer)
    return this.messages
  }

  wake() {
    for (const lane of this.lanes.values()) lane.wake()
  }

  private async load(member: number) {
    const keys = (await keysInUse(this.storage)).filter(key => key.startsWith(KEY))
    const texts = await this.storage.multiGet(keys)
    const messages: (Unsent | null)[] = texts.map(text => JSON.parse(text ?? 'null'))
    const foreign = keys.filter((_, index) => messages[index]?.from !== member)
    if (foreign.length) await this.storage.multiRemove(foreign)
    for (const message of messages) {
      if (message?.from !== member) continue
      if (message.isRefused) this.later.put({message, outcome: 'refusedBefore'})
      else this.add(message, Promise.resolve(), true)
    }
  }

  private add(message: Unsent, isStored: Promise<unknown>, isInDoubt: boolean) {
    const partner = partnerOf(message)
    const lane = this.lanes.get(partner) ?? new Lane(this)
    this.lanes.set(partner, lane)
    lane.add(message, isStored, isInDoubt)
    this.changes.put(true)
  }

  async isSignedIn(member: number) {
    const stored = Number(await this.storage.getItem('uuid').catch(() => 0))
    // If the member signs in again, the unsent messages are read from the device anew.
    if (stored !== this.member) this.member = 0
    return stored === member && this.facade === VelunoraClient.instance
  }

  tell(message: Unsent, outcome: Outcome) {
    if (typeof outcome === 'object' && 'refusal' in outcome && isWords(shownMessage(message))) {
      this.store({...message, isRefused: true})
    }
    const answer = this.answers.get(message.place)
    this.answers.delete(message.place)
    if (answer) answer(outcome)
    else if (outcome !== 'kept') this.later.put({message, outcome})
  }

  forget({place}: Pick<Unsent, 'place'>) {
    this.changes.put(true)
    // If the removal fails, the message is sent once more, and the partner's app drops it by its uuid.
    this.storage.removeItem(`${KEY}${place}`).catch(() => {})
  }
}

export const outbox = onePerFacade(() => new Outbox())
