import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/config/hooks/store'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

const LOADS = {origins: getOriginsList, languages: getLanguagesList, countries: getCountries}

/** In place of a list that the start of the app could not load. The service never has an empty one. */
export function MissingList({kind}: {kind: keyof typeof LOADS}) {
  const dispatch = useDispatch()
  const isFetching = useAppSelector(state => state[kind].isFetching)
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => dispatch(LOADS[kind]())} />
}
