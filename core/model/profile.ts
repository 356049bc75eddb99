import {convertTimeLocale} from '#/core/config/formatting'
import {
  type BlocklistItem,
  ContactRequest,
  ContactRequestStatus,
  type CountryFilter,
  isMan,
  isWoman,
  type MatchedCriteria,
  type MemberFields,
  type MessageButton,
  type Picture,
  type ProfileAnswer,
  type Rights,
  type SimilarCriteria,
  Utilisateur,
} from './member'
import {buildMyProfilInfo, buildYourProfilInfo} from './profilInfo'
import {
  copyFields,
  copyLists,
  copyTexts,
  isOne,
  list,
  readEach,
  section,
  type TextKeys,
  text,
  type Wire,
  type WireKeys,
} from './record'
import type {ReferenceLists} from './reference'

/** A reply that contains a member: alone, or with the answers, the contact and the rights of the signed-in member. */
export interface ProfileReply {
  data: {CONTENT: Wire}
}

/** Only a woman's photo can be shown with a veil. */
export const isHijab = ({entity, is_hijab}: Wire) => isWoman({entity}) && Boolean(is_hijab)

export function buildPictureFromJson(photo: Wire): Picture {
  const picture = copyFields<Picture>({id: Number(photo.id)}, photo, {is_blur: 'is_blurred'})
  copyTexts(picture, photo, {url: 'url', thumbnail: 'thumbnail', state: 'state'})
  const face = section(photo.crop_region)
  if (face && Object.keys(face).length > 0) picture.crops = face as unknown as Picture['crops']
  return picture
}

const LISTED_KEYS: WireKeys<MemberFields> = {
  id: 'uuid',
  uuid: 'uuid',
  entity: 'entity',
  age: 'age',
  latitude: 'latitude',
  longitude: 'longitude',
  distance: 'distance',
  origin: 'origin',
  religious: 'religious',
  online: 'online',
  fresh: 'fresh',
  pictures: 'pictures',
  onlyPicture: 'onlyPicture',
  score: 'score',
}

const LISTED_TEXTS: TextKeys<MemberFields> = {
  name: 'name',
  username: 'name',
  birthdate: 'birthdate',
  city: 'city',
  region: 'region',
  country: 'country',
  lastConnection: 'last_connection',
  header: 'header',
  link: 'link',
  summary: 'summary',
  thumbnail: 'thumbnail',
}

/** A member in the format of lists and notifications. */
export function buildListedMember(user: Wire): Utilisateur {
  const member = new Utilisateur({isHijab: isHijab(user)})
  copyFields(member, user, LISTED_KEYS)
  copyFields(member, user, {geoId: user.geoId ? 'geoId' : 'geoid'})
  return copyTexts(member, user, LISTED_TEXTS)
}

/** The additional fields of a complete profile. */
const FURTHER_KEYS: WireKeys<MemberFields> = {
  summaryDetectLanguage: 'summary_detect_language',
  boostRemain: 'boost_remain',
  premium: 'isPremium',
  isRidez: 'isRidez',
  abId: 'ab_id',
  typeabId: 'typeab_id',
  abMethodId: 'ab_method',
  measurementSystem: 'measurement_system',
  allowDisplayBrands: 'allow_display_brands',
}

const FURTHER_TEXTS: TextKeys<MemberFields> = {
  login: 'login',
  firstName: 'first_name',
  email: 'email',
  countryCode: 'country_code',
  boostDate: 'boost_date',
  incognitoDate: 'incognito_date',
  superInvitationDate: 'super_invitation_date',
  backButtonDate: 'back_button_date',
  nextRebillDate: 'next_rebill_date',
  phoneNumber: 'phone_number',
  signupCountry: 'signup_country',
  signupBy: 'signup_by',
  requireValidateBy: 'require_validate_by',
}

const buildAnswer = (answer: Wire) =>
  copyTexts({question_id: answer.question_id} as ProfileAnswer, answer, {
    question_sentence: 'question_sentence',
    content: 'content',
  })

