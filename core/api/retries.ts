import {listeners} from '#/platform/listeners'

/** When each request last failed, by its verb and address. */
const failures = new Map<string, number>()

/** Hears when a request succeeds that had failed: at what time it failed, and when it was sent again. */
export const retries = listeners<[failedAt: number, sentAt: number]>()

export function noteOutcome(request: string, sentAt: number, hasFailed: boolean) {
  const failedAt = failures.get(request)
  if (hasFailed) failures.set(request, Date.now())
  // One that was under way at that time is no second try.
  else if (failedAt !== undefined && sentAt >= failedAt) {
    failures.delete(request)
    retries.tell(failedAt, sentAt)
  }
}
