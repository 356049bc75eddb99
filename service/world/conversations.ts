import {randomUUID} from 'node:crypto'
import {misuse, Refusal} from '../http/reply'
import type {CallPermission, LiveMember, Message, Thread} from './state'
import type {World} from './world'

export interface MessageDetails {
  from: number | string
  to: number | string
  body: string
  options?: Record<string, string | number | boolean>
  /** The message that this one answers or reacts to. */
  parentUuid?: string
  at?: number
  type?: Message['type']
}

/** A photo or a voice message that a member sent in a conversation. */
interface Recording {
  type: string
  from: number
  to: number
}

type VoiceMessage = Recording & {bytes: Buffer}
/** A seeded photo is drawn when it is opened. */
type HiddenPhoto = Recording & {bytes: Buffer | (() => Promise<Buffer>)}

const noCalls = (): CallPermission => ({status: 'none', requestBy: 0, blockedBy: [], reactivatedBy: 0, hidden: {}})

/** Threads and the messages in them. */
export class Conversations {
  readonly threads: Thread[] = []
  /** Photos not yet looked at, and voice messages, by their id. */
  readonly photos = new Map<string, HiddenPhoto>()
  readonly voices = new Map<string, VoiceMessage>()
  /** Who has reported which voice message of whom. */
  readonly reportedVoices = new Set<string>()

  /** The ids of the threads whose members have parted. Requests for them may still be under way. */
  readonly ended = new Set<number>()

  constructor(private readonly world: World) {}

  thread(id: number) {
    return this.threads.find(thread => thread.id === id)
  }

  between(a: number, b: number) {
    return this.threads.find(({members}) => members.includes(a) && members.includes(b))
  }

  /** The thread of two members, begun when there is none. */
  open(a: number, b: number, isSuper = false): Thread {
    const known = this.between(a, b)
    if (known) return known
    const thread: Thread = {
      id: this.world.nextId(),
      opened: Date.now(),
      members: [a, b],
      messages: [],
      isSuper,
      readAt: {},
      clearedAt: {},
      revealed: [],
      calls: noCalls(),
    }
    this.threads.push(thread)
    return thread
  }

  /** Why `from` may not write to `to`, as a dictionary key; nothing when that is allowed. */
  obstacle(from: LiveMember, to: LiveMember) {
    const {contacts} = this.world
    if (contacts.areBlocked(from, to) || !this.world.canMeet(from, to)) return 'you_cannot_write_to'
    if (from.sex === 'woman') return undefined
    return from.membership === 'premium' && contacts.areOpen(from.id, to.id) ? undefined : 'you_cannot_write_to'
  }

  /** Puts a message into a thread without telling anyone. */
  add(thread: Thread, {from, to, body, options = {}, parentUuid, at = Date.now(), type = 1}: MessageDetails): Message {
    const parent = parentUuid && thread.messages.find(message => message.options.uuid === parentUuid)
    const message: Message = {
      id: this.world.nextId(),
      from: this.world.member(from).id,
      to: this.world.member(to).id,
      body,
      at,
      options: {uuid: randomUUID(), ...options},
      type,
      ...(parent && {parent: quote(parent)}),
    }
    thread.messages.push(message)
    thread.readAt[message.from] = Math.max(at, thread.readAt[message.from] ?? 0)
    return message
  }

  /** Writes to a member: the message is in the thread and on the partner's devices at once. */
  say(details: MessageDetails) {
    const [from, to] = [this.world.member(details.from), this.world.member(details.to)]
    const recorded = this.record(details)
    const {thread, message, feeling} = recorded
    this.world.post.chat(
      to.id,
      {
        title: '',
        body: details.body,
        pseudo: from.name,
        pseudo_from: from.name,
        type: feeling ? 'feeling' : 'message',
        deeplink: 'Discussion',
        id_thread: thread.id,
        id_from: from.id,
        id_to: to.id,
        avatar: this.world.post.profile(from.id, to.id).thumbnail,
        options: feeling ? {...details.options, parent_uuid: details.parentUuid} : inRealTime(message.options),
        datetime: new Date(message.at).toISOString(),
        premium_to: to.membership === 'premium' ? '1' : '0',
        ...(!feeling && message.parent && {parent_message: message.parent}),
      },
      from.id,
    )
    return recorded
  }

