import {PermissionsAndroid, Platform} from 'react-native'
import type {Answer} from './grantOf'

const {BLUETOOTH_CONNECT} = PermissionsAndroid.PERMISSIONS
/** Before this version every app could use Bluetooth. */
const GUARDED_API_LEVEL = 31

const isFree = Number(Platform.Version) < GUARDED_API_LEVEL
// Android doesn't say in advance whether it would show the question. So after a refusal the app doesn't ask again
// until its next start.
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
