import {isApproved} from './moderation'
import {distanceBetween} from './places'
import type {Answer, LiveMember} from './state'

/** The answer ids, however many there are. */
export const idsOf = (answer: Answer | undefined) =>
  (Array.isArray(answer) ? answer : answer === undefined ? [] : [answer]).map(Number)

type Born = Pick<LiveMember, 'birthday'>

/** "MM-DD" */
const dayOf = (date: Date) =>
  `${String(date.getMonth() + 1).padStart(2, '0')}-${String(date.getDate()).padStart(2, '0')}`

export function ageOf({birthday}: Born, now = new Date()) {
  const years = now.getFullYear() - Number(birthday.slice(0, 4))
  return dayOf(now) < birthday.slice(5) ? years - 1 : years
}

export const isBirthday = ({birthday}: Born, now = new Date()) => birthday.slice(5) === dayOf(now)

/** Whether a member's age filter accepts the other member. */
export const letsIn = ({ageFilter: {enable, from, to}}: LiveMember, other: LiveMember) =>
  !enable || (ageOf(other) >= from && ageOf(other) <= to)

/** The filters by which a member lets only some people come near. */
export function acceptsContact(member: LiveMember, other: LiveMember) {
  const {countryFilter, preferences} = member
  if (!letsIn(member, other)) return false
  if (countryFilter.enable && !countryFilter.countries.includes(other.country)) return false
  return !preferences.only_pict || other.photos.some(isApproved)
}

const inRange = (value: number, range: Answer | undefined) =>
  typeof range === 'object' && 'min' in range ? value >= range.min && value <= range.max : undefined

/** Centimetres, when they are known. */
export const heightOf = ({me}: LiveMember) =>
  typeof me.tall === 'object' && 'actual' in me.tall ? me.tall.actual : undefined

/** The wishes that name the very answers a partner may give. */
const byAnswer = [
  ...['origin', 'marital', 'body', 'degree', 'job', 'hasChild', 'religious', 'weddingProject', 'veil'],
  ...['practiceSalat', 'convertReligion', 'sect'],
]
/** Wishes that only say whether a habit bothers the member, each with the answer that means yes. */
export const habits = {smoke: 4, alcohol: 1}
/** "No matter", and what means the same in the lists of origins. A wish about the veil has an id of its own for it. */
const isOpen = (name: string, wish: number) => [88, 888].includes(wish) || (name === 'veil' && wish === 0)

/** "I keep it to myself" is stored like an answer, but isn't a wish. */
const isWish = (name: string, id: number) => id !== (name === 'origin' ? 999 : 99)

/** 0 anywhere, 1 the same town, 2 region, 3 about a hundred kilometres, 4 country */
const isWithin = (range: number, a: LiveMember, b: LiveMember) =>
  [true, a.town === b.town, a.region === b.region, distanceBetween(a, b) < 100, a.country === b.country][range] ?? true

/** How well `member` meets the wishes of `viewer`, and the answers that do. */
export function match(viewer: LiveMember, member: LiveMember) {
  const {you} = viewer
  const matched: Record<string, true | number | number[]> = {}
  let missed = 0
  const judge = (name: string, fits: boolean | undefined, answer: true | number | number[] = true) => {
    if (fits) matched[name] = answer
    else if (fits === false) missed += 1
  }

  judge('age', inRange(ageOf(member), you.age))
  const height = heightOf(member)
  if (height) judge('tall', inRange(height, you.tall))
  for (const name of byAnswer) {
    const wishes = idsOf(you[name]).filter(id => isWish(name, id))
    if (wishes.length === 0) continue
    const common = idsOf(member.me[name]).filter(answer => wishes.includes(answer))
    const answers = wishes.some(wish => isOpen(name, wish)) ? wishes : common
    judge(name, answers.length > 0, name === 'origin' ? answers : answers[0])
  }
  for (const [name, bothers] of Object.entries(habits)) {
    const [wish] = idsOf(you[name])
    if (wish !== undefined) judge(name, wish !== bothers || idsOf(member.me[name]).includes(0), wish)
  }
  const [range] = idsOf(you.range)
  if (range !== undefined) judge('range', isWithin(range, viewer, member), [range])

  const met = Object.keys(matched).length
  return {matched, percentage: met + missed === 0 ? 50 : Math.round((100 * met) / (met + missed))}
}
