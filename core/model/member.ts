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
  /** Why the account was reactivated, as sent by the service. */
  comeback_from: string
}

/** The data of a sign-in, apart from the member. */
export class AuthInformation extends recordOf<AuthFields>() {
  constructor(fields?: Partial<AuthFields>) {
    super({thanks_email_validation: false, connect_by_pseudo: false, comeback_from: '', ...fields})
  }
}

export interface Picture {
  id: number
  url?: string
  thumbnail?: string
  /** "DEFAULT" is waiting for approval, "DELETED" was refused; "APPROVED" is neither. */
  state?: 'DEFAULT' | 'APPROVED' | 'DELETED'
  /** The position of the face, in pixels of the full photo, which is `ow` by `oh` in size. */
  crops?: {x: number; y: number; w: number; h: number; ow: number; oh: number}
  is_blur?: boolean
}

/** The relation between the signed-in member and the one who is shown. */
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
  action?: number
  text?: string
  /** "message" when the button opens the conversation. */
  type?: string
  thread_id?: number
  threadIsRead?: boolean | number
  threadIsReadByRecipient?: boolean | number
}

/** The criteria of a search for similar members. */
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

/** The wishes of a member that the signed-in one meets: the ids of the matching answers, or true. */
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

/** The countries of the members who may contact this one. */
export interface CountryFilter {
  enable?: 0 | 1
  pays?: string[]
}

/** What the signed-in member is allowed to do. Part of every complete profile. */
export interface Rights {
  visibleSmile?: boolean
  canInvitation?: boolean
  noBoostProfile?: boolean
  editEmail?: boolean
  editPassword?: boolean
  editPhone?: boolean
  /** The store's product of the current Android promotion. */
  hasAndroidPromo?: string | number | null
  androidPromoStarttime?: string
  androidPromoDisplayDay?: number
  canUnsubPromo?: boolean
  unsubPromoPrice?: number | string
  unsubPromoBasePrice?: number | string
  /** The member needs a photo before contacting others. */
  mandatoryPhoto?: boolean
  canAdvanceSearch?: boolean
  visitProfileRemain?: number
  backProfileRemain?: number
  superInvitationRemain?: number
  /** The incognito mode can be switched on and off. */
  canEditIncognito?: boolean
  incognitoEnable?: boolean
  boostNumberRemain?: number
  incognitoUse?: number
  /** "DD-MM-YYYY" */
  incognitoExpiredDate?: string
  /** If false, the member has to verify their face before sending an invitation. */
  faceVerified?: boolean
  /** Hidden members. An event from one of them makes the client reload the member's own profile. */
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
  /** In kilometres. */
  distance?: number
  /** Ids in a complete profile; answers with labels in the discovery lists. */
  origin?: unknown
  religious?: number
  /** 1 is online, 2 was online a moment ago. */
  online?: number
  /** The key of a text. */
  lastConnection?: string
  fresh?: boolean | number
  header?: string
  /** "IGNORE" if the member is blocked. */
  link?: string
  summary?: string
  summaryDetectLanguage?: string | string[]
  thumbnail?: string
  thumbnailBlurred?: string
  thumbnailCleaned?: string
  pictures?: number
  primaryPhoto?: Picture
  onlyPicture?: boolean | number
  /** How complete the profile is, from 0 to 1. */
  score?: number
  /** 1 while a boost is active. */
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
  /** "email" or "phone" if the account has to be verified that way first. */
  requireValidateBy?: string
  photoPrivate?: boolean
  isHijab?: boolean
  isReactivated?: boolean
  unshareContactList?: boolean
  profileAnswers?: ProfileAnswer[]
  fbNickname?: string
  /** When the member was loaded from the service, in whole seconds. */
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
  matchCriterias?: boolean
  /** Only set if the member was preloaded, so that the profile opens with its photos. */
  photos?: Picture[]
  /** A placeholder made from a list entry, since the profile could not be loaded. */
  tempdata?: boolean
}

/** The signed-in member, or any other. */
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

/** The sex is a number in a profile, and a text in the device's storage. */
interface WithSex {
  entity?: unknown
}

export const isMan = ({entity}: WithSex) => Number(entity) === 1
export const isWoman = ({entity}: WithSex) => Number(entity) === 2

/** The sex of the members who are shown to this one. */
export const partnerSex = (member: WithSex) => (isMan(member) ? 2 : 1)

export const ContactRequestStatus = {pending: 0, accepted: 1, refused: 2} as const

/**
 * An invitation between two members. The member of a profile and its invitation refer to each other, so neither can be
 * serialised.
 */
export class ContactRequest extends recordOf<{
  from?: Utilisateur
  id?: number
  dateCreated?: string
  dateUpdated?: string
  message?: string
  status?: number
  threadId?: number
  threadIsRead?: boolean | number
  threadIsReadByRecipient?: boolean | number
  /** 1: the signed-in member sent it, and the other accepted; 2: the signed-in member received it. */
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
