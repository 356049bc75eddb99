import {device} from '../device'
import type {Unsubscribe} from '../listeners'

/** The app in the other tabs of the browser, which share this one's storage and session. Phones have none. */
export interface OtherTabs {
  tellSignOut(): void
  /** Never called for this tab's own sign-out. */
  onSignOut(hear: () => void): Unsubscribe
}

/** In a browser each brand and system is a device of its own. */
const name = () => `signedOut.${device.bundleId()}.${device.os}`

export const otherTabs: OtherTabs = {
  tellSignOut() {
    try {
      localStorage.setItem(name(), String(Date.now()))
    } catch {
      // Without the page's own storage, each tab has a session of its own.
    }
  },
  onSignOut(hear) {
    const listen = ({key}: StorageEvent) => key === name() && hear()
    window.addEventListener('storage', listen)
    return () => window.removeEventListener('storage', listen)
  },
}
