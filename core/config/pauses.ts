/** In milliseconds. */
export const pauses = {
  /** Before another attempt. Doubled after each attempt … */
  retry: 1000,
  /** … up to this. */
  longestRetry: 30_000,
  /**
   * How long to wait for a broken connection to come back and confirm what has arrived. Then the messages are sent over
   * HTTP.
   */
  brokenLine: 20_000,
  /** Between two questions for the service, once a member's app has caused many of them. */
  question: 5000,
}

/**
 * The next pause after this one. Without one, the first. Up to a quarter is left out at random: after an outage the phones
 * must not all come back at the same moment.
 */
export const longerPause = (pause: number) =>
  Math.min(pause * 2 || pauses.retry, pauses.longestRetry) * (1 - Math.random() / 4)
