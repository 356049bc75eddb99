import {deviceStorage} from '#/core/config/deviceStorage'
import {location, type Position} from '#/platform/location'
import {type Grant, type Permission, permissions} from '#/platform/permissions'

const isGiven = (grant: Grant) => grant === 'granted' || grant === 'limited'

async function obtain(permission: Permission) {
  try {
    const grant = await permissions.check(permission)
    return isGiven(grant === 'denied' ? await permissions.request(permission) : grant)
  } catch {
    return false
  }
}

/** Runs one of the two, after asking the member if need be. */
export async function tryWithPermission(permission: Permission, onGranted: () => void, onDenied: () => void) {
  const run = (await obtain(permission)) ? onGranted : onDenied
  run()
}

/** Where the member is, if the app may know that (it never asks here) and the place can be found. */
export async function myLocation(): Promise<Position | null> {
  try {
    if ((await permissions.check('location')) !== 'granted') return null
    // The location screens set this when the permission was refused for good.
    deviceStorage.removeItem('locationBlocked').catch(() => {})
    return await location.getPosition({timeout: 5000, highAccuracy: false})
  } catch {
    return null
  }
}
