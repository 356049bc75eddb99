import {randomUUID} from 'node:crypto'
import {clone, type Element} from 'ltx'
import {element, NS} from './stanza'

/** How long a device whose line was cut may come back to where it was. */
const RESUME_SECONDS = 60

/** One end of a line: what a device's stanzas are written to. */
export interface Line {
  write: (stanza: Element) => void
  close: () => void
  /** Breaks the connection without a word, as a tunnel does. */
  cut: () => void
}

/** A signed-in device of a member. It outlives its line for a while when it asked for stream management. */
export class Device {
  /** Said it is there; messages come only then. */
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

  /** Goes on over a new line, with whatever the device missed. */
  resume(line: Line, handled: number) {
    clearTimeout(this.expiry)
    this.line?.close()
    this.line = line
    this.acknowledge(handled)
    for (const stanza of this.waiting) line.write(stanza)
    if (this.waiting.length > 0) line.write(element('r', NS.management))
  }

  /** The line is gone; `onExpiry` runs when the device does not come back in time. */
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

  /** Ends the device for good; the stanzas that it never confirmed are handed back. */
  end() {
    clearTimeout(this.expiry)
    this.line?.close()
    this.line = undefined
    return this.waiting.splice(0)
  }
}
