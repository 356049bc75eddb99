const PATIENCE_MS = 3000

/**
 * The result of a step of the start, or the fallback if the step fails or takes longer than `patience` milliseconds.
 */
export function guarded<T>(step: () => Promise<T> | T, fallback: T, patience = PATIENCE_MS): Promise<T> {
  return new Promise(resolve => {
    const timer = setTimeout(() => resolve(fallback), patience)
    const settle = (value: T) => {
      clearTimeout(timer)
      resolve(value)
    }
    Promise.resolve()
      .then(step)
      .then(settle, () => settle(fallback))
  })
}
