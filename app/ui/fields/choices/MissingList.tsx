import {useEffect} from 'react'
import {useAppSelector, useAppStore} from '#/app/config/hooks/store'
import {needList, type ReferenceList} from '#/app/config/needList'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

/** Shown while a list of the service has not loaded yet, and requests it. The service never sends an empty one. */
export function MissingList({kind}: {kind: ReferenceList}) {
  const store = useAppStore()
  const isFetching = useAppSelector(state => state[kind].isFetching)
  useEffect(() => needList(store, kind), [store, kind])
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => needList(store, kind)} />
}
