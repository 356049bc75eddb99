import {distanceBetween} from './places'
import type {Answer, LiveMember} from './state'

const listOf = (answer: Answer | undefined) => (Array.isArray(answer) ? answer : answer === undefined ? [] : [answer])

type Born = Pick<LiveMember, 'birthday'>

/** "MM-DD" */
const dayOf = (date: Date) =>
  `${String(date.getMonth() + 1).padStart(2, '0')}-${String(date.getDate()).padStart(2, '0')}`

export function ageOf({birthday}: Born, now = new Date()) {
  const years = now.getFullYear() - Number(birthday.slice(0, 4))
  return dayOf(now) < birthday.slice(5) ? years - 1 : years
}

export const isBirthday = ({birthday}: Born, now = new Date()) => birthday.slice(5) === dayOf(now)

const inRange = (value: number, range: Answer | undefined) =>
  typeof range === 'object' && 'min' in range ? value >= range.min && value <= range.max : undefined

const tallOf = ({me}: LiveMember) => (typeof me.tall === 'object' && 'actual' in me.tall ? me.tall.actual : 0)

/** The wishes that name the very answers a partner may give. */
const byAnswer = ['origin', 'marital', 'body', 'degree', 'job', 'hasChild', 'religious', 'weddingProject', 'veil']
/** "No matter", and what means the same in the lists of origins. */
const anything = [88, 888]

/** 0 anywhere, 1 the same town, 2 region, 3 about a hundred kilometres, 4 country */
const isWithin = (range: number, a: LiveMember, b: LiveMember) =>
  [true, a.town === b.town, a.region === b.region, distanceBetween(a, b) < 100, a.country === b.country][range] ?? true

/** How far `member` is what `viewer` wishes for. */
export function match(viewer: LiveMember, member: LiveMember) {
  const {you} = viewer
  const matched: Record<string, unknown> = {}
  const missed: string[] = []
  const judge = (name: string, fits: unknown) => {
    if (fits) matched[name] = fits
    else if (fits !== undefined) missed.push(name)
  }

  const fitsAge = inRange(ageOf(member), you.age)
  judge('age', fitsAge)
  judge('tall', tallOf(member) ? inRange(tallOf(member), you.tall) : undefined)
  for (const name of byAnswer) {
    const wishes = listOf(you[name])
    if (wishes.length === 0) continue
    const common = listOf(member.me[name]).filter(answer => wishes.includes(answer))
    const isOpen = wishes.some(wish => anything.includes(Number(wish)))
    judge(name, isOpen ? wishes : common.length > 0 && (name === 'origin' ? common : common[0]))
  }
  const [range] = listOf(you.range)
  if (range !== undefined) judge('range', isWithin(Number(range), viewer, member) && [range])

  const total = Object.keys(matched).length + missed.length
  return {
    matched,
    fitsAge: fitsAge ?? true,
    percentage: total === 0 ? 50 : Math.round((100 * Object.keys(matched).length) / total),
  }
}
