import type {Dispatch} from 'redux'
import {setItemStorage} from '#/app/helpers/appUtils'
import {setGeolocation} from '#/core/store/actions/signUp'
import type {RootState} from '#/core/store/rootReducer'
import {location} from '#/platform/location'
import type {Place} from './memberLists'

export function knownPlace({geolocation}: RootState): Place | undefined {
  const {latitude, longitude} = geolocation.geolocation
  return latitude && longitude ? {latitude, longitude} : undefined
}

/** Gets the phone's position and stores it. Without a position, lists and searches are requested without a place. */
export async function locate(dispatch: Dispatch): Promise<Place | undefined> {
  const position = await location.getPosition({timeout: 5000, highAccuracy: false}).catch(() => undefined)
  if (!position) return undefined
  setItemStorage('lastFetchLocation', String(Math.floor(Date.now() / 1000)))
  dispatch(setGeolocation(position))
  return position.coords
}
