import dayjs from 'dayjs'
import {text} from '#/core/model/record'

/**
 * Checks a field that somebody else has sent, and that can hold anything. Returns the value in the expected type, or
 * undefined.
 */
type Kind<Value> = (value: unknown) => Value | undefined

const upTo =
  (limit: number): Kind<string> =>
  value => {
    const found = text(value)
    return found && found.length <= limit ? found : undefined
  }

/** A name, a key or another short text. */
export const word = upTo(200)
/** A number or a text, returned unchanged. */
export const key: Kind<string | number> = value => (word(value) ? (value as string | number) : undefined)
/** The type of a stanza's content. */
export const kind: Kind<string> = value => (/^[a-z]/i.test(word(value) ?? '') ? word(value) : undefined)
export const address = upTo(2000)

export const amount: Kind<number> = value => {
  const found = text(value)
  return found && Number.isFinite(Number(found)) ? Number(found) : undefined
}

/** The number of a member, a conversation or a call. */
export const id: Kind<number> = value => {
  const found = amount(value)
  return Number.isSafeInteger(found) && found! > 0 ? found : undefined
}

/** Some senders write flags as texts. */
export const flag: Kind<boolean> = value =>
  ['string', 'number', 'boolean'].includes(typeof value) ? ['1', 'true'].includes(String(value)) : undefined

export const moment: Kind<string> = value => {
  const found = word(value)
  return dayjs(found ?? Number.NaN).isValid() ? found : undefined
}

type Kinds = Readonly<Record<string, Kind<unknown>>>

export type Fields<Of extends Kinds> = {[name in keyof Of]?: NonNullable<ReturnType<Of[name]>>}

/** Keeps only the known fields of a record that somebody else has sent. */
export const record =
  <Of extends Kinds>(kinds: Of): Kind<Fields<Of>> =>
  value => {
    if (!value || typeof value !== 'object') return undefined
    const fields = Object.entries(kinds).map(([name, kind]) => [name, kind((value as Record<string, unknown>)[name])])
    return Object.fromEntries(fields.filter(([, field]) => field !== undefined)) as Fields<Of>
  }

const MOST_ENTRIES = 50

export const listOf =
  <Value>(kind: Kind<Value>): Kind<Value[]> =>
  value =>
    Array.isArray(value)
      ? value.slice(0, MOST_ENTRIES).flatMap(entry => {
          const found = kind(entry)
          return found === undefined ? [] : [found]
        })
      : undefined
