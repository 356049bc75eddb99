import {device} from '../device'
import type {Unsubscribe} from '../listeners'
import {keptValue} from '../storage/pageStorage'

/** The app in the other tabs of the browser, which share this one's storage and session. Phones have none. */
export interface OtherTabs {
  /** Who is signed in now; 0 for nobody. */
  tellMember(uuid: number): void
  /** Called when another tab has told somebody else than before. */
  onMember(hear: (uuid: number) => void): Unsubscribe
}

/** In a browser each brand and system is a device of its own. */
const name = () => `member.${device.bundleId()}.${device.os}`

export const otherTabs: OtherTabs = {
  // Without the page's own storage, each tab has a session of its own.
  tellMember: uuid => keptValue('localStorage', name(), 0).set(uuid),
  onMember(hear) {
    const listen = ({key, newValue}: StorageEvent) => key === name() && hear(Number(newValue))
    window.addEventListener('storage', listen)
    return () => window.removeEventListener('storage', listen)
  },
}
