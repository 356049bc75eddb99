/*
 * Turns the service's JSON about members into `Utilisateur` models of three widths: a list entry,
 * a simple profile and a complete profile. The wider builders go on filling the object that the
 * narrower one returned, largely through tables that pair model fields with wire keys and are run
 * by `copyFields`. Later steps overwrite earlier ones and some read `member.entity`, so the user
 * record comes first and defaults precede the values that were sent. Fields copied by table stay
 * absent if the service left them out, while rights and some others get defaults. The block list
 * builds a complete profile for each entry.
 */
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
import {copyFields, isOne, isSet, isTrue, list, readEach, section, text, type Wire, type WireKeys} from './record'
import type {ReferenceLists} from './reference'

/** A reply that contains a member: alone, or with the answers, the contact and the rights of the signed-in member. */
export interface ProfileReply {
  /**
   * A complete profile needs `USER` in here; the other sections, such as `PROFIL` or `VISIBILITY`,
   * may be missing. For a block list, `BLACKLIST` is read instead.
   */
  data: {CONTENT: Wire}
}

/** Only a woman's photo can be shown with a veil. */
export const isHijab = ({entity, is_hijab}: Wire) => isWoman({entity}) && isSet(is_hijab)

const PICTURE: WireKeys<Picture> = {
  texts: {url: 'url', thumbnail: 'thumbnail', state: 'state'},
  flags: {is_blur: 'is_blurred'},
}

type Face = NonNullable<Picture['crops']>

const FACE: WireKeys<Face> = {numbers: {x: 'x', y: 'y', w: 'w', h: 'h', ow: 'ow', oh: 'oh'}}

export function buildPictureFromJson(photo: Wire): Picture {
  const picture = copyFields<Picture>({id: Number(photo.id)}, photo, PICTURE)
  // An empty region, sent as [] or {}, leaves `crops` absent instead of setting a face without
  // coordinates.
  const face = section(photo.crop_region)
  if (face && Object.keys(face).length > 0) picture.crops = copyFields({} as Face, face, FACE)
  return picture
}

/**
 * `uuid` fills both `id` and `uuid`, and `name` fills both `name` and `username`. An age sent as
 * "31" becomes 31, one sent as "abc" becomes undefined.
 */
const LISTED: WireKeys<MemberFields> = {
  texts: {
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
  },
  numbers: {
    id: 'uuid',
    uuid: 'uuid',
    entity: 'entity',
    age: 'age',
    latitude: 'latitude',
    longitude: 'longitude',
    distance: 'distance',
    religious: 'religious',
    online: 'online',
    fresh: 'fresh',
    pictures: 'pictures',
    onlyPicture: 'onlyPicture',
    score: 'score',
  },
  asSent: {origin: 'origin'},
}

/** A member in the format of lists and notifications. */
export function buildListedMember(user: Wire): Utilisateur {
  const member = new Utilisateur({isHijab: isHijab(user)})
  copyFields(member, user, LISTED)
  // The service's key has two spellings. A truthy `geoId` wins; otherwise `geoid` is read, and if
  // that is missing too, the field stays absent.
  return copyFields(member, user, {asSent: {geoId: user.geoId ? 'geoId' : 'geoid'}})
}

/** The additional fields of a complete profile. */
const FURTHER: WireKeys<MemberFields> = {
  texts: {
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
  },
  flags: {premium: 'isPremium', isRidez: 'isRidez'},
  numbers: {
    boost: 'boost',
    boostRemain: 'boost_remain',
    measurementSystem: 'measurement_system',
    allowDisplayBrands: 'allow_display_brands',
  },
  asSent: {
    summaryDetectLanguage: 'summary_detect_language',
    abId: 'ab_id',
    typeabId: 'typeab_id',
    abMethodId: 'ab_method',
  },
}

/**
 * Separate from `FURTHER` because these are copied with Boolean as the test: "" or null leaves the
 * field absent, whereas a "" in `FURTHER` is copied.
 */
const BLURRED_OR_NOT: WireKeys<MemberFields> = {
  texts: {thumbnailBlurred: 'thumbnail_blur', thumbnailCleaned: 'thumbnail_clean'},
}

const ANSWER: WireKeys<ProfileAnswer> = {
  texts: {question_sentence: 'question_sentence', content: 'content'},
  numbers: {question_id: 'question_id'},
}

const buildAnswer = (answer: Wire) => copyFields({} as ProfileAnswer, answer, ANSWER)

