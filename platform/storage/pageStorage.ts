/** Left in the page's own storage with the first text of the device's store. */
export const STORE_IN_USE = 'keyValueStore'

/** The language that the page was last written in, for whatever runs before the app. */
export const PAGE_LANGUAGE = 'pageLanguage'

/** A value that outlives the page: "localStorage" keeps it for good, "sessionStorage" for this tab and its reloads. */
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
    // Forbidden, or not ours: begin anew.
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
