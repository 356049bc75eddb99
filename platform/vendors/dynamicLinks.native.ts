import {links} from '../web/links'
import {deferredLinks} from './deferredLinks'
import type {DynamicLink, DynamicLinkOptions, DynamicLinks} from './dynamicLinks'
import {installReferrer} from './installReferrer'

/* The service for such links no longer exists. What it used to pass on now arrives in three other ways. */

/** Links that are still around carry their target in "link". */
function targetOf(url: string): DynamicLink {
  const query = url.split('#')[0]?.match(/\?(.*)/)?.[1]
  return {url: new URLSearchParams(query).get('link') ?? url}
}

/** The store hands on the query of the link that led to it. */
async function linkToStore() {
  const referrer = await installReferrer.get().catch(() => '')
  return referrer.includes('=') ? `?${referrer}` : null
}

/** The plain link opens the app where it is installed, and the web site elsewhere. */
const build = async ({link}: DynamicLinkOptions) => link

export const dynamicLinks: DynamicLinks = {
  async getInitialLink() {
    const url = (await links.getInitialUrl()) ?? (await linkToStore())
    return url ? targetOf(url) : null
  },
  onLink(hear) {
    const stops = [links.onUrl, deferredLinks.add].map(on => on(url => hear(targetOf(url))))
    return () => {
      for (const stop of stops) stop()
    }
  },
  build,
  buildShort: build,
}
