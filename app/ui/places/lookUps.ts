import type {Action} from 'redux'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import type {Country} from '#/core/model/reference'
import {
  getCitiesForGeoLocation,
  getCitiesForRegion,
  getCitiesForZipcode,
  getCountries,
  getRegions,
} from '#/core/store/actions/reference'
import {location} from '#/platform/location'
import {type Choice, sameAsText} from '../fields/choices/options'

export type PlaceKind = 'countries' | 'regions' | 'cities'

const POSITION_TIMEOUT_MS = 15_000

/** The last request for each list, so that it can be repeated after a failure. */
const lastAsked: Partial<Record<PlaceKind, Action>> = {countries: getCountries()}

/** Whether towns of this country are found by postal code. Otherwise they are found by region. */
export const hasPostalCodes = (country?: Country) => Boolean(country?.zipFormat && country.zipRegex)

/** The functions that load regions and towns into the store. */
export function usePlaceLookUps() {
  const {dispatch} = useAppStore()

  function ask(kind: PlaceKind, question = lastAsked[kind]) {
    lastAsked[kind] = question
    if (question) dispatch(question)
  }

  return {
    again: (kind: PlaceKind) => ask(kind),
    regionsOf: (country: string) => ask('regions', getRegions(country)),
    citiesOfRegion: (place: Parameters<typeof getCitiesForRegion>[0]) => ask('cities', getCitiesForRegion(place)),
    citiesOfZipcode: (place: Parameters<typeof getCitiesForZipcode>[0]) => ask('cities', getCitiesForZipcode(place)),
    /**
     * Resolves once the request is sent, without waiting for the answer. Resolves with false if the phone has no
     * position.
     */
    async citiesNearby(isStillWanted = () => true) {
      const position = await location.getPosition({timeout: POSITION_TIMEOUT_MS, highAccuracy: false}).catch(() => null)
      if (!position || !isStillWanted()) return false
      const {latitude, longitude} = position.coords
      ask('cities', getCitiesForGeoLocation({latitude: String(latitude), longitude: String(longitude)}))
      return true
    },
  }
}

/** The chosen place, if the latest look-up contains it. An id from an earlier look-up doesn't count. */
export function useChosenPlace(kind: 'regions' | 'cities', id: Choice) {
  return useAppSelector(({[kind]: {isFetching, data}}) =>
    isFetching ? undefined : data.find(place => sameAsText(place.id, id)),
  )
}
