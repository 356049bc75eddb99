import type {Store} from 'redux'
import {hurry} from '#/core/api/requestQueue'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import type {RootState} from '#/core/store/rootReducer'

export const REFERENCE_LISTS = {origins: getOriginsList, languages: getLanguagesList, countries: getCountries}

/** A screen needs a list now. The start of the app may have asked for it, but nobody was waiting for it then. */
export function needList(
  {getState, dispatch}: Pick<Store<RootState>, 'getState' | 'dispatch'>,
  kind: keyof typeof REFERENCE_LISTS,
) {
  const {data, isFetching} = getState()[kind]
  const request = REFERENCE_LISTS[kind]()
  if (isFetching) hurry(request.type)
  else if (!data?.length) dispatch(request)
}
