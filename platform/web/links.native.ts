import type * as Batch from '@batch.com/react-native-plugin'
import Constants from 'expo-constants'
import {Linking, Platform} from 'react-native'
import {openOnce} from '../openOnce'
import {vendorKit} from '../vendors/vendorKit'
import {inAppBrowser} from './inAppBrowser'
import type {Links} from './links'

const batch = vendorKit('Batch', (): typeof Batch => require('@batch.com/react-native-plugin'))

/** iOS doesn't report the link of a Batch push that starts the app. Batch keeps it, and returns it only once. */
const takePushLink = async () =>
  (Platform.OS === 'ios' && (await batch.attempt(({BatchPush}) => BatchPush.getInitialURL()))) || null

let pushLink = Promise.resolve<string | null>(null)

function keptPushLink() {
  pushLink = pushLink.then(kept => kept ?? takePushLink())
  return pushLink
}

/** Android gives the links of the app's own hosts to the app, even when it is the app that opens them. */
function leadsBackHere(url: string) {
  const host = /^https:\/\/([^/?#:]+)/i.exec(url)?.[1]?.toLowerCase()
  return Platform.OS === 'android' && Constants.expoConfig?.extra?.linkHosts?.includes(host)
}

export const links: Links = {
  getInitialUrl: async () => (await Linking.getInitialURL()) ?? keptPushLink(),
  onUrl(hear) {
    const subscription = Linking.addEventListener('url', ({url}) => {
      // Batch also keeps the link of a push that is opened now, and the app would follow it again after a restart.
      takePushLink()
      hear(url)
    })
    return () => subscription.remove()
  },
  canOpen: url => Linking.canOpenURL(url),
  open: openOnce(async (url: string) => {
    await (leadsBackHere(url) ? inAppBrowser.open(url) : Linking.openURL(url))
  }, undefined),
}
