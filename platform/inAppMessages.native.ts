import type {InAppMessages} from './inAppMessages'
import {unavailable} from './unavailable'

const SERVICE = 'Batch, for messages inside the app,'

export const inAppMessages: InAppMessages = {
  // Without the service there is no message to dress, to hold back or to hear of.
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
