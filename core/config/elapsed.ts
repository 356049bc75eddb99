/**
 * How long ago something was, in the unit of its time. One that lies in the future was noted while the phone's clock was
 * ahead, and counts as long past: nothing may wait until that date comes.
 */
export const elapsed = (since: number, now = Date.now()) => (since > now ? Number.POSITIVE_INFINITY : now - since)
