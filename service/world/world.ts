import {randomBytes, randomInt} from 'node:crypto'
import {misuse, Refusal} from '../http/reply'
import {Calls} from './calls'
import {Contacts} from './contacts'
import {Conversations} from './conversations'
import {addHistory} from './history'
import {Moderation} from './moderation'
import {Money} from './money'
import {Notices} from './notices'
import type {Post} from './post'
import {newcomer, type SignUp, seededMembers, wakeUp} from './seed'
import type {LiveMember, Session, VirtualDate} from './state'
import {firstTestimonies, type Ticket} from './support'

/** In milliseconds. After this time no request with an earlier token can still be under way. */
export const LONGEST_WAY = 60_000

/** Whether the session had that token until lately. */
const isRenewed = ({former}: Session, token: string, within: number) => Date.now() < (former.get(token) ?? 0) + within

const silence: Post = {chat: () => {}, call: () => {}, event: () => {}, letter: () => {}, profile: () => ({})}

/** Everything that the service knows: members, their sessions and their contacts. */
export class World {
  readonly members: LiveMember[] = seededMembers.map(wakeUp)
  readonly contacts: Contacts
  readonly conversations: Conversations
  readonly notices: Notices
  readonly moderation = new Moderation(this)
  readonly calls = new Calls(this)
  readonly dates: VirtualDate[] = []
  readonly money = new Money()
  readonly tickets: Ticket[] = []
  readonly testimonies = [...firstTestimonies]
  /** The codes that were sent by e-mail or text message, by request id. */
  readonly codes = new Map<string, {code: string; target: string}>()
  /** Tokens for a new password, each good for one change. */
  readonly resets = new Map<string, LiveMember>()
  /** The accounts elsewhere that members verified themselves with, by their `authid`. They sign in from then on. */
  readonly identities = new Map<string, {member: LiveMember; kind: string}>()

  /** By number, and by handle. */
  private readonly known = new Map<number | string, LiveMember>(
    this.members.flatMap(member => [
      [member.id, member],
      [member.handle, member],
    ]),
  )
  private sessions: Session[] = []
  private lastId = 500_000

  post: Post = silence

  /** How long a renewed token is still accepted, for requests that are under way. */
  renewalGrace = LONGEST_WAY

  constructor(post: Post) {
    this.notices = new Notices(this)
    this.conversations = new Conversations(this)
    this.contacts = new Contacts(this)
    // Nothing is sent to devices about events of the past.
    addHistory(this)
    this.post = post
  }

  nextId() {
    this.lastId += 1
    return this.lastId
  }

  /** A member by id or by handle; there must be one. */
  member(key: number | string): LiveMember {
    const found = this.known.get(key) ?? this.known.get(Number(key))
    if (!found) throw misuse(`no member ${key}`, 404)
    return found
  }

  /** By e-mail address, pseudonym or phone number, as members sign in. */
  memberByLogin(login: string) {
    const wanted = login.trim().toLowerCase()
    if (!wanted) return undefined
    return this.members.find(({login, email, phone}) =>
      [login.toLowerCase(), email.toLowerCase(), phone].includes(wanted),
    )
  }

  /** The fields by which every piece of news names the member it is about. */
  introduce(about: number, reader: number) {
    const profile = this.post.profile(about, reader)
    return {id_from: about, pseudo_from: this.member(about).name, avatar: profile.thumbnail, profile_from: profile}
  }

  register(details: SignUp) {
    const member = newcomer(details, this.nextId())
    this.members.push(member)
    this.known.set(member.id, member).set(member.handle, member)
    return member
  }

  signIn(member: LiveMember): Session {
    const session = {token: randomBytes(24).toString('hex'), member: member.id, former: new Map()}
    this.sessions.push(session)
    member.lastSeen = Date.now()
    return session
  }

  /**
   * A new token for the session; the old one is stale, but for requests already under way. Two renewals at once give
   * the same token, since the client may store either answer last.
   */
  renew(token: string): Session {
    const session = this.sessions.find(session => session.token === token || session.former.has(token))
    if (!session) throw new Refusal('invalid_token', 401, 'no session to renew')
    if (session.token !== token) return session
    session.former.set(token, Date.now())
    session.token = randomBytes(24).toString('hex')
    return session
  }

  /** The member of a pair of credentials. `strictly` takes no token that was renewed since, however recently. */
  memberOf(puk: string, token: string, strictly = false) {
    const session = this.sessions.find(
      session => session.token === token || (!strictly && isRenewed(session, token, this.renewalGrace)),
    )
    const member = session && this.known.get(session.member)
    return member?.puk === puk ? member : undefined
  }

  /** Requests that were under way when a session ended are refused, and are no mistake of the client's. */
  hasSessionJustEnded() {
    return Date.now() < this.lastSignOut + LONGEST_WAY
  }

  /** The same for requests that were under way when the session got a new token. */
  wasJustRenewed(token: string) {
    return this.sessions.some(session => isRenewed(session, token, LONGEST_WAY))
  }

  private lastSignOut = 0

  signOut(token: string) {
    this.lastSignOut = Date.now()
    this.sessions = this.sessions.filter(session => session.token !== token && !session.former.has(token))
  }

  /** Makes every token of a member stale, as a password change or a sign-out everywhere does. */
  endSessions(member: LiveMember) {
    this.sessions = this.sessions.filter(session => session.member !== member.id)
  }

  /** Sends a code of four digits. The client never gets the code itself, only the request id that belongs to it. */
  sendCode(target: string, request = randomBytes(8).toString('hex')) {
    const code = String(randomInt(10_000)).padStart(4, '0')
    this.codes.delete(request)
    this.codes.set(request, {code, target})
    this.post.letter(target, `your code is ${code}`)
    return request
  }

  /** Whether a code is right; a right one cannot be used again. */
  checkCode(request: string, code: string) {
    const sent = this.codes.get(request)
    if (!sent || sent.code !== code) throw new Refusal('please_enter_valid_code')
    this.codes.delete(request)
    return sent.target
  }

  /** A token that lets its holder choose a new password or confirm the end of the account. */
  offerReset(member: LiveMember) {
    const token = randomBytes(16).toString('hex')
    this.resets.set(token, member)
    return token
  }

  /** Whether two members may see each other. */
  canMeet(a: LiveMember, b: LiveMember) {
    return !a.closed && !b.closed && !a.hidden.includes(b.id) && !b.hidden.includes(a.id)
  }
}
