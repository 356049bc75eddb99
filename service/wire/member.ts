/*
 * Turns a live member into the records that the client shows: photos, the user record, the rights
 * of the reader and the whole profile. `profile` joins them and adds the private account part or
 * the contact part, depending on whether the viewer reads their own profile. What a record
 * contains depends on the viewer in the view, because waiting photos, blurring, distance and
 * blocking are all decided for that person. Times compared with `Date.now()` are evaluated at each
 * call, so the same member can give another record later.
 */
import {completeness} from '../world/answers'
import {HALF_PRICE} from '../world/catalogue'
import {ContactState} from '../world/contacts'
import {ageOf, isBirthday, letsIn, match} from '../world/match'
import {isApproved} from '../world/moderation'
import {countryName, distanceBetween} from '../world/places'
import {placeOf} from '../world/seed'
import type {LiveMember, LivePhoto} from '../world/state'
import {DAY, HOUR, MINUTE} from '../world/time'
import {passMarks} from './purchases'
import {questionText} from './question'
import {lastConnection, utc, type View} from './view'

/**
 * The same two numbers as `initBy` in an invitation.
 */
export const entityOf = ({sex}: Pick<LiveMember, 'sex'>) => (sex === 'man' ? 1 : 2)

/** 1 there now, 2 there within the last hours, 0 away */
function presenceOf({presence, lastSeen, closed}: LiveMember) {
  // Comes first so that a closed account is away even if its presence still says online.
  // Otherwise, an offline member seen 2 hours ago gives 2, and one seen exactly 3 hours ago gives
  // 0.
  if (closed) return 0
  return presence === 'online' ? 1 : Date.now() - lastSeen < 3 * HOUR ? 2 : 0
}

/** Private photos are blurred for everybody except their owner and the members to whom they were revealed. */
function isBlurredFor(viewer: LiveMember | undefined, member: LiveMember, {world}: View) {
  if (!member.photosPrivate || viewer?.id === member.id) return false
  // The list of revealed owners belongs to the conversation between the two. Without a viewer or a
  // conversation there is no list, and the photos stay blurred.
  return !(viewer && world.conversations.between(viewer.id, member.id)?.revealed.includes(member.id))
}

/**
 * Uses `||`, so an empty file name also falls back to the id: photo 12 becomes "12.jpg".
 */
const fileOf = (photo: LivePhoto) => photo.file || `${photo.id}.jpg`

export function photo(view: View, member: LiveMember, shot: LivePhoto) {
  // Decided by owner and viewer, not by the single photo, so one reply blurs either all of a
  // member's photos or none. The choice only changes the path, and `thumbnail` repeats the same
  // address.
  const isBlurred = isBlurredFor(view.viewer, member, view)
  const url = view.at(`/photos/${isBlurred ? 'blurred/' : ''}${fileOf(shot)}`)
  const {x, y, w, h} = shot.face
  return {
    id: shot.id,
    url,
    thumbnail: url,
    state: shot.state,
    is_blurred: isBlurred,
    crop_region: {x, y, w, h, ow: shot.width, oh: shot.height},
  }
}

/** The photos in which the viewer sees the member: those that wait for the team are for their owner alone. */
export const shownPhotos = ({viewer}: View, member: LiveMember) =>
  member.photos.filter(photo => isApproved(photo) || (photo.state === 'DEFAULT' && viewer?.id === member.id))

