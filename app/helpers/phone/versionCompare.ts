/** 1 if the first version is higher, -1 if the second is, 0 if they are equal; false unless both are strings. */
export function versionCompare(a: unknown, b: unknown): 1 | -1 | 0 | false {
  if (typeof a !== 'string' || typeof b !== 'string') return false
  const [first, second] = [a.split('.'), b.split('.')]
  for (let place = 0; place < Math.max(first.length, second.length); place++) {
    // A missing part counts as 0: 1.0 equals 1. A part that isn't a number counts as equal.
    const difference = Number.parseInt(first[place] || '0', 10) - Number.parseInt(second[place] || '0', 10)
    if (difference) return difference > 0 ? 1 : -1
  }
  return 0
}
