import * as WebBrowser from 'expo-web-browser'
import {AppState, Platform} from 'react-native'
import type {InAppBrowser} from './inAppBrowser'

const ios = Platform.OS === 'ios'

function backInApp() {
  return new Promise<void>(resolve => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') return
      subscription.remove()
      resolve()
    })
  })
}

export const inAppBrowser: InAppBrowser = {
  async isAvailable() {
    return ios || (await WebBrowser.getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0
  },
  async open(url, options) {
    const {type} = await WebBrowser.openBrowserAsync(url, options)
    // Android answers as soon as the page is shown.
    if (type === WebBrowser.WebBrowserResultType.OPENED) await backInApp()
  },
  close() {
    // On Android the page belongs to the browser, and only the member can close it.
    if (ios) WebBrowser.dismissBrowser().catch(() => {})
  },
}
