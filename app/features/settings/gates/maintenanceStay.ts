import {longerPause, pauses} from '#/core/config/pauses'

let pause = 0
let closedAt = Number.NEGATIVE_INFINITY

/**
 * How long the maintenance page stays before it asks whether the service is open again. In a partial outage the service
 * says yes, and the next refused request opens the page again: each time it stays longer, so that phones don't add to
 * the outage.
 */
export function nextStay() {
  const isBack = Date.now() - closedAt < pauses.longestRetry
  pause = longerPause(isBack ? pause : 0)
  return pause
}

export function noteClosing() {
  closedAt = Date.now()
}
