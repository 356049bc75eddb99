import {convertTimeLocale} from '#/core/config/formatting'
import {
  type BlocklistItem,
  ContactRequest,
  ContactRequestStatus,
  isMan,
  isWoman,
  type MemberFields,
  type MessageButton,
  type Picture,
  type Rights,
  type SimilarCriteria,
  Utilisateur,
} from './member'
import {buildMyProfilInfo, buildYourProfilInfo} from './profilInfo'
import {copyFields, isOne, type Wire, type WireKeys} from './record'
import type {ReferenceLists} from './reference'

/** A reply that contains a member: alone, or with the answers, the contact and the rights of the signed-in member. */
export interface ProfileReply {
  data: {CONTENT: Wire}
}

/** Only a woman's photo can be shown with a veil. */
export const isHijab = ({entity, is_hijab}: Wire) => isWoman({entity}) && Boolean(is_hijab)

export function buildPictureFromJson(photo: Wire): Picture {
  const picture = copyFields<Picture>({id: Number(photo.id)}, photo, {
    url: 'url',
    thumbnail: 'thumbnail',
    state: 'state',
    is_blur: 'is_blurred',
  })
  const face = photo.crop_region
  if (face && typeof face === 'object' && Object.keys(face).length > 0) picture.crops = face as Picture['crops']
  return picture
}

const LISTED_KEYS: WireKeys<MemberFields> = {
  id: 'uuid',
  uuid: 'uuid',
  entity: 'entity',
  name: 'name',
  username: 'name',
  age: 'age',
  birthdate: 'birthdate',
  city: 'city',
  region: 'region',
  country: 'country',
  latitude: 'latitude',
  longitude: 'longitude',
  distance: 'distance',
  origin: 'origin',
  religious: 'religious',
  online: 'online',
  lastConnection: 'last_connection',
  fresh: 'fresh',
  header: 'header',
  link: 'link',
  summary: 'summary',
  thumbnail: 'thumbnail',
  pictures: 'pictures',
  onlyPicture: 'onlyPicture',
  score: 'score',
}

/** A member in the format of lists and notifications. */
export const buildListedMember = (user: Wire): Utilisateur =>
  copyFields(new Utilisateur({isHijab: isHijab(user)}), user, {
    ...LISTED_KEYS,
    geoId: user.geoId ? 'geoId' : 'geoid',
  })

/** The additional fields of a complete profile. */
const FURTHER_KEYS: WireKeys<MemberFields> = {
  login: 'login',
  firstName: 'first_name',
  email: 'email',
  countryCode: 'country_code',
  summaryDetectLanguage: 'summary_detect_language',
  boostRemain: 'boost_remain',
  boostDate: 'boost_date',
  incognitoDate: 'incognito_date',
  superInvitationDate: 'super_invitation_date',
  backButtonDate: 'back_button_date',
  premium: 'isPremium',
  isRidez: 'isRidez',
  nextRebillDate: 'next_rebill_date',
  abId: 'ab_id',
  typeabId: 'typeab_id',
  abMethodId: 'ab_method',
  phoneNumber: 'phone_number',
  signupCountry: 'signup_country',
  measurementSystem: 'measurement_system',
  allowDisplayBrands: 'allow_display_brands',
  signupBy: 'signup_by',
  requireValidateBy: 'require_validate_by',
}

export function buildSimpleProfileFromJson(user: Wire): Utilisateur {
  const answers = user.profile_answers as MemberFields['profileAnswers']
  const member = Object.assign(buildListedMember(user), {
    emailOk: Boolean(user.email_ok),
    displayUpdateFirstname: Boolean(user.display_update_firstname),
    isBirthday: user.is_birthday === true || user.is_birthday === 'true',
    isBelgianUser: String(user.country_code ?? '').toLowerCase() === 'be',
    lastSubscriptionDate: (user.last_subscription_date as string) || '',
    vanish: user.vanish ? Number(user.vanish) : null,
    encourageModalShow: isOne(user.encourage_modal_show),
    dateCreate: convertTimeLocale(user.date_create as string),
    notifyFriendHasRegistered: user.notify_friend_has_registered === 1,
    photoPrivate: user.photo_private === 1,
    isReactivated: Boolean(user.is_reactivated),
    unshareContactList: Boolean(user.unshare_contact_list),
    profileAnswers: answers?.length ? answers : [],
    connectBy: (user.connect_by as string) || '',
    fbNickname: (user.fb_nickname as string) || '',
  })
  copyFields(member, user, FURTHER_KEYS)
  copyFields(member, user, {thumbnailBlurred: 'thumbnail_blur', thumbnailCleaned: 'thumbnail_clean'}, Boolean)
  if (user.boost !== undefined) member.boost = Number(user.boost)
  if (user.primary_photo) member.primaryPhoto = buildPictureFromJson(user.primary_photo as Wire)
  return member
}

const RIGHTS_AS_SENT: WireKeys<Rights> = {
  visibleSmile: 'smile',
  canInvitation: 'can_invitation',
  noBoostProfile: 'no_boost_profile',
  editEmail: 'edit_email',
  editPassword: 'edit_password',
  editPhone: 'edit_phone',
  unsubPromoPrice: 'unsub_promo_price',
  unsubPromoBasePrice: 'unsub_promo_base_price',
  canAdvanceSearch: 'can_advance_search',
  visitProfileRemain: 'visit_profile_remain',
  faceVerified: 'face_verified',
  revertProfiles: 'revert_profiles',
}

