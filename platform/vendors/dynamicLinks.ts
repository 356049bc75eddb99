import {listeners, type Unsubscribe} from '../listeners'
import {openingOf} from '../openingOf'
import {simulate} from '../simulation'

export interface DynamicLink {
  url: string
}

export interface DynamicLinkOptions {
  /** Where the link leads once the app is there. */
  link: string
  /** The brand's own address for such links: scheme and host. */
  domainUriPrefix: string
  ios: {bundleId: string; appStoreId: string}
  android: {packageName: string}
}

/** Links that lead into the app, or first to its page in the store. */
export interface DynamicLinks {
  /** The link that started the app, also when the app had to be installed in between. */
  getInitialLink(): Promise<DynamicLink | null>
  onLink(hear: (link: DynamicLink) => void): Unsubscribe
  build(options: DynamicLinkOptions): Promise<string>
  buildShort(options: DynamicLinkOptions): Promise<string>
}

const arrivals = listeners<[DynamicLink]>()
const opening = openingOf<DynamicLink>('dynamicLinks')

async function build({link, domainUriPrefix, ios, android}: DynamicLinkOptions) {
  const query = new URLSearchParams({link, apn: android.packageName, ibi: ios.bundleId, isi: ios.appStoreId})
  return `${domainUriPrefix}/?${query}`
}

export const dynamicLinks: DynamicLinks = {
  getInitialLink: opening.get,
  onLink: arrivals.add,
  build,
  // There is no service here that would remember a short link.
  buildShort: build,
}

export const controls = simulate('dynamicLinks', {
  arrives: (url: string) => arrivals.tell({url}),
  startsApp: (url: string) => opening.startsApp({url}),
})
