import {useEffect} from 'react'
import {useAppSelector, useAppStore} from '#/app/config/hooks/store'
import {REFERENCE_LISTS} from '#/app/config/needList'
import {hurry} from '#/core/api/requestQueue'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

/** In place of a list that the start of the app has not loaded yet, or could not. The service never has an empty one. */
export function MissingList({kind}: {kind: keyof typeof REFERENCE_LISTS}) {
  const {dispatch} = useAppStore()
  const request = REFERENCE_LISTS[kind]
  const isFetching = useAppSelector(state => state[kind].isFetching)
  useEffect(() => hurry(request().type), [request])
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => dispatch(request())} />
}
