import {crashReporter} from '#/platform/crashReporter'
import {device} from '#/platform/device'
import {type PickedPhoto, type PickOptions, type PickResult, photoPicker} from '#/platform/photoPicker'
import type {StoredFile} from '#/platform/pictures'

/** What the service takes. */
export const VALID_FILE_TYPES: readonly string[] = ['image/jpg', 'image/jpeg', 'image/bmp', 'image/png']

/** Lets the member choose a photo. A library that can't be opened tells the callback nothing. */
export async function showLibraryDevice(options?: PickOptions | null, callback?: (result: PickResult) => void) {
  const result = await photoPicker.openLibrary(options ?? {}).catch(() => {
    crashReporter.record('The photo library does not open')
  })
  if (result) callback?.(result)
}

/** Hands over a picked photo as a file to send, or the key of the text that refuses it. */
export function dataPhoto(
  photo: PickedPhoto,
  onError?: (key: 'invalid_file_type') => void,
  onSuccess?: (file: StoredFile) => void,
) {
  const {uri, fileName, fileSize, type} = photo
  if (!VALID_FILE_TYPES.includes(type)) {
    onError?.('invalid_file_type')
    return
  }
  onSuccess?.({
    name: fileName || uri.replace(/^.*\//, ''),
    uri: device.os === 'ios' ? uri.replace('file://', '') : uri,
    size: fileSize,
    type,
  })
}
