/**
 * In milliseconds. Long, since a busy machine may be slow without anything being broken. `PATIENCE=5` (seconds) helps
 * while writing a test.
 */
export const PATIENCE = Number(process.env.PATIENCE || 100) * 1000

/** In milliseconds. */
const [SHORTEST_PAUSE, LONGEST_PAUSE] = [5, 100]

/**
 * Calls `look` repeatedly until it finds something, and returns that. The pauses are longer than the looks, which would
 * otherwise slow down what they wait for.
 */
export async function until<Found>(look: () => Found | Promise<Found>) {
  // Created here, so that its stack trace contains the line that waited.
  const inVain = new Error(`Waited in vain for ${look}`)
  const end = Date.now() + PATIENCE
  do {
    const begun = Date.now()
    const found = await look()
    if (found) return found as Exclude<NonNullable<Found>, false>
    const pause = Math.min(Math.max(SHORTEST_PAUSE, 2 * (Date.now() - begun)), LONGEST_PAUSE)
    await new Promise(resolve => setTimeout(resolve, pause))
  } while (Date.now() < end)
  throw inVain
}
