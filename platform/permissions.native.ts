/*
 * Answers which permissions the app has, and asks for them, through the packages that own them.
 * Checks and requests share one path: the permission is looked up in a table, the function found
 * there is called, and grantOf turns its answer into a Grant. Storage can be granted without
 * asking any package.
 */
import * as Audio from 'expo-audio'
import * as ImagePicker from 'expo-image-picker'
import * as Location from 'expo-location'
import * as Notifications from 'expo-notifications'
import {Linking, Platform} from 'react-native'
import {bluetooth} from './bluetooth'
import {type Answer, grantOf} from './grantOf'
import type {Grant, Permission, Permissions} from './permissions'

type Ask = () => Promise<Answer>

// From this version on, an app needs no permission for files that it shares with other apps.
const FREE_STORAGE_API_LEVEL = 33

const photos = {
  check: () => ImagePicker.getMediaLibraryPermissionsAsync(),
  request: () => ImagePicker.requestMediaLibraryPermissionsAsync(),
}

const MODULES: Record<Permission, {check: Ask; request: Ask}> = {
  location: {check: Location.getForegroundPermissionsAsync, request: Location.requestForegroundPermissionsAsync},
  camera: {check: ImagePicker.getCameraPermissionsAsync, request: ImagePicker.requestCameraPermissionsAsync},
  photos,
  microphone: {check: Audio.getRecordingPermissionsAsync, request: Audio.requestRecordingPermissionsAsync},
  bluetooth,
  storage: photos,
  notifications: {check: Notifications.getPermissionsAsync, request: Notifications.requestPermissionsAsync},
}

/**
 * The iPhone test comes first, so the version is only compared on other systems. There level 33
 * needs no permission, while level 32 goes on to the photos entry.
 */
const freeStorage = Platform.OS === 'ios' || Number(Platform.Version) >= FREE_STORAGE_API_LEVEL

async function ask(permission: Permission, how: 'check' | 'request'): Promise<Grant> {
  if (permission === 'storage' && freeStorage) return 'granted'
  return grantOf(await MODULES[permission][how]())
}

export const permissions: Permissions = {
  check: permission => ask(permission, 'check'),
  request: permission => ask(permission, 'request'),
  openSettings: () => Linking.openSettings(),
}
