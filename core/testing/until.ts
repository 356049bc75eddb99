/** In milliseconds. What is slow on a busy machine is not broken; `PATIENCE=5` (seconds) is for writing a test. */
export const PATIENCE = Number(process.env.PATIENCE || 100) * 1000

const LOOK_EVERY = 5

/** Looks again and again until something is found, and gives it. */
export async function until<Found>(look: () => Found | Promise<Found>) {
  // Made here, so that it names the line that waited.
  const inVain = new Error(`Waited in vain for ${look}`)
  const end = Date.now() + PATIENCE
  do {
    const found = await look()
    if (found) return found as Exclude<NonNullable<Found>, false>
    await new Promise(resolve => setTimeout(resolve, LOOK_EVERY))
  } while (Date.now() < end)
  throw inVain
}