export function buildSimpleProfileFromJson(user: Wire): Utilisateur {
  // These fields are assigned even if the service sent nothing, unlike those copied by table. The
  // tests differ: 2 is a yes for `isReactivated`, which uses `isSet`, but not for `photoPrivate`,
  // which uses `isOne`. `vanish` is null for 0, "" or a missing value, and "3" becomes 3. A
  // missing list of answers is replaced by an empty one, since `readEach` would throw on
  // undefined.
  const member = Object.assign(buildListedMember(user), {
    emailOk: isSet(user.email_ok),
    displayUpdateFirstname: isSet(user.display_update_firstname),
    isBirthday: isTrue(user.is_birthday),
    isBelgianUser: String(user.country_code ?? '').toLowerCase() === 'be',
    lastSubscriptionDate: text(user.last_subscription_date) ?? '',
    vanish: user.vanish ? Number(user.vanish) : null,
    encourageModalShow: isOne(user.encourage_modal_show),
    dateCreate: convertTimeLocale(user.date_create as string),
    notifyFriendHasRegistered: isOne(user.notify_friend_has_registered),
    photoPrivate: isOne(user.photo_private),
    isReactivated: isSet(user.is_reactivated),
    unshareContactList: isSet(user.unshare_contact_list),
    profileAnswers: readEach((list(user.profile_answers) ?? []).filter(section), buildAnswer),
    connectBy: text(user.connect_by) ?? '',
    fbNickname: text(user.fb_nickname) ?? '',
  })
  copyFields(member, user, FURTHER)
  copyFields(member, user, BLURRED_OR_NOT, Boolean)
  const photo = section(user.primary_photo)
  if (photo) member.primaryPhoto = buildPictureFromJson(photo)
  return member
}

/** Rights that stay unknown if the service leaves them out. */
const RIGHTS: WireKeys<Rights> = {
  flags: {
    visibleSmile: 'smile',
    canInvitation: 'can_invitation',
    noBoostProfile: 'no_boost_profile',
    editEmail: 'edit_email',
    editPassword: 'edit_password',
    editPhone: 'edit_phone',
    canAdvanceSearch: 'can_advance_search',
    faceVerified: 'face_verified',
  },
  numbers: {visitProfileRemain: 'visit_profile_remain'},
  numberLists: {revertProfiles: 'revert_profiles'},
  asSent: {unsubPromoPrice: 'unsub_promo_price', unsubPromoBasePrice: 'unsub_promo_base_price'},
}

/**
 * Assigned before `GRANTED` is copied, so that these fields have a defined value as soon as the
 * reply has a `VISIBILITY` section. This also resets the `connectBy` that the user record filled.
 * Without the section, none of it is applied.
 */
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

/**
 * Copied with `isSet` as the test, so only a filled value replaces its default: `can_unsub_promo:
 * null` leaves false, where the usual test would write null, and `back_profiles_remain: "3"` gives
 * 3. A field added here needs a default in `NO_RIGHTS`, or a refusal would leave it absent.
 */
const GRANTED: WireKeys<Rights> = {
  texts: {
    androidPromoStarttime: 'android_promo_starttime',
    incognitoExpiredDate: 'incognito_expired_date',
    connectBy: 'connect_by',
  },
  flags: {
    canUnsubPromo: 'can_unsub_promo',
    mandatoryPhoto: 'mandatory_photo',
    canEditIncognito: 'edit_incognito',
    incognitoEnable: 'incognito_enable',
  },
  numbers: {
    androidPromoDisplayDay: 'day_android_promo_display',
    backProfileRemain: 'back_profiles_remain',
    superInvitationRemain: 'super_invitation_remain',
    boostNumberRemain: 'boost_number_remain',
    incognitoUse: 'incognito_use',
  },
  asSent: {hasAndroidPromo: 'has_android_promo'},
}

const SIMILAR: WireKeys<SimilarCriteria> = {
  texts: {unit: 'unit'},
  numbers: {
    ageMax: 'ageMax',
    ageMin: 'ageMin',
    latitude: 'latitude',
    longitude: 'longitude',
    maxAge: 'maxAge',
    minAge: 'minAge',
  },
  numberLists: {excludeUserIds: 'exclude_user_ids'},
  asSent: {origin: 'origin'},
}

const BUTTON: WireKeys<MessageButton> = {
  texts: {text: 'text', type: 'type'},
  numbers: {
    action: 'action',
    threadIsRead: 'threadIsRead',
    threadIsReadByRecipient: 'threadIsReadByRecipient',
    thread_id: 'thread_id',
  },
}

const CONTACT: WireKeys<ContactRequest> = {texts: {message: 'message'}, numbers: {id: 'id'}}

/**
 * Read from the button's record, not the contact's. The `thread_id` that `BUTTON` keeps under its
 * own name becomes `threadId` here.
 */
const CONTACT_FROM_BUTTON: WireKeys<ContactRequest> = {
  numbers: {
    threadId: 'thread_id',
    threadIsRead: 'threadIsRead',
    threadIsReadByRecipient: 'threadIsReadByRecipient',
  },
}

/**
 * Only `age` and `tall` become true or false. For the other single criteria "2" becomes 2, and 0
 * stays 0.
 */
const MATCHED: WireKeys<MatchedCriteria> = {
  flags: {age: 'age', tall: 'tall'},
  numbers: {
    hasChild: 'hasChild',
    weddingProject: 'weddingProject',
    religious: 'religious',
    veil: 'veil',
    hairiness: 'hairiness',
    smoke: 'smoke',
    alcohol: 'alcohol',
    practiceSalat: 'practiceSalat',
    marital: 'marital',
    convertReligion: 'convertReligion',
    sect: 'sect',
  },
  numberLists: {origin: 'origin', range: 'range'},
}

