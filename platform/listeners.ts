export type Unsubscribe = () => void

/** Those who want to hear of something. Adding gives the way to stop; the same function added twice hears twice. */
export function listeners<Arguments extends unknown[]>() {
  const all = new Set<{hear: (...event: Arguments) => void}>()
  return {
    add(hear: (...event: Arguments) => void): Unsubscribe {
      const listener = {hear}
      all.add(listener)
      return () => {
        all.delete(listener)
      }
    },
    tell(...event: Arguments) {
      for (const listener of [...all]) listener.hear(...event)
    },
  }
}
