import {buffers, type Channel, channel} from 'redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {UNSENT_MESSAGE} from '#/core/config/deviceKeyTable'
import {isWords} from '#/core/model/conversation'
import {onMemberLeft} from '#/core/store/memberLeft'
import {lineUps} from '../line/line'
import {onePerFacade} from '../line/onePerFacade'
import {Lane, type Outcome} from './lane'
import {deleteMessages, storedMessages} from './stored'
import {partnerOf, shownMessage, type Unsent} from './unsent'

/** In milliseconds: a sign-out waits no longer for unsent messages. */
const LAST_TRY = 5000

/** Stores every message on the device until it is known to have arrived, also through restarts of the app. */
class Outbox {
  /** The outcomes of a message after its first one, and of messages from an earlier run of the app. */
  readonly later: Channel<{message: Unsent; outcome: Outcome | 'refusedBefore'}> = channel(buffers.expanding())
  /** Rings when the set of messages that may not have arrived changes. */
  readonly changes = channel<true>(buffers.sliding(1))
  private readonly facade = VelunoraClient.getInstance()
  private readonly storage = this.facade.configuration.getStorage()
  private readonly answers = new Map<number, (outcome: Outcome) => void>()
  private readonly lanes = new Map<number, Lane>()
  private member = 0
  private loading: Promise<unknown> = Promise.resolve()

  constructor() {
    lineUps.add(() => this.wake())
    // If the member signs in again, the unsent messages are read from the device anew.
    onMemberLeft(() => {
      this.member = 0
    })
  }

  /** Sends the messages that the device still has from that member. Those of another member are deleted. */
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

  /** Stores the message and sends it. Resolves with its first outcome. */
  async send(message: Unsent) {
    const answer = new Promise<Outcome>(resolve => this.answers.set(message.place, resolve))
    // Messages from an earlier run are sent first.
    await this.open(message.from)
    this.keep(message, false)
    return answer
  }

  /**
   * The server has returned a message to that partner, without saying which. The service is asked for the latest ones,
   * and those that it lacks are sent again over HTTP, where a refusal names its message and the reason.
   */
  takeBounce(partner: number) {
    for (const {chat: _chat, ...message} of this.lanes.get(partner)?.recall() ?? []) this.keep(message, true)
  }

  /** The member has shut out that partner, while messages to them may still wait for a connection. */
  leaveLine(partner: number) {
    this.lanes.get(partner)?.leaveLine()
  }

  private keep(message: Unsent, isInDoubt: boolean) {
    this.add(message, this.store(message), isInDoubt)
  }

  store(message: Unsent) {
    // If the device can't store the message, it can still send it.
    return this.storage.setItem(`${UNSENT_MESSAGE}${message.place}`, JSON.stringify(message)).catch(() => {})
  }

  /** The member's messages to the partner that the service may not have yet, oldest first. */
  async waitingFor(member: number, partner: number) {
    await this.open(member)
    return this.lanes.get(partner)?.messages() ?? []
  }

  /** All messages that aren't known to have arrived, to any partner. */
  get messages() {
    return [...this.lanes.values()].flatMap(lane => lane.messages())
  }

  /** Tries once more to send the remaining messages, and returns those that the service still lacks. */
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
    const stored = await storedMessages(this.storage)
    await deleteMessages(
      this.storage,
      stored.filter(([, message]) => message?.from !== member),
    )
    for (const [, message] of stored) {
      if (message?.from !== member) continue
      if (message.isRefused) this.later.put({message, outcome: 'refusedBefore'})
      // Only the service knows whether the member has shut out the partner since, perhaps on another device.
      else this.add({...message, chat: undefined}, Promise.resolve(), true)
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
    return stored === member && this.facade === VelunoraClient.instance
  }

  /** Only if the device still has the message: a sign-out deletes it, unless the service has ended the session. */
  private async storeRefusal(message: Unsent) {
    const stored = await this.storage.getItem(`${UNSENT_MESSAGE}${message.place}`).catch(() => null)
    if (stored) await this.store({...message, isRefused: true})
  }

  tell(message: Unsent, outcome: Outcome) {
    if (typeof outcome === 'object' && 'refusal' in outcome && isWords(shownMessage(message))) {
      this.storeRefusal(message)
    }
    const answer = this.answers.get(message.place)
    this.answers.delete(message.place)
    if (answer) answer(outcome)
    else if (outcome !== 'kept') this.later.put({message, outcome})
  }

  forget({place}: Pick<Unsent, 'place'>) {
    this.changes.put(true)
    // If the removal fails, the message is sent once more, and the partner's app drops it by its uuid.
    this.storage.removeItem(`${UNSENT_MESSAGE}${place}`).catch(() => {})
  }
}

export const outbox = onePerFacade(() => new Outbox())
