/*
 * Routes stanzas between members' devices and turns what happens in the world into stanzas for
 * them. A stanza from a device enters through receive, is checked against the world if it is a
 * message, and goes on to the receiver's available devices or into a store for later. News from
 * the rest of the service takes the same way out through deliver, except calls, which pick their
 * devices and are never stored. The list of devices and the store are the shared state; a device's
 * first presence empties its member's store. The world must be assigned before any device
 * connects.
 */
import {clone, type Element} from 'ltx'
import {Refusal} from '../http/reply'
import type {ChatBody, Post, PushedEvent} from '../world/post'
import type {World} from '../world/world'
import {Device, type Line} from './device'
import {takeMessage} from './messages'
import {bounce, element, memberOf, message, NS, plain, withDelay} from './stanza'

/** How many stanzas are kept for a member who is offline. */
const STORED_LIMIT = 200

/**
 * The letter and profile functions are handed on unchanged as part of Post; the exchange doesn't
 * call them itself.
 */
interface Options {
  domain: string
  complain: (text: string) => void
  letter: Post['letter']
  profile: Post['profile']
}

/** The members' devices and what passes between them. */
export class Exchange implements Post {
  /**
   * Set from outside after construction, which the exclamation mark tells the type checker.
   * Presence, messages and logins all read it.
   */
  world!: World
  readonly domain: string
  readonly complain: Options['complain']
  readonly letter: Post['letter']
  readonly profile: Post['profile']
  /**
   * Whether news of what a member did comes from that member's address, or from the service's own. It isn't known which
   * of them the real service uses.
   */
  writesAsMembers = false
  /**
   * Includes devices whose line is lost but which may still resume. No two share an address,
   * because connect removes the former one first.
   */
  private devices: Device[] = []
  /**
   * Kept per member, not per device: the first device to become available takes everything.
   */
  private readonly stored = new Map<number, {stanza: Element; at: number}[]>()

  constructor({domain, complain, letter, profile}: Options) {
    this.domain = domain
    this.complain = complain
    this.letter = letter
    this.profile = profile
  }

  devicesOf(member: number) {
    return this.devices.filter(device => device.member === member)
  }

  /** Adds a device. It replaces one of the same name, whose unconfirmed messages are delivered again. */
  connect(member: number, jid: string, line: Line) {
    const former = this.devices.find(device => device.jid === jid)
    if (former) this.disconnect(former)
    const device = new Device(member, jid, line)
    this.devices.push(device)
    return device
  }

  /**
   * The device leaves the list first, so that neither the presence nor the check below counts it.
   * Unconfirmed chats and events are stored only if no other device is available, since deliver
   * has given each available device its own copy.
   */
  disconnect(device: Device) {
    this.devices = this.devices.filter(other => other !== device)
    this.updatePresence(device.member)
    const lost = device.end().filter(({name, attrs}) => name === 'message' && attrs.type !== 'headline')
    if (this.isThere(device.member)) return
    for (const stanza of lost) this.store(device.member, stanza)
  }

  /**
   * With stream management the device stays listed and available, so new messages queue in it
   * until it resumes or its time runs out. Without it, the device goes at once.
   */
  lineLost(device: Device) {
    if (device.resumeId) device.detach(() => this.disconnect(device))
    else this.disconnect(device)
  }

  deviceToResume(member: number, id: string) {
    // An empty id must not match, because devices without stream management have an empty
    // resumeId.
    return this.devices.find(device => device.member === member && id && device.resumeId === id)
  }

  isThere(member: number) {
    return this.devicesOf(member).some(({isAvailable}) => isAvailable)
  }

  /**
   * A device waiting to resume still counts as online. Each call also moves lastSeen to now.
   */
  private updatePresence(id: number) {
    const member = this.world.members.find(member => member.id === id)
    if (!member) return
    member.presence = this.isThere(id) ? 'online' : 'recently'
    member.lastSeen = Date.now()
  }

