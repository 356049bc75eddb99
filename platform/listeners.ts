export type Unsubscribe = () => void

/** A list of listeners. Adding one returns the function that removes it; one added twice is called twice. */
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