/** A member's user record, the same in lists, conversations, invitations and on the profile. */
export function user(view: View, member: LiveMember) {
  const {viewer, language, at, world} = view
  const photos = shownPhotos(view, member)
  // The first photo that this viewer may see is the main one. An owner may therefore get a waiting
  // photo here while others get the first approved one. Without any, `thumbnail` is empty and
  // `primary_photo` is left out.
  const [main] = photos
  const picture = main && photo(view, member, main)
  // The order of the arguments is that of `IS_BLOCKED` in `profile`; the reverse order asks about
  // the other direction, as `IN_BLACK` does.
  const isBlocked = viewer && world.contacts.isBlockedBy(member, viewer)
  // The score counts words that still wait for approval, but only the photos shown to this viewer,
  // so owner and visitor can get different scores. For private photos the blurred address is sent
  // to everybody, the clean one only if `picture` itself isn't blurred.
  return {
    uuid: member.id,
    entity: entityOf(member),
    name: member.name,
    login: member.login,
    first_name: member.name,
    age: ageOf(member),
    birthdate: member.birthday,
    is_birthday: isBirthday(member),
    is_hijab: member.hijab ? 1 : 0,
    city: member.town,
    region: member.region,
    country: countryName(member.country, language),
    country_code: member.country,
    geoId: placeOf(member),
    latitude: member.latitude,
    longitude: member.longitude,
    distance: viewer ? distanceBetween(viewer, member) : 0,
    origin: member.me.origin ?? [],
    religious: member.me.religious ?? null,
    online: presenceOf(member),
    last_connection: lastConnection(member.lastSeen),
    link: isBlocked ? 'IGNORE' : '',
    summary: member.words,
    summary_detect_language: ['fr'],
    thumbnail: picture?.thumbnail ?? '',
    ...(member.photosPrivate &&
      main && {
        thumbnail_blur: at(`/photos/blurred/${fileOf(main)}`),
        ...(!picture?.is_blurred && {thumbnail_clean: at(`/photos/${fileOf(main)}`)}),
      }),
    ...(picture && {primary_photo: picture}),
    pictures: photos.length,
    photo_private: member.photosPrivate ? 1 : 0,
    onlyPicture: member.preferences.only_pict ? 1 : 0,
    score: completeness(member.me, member.newWords ?? member.words, photos.length),
    fresh: Date.now() - Date.parse(member.joined) < 7 * DAY ? 1 : 0,
    boost: member.boostUntil > Date.now() ? 1 : 0,
    isPremium: member.membership === 'premium',
    profile_answers: (member.says ?? []).map(({question, words}) => ({
      question_id: question,
      question_sentence: questionText(question, language),
      content: words,
    })),
  }
}

/** The part of an account that only its own member may see. */
function account(member: LiveMember) {
  // 0 means that there is no such time. Formatting it would send the start of the epoch as if it
  // were a real date.
  const date = (time: number) => (time ? utc(time) : '')
  // The remaining boost is rounded up to whole minutes, so 61 seconds give 2, and a boost that has
  // ended gives 0 instead of a negative number.
  return {
    email: member.email,
    email_ok: member.emailConfirmed,
    require_validate_by: member.mustVerify,
    // Above 0 the account is already closed, so it can't be suspended or deleted.
    vanish: member.closed ? 1 : 0,
    phone_number: member.phone,
    display_update_firstname: member.canRename,
    date_create: `${member.joined} 09:00:00`,
    signup_country: member.country,
    signup_by: member.signupBy,
    connect_by: member.connectBy,
    ...(member.connectBy === 'facebook' && {fb_nickname: member.name}),
    measurement_system: member.miles ? 1 : 0,
    allow_display_brands: member.shownOnBothBrands ? 1 : 0,
    encourage_modal_show: member.wasEncouraged ? 1 : 0,
    ...passMarks(member),
    boost_remain: Math.max(0, Math.ceil((member.boostUntil - Date.now()) / MINUTE)),
    boost_date: date(member.boostUntil),
    incognito_date: date(member.incognito.until),
  }
}

/**
 * Turns the day part of `utc` round, from YYYY-MM-DD to DD-MM-YYYY, and gives an empty text for 0.
 */
const dayMonthYear = (time: number) => (time ? utc(time).slice(0, 10).split('-').reverse().join('-') : '')

