/*
 * Keeps secrets in the phone's secure storage; on iOS they are readable only while it is unlocked
 * and never move to another device.
 */
import * as SecureStore from 'expo-secure-store'
import type {SecretStore} from './secretStore'

const ACCESS = {keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY}

export const secretStore: SecretStore = {
  get: key => SecureStore.getItemAsync(key, ACCESS),
  set: (key, text) => SecureStore.setItemAsync(key, text, ACCESS),
  remove: key => SecureStore.deleteItemAsync(key, ACCESS),
}
