import {Platform} from 'react-native'

const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})

export const Accuracy = {Balanced: 3, High: 4}
export const getForegroundPermissionsAsync = granted
export const requestForegroundPermissionsAsync = granted

/** The app may know the location, but the member has switched it off for all apps. */
export async function getCurrentPositionAsync({mayShowUserSettingsDialog = true} = {}) {
  if (Platform.OS === 'android' && mayShowUserSettingsDialog) {
    console.error('Android covered the app with its dialog about the location')
  }
  throw new Error('Current location is unavailable')
}
