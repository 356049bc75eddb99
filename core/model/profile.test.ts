/*
 * Checks the conversion of whole profile replies and of the smaller records built from the same
 * parts: pictures, blocked members and invitations. Small replies are wrapped by `replyOf`, while
 * `answersOf` and `wishesOf` return one half of the answers, so that a case only states the field
 * it is about. Many expectations use `toMatchObject`, which ignores additional properties; where a
 * field has to be absent, a separate check says so.
 */
import {convertTimeLocale} from '#/core/config/formatting'
import {buildContactRequestFromJson, buildContactRequestsFromJson} from './invitation'
import {Utilisateur} from './member'
import {
  buildBlocklistFromJson,
  buildPictureFromJson,
  buildProfilFromJson,
  buildSimpleProfileFromJson,
  type ProfileReply,
} from './profile'
import type {Wire} from './record'
import {sampleLists, sampleProfile} from './sampleProfile'

const replyOf = (content: Wire): ProfileReply => ({data: {CONTENT: content}})
/**
 * Fills in an empty `you`, because a profile that has answers but no wishes is rejected. Unless
 * told otherwise the member is a man, 1, and the sample lists are loaded.
 */
const answersOf = (me: Wire, lists = sampleLists, entity: number | string = 1) =>
  buildProfilFromJson(replyOf({USER: {entity}, PROFIL: {me, you: {}}}), lists).myProfilInfo
const wishesOf = (you: Wire, lists = sampleLists, entity: number | string = 1) =>
  buildProfilFromJson(replyOf({USER: {entity}, PROFIL: {me: {}, you}}), lists).yourProfilInfo

test('a complete profile', () => {
  const amina = buildProfilFromJson(sampleProfile, sampleLists)
  expect(amina).toMatchObject({
    id: 2001,
    uuid: 2001,
    username: 'Amina',
    emailOk: true,
    isBelgianUser: true,
    geoId: 2800866,
    isHijab: true,
    photoPrivate: true,
    boost: 0,
    vanish: 0,
    encourageModalShow: true,
    dateCreate: convertTimeLocale('2024-03-01 10:00:00'),
    primaryPhoto: {id: 71, state: 'APPROVED', is_blur: false, crops: {w: 100}},
    profileAnswers: [{question_id: 3}],
    myMessageButton: {action: 0, thread_id: 44},
    matchCriteriaPercentage: 72,
    matchedCriteria: {origin: [2], age: true, smoke: 4},
    connectBy: 'google',
    visitProfileRemain: 8,
    backProfileRemain: 0,
    superInvitationRemain: 3,
    hasAndroidPromo: null,
    incognitoExpiredDate: '',
  })
  // An absent field differs from an undefined one when members are merged by spreading, so this
  // checks the property and not its value.
  expect(amina).not.toHaveProperty('thumbnailBlurred')
  // `toBe` demands the very same object: the invitation points back to the member and not to a
  // copy.
  expect(amina.contactRequest?.from).toBe(amina)
  expect(amina.contactRequest).toMatchObject({id: 301, status: 1, threadId: 44, message: 'Salam Amina'})
  // The labels follow her own sex, hence "entity_woman", and a question without an answer, like
  // `hairiness`, is null.
  expect(amina.myProfilInfo).toMatchObject({
    tall: 168,
    body: {name: 'athletic'},
    hobbies: [{id: 12}, {id: 29}],
    marital: {name: 'marital_1_entity_woman', gender: {name: 'gender_2_pid'}},
    residence: {name: 'residence_5_entity_woman'},
    smoke: {name: 'i_do_not_smoke'},
    hairiness: null,
    practiceSalat: {name: 'practice_salat_everyday'},
    religiousPractice: [{id: 1}, {id: 4}],
    workAfterMarriage: {id: 1},
    summary: 'Je cherche une personne sincère.',
    languages: [
      {id: 11, name: 'Français'},
      {id: 12, name: 'Arabe'},
    ],
  })
  // The wishes of a woman are about a man, so the marital status has the label "entity_man".
  expect(amina.yourProfilInfo).toMatchObject({
    ageMin: 28,
    ageMax: 40,
    body: {name: 'body_1_pid'},
    marital: {name: 'marital_1_entity_man'},
    smoke: [{name: 'that_bothers_me'}],
    rangeTall: {min: 170, max: 195},
    range: {id: 4},
    readyMarry: {name: 'he_is_ready_to_move'},
    hobbies: [{name: 'it_doesnt_matter_to_me'}],
    jobs: [],
    acceptingMyChildren: null,
  })
  // `jobs` is an empty list, which has no first answer, so `job` isn't set, not even to null.
  expect(amina.yourProfilInfo).not.toHaveProperty('job')
})