/** What the viewer may do. The client treats a missing right as refused. */
function rights(viewer: LiveMember) {
  // `every` is true for an empty list, so `mandatory_photo` is set for a viewer without photos as
  // well as for one whose photos are all deleted. The promotion fields are sent together or not at
  // all.
  return {
    smile: true,
    can_invitation: true,
    no_boost_profile: viewer.boostUntil < Date.now(),
    edit_email: true,
    edit_password: true,
    edit_phone: true,
    mandatory_photo: viewer.photos.every(({state}) => state === 'DELETED'),
    can_advance_search: true,
    visit_profile_remain: viewer.visitsLeft,
    back_profiles_remain: viewer.backs,
    super_invitation_remain: viewer.superInvitations,
    edit_incognito: viewer.incognito.until > Date.now() || viewer.membership === 'premium',
    incognito_enable: viewer.incognito.enabled,
    incognito_use: viewer.incognito.use,
    incognito_expired_date: dayMonthYear(viewer.incognito.until),
    boost_number_remain: viewer.boosts,
    face_verified: viewer.faceVerified,
    revert_profiles: viewer.hidden,
    connect_by: viewer.connectBy,
    ...(viewer.promotedSince && {
      has_android_promo: HALF_PRICE,
      android_promo_starttime: utc(viewer.promotedSince),
      day_android_promo_display: 3,
    }),
  }
}

function contact({world}: View, viewer: LiveMember, member: LiveMember) {
  // Only `Open` turns the button into one that writes a message; any other state makes it an
  // invitation.
  const action = world.contacts.stateFor(viewer, member)
  // Without a contact `CONTACTREQUEST` is left out altogether. With one, pending and refused look
  // alike to the client: both give 'not-allow'.
  const invitation = world.contacts.between(viewer.id, member.id)
  const thread = world.conversations.between(viewer.id, member.id)
  // An accepted contact is marked by the sex of the member whose profile it is.
  const accepted = member.sex === 'man' ? 'accepted' : 'ignore'
  return {
    MESSAGEBUTTON: {
      action,
      text: action === ContactState.Open ? 'write_message' : '',
      type: action === ContactState.Open ? 'message' : 'invitation',
      thread_id: thread?.id ?? 0,
      threadIsRead: thread && world.conversations.unreadOf(thread, viewer).length > 0 ? 0 : 1,
      threadIsReadByRecipient: thread && world.conversations.unreadOf(thread, member).length > 0 ? 0 : 1,
    },
    ...(invitation && {
      CONTACTREQUEST: {
        id: invitation.id,
        message: invitation.message,
        datecreated: utc(invitation.created),
        requested: invitation.status === 'accepted' ? accepted : 'not-allow',
      },
    }),
  }
}

/** The search by which the client finds others like the member. */
function alike(member: LiveMember) {
  const {id, latitude, longitude} = member
  // Three years to either side, but not below 18: a member of 40 gives 37 to 43, one of 19 gives
  // 18 to 22. Both bounds are sent under two names each, so they are worked out once.
  const [youngest, oldest] = [Math.max(18, ageOf(member) - 3), ageOf(member) + 3]
  return {
    origin: member.me.origin ?? [],
    ageMin: youngest,
    ageMax: oldest,
    minAge: youngest,
    maxAge: oldest,
    latitude,
    longitude,
    unit: 'DEG',
    exclude_user_ids: [id],
  }
}

/** The whole profile reply. */
export function profile(view: View, viewer: LiveMember, member: LiveMember) {
  // Decides which parts are sent. An owner gets the account fields, waiting words as `summary_tmp`
  // and the country filter; another viewer gets the search for similar members and the contact
  // button. Spreading `false` adds no fields.
  const isOwn = viewer.id === member.id
  return {
    USER: {...user(view, member), ...(isOwn && account(member))},
    PROFIL: {
      me: {...member.me, summary: member.words, ...(isOwn && member.newWords && {summary_tmp: member.newWords})},
      you: member.you,
    },
    VISIBILITY: rights(viewer),
    ...(isOwn
      ? {PAYS_FILTER: {enable: viewer.countryFilter.enable ? 1 : 0, pays: viewer.countryFilter.countries}}
      : {SIMILAR: {search: alike(member)}, ...contact(view, viewer, member)}),
    IS_BLOCKED: view.world.contacts.isBlockedBy(member, viewer),
    IN_BLACK: view.world.contacts.isBlockedBy(viewer, member),
    MATCH_AGE_CRITERIA: letsIn(viewer, member),
    MATCH_CRITERIA_PERCENTAGE: match(viewer, member).percentage,
    // The other way round: the client marks them among the member's own wishes.
    MATCHED_CRITERIA: match(member, viewer).matched,
  }
}
