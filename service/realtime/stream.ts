/*
 * Speaks the server's side of XMPP over one WebSocket, from the greeting to the close. A client
 * opens the stream, logs in, opens it again, and then either binds a new device or resumes an
 * earlier one. After that, read passes its stanzas to the exchange, apart from stream management,
 * which is answered here. The exchange's devices write back through the same object, as their
 * line.
 */
import {randomUUID} from 'node:crypto'
import {createElement, type Element, parse} from 'ltx'
import type {WebSocket} from 'ws'
import type {Device, Line} from './device'
import type {Exchange} from './exchange'
import {bounce, element, NS, plain} from './stanza'

/** Handles a connection until its device is signed in. From then on its stanzas go to the exchange. */
export class Stream implements Line {
  /**
   * Zero until the login succeeds, and read lets nothing but open, close and auth through while it
   * is.
   */
  private member = 0
  private device?: Device

  constructor(
    private readonly socket: WebSocket,
    private readonly exchange: Exchange,
  ) {
    socket.on('message', data => {
      try {
        this.read(String(data))
      } catch (error) {
        // An error in this service ends this connection only.
        this.fail('internal-server-error', error instanceof Error ? (error.stack ?? error.message) : String(error))
      }
    })
    // Also runs after an orderly close; lost then finds that the device is no longer on this line.
    socket.on('close', () => this.lost())
    // A broken connection closes right after this event, and that is handled.
    socket.on('error', () => {})
  }

  write(stanza: Element) {
    // A stanza for a closed socket is dropped here without an error. With stream management, the
    // device still holds it for resuming.
    if (this.socket.readyState === this.socket.OPEN) this.socket.send(stanza.toString())
  }

  close() {
    // The closing element has to go first, as nothing can be sent once the socket is closing.
    this.write(element('close', NS.framing))
    this.socket.close()
  }

  cut() {
    // Ends the socket without a closing handshake. Its close event still leads to lost, so the
    // device may resume.
    this.socket.terminate()
  }

  private fail(condition: string, reason: string) {
    // The full reason goes to the service's own complaints; the client learns only the condition.
    this.exchange.complain(`real time: ${reason}`)
    this.write(createElement('stream:error', {'xmlns:stream': NS.streams}, element(condition, NS.streamErrors)))
    this.close()
  }

  private lost() {
    const device = this.device
    // A device that has resumed on a newer connection is no longer on this line, and must not be
    // detached by the old one's late close.
    if (device?.isOn(this)) this.exchange.lineLost(device)
  }

  private read(text: string) {
    let stanza: Element
    try {
      stanza = parse(text) as Element
    } catch {
      this.fail('not-well-formed', `no XML: ${text.slice(0, 80)}`)
      return
    }
    const {name} = stanza
    // The order matters: the first three are valid before the login, and management comes before
    // the device check because a resume arrives on a connection that has no device yet.
    if (name === 'open') this.open(stanza)
    else if (name === 'close') this.leave()
    else if (name === 'auth') this.authenticate(stanza)
    else if (!this.member) this.fail('not-authorized', `<${name}> before the login`)
    else if (stanza.getNS() === NS.management) this.manage(stanza)
    else if (this.device) this.exchange.receive(this.device, stanza)
    else this.bind(stanza)
  }

  private open(header: Element) {
    const {domain} = this.exchange
    if (header.attrs.to !== domain) {
      this.fail('host-unknown', `the stream is for "${header.attrs.to}", this is "${domain}"`)
      return
    }
    this.write(element('open', NS.framing, {from: domain, id: randomUUID(), version: '1.0', 'xml:lang': 'en'}))
    // The client opens the stream twice. Before the login it is offered a way to sign in,
    // afterwards binding and stream management.
    const features = this.member
      ? [element('bind', NS.bind), element('sm', NS.management)]
      : [element('mechanisms', NS.sasl, {}, plain('mechanism', 'PLAIN'))]
    this.write(createElement('stream:features', {'xmlns:stream': NS.streams}, ...features))
  }

  /** The user is the member's number, the password the two credentials: puk, comma, current token. */
  private authenticate(request: Element) {
    // PLAIN puts a NUL before the user and another before the password; the part ahead of the
    // first is ignored. With user 2001 and password "abc,def", puk is "abc" and token "def".
    const [, user = '', password = ''] = Buffer.from(request.text(), 'base64').toString().split('\0')
    const comma = password.indexOf(',')
    const [puk, token] = [password.slice(0, comma), password.slice(comma + 1)]
    const member = this.exchange.world.memberOf(puk, token, true)
    // Unknown credentials end here too, since an undefined id equals no number.
    if (request.attrs.mechanism !== 'PLAIN' || member?.id !== Number(user)) {
      // A connection that was opened during a renewal or a sign-out is refused too, but that is no mistake of the client's.
      const {world} = this.exchange
      const isOvertaken = !member && (world.wasJustRenewed(token) || world.hasSessionJustEnded())
      if (!isOvertaken) this.exchange.complain(`real time: ${user || 'nobody'} refused, wrong or stale credentials`)
      this.write(element('failure', NS.sasl, {}, plain('not-authorized')))
      return
    }
    this.member = member.id
    this.write(element('success', NS.sasl))
  }

  private bind(stanza: Element) {
    const request = stanza.getChild('bind', NS.bind)
    if (stanza.name !== 'iq' || !request) {
      this.write(bounce(stanza, 'not-authorized', 'bind a resource first'))
      return
    }
    // A missing or empty name gets a random one of eight characters.
    const resource = request.getChildText('resource') || randomUUID().slice(0, 8)
    const jid = `${this.member}@${this.exchange.domain}/${resource}`
    // Connecting under an address already in use ends the former device. No message can overtake
    // the result below, as the new device isn't available yet.
    this.device = this.exchange.connect(this.member, jid, this)
    const {id} = stanza.attrs
    this.write(element('iq', NS.client, {type: 'result', id}, element('bind', NS.bind, {}, plain('jid', jid))))
  }

  private manage(request: Element) {
    const {attrs, name} = request
    // Handled before the check for a device, because resuming takes the place of binding.
    if (name === 'resume') this.resume(attrs.previd, Number(attrs.h))
    else if (!this.device)
      this.write(element('failed', NS.management, {}, element('unexpected-request', NS.stanzaErrors)))
    else if (name === 'enable') {
      this.write(element('enabled', NS.management, {id: this.device.enableManagement(), resume: 'true'}))
    } else if (name === 'r') this.write(element('a', NS.management, {h: String(this.device.received)}))
    else if (name === 'a') this.device.acknowledge(Number(attrs.h))
  }

  private resume(id: string, handled: number) {
    const device = this.exchange.deviceToResume(this.member, id)
    if (!device) {
      this.write(element('failed', NS.management, {}, element('item-not-found', NS.stanzaErrors)))
      return
    }
    // Must precede device.resume, which at once writes the missed stanzas: the client has to know
    // first that its session continues. If it sent 7 stanzas and h is 5, the last 2 were lost.
    this.write(element('resumed', NS.management, {previd: id, h: String(device.received)}))
    this.device = device
    device.resume(this, handled)
  }

  private leave() {
    const device = this.device
    this.device = undefined
    if (device?.isOn(this)) this.exchange.disconnect(device)
    // Needed when no device was bound. Otherwise disconnect has already closed this line, and
    // write drops the second close.
    this.write(element('close', NS.framing))
    this.socket.close()
  }
}
