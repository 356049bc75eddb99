import dayjs from 'dayjs'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {isString} from '../input/validation'

/** Whether a text looks like a birth date. It may still name a day that no calendar has. */
export const isBirthdayFormat = (text: unknown) =>
  isString(text) ? /^\d{4}[/-](0?[1-9]|1[0-2])[/-](0?[1-9]|[12]\d|3[01])$/.test(text) : null

/** A date written as "1990-1-5" or "1990-01-05". */
function dayOf(date?: string | null) {
  const [, month, day] = date?.match(/^\d{4}-(\d{1,2})-(\d{1,2})$/) ?? []
  const moment = dayjs(date ?? null)
  // 30 February would be read as a day in March.
  return moment.month() + 1 === Number(month) && moment.date() === Number(day) ? moment : undefined
}

export const isBirthdayValid = (date?: string | null) => dayOf(date) !== undefined

/** Completed years; below 0 for a day to come, not a number for a date that can't be read. */
export function caculateAge(date?: string | null) {
  const birth = dayOf(date)
  return birth ? Math.floor(dayjs().diff(birth, 'year', true)) : Number.NaN
}

/** Too young for the app. A date that can't be read is both too young and too old. */
export const notOlderEnough = (date?: string | null) => !(caculateAge(date) >= MIN_AGE)

export function tooOld(date?: string | null) {
  const age = caculateAge(date)
  return !(age >= 0 && age <= MAX_AGE)
}
