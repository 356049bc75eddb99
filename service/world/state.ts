import type {Member, Photo} from './types'

/** An answer in the shape in which the service sends it. */
export type Answer = number | number[] | string | {actual: number} | {min: number; max: number}
export type Answers = Record<string, Answer>

/** A member while the service runs. Times are milliseconds since 1970. */
export interface LiveMember extends Omit<Member, 'me' | 'you' | 'photos' | 'origin' | 'languages'> {
  /** Origins and languages among them, by the ids of their lists. */
  me: Answers
  you: Answers
  photos: LivePhoto[]
  /** The permanent half of the credentials. The other half is the session token. */
  puk: string
  phone: string
  /** The language in which the member reads, "fr". */
  language: string
  emailConfirmed: boolean
  /** The e-mail address or phone number that the member must verify before writing to anybody. */
  mustVerify: '' | 'email' | 'phone'
  faceVerified: boolean
  /** Whether the first name may still be changed. */
  canRename: boolean
  /** How the account was made and last opened: "", "google", "apple" or "facebook". */
  signupBy: string
  connectBy: string
  /** A new presentation that the team has yet to read. */
  newWords?: string
  /** A closed account is seen by nobody. Signing in reopens a suspended one. */
  closed: '' | 'suspended' | 'deleted'
  miles: boolean
  /** Whether the sibling brand may show the member too. */
  shownOnBothBrands: boolean
  /** Whether the member was already asked to complete the profile. */
  wasEncouraged: boolean
  lastSeen: number

  blocked: Mark[]
  /** Members that this member has hidden: neither sees the other any more. */
  hidden: number[]
  /** Who looked at this member's profile. */
  visits: Mark[]
  searches: SavedSearch[]
  preferences: Record<string, boolean>
  ageFilter: {enable: boolean; from: number; to: number}
  countryFilter: {enable: boolean; countries: string[]}

  /** Free invitations and looks at profiles left today, for men without a membership; the others have no limit. */
  invitationsLeft: number
  visitsLeft: number
  boosts: number
  boostUntil: number
  backs: number
  superInvitations: number
  incognito: {use: number; enabled: boolean; until: number}

  /** The pass behind the membership. */
  subscription?: Subscription
  /** Whether a card is kept for the next payment, and when that last changed. */
  savedCard?: {isKept: boolean; at: number}
  /** What the service wants of the member's app: a rating, a newer version, or the move to the sibling brand's. */
  demand?: 'rating' | 'update' | 'move'
  /** Stars given to the app. */
  appRating?: number
  /** When an offer of a limited time began for this member. */
  promotedSince?: number
}

export interface Subscription {
  /** Its number in the catalogue. */
  plan: number
  /** Where it was paid. */
  kind: 'google' | 'itunes' | 'stripe' | 'allopass'
  started: number
  renews: number
  /** The member has asked to cancel the pass, and then confirms that with the code in an e-mail. */
  leaving?: {code: string; asked: number; confirmed?: number}
}

export interface LivePhoto extends Photo {
  id: number
  /** DEFAULT waits for the team, DELETED was refused: nobody but its owner sees either. */
  state: 'DEFAULT' | 'APPROVED' | 'DELETED'
  /** The file of a photo that was uploaded; the others are drawn by `pictures.ts`. */
  bytes?: Buffer
}

interface Mark {
  member: number
  at: number
}

export interface SavedSearch {
  /** Its key in the address, seconds since 1970 as text. */
  time: string
  title: string
  /** Values are texts, lists among them in brackets: "[3,12]". */
  parameters: Record<string, string>
}

export interface Session {
  token: string
  member: number
  /** Its earlier tokens, and when each was renewed. */
  former: Map<string, number>
}

export interface Invitation {
  id: number
  from: number
  to: number
  message: string
  status: 'pending' | 'accepted' | 'refused'
  isSuper: boolean
  created: number
  updated: number
  thread?: number
  /** News that its reader has not yet seen: the receiver's when it arrives, the sender's when it is accepted. */
  unread: boolean
}

export interface Thread {
  id: number
  opened: number
  members: [number, number]
  /** Oldest first. */
  messages: Message[]
  isSuper: boolean
  /** When each of the two last read it, and from when on each still sees messages. */
  readAt: Record<number, number>
  clearedAt: Record<number, number>
  /** Members who show their blurred photos to the other one. */
  revealed: number[]
  calls: CallPermission
}

/** The agreement of two members to call each other. */
export interface CallPermission {
  status: 'none' | 'pending' | 'accepted' | 'rejected' | 'deactivated'
  requestBy: number
  /** Accepted for a single call. */
  isForOnce?: boolean
  /** Members who turned calls off. */
  blockedBy: number[]
  reactivatedBy: number
  /** Notices that a member has closed. */
  hidden: Record<number, string[]>
}

export interface Message {
  id: number
  from: number
  to: number
  body: string
  at: number
  /** `uuid` identifies the message for replies and reactions. */
  options: {uuid: string} & Record<string, string | number | boolean>
  parent?: Record<string, unknown>
  /** 0 a photo reveal, 1 an ordinary message, 2 a call, 3 a missed call. */
  type: 0 | 1 | 2 | 3
}

export interface Notice {
  id: number
  to: number
  from?: number
  type: string
  subType: string
  text: string
  at: number
  read: boolean
  objectId?: number
  refuseReason?: string
}

export interface ServiceMessage {
  id: number
  title: string
  createdAt: number
  readAt?: number
  content: {type: string; content: {text?: string; image?: string; link?: string}}[]
}

/** A timed date that one member proposes to another within their conversation. */
export interface VirtualDate {
  id: number
  from: number
  to: number
  thread: number
  status: 'created' | 'accepted' | 'refused' | 'cancel' | 'finish'
  created: number
  updated: number
  endedBy?: number
}
