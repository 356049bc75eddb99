import {randomUUID} from 'node:crypto'
import {members} from './members'
import {languageId, originId, townNamed} from './places'
import type {Answers, LiveMember} from './state'
import {DAY} from './time'
import {towns} from './towns'
import type {Member, OwnAnswers, WishedAnswers} from './types'

/** The twelve signs from Capricorn on, by the last day of each month that still belongs to the sign before. */
const lastDays = [19, 18, 20, 19, 20, 20, 22, 22, 22, 22, 21, 21]

function birthSign(birthday: string) {
  const [, month = 1, day = 1] = birthday.split('-').map(Number)
  return day <= lastDays[month - 1]! ? month : (month % 12) + 1
}

function ownAnswers({me, birthday, origin, languages}: Member): Answers {
  const {tall, ...rest}: OwnAnswers = me
  return {
    ...rest,
    ...(tall && {tall: {actual: tall}}),
    birthsign: birthSign(birthday),
    origin: origin.map(originId),
    languages: languages.map(languageId),
  } as Answers
}

function wishedAnswers({origin, languages, ...rest}: WishedAnswers): Answers {
  return {
    ...rest,
    ...(origin && {origin: origin.map(originId)}),
    ...(languages && {languages: languages.map(languageId)}),
  } as Answers
}

const switches = [
  ...['contact_request_accepted', 'contact_request_received', 'message', 'profiles', 'smile', 'visit'].map(
    name => `email_${name}`,
  ),
  ...['offline', 'online'].flatMap(when =>
    ['contact_request_accepted', 'contact_request_received', 'message', 'smile', 'visit'].map(
      name => `push_${when}_${name}`,
    ),
  ),
]

const allOn = Object.fromEntries(switches.map(name => [name, true]))

export const preferenceNames = [...switches, 'only_pict']

/** What each member has of its own and may change: fresh for every member of every service. */
const ownRecords = () => ({
  puk: randomUUID().replaceAll('-', ''),
  blocked: [],
  hidden: [],
  visits: [],
  searches: [],
  preferences: {...allOn, only_pict: false},
  ageFilter: {enable: false, from: 18, to: 99},
  countryFilter: {enable: false, countries: []},
  incognito: {use: 0, enabled: false, until: 0},
})

/** What every member begins with, apart from who she or he is. */
const beginnings = {
  language: 'fr',
  emailConfirmed: true,
  mustVerify: '' as const,
  faceVerified: true,
  canRename: false,
  signupBy: '',
  connectBy: '',
  closed: '' as const,
  miles: false,
  shownOnBothBrands: true,
  wasEncouraged: false,
  invitationsLeft: 15,
  visitsLeft: 1000,
  boosts: 0,
  boostUntil: 0,
  backs: 0,
  superInvitations: 0,
}

/** So that the verification of an account can be tried. */
const UNVERIFIED = 'ismael'

const lastSeenAgo = {online: 0, recently: DAY / 24, away: 3 * DAY}

/** Worked out once for the process, with every field in place: a service then only copies it. */
export const seededMembers: LiveMember[] = members.map((member, index) => {
  const {origin, languages, photos, ...rest} = member
  return {
    ...rest,
    ...beginnings,
    ...ownRecords(),
    me: ownAnswers(member),
    you: wishedAnswers(member.you),
    phone: `+336${String(10_000_000 + index * 137)}`,
    photos: photos.map((photo, index) => ({...photo, id: member.id * 10 + index, state: 'APPROVED'})),
    lastSeen: 0,
    ...(member.membership === 'premium' && {boosts: 2, backs: 5, superInvitations: 3}),
    ...(member.handle === UNVERIFIED && {mustVerify: 'phone' as const}),
  }
})

/** A seeded member as the service starts. */
export function wakeUp(seed: LiveMember): LiveMember {
  const member = {...seed}
  member.me = {...seed.me}
  member.you = {...seed.you}
  member.photos = seed.photos.map(photo => ({...photo}))
  member.lastSeen = Date.now() - lastSeenAgo[seed.presence]
  return Object.assign(member, ownRecords())
}

export interface SignUp {
  name: string
  email: string
  password: string
  phone: string
  birthday: string
  sex: Member['sex']
  origin: number[]
  /** The town's id. */
  place: number
  language: string
  signupBy: string
}

/** Somebody who has just signed up: no photo, no answers, a first name that may still be changed. */
export function newcomer({origin, place, ...details}: SignUp, id: number): LiveMember {
  const town = towns.find(town => town.id === place) ?? towns[0]!
  return {
    ...beginnings,
    ...ownRecords(),
    ...details,
    id,
    handle: details.email,
    login: details.name,
    town: town.name,
    region: town.region,
    country: town.country,
    latitude: town.latitude,
    longitude: town.longitude,
    words: '',
    me: {origin, birthsign: birthSign(details.birthday)},
    you: {},
    photos: [],
    membership: 'none',
    presence: 'online',
    joined: new Date().toISOString().slice(0, 10),
    emailConfirmed: false,
    canRename: true,
    lastSeen: Date.now(),
  }
}

/** The town's id, by which the client names a place. */
export const placeOf = ({country, town}: Pick<Member, 'country' | 'town'>) => townNamed(country, town)?.id ?? 0