  /** A stanza from a device that is signed in. */
  receive(device: Device, stanza: Element) {
    // Counts every stanza, even one that is ignored or refused below. The client compares this
    // number with what it sent to learn what to send again after a cut.
    device.received += 1
    // Whatever sender the client wrote is replaced by the address it signed in with, which bounces
    // and receivers then see.
    stanza.attrs.from = device.jid
    if (stanza.name === 'message') this.receiveMessage(device, stanza)
    else if (stanza.name === 'presence') this.receivePresence(device, stanza)
    else if (stanza.name === 'iq') this.receiveQuery(device, stanza)
  }

  private receiveMessage(device: Device, stanza: Element) {
    const to = memberOf(stanza.attrs.to)
    try {
      // There are three outcomes: false drops the stanza silently, a Refusal becomes a bounce to
      // the sender, and any other error passes up to the stream, which ends the connection.
      if (!takeMessage(this.world, device.member, to, stanza)) return
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      if (error.reason) this.complain(`real time: message to ${stanza.attrs.to} bounced, ${error.reason}`)
      device.deliver(bounce(stanza, error.status === 404 ? 'item-not-found' : 'not-allowed', error.key))
      return
    }
    // The world has already taken the message by now, so a refused one reaches nobody. Only chats
    // with a body are copied to the sender's other devices, not typing or read marks.
    this.deliver(to, stanza)
    if (stanza.attrs.type === 'chat' && stanza.getChild('body')) this.copyToOwnDevices(device, stanza)
  }

  private copyToOwnDevices(sender: Device, stanza: Element) {
    const own = `${sender.member}@${this.domain}`
    for (const device of this.devicesOf(sender.member)) {
      if (device === sender || !device.wantsCarbons || !device.isAvailable) continue
      // Cloned because an ltx element has one parent, and wrapping the original would tie it to
      // this copy.
      const copy = element('forwarded', NS.forward, {}, clone(stanza))
      device.deliver(message({from: own, type: 'chat'}, element('sent', NS.carbons, {}, copy)))
    }
  }

  /** Sends to every available device. If there is none, the stanza is stored, except for events such as typing. */
  private deliver(to: number, stanza: Element) {
    // Available includes a device that has lost its line and may resume; it keeps the stanza
    // itself.
    if (this.isThere(to)) {
      for (const device of this.devicesOf(to)) if (device.isAvailable) device.deliver(stanza)
    } else if (stanza.attrs.type !== 'headline') this.store(to, stanza)
  }

  private store(member: number, stanza: Element) {
    if (stanza.getChild('no-store', NS.hints)) return
    // Keeps the newest ones: when 200 are waiting, the next pushes out the oldest. The time is
    // needed for the delay stamp.
    const waiting = [...(this.stored.get(member) ?? []), {stanza, at: Date.now()}]
    this.stored.set(member, waiting.slice(-STORED_LIMIT))
  }

  private receivePresence(device: Device, stanza: Element) {
    // Must be worked out before the flag changes. A later presence, such as a new status, then
    // doesn't count as the first; one after "unavailable" does.
    const isFirst = !device.isAvailable && stanza.attrs.type === undefined
    device.isAvailable = stanza.attrs.type === undefined
    this.updatePresence(device.member)
    for (const own of this.devicesOf(device.member)) if (own.isAvailable) own.deliver(stanza)
    if (!isFirst) return
    const waiting = this.stored.get(device.member) ?? []
    // Emptied before sending, so no other device gets these again. With stream management, each
    // now waits in the device until confirmed.
    this.stored.delete(device.member)
    for (const {stanza, at} of waiting) device.deliver(withDelay(stanza, this.domain, at))
  }