/**
 * Gaps in `pays` are closed: {0: "FR", 2: "BE"} becomes ["FR", "BE"].
 */
const COUNTRIES: WireKeys<CountryFilter> = {numbers: {enable: 'enable'}, lists: {pays: 'pays'}}

/**
 * These keys lie directly in `CONTENT`, beside the sections, not in the user record.
 */
const STANDING: WireKeys<MemberFields> = {
  flags: {isBlocked: 'IS_BLOCKED', inBlackList: 'IN_BLACK'},
  numbers: {matchCriteriaPercentage: 'MATCH_CRITERIA_PERCENTAGE'},
}

/** The service's word for an accepted invitation depends on the sex of the member who is shown. */
const isAccepted = (member: Utilisateur, requested: unknown) => requested === (isMan(member) ? 'accepted' : 'ignore')

/**
 * The member must already have its entity, because the status depends on it: for a man "accepted"
 * means accepted and "ignore" is pending, for others it is the reverse. Without a button the
 * thread fields stay absent.
 */
function buildContact(member: Utilisateur, contact: Wire, button: Wire = {}) {
  const request = new ContactRequest({
    dateCreated: convertTimeLocale(contact.datecreated as string),
    from: member,
    status: isAccepted(member, contact.requested) ? ContactRequestStatus.accepted : ContactRequestStatus.pending,
  })
  copyFields(request, contact, CONTACT)
  return copyFields(request, button, CONTACT_FROM_BUTTON)
}

function buildProfile({data: {CONTENT: content}}: ProfileReply, lists: ReferenceLists) {
  // Has to come first, since the answers and the contact's status use `member.entity`. Without
  // `USER` this throws and no profile is built.
  const member = buildSimpleProfileFromJson(content.USER as Wire)
  const similar = section(content.SIMILAR)
  if (similar) member.similarCriteria = copyFields({}, similar.search as Wire, SIMILAR)
  const answers = section(content.PROFIL)
  if (answers) {
    member.myProfilInfo = buildMyProfilInfo(answers.me as Wire, member.entity, lists)
    member.yourProfilInfo = buildYourProfilInfo(answers.you as Wire, member.entity, lists)
  }
  const button = section(content.MESSAGEBUTTON)
  if (button) member.myMessageButton = copyFields<MessageButton>({}, button, BUTTON)
  const contact = section(content.CONTACTREQUEST)
  if (contact) member.contactRequest = buildContact(member, contact, button)
  const countries = section(content.PAYS_FILTER)
  if (countries) member.countryFilter = copyFields<CountryFilter>({}, countries, COUNTRIES)
  const rights = section(content.VISIBILITY)
  if (rights) {
    // Defaults first, then the granted values over them; in the other order the defaults would
    // wipe out what was granted.
    copyFields(Object.assign(member, NO_RIGHTS), rights, GRANTED, isSet)
    copyFields(member, rights, RIGHTS)
  }
  // Counts as a match unless the service says no: a missing value or null gives true, 0 or "false"
  // gives false.
  member.matchAgeCriteria = isSet(content.MATCH_AGE_CRITERIA ?? true)
  const matched = section(content.MATCHED_CRITERIA)
  // Null rather than absent without the section, unlike the optional sections above.
  member.matchedCriteria = matched ? copyFields<MatchedCriteria>({}, matched, MATCHED) : null
  // Defaults for the fields that are copied next. Any key that was sent replaces them, even with
  // null, because the usual test skips only undefined.
  Object.assign(member, {isBlocked: false, matchCriteriaPercentage: 0, inBlackList: false})
  return copyFields(member, content, STANDING)
}

/** `lists` contain the names of the member's origins and languages. Without them our own tables are used. */
export function buildProfilFromJson(reply: ProfileReply, lists: ReferenceLists = {}): Utilisateur {
  try {
    // The reply is taken apart in the parameter list of `buildProfile`, so inside this try: a
    // reply without `data` gets the same error prefix as a fault in a field.
    return buildProfile(reply, lists)
  } catch (error) {
    throw new Error(`Build user error: ${error instanceof Error ? error.message : error}`)
  }
}

/** Leaves out members whose account was deleted. */
export function buildBlocklistFromJson({data}: ProfileReply, lists?: ReferenceLists): BlocklistItem[] {
  // An entry without `TO` gives undefined and is dropped silently. One whose profile can't be
  // built is skipped and reported, but if no entry gives a result, the last error is thrown. The
  // space in `time` becomes "T" to give Date the ISO form, which is read as local time if it has
  // no offset.
  return readEach(data.CONTENT.BLACKLIST, ({TO, time}) =>
    TO
      ? {
          profil: buildProfilFromJson({data: {CONTENT: {USER: TO}}}, lists),
          time: new Date(String(time).replace(' ', 'T')),
        }
      : undefined,
  )
}
