let last = 0

/** An id for something that the service hasn't given one yet: about the time in milliseconds, and never used twice. */
export function localId() {
  last = Math.max(last + 1, Date.now())
  return last
}