  private receiveQuery(device: Device, stanza: Element) {
    // Results and errors are answers themselves and get no reply.
    if (stanza.attrs.type !== 'get' && stanza.attrs.type !== 'set') return
    const [request] = stanza.getChildElements()
    const namespace = request?.getNS()
    // In this namespace any request other than "enable" switches copies off.
    if (namespace === NS.carbons) device.wantsCarbons = request?.name === 'enable'
    else if (namespace !== NS.ping && namespace !== NS.session && namespace !== NS.roster) {
      device.deliver(bounce(stanza, 'service-unavailable'))
      return
    }
    // The contact list is always given as empty; the other accepted requests get a bare result.
    const result = namespace === NS.roster ? [element('query', NS.roster)] : []
    device.deliver(element('iq', NS.client, {type: 'result', id: stanza.attrs.id, from: this.domain}, ...result))
  }

  /** The address from which news of what a member did is sent. */
  private nameFor(member: unknown) {
    // With the switch on, member 2001 gives "2001@" and the domain. With it off, or without a
    // number, it is the domain alone.
    return this.writesAsMembers && Number(member) ? `${member}@${this.domain}` : this.domain
  }

  private chatStanza(to: number, body: ChatBody, from: string) {
    // A body without a thread number gives 0, and then no thread element is added.
    const thread = Number(body.id_thread ?? 0)
    return message(
      {type: 'chat', from, to: `${to}@${this.domain}`},
      plain('body', JSON.stringify(body)),
      ...(thread ? [plain('thread', String(thread))] : []),
    )
  }

  chat(to: number, body: ChatBody, from?: number) {
    this.deliver(to, this.chatStanza(to, body, this.nameFor(from)))
  }

  /** Sends a stanza as if from a member's own app, or else from the service itself. */
  tell(to: number, body: ChatBody, from?: number) {
    this.deliver(to, this.chatStanza(to, body, from ? `${from}@${this.domain}` : this.domain))
  }

  /**
   * Goes round deliver because isMeant chooses by device name, for example "ios-1" from
   * "2001@host/ios-1". The hint keeps an unconfirmed call from being stored when its device
   * disconnects.
   */
  call(to: number, body: ChatBody, from: number, isMeant: (device: string) => boolean = () => true) {
    const stanza = this.chatStanza(to, body, this.nameFor(from))
    stanza.append(element('no-store', NS.hints))
    for (const device of this.devicesOf(to)) {
      if (device.isAvailable && isMeant(device.jid.replace(/^.*\//, ''))) device.deliver(stanza)
    }
  }

  event(to: number, event: PushedEvent) {
    const json = element('json', NS.json, {}, JSON.stringify(event))
    const items = plain('items', plain('item', json))
    this.deliver(
      to,
      message(
        // A call request only matters to a conversation that is open now, so it isn't stored.
        {
          from: this.nameFor(event.id_from),
          to: `${to}@${this.domain}`,
          ...(event.type === 'call_request' && {type: 'headline'}),
        },
        element('event', NS.pubsubEvent, {}, items),
      ),
    )
  }

  /** A member begins or stops typing, or recording a voice message. */
  typing(from: number, to: number, {thread, state, voice = false}: {thread: number; state: boolean; voice?: boolean}) {
    const chatStates = 'http://jabber.org/protocol/chatstates'
    const sign = state ? element('composing', chatStates, {isVoice: String(voice)}) : element('paused', chatStates)
    this.deliver(to, message({type: 'headline', from: `${from}@${this.domain}`}, plain('thread', String(thread)), sign))
  }

  /** A member has read a conversation. */
  read(from: number, to: number, thread: number) {
    // The marker's id is the time in seconds with a fraction, while the thread number travels as
    // the message's id.
    const mark = element('received', NS.markers, {id: String(Date.now() / 1000)})
    this.deliver(to, message({type: 'headline', id: String(thread), from: `${from}@${this.domain}`}, mark))
  }

  close() {
    // Ends the devices directly, not through disconnect: nothing is stored and no presence
    // changes. Ending them also clears their expiry timers.
    for (const device of this.devices.splice(0)) device.end()
  }
}
