import {listeners} from '#/platform/listeners'

/** When each request last failed, by its verb and address. */
const failures = new Map<string, number>()

/**
 * Called when a request that had failed succeeds: with the time of the failure, and the time when it was sent again.
 */
export const retries = listeners<[failedAt: number, sentAt: number]>()

export function noteOutcome(request: string, sentAt: number, hasFailed: boolean) {
  const failedAt = failures.get(request)
  if (hasFailed) failures.set(request, Date.now())
  // A request that was already running at that time is not a second attempt.
  else if (failedAt !== undefined && sentAt >= failedAt) {
    failures.delete(request)
    retries.tell(failedAt, sentAt)
  }
}
