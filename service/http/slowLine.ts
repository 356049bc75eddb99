/** How slowly the service is reached: so many requests at a time, each of which takes so long. */
export interface Slowness {
  /** Milliseconds. */
  delay: number
  atOnce: number
}

/** The way to the service, as a phone knows it: whatever is asked for beyond a few things stands in line. */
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
      // Who goes hands their place to the next in line.
      const next = this.waiting.shift()
      if (next) next()
      else this.underWay -= 1
    }
  }
}
