import {useCallback, useEffect} from 'react'
import {hurry} from '#/core/api/requestQueue'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import {useAppSelector, useAppStore} from './store'

const REQUESTS = {origins: getOriginsList, languages: getLanguagesList, countries: getCountries}

export type ReferenceList = keyof typeof REQUESTS

/**
 * A list of the service that the screen needs now. It is requested if it is missing, and if the start of the app has
 * requested it already, that request doesn't wait any longer. `load` tries again after a failure.
 */
export function useNeededList<Kind extends ReferenceList>(kind: Kind) {
  const store = useAppStore()
  const list = useAppSelector(state => state[kind])

  const load = useCallback(() => {
    const {data, isFetching} = store.getState()[kind]
    if (!isFetching && !data.length) store.dispatch(REQUESTS[kind]())
  }, [store, kind])

  useEffect(() => {
    const needsNoMore = hurry(REQUESTS[kind]().type)
    load()
    return needsNoMore
  }, [kind, load])

  return {...list, load}
}
