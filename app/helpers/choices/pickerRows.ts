import {normalize} from '#/app/helpers/text/texts'

/** The ids of "keep it to myself" and "no preference" in the lists of origins, countries and languages. */
export const VALUE_KEEP_ON_MYSELF_ORIGIN = 999
export const VALUE_NO_MATTER_ORIGIN = 888

const LAST = [VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN]
const WITHOUT_HEADER = ['keep_it_for_myself', 'no_matter']

type Id = number | string

export interface PickerRow {
  id: Id
  name: string
  countryCode: string
  flag?: string
  type?: 'section-header'
}

export interface PickerOptions {
  /** The member's country, which decides which entries come first. */
  countryCode?: string
  ignoreIds?: readonly Id[]
  /** Adds a header with the letter above the names that begin with it. */
  section?: boolean
}

interface Arrangement<Entry> extends PickerOptions {
  nameOf(entry: Entry): string | undefined
  rowOf(entry: Entry): PickerRow
  isHighlighted(entry: Entry): boolean
}

/**
 * The rows of a long list: the most important entries first, then all others by name. It sorts `entries` in place,
 * since a picker passes the same list each time it opens.
 */
export function pickerRows<Entry extends {id?: Id}>(entries: Entry[], arrangement: Arrangement<Entry>) {
  const {nameOf, rowOf, isHighlighted, ignoreIds = [], section} = arrangement
  const ignored = ignoreIds.map(String)
  const names = new Map(entries.map(entry => [entry, normalize(nameOf(entry) ?? '')]))
  const isLast = (entry: Entry) => Number(LAST.includes(Number(entry.id)))
  entries.sort((a, b) => isLast(a) - isLast(b) || names.get(a)!.localeCompare(names.get(b)!))

  const highlighted: PickerRow[] = []
  const others: PickerRow[] = []
  let letter = ''
  for (const entry of entries) {
    const row = rowOf(entry)
    if (ignored.includes(String(row.id))) continue
    // The service sends the member's own country and its neighbours twice.
    if (row.id) ignored.push(String(row.id))
    if (isHighlighted(entry)) {
      highlighted.push(row)
      continue
    }
    const [first = letter] = normalize(row.name)
    if (section && first !== letter && !WITHOUT_HEADER.includes(row.name)) {
      letter = first
      others.push({id: `section-${letter}`, name: letter, countryCode: '', type: 'section-header'})
    }
    others.push(row)
  }
  return [...highlighted, ...others]
}
