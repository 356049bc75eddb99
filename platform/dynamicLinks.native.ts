import type {DynamicLinks} from './dynamicLinks'
import {unavailable} from './unavailable'

async function build(): Promise<string> {
  throw unavailable('Firebase Dynamic Links')
}

export const dynamicLinks: DynamicLinks = {
  // Without the service no such link leads here.
  getInitialLink: async () => null,
  onLink: () => () => {},
  build,
  buildShort: build,
}