  /** What a message does to the thread: it is added, or, as a reaction, it marks the message that it answers. */
  record(details: MessageDetails) {
    const [from, to] = [this.world.member(details.from), this.world.member(details.to)]
    const obstacle = this.obstacle(from, to)
    if (obstacle) throw new Refusal('invalid_profile', 403)
    // When a woman writes first, that makes the contact.
    if (!this.world.contacts.areOpen(from.id, to.id)) this.world.contacts.invite({from: from.id, to: to.id})
    const thread = this.open(from.id, to.id)
    const feeling = String(details.options?.feeling ?? '')
    if (!feeling || !details.parentUuid) return {thread, message: this.add(thread, details), feeling: ''}

    const parent = thread.messages.find(message => message.options.uuid === details.parentUuid)
    if (!parent) throw misuse(`no message ${details.parentUuid}`, 404)
    if (feeling === 'remove') delete parent.options.feeling
    else parent.options.feeling = feeling
    return {thread, message: parent, feeling}
  }

  /** A member's threads, the latest first. */
  listOf(member: LiveMember, onlyUnread = false) {
    return this.threads
      .filter(thread => thread.members.includes(member.id) && this.isListed(thread, member))
      .filter(thread => !onlyUnread || this.unreadOf(thread, member).length > 0)
      .sort((a, b) => lastTime(b) - lastTime(a))
  }

  private isListed(thread: Thread, member: LiveMember) {
    const clearedAt = thread.clearedAt[member.id]
    return clearedAt === undefined || this.messagesFor(thread, member).length > 0
  }

  messagesFor(thread: Thread, member: LiveMember) {
    return thread.messages.filter(({at}) => at > (thread.clearedAt[member.id] ?? 0))
  }

  unreadOf(thread: Thread, member: LiveMember) {
    const since = thread.readAt[member.id] ?? 0
    return this.messagesFor(thread, member).filter(({from, at}) => from !== member.id && at > since)
  }

  markRead(thread: Thread, reader: number, at = Date.now()) {
    thread.readAt[reader] = Math.max(at, thread.readAt[reader] ?? 0)
  }

  /** Empties threads for one of their two members. The partner keeps the messages. */
  clear(member: LiveMember, ids: number[]) {
    const own = ids.map(id => this.thread(id)).filter(thread => thread?.members.includes(member.id))
    for (const thread of own) if (thread) thread.clearedAt[member.id] = Date.now()
    return own.length
  }

  remove(a: number, b: number) {
    const thread = this.between(a, b)
    if (!thread) return
    this.threads.splice(this.threads.indexOf(thread), 1)
    this.ended.add(thread.id)
  }

  /** The message that carries a photo or a voice message, with its thread. */
  carrierOf(option: 'ephemeral' | 'voice_uuid', id: string) {
    for (const thread of this.threads) {
      const message = thread.messages.find(({options}) => options[option] === id)
      if (message) return {thread, message}
    }
    return undefined
  }
}

export const partnerOf = (thread: Thread, member: number) =>
  thread.members[0] === member ? thread.members[1] : thread.members[0]

/** Whether a photo was seen is sent as a text in real time, and only there. */
const inRealTime = (options: Message['options']) =>
  options.read === undefined ? options : {...options, read: options.read ? '1' : '0'}

export const lastTime = ({messages, opened}: Thread) => messages.at(-1)?.at ?? opened

function quote({body, options}: Message) {
  const {uuid, giphy, ephemeral, read_at, voice_uuid, voice_length} = options
  return Object.fromEntries(
    Object.entries({uuid, body, giphy, ephemeral, read_at, voice: voice_uuid, voice_length}).filter(
      ([, value]) => value !== undefined && value !== '',
    ),
  )
}
