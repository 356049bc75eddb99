/** Choices that look random and are the same at every start. */
export interface Chance {
  between(low: number, high: number): number
  pick<T>(from: readonly T[]): T
}

export function chanceFrom(seed: string): Chance {
  let state = 2166136261
  for (const character of seed) state = Math.imul(state ^ character.codePointAt(0)!, 16777619)
  const next = () => {
    // Each draw advances the state that between and pick share, so results repeat only if the
    // calls keep their order.
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // The result stays below 1, so pick's index stays below the length.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return {
    between: (low, high) => low + next() * (high - low),
    pick: from => from[Math.floor(next() * from.length)]!,
  }
}
