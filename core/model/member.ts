import type {ProfilInfo} from './profilInfo'
import {recordOf} from './record'

interface AuthFields {
  uuid?: number
  puk?: string
  token?: string
  /** Null after a registration. */
  validityDatetime?: string | null
  showUpdateApp?: boolean
  showRatingApp?: boolean
  thanks_email_validation: boolean
  connect_by_pseudo: boolean
  /** Why the account was reactivated, as the service says it. */
  comeback_from: string
}

/** What a sign-in gives besides the member. */
export class AuthInformation extends recordOf<AuthFields>() {
  constructor(fields?: Partial<AuthFields>) {
    super({thanks_email_validation: false, connect_by_pseudo: false, comeback_from: '', ...fields})
  }
}

export interface Picture {
  id: number
  url?: string
  thumbnail?: string
  /** "DEFAULT" awaits moderation, "DELETED" was refused by it; "APPROVED" is neither. */
  state?: 'DEFAULT' | 'APPROVED' | 'DELETED'
  /** Where the face is, in pixels of the full photo of `ow` by `oh`. */
  crops?: {x: number; y: number; w: number; h: number; ow: number; oh: number}
  is_blur?: boolean
}

/** Where the viewer and a member stand with each other. */
export const MessageButtonAction = {
  /** The profile could not be loaded. */
  unknown: -1,
  invited: 0,
  canInvite: 1,
  canAnswer: 2,
  /** A woman may like the member, until the contact is accepted. */
  canWrite: 3,
} as const

/** The contact button of a profile. */
export interface MessageButton {
  /** One of `MessageButtonAction`. */
  action?: number | string
  text?: string
  /** "message" when the button opens the conversation. */
  type?: string
  thread_id?: number
  threadIsRead?: boolean | number
  threadIsReadByRecipient?: boolean | number
}

/** The search for members who are like the one shown. */
export interface SimilarCriteria {
  origin?: number | number[]
  ageMin?: number
  ageMax?: number
  minAge?: number
  maxAge?: number
  latitude?: number
  longitude?: number
  unit?: string
  excludeUserIds?: number[]
}

/** Which of a member's wishes the signed-in member meets: the matching answer ids, or a mark. */
export interface MatchedCriteria {
  origin?: number[]
  range?: number[]
  age?: boolean
  tall?: boolean
  hasChild?: number
  weddingProject?: number
  religious?: number
  veil?: number
  hairiness?: number
  smoke?: number
  alcohol?: number
  practiceSalat?: number
  marital?: number
  convertReligion?: number
  sect?: number
}

export interface ProfileAnswer {
  question_id: number
  question_sentence: string
  content: string
}

/** The countries whose members may make contact. */
interface CountryFilter {
  enable?: 0 | 1
  pays?: string[]
}

/** What the signed-in member may do; comes with every whole profile. */
export interface Rights {
  visibleSmile?: boolean
  canInvitation?: boolean
  noBoostProfile?: boolean
  editEmail?: boolean
  editPassword?: boolean
  editPhone?: boolean
  /** The store product of a running Android promotion. */
  hasAndroidPromo?: string | number | null
  androidPromoStarttime?: string
  androidPromoDisplayDay?: number
  canUnsubPromo?: boolean
  unsubPromoPrice?: number | string
  unsubPromoBasePrice?: number | string
  /** A photo is required before contacting members. */
  mandatoryPhoto?: boolean
  canAdvanceSearch?: boolean
  visitProfileRemain?: number
  backProfileRemain?: number
  superInvitationRemain?: number
  /** The incognito mode may be switched. */
  canEditIncognito?: boolean
  incognitoEnable?: boolean
  boostNumberRemain?: number
  incognitoUse?: number
  /** "DD-MM-YYYY" */
  incognitoExpiredDate?: string
  /** False sends the member to the face verification before an invitation. */
  faceVerified?: boolean
  /** An event from one of these members makes the client reload the own profile. */
  revertProfiles?: number[]
  /** How the member signed in: "email", "phone", "google" … */
  connectBy?: string
}

