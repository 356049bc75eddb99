/** Ids of members, threads and messages are numbers in some places and texts in others. */
export type Id = number | string

export function sameId(one: unknown, other: unknown): boolean {
  return one != null && other != null && String(one) === String(other)
}

/** All items in the order of their first appearance. If several have the same key, only the first is kept. */
export function unionBy<Item>(keyOf: (item: Item) => unknown, ...lists: (readonly Item[])[]): Item[] {
  const items = new Map<unknown, Item>()
  for (const list of lists) {
    for (const item of list) {
      const key = keyOf(item)
      if (!items.has(key)) items.set(key, item)
    }
  }
  return [...items.values()]
}

/** Removes those entries from the slice's list. Returns the same slice if it has none of them. */
export const withoutEntries = <State extends {data: readonly unknown[] | null}>(
  state: State,
  isGone: (entry: NonNullable<State['data']>[number]) => boolean,
): State => (state.data?.some(isGone) ? {...state, data: state.data.filter(entry => !isGone(entry))} : state)

/** Replaces those entries of the slice's list. Returns the same slice if it has none of them. */
export const withChangedEntries = <State extends {data: readonly unknown[] | null}>(
  state: State,
  isMeant: (entry: NonNullable<State['data']>[number]) => boolean,
  change: (entry: NonNullable<State['data']>[number]) => NonNullable<State['data']>[number],
): State =>
  state.data?.some(isMeant)
    ? {...state, data: state.data.map(entry => (isMeant(entry) ? change(entry) : entry))}
    : state

/** The fields of a record that are set. Others would overwrite known values when records are merged. */
export const knownFields = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as Partial<Fields>

/**
 * Whether two plain values hold the same data. Only for form values and replies: a member and its contact request refer
 * to each other, so the comparison would never end.
 */
export function sameData(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false
  if (Array.isArray(one) !== Array.isArray(other)) return false
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime()
  const [fields, others] = [Object.entries(one), other as Record<string, unknown>]
  return (
    fields.length === Object.keys(others).length &&
    fields.every(([name, value]) => name in others && sameData(value, others[name]))
  )
}
