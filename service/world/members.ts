/*
 * Turns the short descriptions of people into complete members, once, when the module is loaded.
 * Defaults for answers and wishes are laid down first and the person's own values over them, while
 * birthday and joining date are computed from the moment of loading.
 */
import {people} from './people'
import type {Person} from './people/person'
import {photosOf} from './pictures'
import {DAY} from './time'
import {towns} from './towns'
import type {Member, OwnAnswers, WishedAnswers} from './types'

const PASSWORD = 'velunora'

const now = new Date()
const dateOf = (time: Date) => time.toISOString().slice(0, 10)
const today = dateOf(now)

/** The day of birth that makes the member as old as written, in whatever year the service runs. */
function bornOn({age, birthday}: Person) {
  const day = birthday === 'today' ? today.slice(5) : birthday
  const hadBirthday = day <= today.slice(5)
  // Both days are padded "MM-DD" strings, so comparing them as text follows the calendar. On 10
  // May 2030 somebody aged 30 with the birthday 08-20 hasn't had it yet, which gives 1999-08-20.
  return `${now.getUTCFullYear() - age - (hadBirthday ? 0 : 1)}-${day}`
}

const practices = {
  1: {religious_practice: [1, 2, 3, 4, 5], practiceSalat: 1, eatHalal: 2},
  2: {religious_practice: [1, 4, 5], practiceSalat: 3, eatHalal: 2},
  3: {religious_practice: [1], practiceSalat: 0, eatHalal: 1},
}

const beards = {beardLight: 2, beardMedium: 3, beardMajestic: 3, moustacheMagnum: 4, moustacheFancy: 4}
const veils: Record<string, number> = {hijab: 1, turban: 2}

/** The answers that must agree with what a member's pictures show. */
const visible = ({sex, look}: Person): OwnAnswers =>
  sex === 'woman' ? {veil: veils[look.hair] ?? 0} : {hairiness: look.beard ? beards[look.beard] : 1}

/**
 * Later entries win: faith sets the practices, the look sets veil or hairiness, and whatever the
 * person states in `me` overrides them all.
 */
const ownAnswers = (person: Person): OwnAnswers => ({
  aim: 3,
  religious: 1,
  religious_commitment: person.faith,
  ...practices[person.faith],
  sect: 1,
  convertReligion: 0,
  smoke: 0,
  alcohol: 0,
  shallChild: 1,
  weddingProject: 2,
  ...visible(person),
  ...person.me,
})

/** Unless somebody says otherwise, men look for women of about their age or younger, and women the other way round. */
const wishedAnswers = ({sex, age, you}: Person): WishedAnswers => ({
  age: sex === 'woman' ? {min: Math.max(18, age - 2), max: age + 10} : {min: Math.max(18, age - 9), max: age + 3},
  religious: 1,
  ...you,
})

function memberOf(person: Person): Member {
  const {handle, id, name, sex, origin, languages, words, presence, membership = 'none', photosPrivate} = person
  const town = towns.find(town => town.name === person.town)
  // Members are built on import, so an unknown town stops the program from loading instead of
  // leaving a profile without a place.
  if (!town) throw new Error(`${name} lives in ${person.town}, which towns.ts lacks`)
  const me = ownAnswers(person)
  return {
    handle,
    id,
    login: handle,
    email: `${handle}@velunora.test`,
    password: PASSWORD,
    sex,
    name,
    birthday: bornOn(person),
    town: town.name,
    region: town.region,
    country: town.country,
    latitude: town.latitude,
    longitude: town.longitude,
    origin,
    languages,
    words,
    says: Object.entries(person.says ?? {}).map(([question, words]) => ({question: Number(question), words})),
    me,
    you: wishedAnswers(person),
    photos: photosOf(person),
    membership,
    presence,
    joined: dateOf(new Date(now.getTime() - person.joined * DAY)),
    ...(me.veil && {hijab: true}),
    ...(photosPrivate && {photosPrivate}),
  }
}

export const members: Member[] = people.map(memberOf)
