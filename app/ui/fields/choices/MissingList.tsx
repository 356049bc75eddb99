import {useEffect} from 'react'
import {needList, type ReferenceList} from '#/app/helpers/needList'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

/** Shown while a list of the service has not loaded yet, and requests it. The service never sends an empty one. */
export function MissingList({kind}: {kind: ReferenceList}) {
  const store = useAppStore()
  const isFetching = useAppSelector(state => state[kind].isFetching)
  useEffect(() => needList(store, kind), [store, kind])
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => needList(store, kind)} />
}
