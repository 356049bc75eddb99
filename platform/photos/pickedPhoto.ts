import type {PickedPhoto} from './photoPicker'
import {pictures, type Resizing, type StoredFile} from './pictures'

const MAX_SIDE = 2048

/** What a photo of each type is written as when it has to be made smaller. Others stay as they are. */
const WRITTEN_AS: Record<string, Resizing['type']> = {
  'image/jpeg': 'image/jpeg',
  'image/jpg': 'image/jpeg',
  'image/png': 'image/png',
  'image/bmp': 'image/png',
}

/** Android phones keep photos in these types too, but the service refuses them. */
const REFUSED = ['image/heic', 'image/heif', 'image/webp']

async function reduced(photo: StoredFile, quality: number): Promise<StoredFile> {
  if (REFUSED.includes(photo.type)) {
    // A browser that can't read the type leaves it, and the member is told that it isn't accepted.
    return pictures
      .resize(photo.uri, {width: MAX_SIDE, height: MAX_SIDE, type: 'image/jpeg', quality})
      .catch(() => photo)
  }
  const type = WRITTEN_AS[photo.type]
  if (!type) return photo
  const {width, height} = await pictures.getSize(photo.uri)
  const isFine = Math.max(width, height) <= MAX_SIDE && (quality === 1 || type === 'image/png')
  return isFine ? photo : pictures.resize(photo.uri, {width: MAX_SIDE, height: MAX_SIDE, type, quality})
}

/** A photo as the member chose it, made as small as the client wants it. */
export async function pickedPhoto(photo: StoredFile, quality = 1): Promise<PickedPhoto> {
  const {uri, name, type, size} = await reduced(photo, quality)
  return {uri, fileName: name, fileSize: size, type}
}
