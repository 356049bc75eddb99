/** In milliseconds. Nobody wants the same thing again within this time. */
const AGAIN = 500

/** In a browser a page that opens may hold up the next tap for a second, so the tap's own time counts. */
const timeOfTap = () => globalThis.event?.timeStamp ?? performance.now()

/**
 * For what opens outside the app: a page, an e-mail, the phone's photos. People tap twice, and at the second tap the app
 * is still there. So the same thing opens only once within this time; the second call gets `ignored`.
 */
export function openOnce<What, Result>(open: (what: What) => Promise<Result>, ignored: Result) {
  let last = {what: '', time: Number.NEGATIVE_INFINITY}
  return async (what: What) => {
    const asked = {what: JSON.stringify(what), time: timeOfTap()}
    if (asked.what === last.what && asked.time < last.time + AGAIN) return ignored
    last = asked
    return open(what)
  }
}
