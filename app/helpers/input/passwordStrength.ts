import {STYLES} from '#/app/config/theme'
import type {Translate} from '#/app/i18n/getDico'
import type {TextKey} from '#/app/i18n/translations'

/** Attackers know the alphabet and the keyboard, so a neighbouring character in one of these rows adds no strength. */
const ROWS = [
  'abcdefghijklmnopqrstuvwxyz',
  '01234567890',
  'azertyuiop',
  'qsdfghjklm',
  'wxcvbn',
  'qwertyuiop',
  'asdfghjkl',
  'zxcvbnm',
]

const KINDS = [
  {signs: /[a-z]/, count: 26},
  {signs: /[A-Z]/, count: 26},
  {signs: /\d/, count: 10},
  {signs: /[^a-zA-Z\d]/, count: 19},
]

const isExpected = (sign: string, next: string) =>
  sign === next || ROWS.some(row => row.includes(sign + next) || row.includes(next + sign))

/** How strong a password is, from 0 to 100: roughly the number of yes-or-no questions that it takes to guess it. */
export function checkPass(password?: string | null) {
  if (!password) return 0
  const signs = [...password.toLowerCase()]
  const surprises = signs
    .slice(1)
    .flatMap((next, index) => (isExpected(signs[index]!, next) ? [] : signs[index] + next))
  const choices = KINDS.reduce((sum, {signs, count}) => sum + (signs.test(password) ? count : 0), 0)
  return Math.min(100, Math.floor((1 + new Set(surprises).size) * Math.log2(choices)))
}

const LEVELS = [
  {from: 67, label: 'strong', color: STYLES.GREEN},
  {from: 33, label: 'medium', color: STYLES.YELLOW},
  {from: 0, label: 'weak', color: STYLES.RED},
] as const satisfies {from: number; label: TextKey; color: string}[]

/** The label below a password field while a new password is typed, and its colour. */
export function checkPasword(translate: Translate, password?: string | null) {
  const score = checkPass(password)
  const {label, color} = LEVELS.find(({from}) => score >= from)!
  return {color, progressbar: translate(label)}
}
