import {Directory, File, Paths} from 'expo-file-system'
import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import {device} from '../device'
import {openOnce} from '../openOnce'
import {keyValueStore} from '../storage/keyValueStore'
import type {PhotoPicker, PickOptions, PickResult} from './photoPicker'
import {pickedPhoto} from './pickedPhoto'

const PHOTOS: ImagePickerOptions = {
  mediaTypes: 'images',
  // Phones of this system keep their photos in a format that the service refuses.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
}

/**
 * In milliseconds. An iPhone's picker answers before it slides away. Until it has gone, a dialog that opens is refused,
 * and one that closes stays as an invisible layer that receives every press.
 */
const SLIDING_AWAY = 700

const CANCELLED: PickResult = {assets: []}

/** The key of the last request that has given no photo. A sign-out removes it. */
const UNANSWERED = 'photoPurpose'

/**
 * The photo that the member took while Android ended the app. The package doesn't report it. But the camera has written
 * it into a file that the package only deletes when it gets the camera's answer.
 */
async function outlivedApp(purpose: string) {
  const request = JSON.parse((await keyValueStore.getItem(UNANSWERED)) ?? '{}')
  if (request.purpose !== purpose) return undefined
  const files = new Directory(Paths.cache, 'ImagePicker').list().filter(entry => entry instanceof File)
  // If the member took no photo, the file is empty.
  const photo = files.find(({size, modificationTime}) => size && Number(modificationTime) >= request.time)
  return photo && {assets: [{uri: photo.uri, mimeType: 'image/jpeg', fileSize: photo.size}]}
}

type Open = (options: ImagePickerOptions) => Promise<ImagePickerResult>

/** Only on an iPhone. Android's package itself opens no second picker. */
let isBusy = false

async function untilGone(open: Open) {
  const isIos = device.os === 'ios'
  // The library may have to load the photo from iCloud, which takes seconds after the picker has gone.
  isBusy = isIos && open === launchImageLibraryAsync
  try {
    return await open(PHOTOS)
  } finally {
    isBusy = isIos
    if (isIos) await new Promise(resolve => setTimeout(resolve, SLIDING_AWAY))
    isBusy = false
  }
}

async function pick(open: Open, {purpose, quality}: PickOptions) {
  // The app can be pressed again before it has the photo. Such a press would get the same photo, or open a second picker,
  // and the first photo would then close a dialog under it.
  if (isBusy) return CANCELLED
  const outlived = await outlivedApp(purpose).catch(() => undefined)
  await keyValueStore.setItem(UNANSWERED, JSON.stringify({purpose, time: Date.now()}))
  const {assets} = outlived ?? (await untilGone(open))
  if (assets) await keyValueStore.removeItem(UNANSWERED)
  const result: PickResult = {assets: []}
  for (const {uri, mimeType = '', fileSize = 0} of assets ?? []) {
    // The picker copies each photo into a new file with a unique name.
    const name = uri.replace(/^.*\//, '')
    result.assets.push(await pickedPhoto({uri, name, type: mimeType, size: fileSize}, quality))
  }
  return result
}

export const photoPicker: PhotoPicker = {
  openCamera: openOnce(options => pick(launchCameraAsync, options), CANCELLED),
  openLibrary: openOnce(options => pick(launchImageLibraryAsync, options), CANCELLED),
}
