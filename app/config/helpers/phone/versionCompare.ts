/** 1 when the first version is the higher one, -1 when the second is, 0 when they are equal; false unless both are texts. */
export function versionCompare(a: unknown, b: unknown): 1 | -1 | 0 | false {
  if (typeof a !== 'string' || typeof b !== 'string') return false
  const [first, second] = [a.split('.'), b.split('.')]
  for (let place = 0; place < Math.max(first.length, second.length); place++) {
    // A missing part counts as 0: 1.0 is 1. A part that is no number compares as equal.
    const difference = Number.parseInt(first[place] || '0', 10) - Number.parseInt(second[place] || '0', 10)
    if (difference) return difference > 0 ? 1 : -1
  }
  return 0
}
