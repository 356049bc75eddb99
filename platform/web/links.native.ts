import Constants from 'expo-constants'
import {Linking, Platform} from 'react-native'
import {inAppBrowser} from './inAppBrowser'
import type {Links} from './links'

/** Android gives the links of the app's own hosts to the app, even when it is the app that opens them. */
function leadsBackHere(url: string) {
  const host = /^https:\/\/([^/?#:]+)/i.exec(url)?.[1]?.toLowerCase()
  return Platform.OS === 'android' && Constants.expoConfig?.extra?.linkHosts?.includes(host)
}

export const links: Links = {
  getInitialUrl: () => Linking.getInitialURL(),
  onUrl(hear) {
    const subscription = Linking.addEventListener('url', ({url}) => hear(url))
    return () => subscription.remove()
  },
  canOpen: url => Linking.canOpenURL(url),
  async open(url) {
    await (leadsBackHere(url) ? inAppBrowser.open(url) : Linking.openURL(url))
  },
}
