/** Looks again and again until something is found. */
export async function waitFor<Found>(look: () => Found, limit: number) {
  for (const end = Date.now() + limit; Date.now() < end; await new Promise(resolve => setTimeout(resolve, 10))) {
    const found = look()
    if (found) return found as NonNullable<Found>
  }
  throw new Error(`Waited in vain for ${look}`)
}
