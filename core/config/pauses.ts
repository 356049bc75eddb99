/** In milliseconds. */
export const pauses = {
  /** Before the next try over HTTP, doubled from try to try … */
  retry: 1000,
  /** … up to this. */
  longestRetry: 30_000,
  /** For a broken line to come back and tell what had arrived. After that the messages go over HTTP. */
  brokenLine: 20_000,
}

/** The pause that follows this one, or the first. */
export const longerPause = (pause: number) => Math.min(pause * 2 || pauses.retry, pauses.longestRetry)
