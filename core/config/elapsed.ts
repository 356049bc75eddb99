/**
 * The time since then, in the same unit. A time in the future was stored while the phone's clock was ahead. It counts
 * as infinitely long ago, so that nothing waits until that date.
 */
export const elapsed = (since: number, now = Date.now()) => (since > now ? Number.POSITIVE_INFINITY : now - since)
