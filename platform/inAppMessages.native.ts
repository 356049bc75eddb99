import type {InAppMessages} from './inAppMessages'
import {unavailable} from './unavailable'

const SERVICE = 'Batch, for messages inside the app,'

export const inAppMessages: InAppMessages = {
  // Without the vendor's library there are no in-app messages, so these do nothing.
  setFonts() {},
  on: () => () => {},
  setDoNotDisturb() {},
  onPushDisplayed: () => () => {},
  async installationId() {
    throw unavailable(SERVICE)
  },
  async editMember() {
    throw unavailable(SERVICE)
  },
}
