import type {Store} from 'redux'
import {hurry} from '#/core/api/requestQueue'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import type {RootState} from '#/core/store/rootReducer'

const REQUESTS = {origins: getOriginsList, languages: getLanguagesList, countries: getCountries}

export type ReferenceList = keyof typeof REQUESTS

/**
 * Requests a list that a screen needs now. If the start of the app has requested it already, that request moves to the
 * front of the queue.
 */
export function needList({getState, dispatch}: Pick<Store<RootState>, 'getState' | 'dispatch'>, kind: ReferenceList) {
  const {data, isFetching} = getState()[kind]
  const request = REQUESTS[kind]()
  if (isFetching) hurry(request.type)
  else if (!data?.length) dispatch(request)
}
