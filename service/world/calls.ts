import type {MediaConnection} from '../media/connection'
import type {LiveMember, Thread} from './state'
import type {World} from './world'

const LOOK_EVERY = 1000

/** One device's part in a call. */
export interface Line {
  member: number
  /** The name of its real-time connection. */
  device: string
  media: MediaConnection
}

export interface Call {
  id: number
  /** The id that the caller's device gave to the call. */
  uuid: string
  from: number
  to: number
  thread: Thread
  /** The caller's device first, then those that ring. */
  lines: Line[]
  isAnnounced: boolean
  taken?: {by: Line; at: number}
  isOver: boolean
  watch: NodeJS.Timeout
}

/** How a call ends for the partner. */
type Ending = 'cancel' | 'deny' | 'end' | 'force_end'

interface Step {
  action: Ending | 'new' | 'add_track' | 'accept' | 'accept_response'
  /** The device that took the call. */
  identify?: string
  objects?: {sessionId: string; trackId: string}[]
}

/** The banner's text for a change in the agreement. Other changes show in the conversation only. */
const banners: Record<string, string> = {pending: 'call_request', accepted: 'accepted_request'}

const isOn = (line: Line) => (device: string) => device === line.device

const tracksOf = ({media}: Line) => media.published.map(trackId => ({sessionId: media.id, trackId}))

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** "03:12", "01:03:12" */
function lengthOf(seconds: number) {
  const parts = [(seconds / 60) % 60, seconds % 60].map(twoDigits)
  return (seconds >= 3600 ? [twoDigits(seconds / 3600), ...parts] : parts).join(':')
}

/** Voice calls: their state, and the messages that each device gets about them. */
export class Calls {
  /** In milliseconds: a device that has shown no sign of itself for so long is gone. */
  lostAfter = 15_000
  private readonly all = new Map<number, Call>()

  constructor(private readonly world: World) {}

  /** Finds a call of the member, even one that is over. */
  find(id: number, member: LiveMember) {
    const call = this.all.get(id)
    return call && [call.from, call.to].includes(member.id) ? call : undefined
  }

  /** The call that the member is in, or that rings. */
  current(member: number) {
    return [...this.all.values()].find(({from, to, isOver}) => !isOver && [from, to].includes(member))
  }

  place({from, to, uuid, thread}: Pick<Call, 'from' | 'to' | 'uuid' | 'thread'>) {
    const call: Call = {
      id: this.world.nextId(),
      uuid,
      from,
      to,
      thread,
      lines: [],
      isAnnounced: false,
      isOver: false,
      watch: setInterval(() => this.dropLost(call), LOOK_EVERY),
    }
    this.all.set(call.id, call)
    return call
  }

  /** A restarted device no longer knows its call, so it leaves that call. */
  forgetDevice(member: number, device: string) {
    const call = this.current(member)
    const line = call?.lines.find(line => line.member === member && line.device === device)
    if (call && line) this.leave(call, line, 'close_track')
  }

  /** A device has sent its sound. The caller's makes the partner's phones ring. Each of those is then linked to it. */
  announce(call: Call, line: Line) {
    const [caller] = call.lines
    if (!caller || call.isOver) return
    if (line === caller) {
      if (!call.isAnnounced) this.tell(call, call.to, {action: 'new'})
      call.isAnnounced = true
      return
    }
    const isFirst = !call.lines.some(other => ![caller, line].includes(other) && other.media.published.length > 0)
    if (isFirst) this.tell(call, call.from, {action: 'add_track', objects: tracksOf(line)}, isOn(caller))
    this.tell(call, call.to, {action: 'add_track', objects: tracksOf(caller)}, isOn(line))
  }

  /** A device takes the call, unless it is too late. Until now the caller was linked to the first device that rang. */
  accept(call: Call, line: Line, identify: string) {
    const [caller] = call.lines
    if (call.isOver || call.taken || !caller || line.member !== call.to) return false
    call.taken = {by: line, at: Date.now()}
    for (const {member, media} of call.lines) {
      if (member === call.to && media !== line.media) line.media.speakFor(media)
    }
    this.tell(call, call.from, {action: 'accept'}, isOn(caller))
    this.tell(call, call.to, {action: 'accept_response', identify})
    return true
  }

