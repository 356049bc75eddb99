/**
 * Some services come only with their maker's own library, an account there and a native build that holds it.
 * This build has none of the three: the phone's file of such a service says so with this error.
 */
export const unavailable = (service: string) => new Error(`${service} is not part of this build`)

const noted = new Set<string>()

/** For services that measure: their callers must never fail, so the lack is said once on the developer's console. */
export function noteUnavailable(service: string) {
  if (noted.has(service)) return
  noted.add(service)
  console.warn(unavailable(service).message)
}
