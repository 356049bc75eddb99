import {
  getPendingResultAsync,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import {openOnce} from '../openOnce'
import {keyValueStore} from '../storage/keyValueStore'
import type {PhotoPicker, PickOptions, PickResult} from './photoPicker'
import {pickedPhoto} from './pickedPhoto'

const PHOTOS: ImagePickerOptions = {
  mediaTypes: 'images',
  // Phones of this system keep their photos in a format that the service refuses.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
}

/** The key under which the purpose of the last request is stored. A sign-out removes it. */
const PURPOSE = 'photoPurpose'

async function outlivedApp(purpose: string) {
  const kept = await getPendingResultAsync()
  const isMeant = kept && 'assets' in kept && (await keyValueStore.getItem(PURPOSE)) === purpose
  await keyValueStore.setItem(PURPOSE, purpose)
  return isMeant ? kept : undefined
}

async function pick(open: (options: ImagePickerOptions) => Promise<ImagePickerResult>, options?: PickOptions) {
  const kept = options?.purpose ? await outlivedApp(options.purpose).catch(() => undefined) : undefined
  const {assets} = kept ?? (await open(PHOTOS))
  const result: PickResult = {assets: []}
  for (const {uri, mimeType = '', fileSize = 0} of assets ?? []) {
    // The picker copies each photo into a new file with a unique name.
    const name = uri.replace(/^.*\//, '')
    result.assets.push(await pickedPhoto({uri, name, type: mimeType, size: fileSize}, options?.quality))
  }
  return result
}

const CANCELLED: PickResult = {assets: []}

export const photoPicker: PhotoPicker = {
  openCamera: openOnce(options => pick(launchCameraAsync, options), CANCELLED),
  openLibrary: openOnce(options => pick(launchImageLibraryAsync, options), CANCELLED),
}
