import dayjs from 'dayjs'
import {isString} from '#/app/helpers/input/validation'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'

/** Whether a text has the form of a birth date. It may still be a day that doesn't exist, such as 30 February. */
export const isBirthdayFormat = (text: unknown) =>
  isString(text) ? /^\d{4}[/-](0?[1-9]|1[0-2])[/-](0?[1-9]|[12]\d|3[01])$/.test(text) : null

/** A date written as "1990-1-5" or "1990-01-05". */
function dayOf(date?: string | null) {
  const [, month, day] = date?.match(/^\d{4}-(\d{1,2})-(\d{1,2})$/) ?? []
  const moment = dayjs(date ?? null)
  // 30 February would be parsed as a day in March.
  return moment.month() + 1 === Number(month) && moment.date() === Number(day) ? moment : undefined
}

export const isBirthdayValid = (date?: string | null) => dayOf(date) !== undefined

/** The age in completed years. Negative for a future date, NaN for an invalid one. */
export function caculateAge(date?: string | null) {
  const birth = dayOf(date)
  if (!birth) return Number.NaN
  const now = dayjs()
  // Whoever is born on 29 February is a year older on 1 March, not on the 28th.
  const isYetToCome = now.format('MMDD') < birth.format('MMDD')
  return now.year() - birth.year() - Number(isYetToCome)
}

/** Whether a member is too young for the app. An invalid date counts as both too young and too old. */
export const notOlderEnough = (date?: string | null) => !(caculateAge(date) >= MIN_AGE)

export function tooOld(date?: string | null) {
  const age = caculateAge(date)
  return !(age >= 0 && age <= MAX_AGE)
}
