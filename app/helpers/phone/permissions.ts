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

/** Runs one of the two callbacks to its end, after asking the member for the permission if necessary. */
export async function tryWithPermission(permission: Permission, onGranted: () => void, onDenied: () => void) {
  const run = (await obtain(permission)) ? onGranted : onDenied
  await run()
}

/** The member's location, or null if it isn't permitted or available. It never asks for the permission. */
export async function myLocation(): Promise<Position | null> {
  try {
    if ((await permissions.check('location')) !== 'granted') return null
    // The location screens set this when the permission was refused permanently.
    deviceStorage.removeItem('locationBlocked').catch(() => {})
    return await location.getPosition({timeout: 5000, highAccuracy: false})
  } catch {
    return null
  }
}
