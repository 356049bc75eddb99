import {PermissionsAndroid, Platform} from 'react-native'
import type {Answer} from './grantOf'

const {BLUETOOTH_CONNECT} = PermissionsAndroid.PERMISSIONS
/** Before this version every app could use Bluetooth. */
const GUARDED_API_LEVEL = 31

const isFree = Number(Platform.Version) < GUARDED_API_LEVEL
// Android doesn't tell beforehand whether it would ask: after a refusal the app waits until its next start.
let isRefused = false

export const bluetooth = {
  async check(): Promise<Answer> {
    return {granted: isFree || (await PermissionsAndroid.check(BLUETOOTH_CONNECT)), canAskAgain: !isRefused}
  },
  async request(): Promise<Answer> {
    const granted = isFree || (await PermissionsAndroid.request(BLUETOOTH_CONNECT)) === 'granted'
    isRefused = !granted
    return {granted, canAskAgain: granted}
  },
}
