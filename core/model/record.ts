import {crashReporter} from '#/platform/vendors/crashReporter'

/** A record from the service's JSON: any key may be missing, and a number may be a text. */
export type Wire = Readonly<Record<string, unknown>>

/** The service sends "yes" as a number, a text or true. */
export const isOne = (value: unknown) => Number(value) === 1

/** Some fields also hold the word. */
export const isTrue = (value: unknown) => isOne(value) || value === 'true'

/** … and "no" as well. Only the reader of a field knows that "0" or "false" isn't a text that somebody wrote. */
export const isNo = (value: unknown) => value === false || value === 0 || value === '0' || value === 'false'

/** For flags that are only sent if they apply, with whatever content. */
export const isSet = (value: unknown) => Boolean(value) && !isNo(value)

/**
 * The base class of models that may be partial. A field that is declared in a class would exist on every instance as
 * undefined, and overwrite a good value when records are merged. Instances of these classes only have the fields that
 * they were given.
 */
export const recordOf = <Fields extends object>() =>
  class {
    constructor(fields?: Partial<Fields>) {
      Object.assign(this, fields)
    }
  } as new (
    fields?: Partial<Fields>,
  ) => Fields

/** The service may write a text of digits as a number. Anything else isn't a text. */
export const text = (value: unknown) =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : undefined

/** The service may write a number as a text. Other texts aren't numbers; a flag and null stay what they are. */
export function number(value: unknown) {
  if (typeof value !== 'string') return value
  const found = value.trim() ? Number(value) : Number.NaN
  return Number.isNaN(found) ? undefined : found
}

/** The service may write an empty record as an empty list, and a missing one as false. Both are none. */
export const section = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Wire) : undefined

const isPosition = (key: string) => /^\d+$/.test(key)

/** The service may write a list with gaps as a record, with the positions as keys. Other values are returned unchanged. */
export function withoutGaps(value: unknown) {
  const record = section(value)
  return record && Object.keys(record).every(isPosition) ? Object.values(record) : value
}

export function list(value: unknown): unknown[] | undefined {
  const entries = withoutGaps(value)
  return Array.isArray(entries) ? entries : undefined
}

/** The fields of a record that hold neither a list nor another record. */
export const plainValues = (value: unknown): Wire =>
  Object.fromEntries(Object.entries(section(value) ?? {}).filter(([, field]) => typeof field !== 'object'))

/** How each kind of field is read. What can't be shown as a text or isn't a number or a list is undefined. */
const kinds = {
  texts: text,
  /** Null means that the service doesn't know. */
  flags: (value: unknown) => (value === null ? null : isSet(value)),
  /** Also flags that are passed on as numbers. */
  numbers: number,
  lists: list,
  numberLists: (value: unknown) => list(value)?.map(number),
  /** For everything else. */
  asSent: (value: unknown) => value,
}

type Kind = keyof typeof kinds

type KindOf<Value> = [Value] extends [string]
  ? 'texts'
  : [Value] extends [boolean]
    ? 'flags'
    : [Value] extends [number | boolean]
      ? 'numbers'
      : [Value] extends [readonly number[]]
        ? 'numberLists'
        : [Value] extends [readonly unknown[]]
          ? 'lists'
          : 'asSent'

/** The key in the service's record for each field of a model, by the kind of the field. */
export type WireKeys<Fields> = {
  readonly [kind in Kind]?: {
    readonly [field in keyof Fields as KindOf<NonNullable<Fields[field]>> extends kind ? field : never]?: string
  }
}

const isSent = (value: unknown) => value !== undefined

/** Fields that the service left out stay absent; with Boolean as the test, empty values do too. */
export function copyFields<Fields extends object>(
  target: Fields,
  wire: Wire,
  keys: WireKeys<NoInfer<Fields>>,
  isWanted: (value: unknown) => boolean = isSent,
) {
  const fields = target as Record<string, unknown>
  for (const kind in keys) {
    const read = kinds[kind as Kind]
    const names = keys[kind as Kind] as Record<string, string>
    for (const field in names) {
      const value = wire[names[field]!]
      if (isWanted(value)) fields[field] = read(value)
    }
  }
  return target
}

/** The service may write no entries as null or false. Throws if it is no list: a server on the way may answer instead. */
export function entriesOf(value: unknown) {
  const entries = value === null || value === false ? [] : list(value)
  if (!entries) throw new Error('The reply holds no list.')
  return entries
}

/**
 * Reads the entries of a list. Entries without a result are left out, and so are those that can't be read. Throws if
 * none can be.
 */
export function readEach<Entry>(value: unknown, read: (entry: Wire) => Entry | undefined): Entry[] {
  const entries = entriesOf(value)
  const found: Entry[] = []
  let fault: unknown
  for (const entry of entries) {
    try {
      if (typeof entry !== 'object') throw new Error('An entry is no record.')
      const result = read(entry as Wire)
      if (result !== undefined) found.push(result)
    } catch (error) {
      fault = error
    }
  }
  if (!fault) return found
  if (!found.length) throw fault
  crashReporter.record(`Not read: ${fault instanceof Error ? fault.message : fault}`)
  return found
}
