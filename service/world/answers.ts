/*
 * Turns the answer ids that a client sends into the shapes the service uses, and rates how full a
 * profile is. The side picks one of two tables, and the table gives the shape for each field name.
 * A single unknown name or non-number throws, so no partial result is returned. Both functions
 * treat an unanswered question as a missing key.
 */
import type {Fields} from '../http/fields'
import {misuse} from '../http/reply'
import type {Answers} from './state'

const single = 'one'
const several = 'list'

/** A member's own answers and how the service sends each: one id, or a list of ids even when one was given. */
const own: Record<string, 'one' | 'list' | 'height'> = {
  tall: 'height',
  body: several,
  degree: several,
  job: several,
  marital: several,
  residence: several,
  religious_practice: several,
  hobbies: several,
  languages: several,
  character_traits: several,
  interests: several,
  origin: several,
  aim: single,
  birthsign: single,
  hasChild: single,
  shallChild: single,
  religious: single,
  smoke: single,
  sporty: single,
  veil: single,
  alcohol: single,
  hairiness: single,
  weddingProject: single,
  readyMarry: single,
  convertReligion: single,
  eatHalal: single,
  practiceSalat: single,
  sect: single,
  children_age: single,
  feel_partner_has_children: single,
  has_child_with_partner: single,
  religious_commitment: single,
  first_dating_fantasy: single,
  think_family_non_marriage: single,
  work_after_marriage: single,
  think_family_economics: single,
  think_wife_job: single,
  pilgrimage: single,
}

/** The answers wished for in a partner. */
const wished: Record<string, 'one' | 'list' | 'range'> = {
  age: 'range',
  tall: 'range',
  body: several,
  degree: several,
  hasChild: several,
  job: several,
  marital: several,
  origin: several,
  range: several,
  hobbies: several,
  smoke: several,
  practiceSalat: several,
  weddingProject: several,
  veil: several,
  religious_practice: several,
  character_traits: several,
  interests: several,
  languages: several,
  aim: single,
  religious: single,
  shallChild: single,
  alcohol: single,
  convertReligion: single,
  readyMarry: single,
  eatHalal: single,
  sect: single,
  religious_commitment: single,
  pilgrimage: single,
  accepting_my_children: single,
  feel_partner_has_children: single,
  has_child_with_partner: single,
}

/**
 * The same name can differ by side: tall is one height for "me" but a range for "you", and smoke
 * is one id or a list.
 */
const shapes = {me: own, you: wished}
export type Side = keyof typeof shapes

/** The answers among what a client sent, in the shape in which the service sends them back. */
export function readAnswers(side: Side, fields: Fields): Answers {
  const answers: Answers = {}
  for (const name of fields.names()) {
    const shape = shapes[side][name]
    if (!shape) throw misuse(`unknown field "${side}[${name}]"`)
    const numbers = fields.numbers(name)
    if (numbers.some(Number.isNaN)) {
      throw misuse(`"${side}[${name}]" holds something else than answer ids`)
    }
    const [first] = numbers
    // A name without numbers gets no key at all, so completeness counts it as unanswered.
    if (first === undefined) continue
    if (shape === 'range') {
      const range = fields.within(name)
      // A missing bound falls back to the first number: with 25 first and no max given, max
      // becomes 25.
      answers[name] = {min: range.number('min') ?? first, max: range.number('max') ?? first}
    } else if (shape === 'height') answers[name] = {actual: fields.within(name).number('actual') ?? first}
    else answers[name] = shape === 'list' ? numbers : first
  }
  return answers
}

/** The share of the own answers that a complete profile holds. */
const asked = [
  'tall',
  'body',
  'degree',
  'job',
  'marital',
  'hasChild',
  'hobbies',
  'languages',
  'smoke',
  'religious_commitment',
]

const [NEVER_MARRIED, PRIVATE] = [1, 99]

export const completeness = (me: Answers, words: string, photos: number) => {
  // Wrapping and flattening lets marital be a list, a single id or undefined; undefined matches
  // neither status, so the child question still counts.
  const hasNoChildQuestion = [me.marital].flat().some(status => status === NEVER_MARRIED || status === PRIVATE)
  const names = asked.filter(name => !(name === 'hasChild' && hasNoChildQuestion))
  const filled = names.filter(name => me[name] !== undefined).length + (words ? 2 : 0) + (photos > 0 ? 2 : 0)
  // Words and photos weigh two answers each, hence the 4. Seven of ten answers plus a photo give 9
  // of 14, so 0.64; without the child question the divisor is 13.
  return Math.round((100 * filled) / (names.length + 4)) / 100
}