const NO_RIGHTS: Rights = {
  hasAndroidPromo: null,
  androidPromoStarttime: '',
  androidPromoDisplayDay: 0,
  canUnsubPromo: false,
  mandatoryPhoto: false,
  backProfileRemain: 0,
  superInvitationRemain: 0,
  canEditIncognito: false,
  incognitoEnable: false,
  boostNumberRemain: 0,
  incognitoUse: 0,
  incognitoExpiredDate: '',
  connectBy: '',
}

const RIGHTS: WireKeys<Rights> = {
  hasAndroidPromo: 'has_android_promo',
  androidPromoStarttime: 'android_promo_starttime',
  androidPromoDisplayDay: 'day_android_promo_display',
  canUnsubPromo: 'can_unsub_promo',
  mandatoryPhoto: 'mandatory_photo',
  backProfileRemain: 'back_profiles_remain',
  superInvitationRemain: 'super_invitation_remain',
  canEditIncognito: 'edit_incognito',
  incognitoEnable: 'incognito_enable',
  boostNumberRemain: 'boost_number_remain',
  incognitoUse: 'incognito_use',
  incognitoExpiredDate: 'incognito_expired_date',
  connectBy: 'connect_by',
}

const SIMILAR_KEYS: WireKeys<SimilarCriteria> = {
  origin: 'origin',
  ageMax: 'ageMax',
  ageMin: 'ageMin',
  latitude: 'latitude',
  longitude: 'longitude',
  maxAge: 'maxAge',
  minAge: 'minAge',
  unit: 'unit',
  excludeUserIds: 'exclude_user_ids',
}

const BUTTON_KEYS: WireKeys<MessageButton> = {
  action: 'action',
  text: 'text',
  threadIsRead: 'threadIsRead',
  threadIsReadByRecipient: 'threadIsReadByRecipient',
  type: 'type',
  thread_id: 'thread_id',
}

/** The service's word for an accepted invitation depends on the sex of the member who is shown. */
const isAccepted = (member: Utilisateur, requested: unknown) => requested === (isMan(member) ? 'accepted' : 'ignore')

function buildContact(member: Utilisateur, contact: Wire, button: unknown) {
  const request = new ContactRequest({
    dateCreated: convertTimeLocale(contact.datecreated as string),
    from: member,
    status: isAccepted(member, contact.requested) ? ContactRequestStatus.accepted : ContactRequestStatus.pending,
  })
  copyFields(request, contact, {id: 'id', message: 'message'})
  return copyFields(request, (button || {}) as Wire, {
    threadId: 'thread_id',
    threadIsRead: 'threadIsRead',
    threadIsReadByRecipient: 'threadIsReadByRecipient',
  })
}

function buildProfile({data: {CONTENT: content}}: ProfileReply, lists: ReferenceLists) {
  const member = buildSimpleProfileFromJson(content.USER as Wire)
  if (content.SIMILAR) {
    const {search} = content.SIMILAR as {search: Wire}
    member.similarCriteria = copyFields<SimilarCriteria>({}, search, SIMILAR_KEYS)
  }
  if (content.PROFIL) {
    const {me, you} = content.PROFIL as {me: Wire; you: Wire}
    member.myProfilInfo = buildMyProfilInfo(me, member.entity, lists)
    member.yourProfilInfo = buildYourProfilInfo(you, member.entity, lists)
  }
  if (content.MESSAGEBUTTON) {
    member.myMessageButton = copyFields<MessageButton>({}, content.MESSAGEBUTTON as Wire, BUTTON_KEYS)
  }
  if (content.CONTACTREQUEST) {
    member.contactRequest = buildContact(member, content.CONTACTREQUEST as Wire, content.MESSAGEBUTTON)
  }
  copyFields(member, content, {countryFilter: 'PAYS_FILTER'}, Boolean)
  if (content.VISIBILITY) {
    copyFields(member, content.VISIBILITY as Wire, RIGHTS_AS_SENT)
    copyFields(Object.assign(member, NO_RIGHTS), content.VISIBILITY as Wire, RIGHTS, Boolean)
  }
  member.matchAgeCriteria = (content.MATCH_AGE_CRITERIA as boolean) ?? true
  Object.assign(member, {isBlocked: false, matchCriteriaPercentage: 0, matchedCriteria: null, inBlackList: false})
  return copyFields(member, content, {
    isBlocked: 'IS_BLOCKED',
    matchCriteriaPercentage: 'MATCH_CRITERIA_PERCENTAGE',
    matchedCriteria: 'MATCHED_CRITERIA',
    inBlackList: 'IN_BLACK',
  })
}

/** `lists` contain the names of the member's origins and languages. Without them our own tables are used. */
export function buildProfilFromJson(reply: ProfileReply, lists: ReferenceLists = {}): Utilisateur {
  try {
    return buildProfile(reply, lists)
  } catch (error) {
    throw new Error(`Build user error: ${error instanceof Error ? error.message : error}`)
  }
}

/** Leaves out members whose account was deleted. */
export function buildBlocklistFromJson({data}: ProfileReply, lists?: ReferenceLists): BlocklistItem[] {
  const entries = data.CONTENT.BLACKLIST as {TO?: Wire; time: string}[]
  return entries
    .filter(({TO}) => TO)
    .map(({TO, time}) => ({
      profil: buildProfilFromJson({data: {CONTENT: {USER: TO}}}, lists),
      time: new Date(time.replace(' ', 'T')),
    }))
}
