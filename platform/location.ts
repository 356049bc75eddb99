/*
 * Finds the member's position in a browser, or gives a simulated one. The permission is checked
 * first, then the pose, and only without a pose is the browser asked. The controls set the pose,
 * which the next getPosition reads.
 */
import {permissions} from './permissions'
import {deviceState, simulate} from './simulation'

export interface Position {
  coords: {latitude: number; longitude: number}
  timestamp: number
}

export interface Location {
  /** Rejects without permission, without a fix, and when the time (in milliseconds) is up. */
  getPosition(options: {timeout: number; highAccuracy: boolean}): Promise<Position>
}

/**
 * Null leaves the answer to the browser; "unknown" makes requests fail even with permission.
 */
const posed = deviceState<Position['coords'] | 'unknown' | null>('location', null)

export const location: Location = {
  async getPosition({timeout, highAccuracy}) {
    if (!['granted', 'limited'].includes(await permissions.check('location')))
      throw new Error('The app may not know the place')
    const coords = posed.get()
    if (coords && coords !== 'unknown') return {coords, timestamp: Date.now()}
    if (coords === 'unknown' || typeof document === 'undefined') throw new Error('The place is not known')
    // The browser's failure is no instance of Error, so it is wrapped to let callers handle one
    // kind of rejection.
    return new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(
        ({coords: {latitude, longitude}, timestamp}) => resolve({coords: {latitude, longitude}, timestamp}),
        failure => reject(new Error(failure.message)),
        {timeout, enableHighAccuracy: highAccuracy},
      ),
    )
  },
}

export const controls = simulate('location', {
  is: (latitude: number, longitude: number) => posed.set({latitude, longitude}),
  isUnknown: () => posed.set('unknown'),
})