test('a profile with only the member’s data', () => {
  // No lists are passed here, so they must be optional. The wire says `is_hijab` 1, but for a man
  // the result is false.
  const member = buildProfilFromJson(replyOf({USER: {uuid: 5, entity: 1, is_hijab: 1}}))
  expect(member).toMatchObject({
    isHijab: false,
    matchAgeCriteria: true,
    isBlocked: false,
    matchCriteriaPercentage: 0,
    matchedCriteria: null,
    inBlackList: false,
  })
  for (const absent of ['myProfilInfo', 'yourProfilInfo', 'myMessageButton', 'contactRequest', 'mandatoryPhoto']) {
    expect(member).not.toHaveProperty(absent)
  }
})

// Flags arrive as texts in more than one spelling. A `vanish` of 0 becomes null, other numbers
// stay, and `geoId` wins over `geoid` if both were sent.
test.each([
  [{is_birthday: 'true'}, {isBirthday: true}],
  [{is_birthday: '1'}, {isBirthday: true}],
  [{photo_private: '1'}, {photoPrivate: true}],
  [{vanish: 0}, {vanish: null}],
  [{vanish: 3}, {vanish: 3}],
  [{}, {vanish: null, profileAnswers: [], dateCreate: '', connectBy: ''}],
  [{geoId: 4, geoid: 5}, {geoId: 4}],
])('a member’s values %j are converted', (user, expected) => {
  expect(buildSimpleProfileFromJson(user)).toMatchObject(expected)
})

// The same word gives a different status depending on the sex: "accepted" is 1 on the profile of a
// man and 0 on that of a woman, and "ignore" is the reverse. A pending "waiting" is 0.
test.each([
  [1, 'accepted', 1],
  [2, 'accepted', 0],
  [1, 'ignore', 0],
  [2, 'ignore', 1],
  [2, 'waiting', 0],
])('the status of the invitation on a profile of sex %i with "%s"', (entity, requested, status) => {
  expect(buildProfilFromJson(replyOf({USER: {entity}, CONTACTREQUEST: {requested}})).contactRequest?.status).toBe(
    status,
  )
})

// Each case is an odd way of sending nothing. The profile has to open all the same, with an empty
// list of answers in words.
test.each<[string, Wire]>([
  ['its only words are null', {USER: {profile_answers: [null]}}],
  ['its only words are no record', {USER: {profile_answers: ['Paris']}}],
  ['no languages are written as false', {USER: {}, PROFIL: {me: {languages: false}, you: {languages: false}}}],
  ['no languages are written as an empty text', {USER: {}, PROFIL: {me: {languages: ''}, you: {languages: ''}}}],
])('a profile can be opened although %s', (_, content) => {
  expect(buildProfilFromJson(replyOf(content), sampleLists).profileAnswers).toEqual([])
})

test('origins have the order and the names of the service’s list', () => {
  // The ids are sent out of order on purpose: 2 comes first because the list has it first, and 77
  // is dropped because the list doesn't have it.
  expect(answersOf({origin: [5, 2, 77]})?.origin).toMatchObject([
    {id: 2, name: 'Maroc', flag: '/ma.png', nationality: {male: 'Marocain'}, gender: {id: 1}},
    {id: 5, name: 'DZ'},
  ])
  // A single id, even as a text, gives a single answer and not a list with one element.
  expect(wishesOf({origin: '5'})?.origin).toMatchObject({id: 5, name: 'DZ', gender: {id: 1}})
  expect(wishesOf({origin: '5'})?.origin).not.toHaveProperty('flag')
  // With no list loaded our own table is used. There the label depends on the sex, and the unknown
  // id 9 stays in its place as null.
  expect(answersOf({origin: [1, 9]}, {}, 2)?.origin).toMatchObject([{name: 'origin_1_entity_woman'}, null])
})

test('nobody is said to speak a language before the service’s list tells which one it is', () => {
  // The ids 1 and 3 remain as answers with an empty name; only 999 has a label in our own table.
  const names = answersOf({languages: [1, 3, 999]}, {})?.languages?.map(answer => answer?.name)
  expect(names).toEqual(['', '', 'keep_it_for_myself'])
})