export interface MemberFields extends Rights {
  id?: number
  uuid?: number
  /** 1 is a man, 2 a woman. */
  entity?: number
  name?: string
  username?: string
  login?: string
  firstName?: string
  email?: string
  emailOk?: boolean
  displayUpdateFirstname?: boolean
  age?: number
  birthdate?: string
  isBirthday?: boolean
  city?: string
  region?: string
  country?: string
  countryCode?: string
  isBelgianUser?: boolean
  geoId?: number | string
  latitude?: number
  longitude?: number
  /** Kilometres. */
  distance?: number
  /** The ids as sent on a whole profile; labelled answers in the discovery lists. */
  origin?: unknown
  religious?: number
  /** 1 is online, 2 was a moment ago. */
  online?: number
  /** The key of a text. */
  lastConnection?: string
  fresh?: boolean | number
  header?: string
  /** "IGNORE" once the member is blocked. */
  link?: string
  summary?: string
  summaryDetectLanguage?: string | string[]
  thumbnail?: string
  thumbnailBlurred?: string
  thumbnailCleaned?: string
  pictures?: number
  primaryPhoto?: Picture
  onlyPicture?: boolean | number
  /** How far the profile is filled in, from 0 to 1. */
  score?: number
  /** 1 while a boost runs. */
  boost?: number
  boostRemain?: number
  boostDate?: string
  incognitoDate?: string
  superInvitationDate?: string
  backButtonDate?: string
  premium?: boolean
  isRidez?: boolean | null
  nextRebillDate?: string
  lastSubscriptionDate?: string
  vanish?: number | null
  encourageModalShow?: boolean
  dateCreate?: string
  abId?: number | string
  typeabId?: number | string
  abMethodId?: number | string
  phoneNumber?: string
  signupCountry?: string
  measurementSystem?: number | null
  allowDisplayBrands?: boolean | number
  notifyFriendHasRegistered?: boolean
  signupBy?: string
  /** "email" or "phone" when the account must first be verified that way. */
  requireValidateBy?: string
  photoPrivate?: boolean
  isHijab?: boolean
  isReactivated?: boolean
  unshareContactList?: boolean
  profileAnswers?: ProfileAnswer[]
  fbNickname?: string
  /** When the service gave this member, in whole seconds. */
  lastFetchedTime?: number

  myProfilInfo?: ProfilInfo
  yourProfilInfo?: ProfilInfo
  similarCriteria?: SimilarCriteria
  myMessageButton?: MessageButton
  contactRequest?: ContactRequest
  countryFilter?: CountryFilter
  matchAgeCriteria?: boolean
  isBlocked?: boolean
  matchCriteriaPercentage?: number
  matchedCriteria?: MatchedCriteria | null
  inBlackList?: boolean

  /** From a sign-in. */
  authInformation?: AuthInformation
  language?: string
  lastLogin?: string
  pushOnlineMessage?: boolean
  /** From the discovery lists. */
  matchPercentage?: number
  matchCriterias?: unknown
  /** Loaded ahead, so that the profile opens with its photos. */
  photos?: Picture[]
  /** A stand-by made from a list entry, since the profile could not be loaded. */
  tempdata?: boolean
}

/** A member: the one who is signed in, or any other. */
export class Utilisateur extends recordOf<MemberFields>() {
  constructor(record?: MemberFields) {
    super(record)
    this.lastFetchedTime ??= Math.floor(Date.now() / 1000)
  }

  getStatusOnline() {
    if (this.online === 1) return 'status--online'
    return this.online === 2 ? 'status--away' : ''
  }
}

/** The sex is a number in a profile, and a text where it comes from the device's store. */
interface WithSex {
  entity?: unknown
}

export const isMan = ({entity}: WithSex) => Number(entity) === 1
export const isWoman = ({entity}: WithSex) => Number(entity) === 2

/** The sex of those whom a member meets. */
export const partnerSex = (member: WithSex) => (isMan(member) ? 2 : 1)

export const ContactRequestStatus = {pending: 0, accepted: 1, refused: 2} as const

/** An invitation between two members. The member of a profile and its invitation refer to each other: never serialise one. */
export class ContactRequest extends recordOf<{
  from?: Utilisateur
  id?: number
  dateCreated?: string
  dateUpdated?: string
  message?: string
  status?: number | string
  threadId?: number
  threadIsRead?: boolean | number
  threadIsReadByRecipient?: boolean | number
  /** 1: I invited, and the other accepted; 2: I was invited. */
  initBy?: number
  isSuper?: boolean | number
  isNotReply?: boolean | number
}>() {
  isRefused() {
    return Number(this.status) === ContactRequestStatus.refused
  }
}

export interface BlocklistItem {
  profil: Utilisateur
  time: Date
}
