/*
 * Reads the install referrer on Android and answers with empty text elsewhere, where the native
 * call does not exist.
 */
import {getInstallReferrerAsync} from 'expo-application'
import {Platform} from 'react-native'
import type {InstallReferrer} from './installReferrer'

export const installReferrer: InstallReferrer = {
  get: async () => (Platform.OS === 'android' ? getInstallReferrerAsync() : ''),
}
