declare global {
  /** Ends the time limits of that many milliseconds now. Returns whether there were any. */
  var runOut: (milliseconds: number) => boolean
}

/**
 * Replaces the timers of a call's time limits, which could run out early on a busy machine. They end only through
 * `runOut`. The function uses nothing from outside, so that a journey can run it in a page.
 */
export function holdTimeLimits() {
  const LIMITS = [5000, 12_000, 30_000, 60_000]
  const [set, clear] = [setTimeout, clearTimeout]
  const held = new Map<unknown, {milliseconds: number; run: () => void}>()
  Object.assign(globalThis, {
    setTimeout(run: () => void, milliseconds: number, ...values: []) {
      if (!LIMITS.includes(milliseconds)) return set(run, milliseconds, ...values)
      const timer = set(() => {})
      held.set(timer, {milliseconds, run: () => run(...values)})
      return timer
    },
    clearTimeout(timer: ReturnType<typeof setTimeout>) {
      held.delete(timer)
      clear(timer)
    },
    runOut(milliseconds: number) {
      const due = [...held].filter(([, limit]) => limit.milliseconds === milliseconds)
      for (const [timer, {run}] of due) if (held.delete(timer)) run()
      return due.length > 0
    },
  })
}
