import {buildPicture, VALID_FILE_TYPES} from '#/app/helpers/phone/photos'
import {delay} from '#/app/helpers/time/delay'
import type {Translate} from '#/app/i18n/getDico'
import {getAppname} from '#/core/config/brand'
import {device} from '#/platform/device'
import {type Grant, permissions} from '#/platform/permissions'
import {photoPicker} from '#/platform/photos/photoPicker'
import {crashReporter} from '#/platform/vendors/crashReporter'

export type PhotoSource = 'camera' | 'library'

interface Taking {
  /** In milliseconds: the delay between the permission and the picker, in which the system's prompt closes. */
  pause: number
  /** The answers to the permission prompt after which the camera opens. */
  cameraAnswers: readonly Grant[]
  getDico: Translate
  /** Called with a text or a dictionary key. */
  displayError: (message: string) => void
}

export const ANY_ACCESS: readonly Grant[] = ['granted', 'limited']

async function mayOpen(source: PhotoSource, cameraAnswers: readonly Grant[]) {
  const permission = source === 'camera' ? 'camera' : 'photos'
  const grant = await permissions.check(permission)
  if (grant !== 'denied') return ANY_ACCESS.includes(grant)
  return (source === 'camera' ? cameraAnswers : ANY_ACCESS).includes(await permissions.request(permission))
}

/**
 * Lets the member take or choose a photo. Resolves without one if they cancel, or if there was an error, which it
 * displays.
 */
export async function takePhoto(source: PhotoSource, {pause, cameraAnswers, getDico, displayError}: Taking) {
  // Android's own picker returns the chosen photo without a permission.
  if (source === 'camera' || device.os === 'ios') {
    if (!(await mayOpen(source, cameraAnswers).catch(() => false))) {
      const refusal = source === 'camera' ? 'camera_access_not_granted' : 'library_access_not_granted'
      return void displayError(getDico(refusal, {app_name: getAppname()}))
    }
    await delay(pause)
  }
  const open = source === 'camera' ? photoPicker.openCamera : photoPicker.openLibrary
  const picked = await open({purpose: 'profile', quality: device.os === 'ios' ? 0.8 : 0.7}).catch(() => {
    crashReporter.record(`The ${source} gives no photo`)
  })
  const photo = picked?.assets[0]
  if (!photo) return undefined
  return VALID_FILE_TYPES.includes(photo.type) ? buildPicture(photo) : void displayError('invalid_file_type')
}
