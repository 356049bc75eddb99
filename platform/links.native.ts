/*
 * Passes links between the system and the app: the one that started it, later ones, and those it
 * opens.
 */
import {Linking} from 'react-native'
import type {Links} from './links'

export const links: Links = {
  getInitialUrl: () => Linking.getInitialURL(),
  onUrl(hear) {
    const subscription = Linking.addEventListener('url', ({url}) => hear(url))
    return () => subscription.remove()
  },
  canOpen: url => Linking.canOpenURL(url),
  async open(url) {
    await Linking.openURL(url)
  },
}
