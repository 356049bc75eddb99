import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {device} from '#/platform/device'
import {type PickedPhoto, type PickOptions, type PickResult, photoPicker} from '#/platform/photos/photoPicker'
import {pictures, type StoredFile} from '#/platform/photos/pictures'
import {crashReporter} from '#/platform/vendors/crashReporter'

/** The file types that the service accepts. */
export const VALID_FILE_TYPES: readonly string[] = ['image/jpg', 'image/jpeg', 'image/bmp', 'image/png']

/** Lets the member choose a photo. The callback isn't called if the library can't be opened. */
export async function showLibraryDevice(options: PickOptions, callback?: (result: PickResult) => void) {
  const result = await photoPicker.openLibrary(options).catch(() => {
    crashReporter.record('The photo library does not open')
  })
  if (result) callback?.(result)
}

const fileOf = ({uri, fileName, fileSize, type}: PickedPhoto): StoredFile => ({
  name: fileName || uri.replace(/^.*\//, ''),
  uri: device.os === 'ios' ? uri.replace('file://', '') : uri,
  size: fileSize,
  type,
})

/** Calls `onSuccess` with a picked photo as a file to upload, or `onError` if its type isn't accepted. */
export function dataPhoto(
  photo: PickedPhoto,
  onError?: (key: 'invalid_file_type') => void,
  onSuccess?: (file: StoredFile) => void,
) {
  if (VALID_FILE_TYPES.includes(photo.type)) onSuccess?.(fileOf(photo))
  else onError?.('invalid_file_type')
}

/**
 * A picked photo for the profile, whatever its type. Without its hash, only a second upload of the same photo isn't
 * recognised.
 */
export async function buildPicture(photo: PickedPhoto): Promise<PictureUploadFile> {
  return {...fileOf(photo), hash: await pictures.md5(photo.uri).catch(() => '')}
}