export function buildSimpleProfileFromJson(user: Wire): Utilisateur {
  const member = Object.assign(buildListedMember(user), {
    emailOk: Boolean(user.email_ok),
    displayUpdateFirstname: Boolean(user.display_update_firstname),
    isBirthday: user.is_birthday === true || user.is_birthday === 'true',
    isBelgianUser: String(user.country_code ?? '').toLowerCase() === 'be',
    lastSubscriptionDate: text(user.last_subscription_date) ?? '',
    vanish: user.vanish ? Number(user.vanish) : null,
    encourageModalShow: isOne(user.encourage_modal_show),
    dateCreate: convertTimeLocale(user.date_create as string),
    notifyFriendHasRegistered: user.notify_friend_has_registered === 1,
    photoPrivate: user.photo_private === 1,
    isReactivated: Boolean(user.is_reactivated),
    unshareContactList: Boolean(user.unshare_contact_list),
    profileAnswers: readEach((list(user.profile_answers) ?? []).filter(section), buildAnswer),
    connectBy: text(user.connect_by) ?? '',
    fbNickname: text(user.fb_nickname) ?? '',
  })
  copyFields(member, user, FURTHER_KEYS)
  copyTexts(member, user, FURTHER_TEXTS)
  copyTexts(member, user, {thumbnailBlurred: 'thumbnail_blur', thumbnailCleaned: 'thumbnail_clean'}, Boolean)
  if (user.boost !== undefined) member.boost = Number(user.boost)
  const photo = section(user.primary_photo)
  if (photo) member.primaryPhoto = buildPictureFromJson(photo)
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
  androidPromoDisplayDay: 'day_android_promo_display',
  canUnsubPromo: 'can_unsub_promo',
  mandatoryPhoto: 'mandatory_photo',
  backProfileRemain: 'back_profiles_remain',
  superInvitationRemain: 'super_invitation_remain',
  canEditIncognito: 'edit_incognito',
  incognitoEnable: 'incognito_enable',
  boostNumberRemain: 'boost_number_remain',
  incognitoUse: 'incognito_use',
}

const RIGHTS_IN_TEXT: TextKeys<Rights> = {
  androidPromoStarttime: 'android_promo_starttime',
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
}

const BUTTON_KEYS: WireKeys<MessageButton> = {
  action: 'action',
  threadIsRead: 'threadIsRead',
  threadIsReadByRecipient: 'threadIsReadByRecipient',
  thread_id: 'thread_id',
}

/** The service's word for an accepted invitation depends on the sex of the member who is shown. */
const isAccepted = (member: Utilisateur, requested: unknown) => requested === (isMan(member) ? 'accepted' : 'ignore')

function buildContact(member: Utilisateur, contact: Wire, button: Wire = {}) {
  const request = new ContactRequest({
    dateCreated: convertTimeLocale(contact.datecreated as string),
    from: member,
    status: isAccepted(member, contact.requested) ? ContactRequestStatus.accepted : ContactRequestStatus.pending,
  })
  copyFields(request, contact, {id: 'id'})
  copyTexts(request, contact, {message: 'message'})
  return copyFields(request, button, {
    threadId: 'thread_id',
    threadIsRead: 'threadIsRead',
    threadIsReadByRecipient: 'threadIsReadByRecipient',
  })
}

function buildSimilarCriteria(search: Wire) {
  const criteria = copyFields<SimilarCriteria>({}, search, SIMILAR_KEYS)
  copyLists(criteria, search, {excludeUserIds: 'exclude_user_ids'})
  return copyTexts(criteria, search, {unit: 'unit'})
}

function buildProfile({data: {CONTENT: content}}: ProfileReply, lists: ReferenceLists) {
  const member = buildSimpleProfileFromJson(content.USER as Wire)
  const similar = section(content.SIMILAR)
  if (similar) member.similarCriteria = buildSimilarCriteria(similar.search as Wire)
  const answers = section(content.PROFIL)
  if (answers) {
    member.myProfilInfo = buildMyProfilInfo(answers.me as Wire, member.entity, lists)
    member.yourProfilInfo = buildYourProfilInfo(answers.you as Wire, member.entity, lists)
  }
  const button = section(content.MESSAGEBUTTON)
  if (button) {
    member.myMessageButton = copyFields<MessageButton>({}, button, BUTTON_KEYS)
    copyTexts(member.myMessageButton, button, {text: 'text', type: 'type'})
  }
  const contact = section(content.CONTACTREQUEST)
  if (contact) member.contactRequest = buildContact(member, contact, button)
  const countries = section(content.PAYS_FILTER)
  if (countries) member.countryFilter = copyLists<CountryFilter>({...countries}, countries, {pays: 'pays'})
  const rights = section(content.VISIBILITY)
  if (rights) {
    copyFields(Object.assign(member, NO_RIGHTS), rights, RIGHTS, Boolean)
    copyTexts(member, rights, RIGHTS_IN_TEXT, Boolean)
    copyFields(member, rights, RIGHTS_AS_SENT)
    copyLists(member, rights, {revertProfiles: 'revert_profiles'})
  }
  member.matchAgeCriteria = (content.MATCH_AGE_CRITERIA as boolean) ?? true
  const matched = section(content.MATCHED_CRITERIA)
  member.matchedCriteria = matched
    ? copyLists<MatchedCriteria>({...matched}, matched, {origin: 'origin', range: 'range'})
    : null
  Object.assign(member, {isBlocked: false, matchCriteriaPercentage: 0, inBlackList: false})
  return copyFields(member, content, {
    isBlocked: 'IS_BLOCKED',
    matchCriteriaPercentage: 'MATCH_CRITERIA_PERCENTAGE',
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
  return readEach(data.CONTENT.BLACKLIST, ({TO, time}) =>
    TO
      ? {
          profil: buildProfilFromJson({data: {CONTENT: {USER: TO}}}, lists),
          time: new Date(String(time).replace(' ', 'T')),
        }
      : undefined,
  )
}
