import type {Store} from 'redux'
import {hurry} from '#/core/api/requestQueue'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import type {RootState} from '#/core/store/rootReducer'

const REQUESTS = {origins: getOriginsList, languages: getLanguagesList, countries: getCountries}

export type ReferenceList = keyof typeof REQUESTS

/** A screen needs a list now. The start of the app may have asked for it, but nobody was waiting for it then. */
export function needList({getState, dispatch}: Pick<Store<RootState>, 'getState' | 'dispatch'>, kind: ReferenceList) {
  const {data, isFetching} = getState()[kind]
  const request = REQUESTS[kind]()
  if (isFetching) hurry(request.type)
  else if (!data?.length) dispatch(request)
}
