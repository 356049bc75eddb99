/** How slow the connection to the service is: `atOnce` requests at a time, each delayed by `delay`. */
export interface Slowness {
  /** Milliseconds. */
  delay: number
  atOnce: number
}

/** A slow connection, such as a phone's. Only a few requests are under way at once, and the others wait in a queue. */
export class SlowLine {
  private readonly waiting: (() => void)[] = []
  private underWay = 0

  constructor(private readonly slowness: Slowness) {}

  async pass(answer: () => Promise<void>) {
    if (this.underWay < this.slowness.atOnce) this.underWay += 1
    else await new Promise<void>(resolve => this.waiting.push(resolve))
    try {
      await new Promise(resolve => setTimeout(resolve, this.slowness.delay).unref())
      await answer()
    } finally {
      // The finished request gives its place to the next one in the queue.
      const next = this.waiting.shift()
      if (next) next()
      else this.underWay -= 1
    }
  }
}