  /** A device leaves the call. That ends the call, unless the device was only one of several that ring. */
  leave(call: Call, line: Line, action: string) {
    if (call.isOver) return
    const isTalking = line.member === call.from || line === call.taken?.by
    if (isTalking) this.end(call, line, action === 'end' || action === 'cancel' ? action : 'force_end')
    else if (action === 'deny' && !call.taken) this.end(call, line, 'deny')
    else line.media.close()
  }

  private dropLost(call: Call) {
    for (const line of call.lines) {
      if (Date.now() - line.media.lastSign > this.lostAfter) this.leave(call, line, 'close_track')
    }
  }

  private end(call: Call, by: Line, action: Ending) {
    call.isOver = true
    clearInterval(call.watch)
    for (const {media} of call.lines) media.close()
    if (!call.isAnnounced) return

    const [caller] = call.lines
    if (by.member === call.to) this.tell(call, call.from, {action}, isOn(caller!))
    const others = {action: by.member === call.to ? 'force_end' : action} as const
    if (!call.taken) this.tell(call, call.to, others, device => by.member === call.from || device !== by.device)
    else if (call.taken.by !== by) this.tell(call, call.to, others, isOn(call.taken.by))
    this.addNotice(call)
    this.spendPermission(call)
  }

  /** Adds a line about the call to the conversation. */
  private addNotice({from, to, thread, taken}: Call) {
    const now = Date.now()
    const {options} = this.world.conversations.add(thread, {
      from,
      to,
      body: '',
      type: taken ? 2 : 3,
      at: now,
      options: {
        call_status: taken ? 'ended' : 'missed',
        ...(taken && {call_time: lengthOf((now - taken.at) / 1000)}),
        call_end_at: Math.floor(now / 1000),
      },
    })
    if (taken) this.world.conversations.markRead(thread, to, now)
    const notice = {type: 'call', body: '', options: {...options, id_from: from, id_to: to}}
    this.world.post.chat(to, {...this.heading(thread, from, to), ...notice}, from)
    this.world.post.chat(from, {...this.heading(thread, to, from), ...notice}, to)
  }

  /** An agreement to a single call ends with that call. */
  private spendPermission({from, to, thread, taken}: Call) {
    if (!taken || !thread.calls.isForOnce) return
    Object.assign(thread.calls, {status: 'none', requestBy: 0, hidden: {}, isForOnce: false})
    this.tellPermission(from, to, 'cancel')
    this.tellPermission(to, from, 'cancel')
  }

  /** Reports a change in the agreement on calls: `to` learns what `from` did. */
  tellPermission(from: number, to: number, news: string) {
    const body = banners[news]
    this.world.post.event(to, {
      type: 'call_request',
      sub_type: news,
      ...(body && {body}),
      ...this.world.introduce(from, to),
    })
  }

  private heading(thread: Thread, from: number, to: number) {
    return {
      id_from: from,
      id_to: to,
      id_thread: thread.id,
      pseudo_from: this.world.member(from).name,
      avatar: this.world.post.profile(from, to).thumbnail,
      datetime: new Date().toISOString(),
    }
  }

  private tell(call: Call, to: number, step: Step, isMeant?: (device: string) => boolean) {
    const partner = to === call.from ? call.to : call.from
    const {id, uuid, from: by, thread} = call
    const body = {...this.heading(thread, partner, to), type: 'call', body: '', call: {id, uuid, by, ...step}}
    this.world.post.call(to, body, partner, isMeant)
  }

  async close() {
    const calls = [...this.all.values()]
    for (const {watch} of calls) clearInterval(watch)
    await Promise.all(calls.flatMap(({lines}) => lines.map(({media}) => media.close())))
  }
}
