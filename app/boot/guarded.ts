const PATIENCE_MS = 3000

/** What a step of the start gives, or the fallback when it fails or keeps the member waiting. */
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
