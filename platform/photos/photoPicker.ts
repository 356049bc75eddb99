import {openOnce} from '../openOnce'
import {pickedPhoto} from './pickedPhoto'
import {storedFile} from './pictures'

export interface PickedPhoto {
  uri: string
  /** Unique, even when the same photo is picked twice. */
  fileName: string
  /** Bytes. */
  fileSize: number
  type: string
}

export interface PickOptions {
  /**
   * Android may end the app while the member takes the photo. Then the photo is given at once when they ask for one with
   * the same purpose again.
   */
  purpose: string
  /** Of a JPEG, from 0 to 1. Without it the photo keeps its own, unless it is too large. */
  quality?: number
}

export interface PickResult {
  /** Empty when the member cancelled. */
  assets: PickedPhoto[]
}

/** Photos only, at most 2048 by 2048 pixels. Both reject when no photo can be taken or read. */
export interface PhotoPicker {
  openCamera(options: PickOptions): Promise<PickResult>
  openLibrary(options: PickOptions): Promise<PickResult>
}

function choose(from: 'camera' | 'library') {
  const input = document.createElement('input')
  Object.assign(input, {type: 'file', accept: 'image/*', hidden: true})
  // Any value opens the camera of a phone, even an empty one.
  if (from === 'camera') input.capture = 'environment'
  document.body.append(input)
  return new Promise<File | undefined>((resolve, reject) => {
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    // If the member's last press was too long ago, a browser shows no dialog and reports no error.
    if (navigator.userActivation?.isActive === false) reject(new Error('The browser shows no photos unasked'))
    else input.click()
  }).finally(() => input.remove())
}

async function pick(from: 'camera' | 'library', {quality}: PickOptions): Promise<PickResult> {
  const file = await choose(from)
  return {assets: file ? [await pickedPhoto(storedFile(file), quality)] : []}
}

const CANCELLED: PickResult = {assets: []}

export const photoPicker: PhotoPicker = {
  openCamera: openOnce(options => pick('camera', options), CANCELLED),
  openLibrary: openOnce(options => pick('library', options), CANCELLED),
}
