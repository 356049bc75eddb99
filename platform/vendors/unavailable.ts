/** A build holds a vendor's kit only if it was given that vendor's key: `.env.example` names them. */
export class Unavailable extends Error {}

export const unavailable = (service: string) =>
  new Unavailable(`${service} is not part of this build, which has no key for it`)

const noted = new Set<string>()

/** For services whose callers must never fail: the missing kit is reported once on the developer's console. */
export function noteUnavailable(service: string) {
  if (noted.has(service)) return
  noted.add(service)
  console.info(unavailable(service).message)
}