test('an origin that the list doesn’t contain is left out', () => {
  // The smoking answer shows that the unlisted origin doesn't stop the other answers from being
  // built.
  const info = answersOf({origin: 77, smoke: 4})
  expect(info?.smoke).toMatchObject({name: 'i_smoke_regularly'})
  expect(info).not.toHaveProperty('origin')
})

test('an unknown answer in a list is null, and so is an unanswered question', () => {
  // The unknown 42 keeps its position as null, and the single field takes the first element, which
  // is answer 1.
  expect(answersOf({body: [1, 42]})).toMatchObject({bodies: [{name: 'body_1_pid'}, null], body: {id: 1}})
  expect(answersOf({body: null})).toMatchObject({bodies: null, body: null})
})

test.each([
  ['no member', {}],
  ['answers without wishes', {USER: {}, PROFIL: {me: {}}}],
  ['a similar search without its criteria', {USER: {}, SIMILAR: {}}],
])('%s is rejected as a profile', (_, content) => {
  // The dot at the end of the pattern requires some text after the prefix, so the cause of the
  // failure has to be part of the message.
  expect(() => buildProfilFromJson(replyOf(content))).toThrow(/^Build user error: ./)
})

test.each([5, 'none'])('%j in place of a list of answers is rejected as a profile', body => {
  expect(() => answersOf({body})).toThrow(/^Build user error: ./)
})

test('a photo without a face has no crop region', () => {
  // The id is converted from text to a number, and an empty region gives no `crops`. `toEqual`
  // would also accept a field that is undefined.
  expect(buildPictureFromJson({id: '7', crop_region: {}})).toEqual({id: 7})
})

test('blocked members, without those whose account was deleted', () => {
  // The second entry is left out because of its missing member. The third has no time and is kept
  // nevertheless.
  const entries = [
    {TO: {uuid: 1, name: 'Karim'}, time: '2025-01-05 18:30:00'},
    {TO: null, time: '2025-01-04 18:30:00'},
    {TO: {uuid: 2}},
  ]
  const blocked = buildBlocklistFromJson(replyOf({BLACKLIST: entries}))
  expect(blocked.map(({profil}) => profil.uuid)).toEqual([1, 2])
  // The time is read as local time, and months count from 0 in this constructor, so January is 0.
  expect(blocked[0]?.time).toEqual(new Date(2025, 0, 5, 18, 30))
})

test('invitations, without those whose member was deleted', () => {
  // The status and a read flag are sent as texts, to show that both are converted, and
  // `dateUpdated` is missing, which gives an empty text.
  const invitation = {
    id: 9,
    USER: {uuid: 1, name: 'Karim'},
    dateCreated: '2025-01-05 18:30:00',
    status: '2',
    threadIsRead: '1',
    threadIsReadByRecipient: 0,
    thread_id: 33,
    initBy: 2,
  }
  const [request, ...others] = buildContactRequestsFromJson([invitation, {id: 10, USER: null}])
  expect(others).toEqual([])
  expect(request).toMatchObject({
    id: 9,
    from: {username: 'Karim'},
    dateCreated: convertTimeLocale('2025-01-05 18:30:00'),
    dateUpdated: '',
    threadIsRead: true,
    threadIsReadByRecipient: false,
    threadId: 33,
  })
  expect(request?.isRefused()).toBe(true)
  expect(buildContactRequestFromJson({...invitation, status: 1}).isRefused()).toBe(false)
})

test('a copy of a member keeps the unchanged values and the time when it was loaded', () => {
  const member = buildProfilFromJson(sampleProfile, sampleLists)
  member.lastFetchedTime = 5
  // The second spread may only carry the fields it was given, otherwise its undefined name would
  // overwrite "Amina". The time has to be passed along too, because the constructor sets the
  // current one when it is missing.
  const copy = new Utilisateur({...member, ...new Utilisateur({lastFetchedTime: 5, online: 2})})
  expect(copy).toMatchObject({name: 'Amina', lastFetchedTime: 5})
  expect(copy.getStatusOnline()).toBe('status--away')
  expect(member.getStatusOnline()).toBe('status--online')
  // A precision of -1 allows a difference of less than 5 seconds, which covers the rounding down
  // and a slow run.
  expect(new Utilisateur().lastFetchedTime).toBeCloseTo(Date.now() / 1000, -1)
})
