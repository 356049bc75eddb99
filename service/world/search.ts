/*
 * Turns the fields of a search into a single test for members. `isFoundBy` first refuses fields it
 * doesn't know, then returns a function that demands every field given. Fields that hold answer
 * ids go through `answerTests`, the rest through `otherTests`, which may read several fields at
 * once.
 */
import type {Fields} from '../http/fields'
import {misuse} from '../http/reply'
import {ageOf, habits, heightOf, idsOf} from './match'
import {isApproved} from './moderation'
import {distanceBetween, regionId} from './places'
import type {LiveMember} from './state'
import {DAY} from './time'

/**
 * One id in common is enough: answers [1, 4] match a wish for [4, 7]. An empty wish matches
 * nobody.
 */
const hasOne = (answer: string) => (member: LiveMember, wanted: number[]) =>
  idsOf(member.me[answer]).some(id => wanted.includes(id))

/** If a habit bothers the searcher, only members without that habit match. Any other wish matches everybody. */
const without = (answer: string, bothers: number) => (member: LiveMember, wanted: number[]) =>
  !wanted.includes(bothers) || idsOf(member.me[answer]).includes(0)

type Test = (member: LiveMember, wanted: number[]) => boolean

/** Fields that hold answer ids. */
const answerTests: Record<string, Test> = {
  origin: hasOne('origin'),
  status: hasOne('marital'),
  hasChild: hasOne('hasChild'),
  religious_commitment: hasOne('religious_commitment'),
  body: hasOne('body'),
  degree: hasOne('degree'),
  hairiness: hasOne('hairiness'),
  practiceSalat: hasOne('practiceSalat'),
  weddingProject: hasOne('weddingProject'),
  readyMarry: hasOne('readyMarry'),
  convertReligion: hasOne('convertReligion'),
  feel_partner_has_children: hasOne('feel_partner_has_children'),
  // Any id given switches this on, whichever it is; members whose answer includes 3 are then ruled
  // out.
  acceptMyChildren: (member, wanted) => wanted.length === 0 || !hasOne('feel_partner_has_children')(member, [3]),
  veil: hasOne('veil'),
  // A wish that includes 0 lets everybody through; otherwise the member's answer must include 1 or
  // 2, whatever else was asked.
  eatHalal: (member, wanted) => wanted.includes(0) || hasOne('eatHalal')(member, [1, 2]),
  smoke: without('smoke', habits.smoke),
  alcohol: without('alcohol', habits.alcohol),
}

/**
 * Both limits count as inside. A missing limit falls back to infinity, and a member whose value is
 * unknown passes instead of being dropped.
 */
const between = (value: number | undefined, least = Number.NEGATIVE_INFINITY, most = Number.POSITIVE_INFINITY) =>
  value === undefined || (value >= least && value <= most)

/** The other fields, each given the member and the whole search. */
const otherTests: Record<string, (member: LiveMember, search: Fields) => boolean> = {
  minAge: (member, search) => between(ageOf(member), search.number('minAge')),
  maxAge: (member, search) => between(ageOf(member), undefined, search.number('maxAge')),
  minTall: (member, search) => between(heightOf(member), search.number('minTall')),
  maxTall: (member, search) => between(heightOf(member), undefined, search.number('maxTall')),
  online: ({presence}) => presence === 'online',
  pictures: ({photos}) => photos.some(isApproved),
  recentProfil: ({joined}) => Date.now() - Date.parse(joined) < 30 * DAY,
  // Cuts the day out of "YYYY-MM-DD": "1994-03-07" gives "07", and `Number` makes it 7, so that it
  // equals a plain 7 in the search.
  birthDay: ({birthday}, search) => Number(birthday.slice(8)) === search.number('birthDay'),
  birthMonth: ({birthday}, search) => Number(birthday.slice(5, 7)) === search.number('birthMonth'),
  login: ({name}, search) => name.toLowerCase().includes(search.text('login').toLowerCase()),
  country: ({country}, search) => country === search.text('country').toUpperCase(),
  // Accepts a region by its id as text or by its name.
  region: ({country, region}, search) =>
    search.texts('region').some(wanted => [String(regionId(country, region)), region].includes(wanted)),
  distance: (member, search) => {
    const position = {latitude: search.number('latitude') ?? 0, longitude: search.number('longitude') ?? 0}
    return between(distanceBetween(position, member), undefined, search.numbers('distance').at(-1))
  },
  // These say nothing about a member by themselves, but must be listed, or `isFoundBy` would
  // refuse them as unknown.
  latitude: () => true,
  longitude: () => true,
  unit: () => true,
}

/** Whether a member is what a search asks for. */
export function isFoundBy(search: Fields) {
  const names = search.names()
  const stray = names.find(name => !answerTests[name] && !otherTests[name])
  if (stray) throw misuse(`unknown field "search[${stray}]"`)
  // A false from `answerTests` stands, since `??` moves on only when there is no such test. A
  // search without fields finds everybody.
  return (member: LiveMember) =>
    names.every(name => answerTests[name]?.(member, search.numbers(name)) ?? otherTests[name]?.(member, search))
}
