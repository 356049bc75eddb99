/** Members, threads and messages are named by the number 12 in one place and by the text "12" in the next. */
export type Id = number | string

export function sameId(one: unknown, other: unknown): boolean {
  return one != null && other != null && String(one) === String(other)
}

/** All items in order of first appearance, each key once: the first item that has it stays. */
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

/** The slice without those entries of its list; the very same slice when it holds none of them. */
export const withoutEntries = <State extends {data: readonly unknown[] | null}>(
  state: State,
  isGone: (entry: NonNullable<State['data']>[number]) => boolean,
): State => (state.data?.some(isGone) ? {...state, data: state.data.filter(entry => !isGone(entry))} : state)

/** What a record says. A field that is there but not set says nothing, and must not wipe what is known. */
export const knownFields = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as Partial<Fields>

/**
 * Whether two plain values hold the same data. For form values and replies only:
 * a member and its contact request refer to each other, and would never end.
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
