import {useAppSelector, useDispatch} from '#/app/config/appHooks'
import {FailedState, SimpleRowsHolder} from '#/app/ui/kit/uiKit'
import {getLanguagesList, getOriginsList} from '#/core/store/actions/reference'

const LOADS = {origins: getOriginsList, languages: getLanguagesList}

/** Stands in for a list that the start of the app has not brought. Neither is ever empty. */
export function MissingList({kind}: {kind: keyof typeof LOADS}) {
  const dispatch = useDispatch()
  const isFetching = useAppSelector(state => state[kind].isFetching)
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => dispatch(LOADS[kind]())} />
}
