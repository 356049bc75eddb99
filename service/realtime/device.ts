import {randomUUID} from 'node:crypto'
import {clone, type Element} from 'ltx'
import {element, NS} from './stanza'

/** How long a device may resume its session after its connection was cut. */
const RESUME_SECONDS = 60

/** The service's end of a device's connection. Stanzas for the device are written to it. */
export interface Line {
  write: (stanza: Element) => void
  close: () => void
  /** Cuts the connection without notice, as in a tunnel. */
  cut: () => void
}

/** A signed-in device of a member. It outlives its line for a while when it asked for stream management. */
export class Device {
  /** Whether the device has announced its presence. It gets no messages before. */
  isAvailable = false
  wantsCarbons = false
  /** For resuming; empty without stream management. */
  resumeId = ''
  /** Stanzas taken from the device since management began. */
  received = 0
  private acknowledged = 0
  private waiting: Element[] = []
  private expiry?: NodeJS.Timeout

  constructor(
    readonly member: number,
    readonly jid: string,
    private line: Line | undefined,
  ) {}

  enableManagement() {
    this.resumeId = randomUUID()
    this.received = 0
    this.acknowledged = 0
    return this.resumeId
  }

  deliver(stanza: Element) {
    const own = clone(stanza)
    own.attrs.to = this.jid
    if (this.resumeId) this.waiting.push(own)
    this.line?.write(own)
    if (this.resumeId) this.line?.write(element('r', NS.management))
  }

  /** The device has handled `count` stanzas in all. */
  acknowledge(count: number) {
    this.waiting.splice(0, Math.max(0, count - this.acknowledged))
    this.acknowledged = Math.max(count, this.acknowledged)
  }

  /** Continues over a new connection, and sends what the device missed. */
  resume(line: Line, handled: number) {
    clearTimeout(this.expiry)
    this.line?.close()
    this.line = line
    this.acknowledge(handled)
    for (const stanza of this.waiting) line.write(stanza)
    if (this.waiting.length > 0) line.write(element('r', NS.management))
  }

  /** The connection is lost. `onExpiry` runs if the device doesn't resume in time. */
  detach(onExpiry: () => void) {
    this.line = undefined
    this.expiry = setTimeout(onExpiry, RESUME_SECONDS * 1000)
    this.expiry.unref()
  }

  isOn(line: Line) {
    return this.line === line
  }

  cut() {
    this.line?.cut()
  }

  /** Ends the device's session permanently. Returns the stanzas that it never confirmed. */
  end() {
    clearTimeout(this.expiry)
    this.line?.close()
    this.line = undefined
    return this.waiting.splice(0)
  }
}
