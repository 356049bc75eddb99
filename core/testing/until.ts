/**
 * In milliseconds. Long, since a busy machine may be slow without anything being broken. `PATIENCE=5` (seconds) helps
 * while writing a test.
 */
export const PATIENCE = Number(process.env.PATIENCE || 100) * 1000

const LOOK_EVERY = 5

/** Calls `look` repeatedly until it finds something, and returns that. */
export async function until<Found>(look: () => Found | Promise<Found>) {
  // Created here, so that its stack trace contains the line that waited.
  const inVain = new Error(`Waited in vain for ${look}`)
  const end = Date.now() + PATIENCE
  do {
    const found = await look()
    if (found) return found as Exclude<NonNullable<Found>, false>
    await new Promise(resolve => setTimeout(resolve, LOOK_EVERY))
  } while (Date.now() < end)
  throw inVain
}
