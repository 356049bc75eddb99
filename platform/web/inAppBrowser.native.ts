import * as WebBrowser from 'expo-web-browser'
import {Platform} from 'react-native'
import {nextActive} from '../nextActive'
import type {InAppBrowser} from './inAppBrowser'

const ios = Platform.OS === 'ios'

/** The browser that Android must use. Without one, it would return a page of our own site to the app, endlessly. */
async function androidBrowser() {
  const found = await WebBrowser.getCustomTabsSupportingBrowsersAsync()
  return found.preferredBrowserPackage || found.defaultBrowserPackage || found.browserPackages[0]
}

export const inAppBrowser: InAppBrowser = {
  isAvailable: async () => ios || Boolean(await androidBrowser()),
  async open(url, options) {
    const browserPackage = ios ? undefined : await androidBrowser()
    if (!ios && !browserPackage) throw new Error('This phone has no browser')
    const {type} = await WebBrowser.openBrowserAsync(url, {...options, browserPackage})
    // Android answers as soon as the page is shown.
    if (type === WebBrowser.WebBrowserResultType.OPENED) await nextActive()
  },
  close() {
    // On Android the page belongs to the browser, and only the member can close it.
    if (ios) WebBrowser.dismissBrowser().catch(() => {})
  },
}
