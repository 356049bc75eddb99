/** Set in the page's own storage when the device's store saves its first text. */
export const STORE_IN_USE = 'keyValueStore'

/** Whether a text was ever stored in this browser. Undefined if it forbids the page's own storage, and on phones. */
export function isStoreInUse() {
  try {
    return localStorage.getItem(STORE_IN_USE) !== null
  } catch {
    return undefined
  }
}

/** The language that the page was last written in, for scripts that run before the app. */
export const PAGE_LANGUAGE = 'pageLanguage'

/** A value that outlives the page: permanently in "localStorage", for this tab and its reloads in "sessionStorage". */
export interface KeptValue<T> {
  get(): T
  set(value: T): void
}

/** Where there is no such storage (Node, a browser that forbids it) the value lives as long as the process. */
export function keptValue<T>(storage: 'localStorage' | 'sessionStorage', name: string, first: T): KeptValue<T> {
  let value = first
  try {
    const text = globalThis[storage]?.getItem(name)
    if (text) value = JSON.parse(text)
  } catch {
    // The storage is forbidden, or the text isn't ours: start with the first value.
  }
  return {
    get: () => value,
    set(next) {
      value = next
      try {
        globalThis[storage]?.setItem(name, JSON.stringify(next))
      } catch {
        // Forbidden or full: the value still holds until the page is closed.
      }
    },
  }
}
