let last = 0

/** An id for what this device has before the service has named it: about the time in milliseconds, and never given twice. */
export function localId() {
  last = Math.max(last + 1, Date.now())
  return last
}
