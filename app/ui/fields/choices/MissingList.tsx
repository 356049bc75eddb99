import {useEffect} from 'react'
import {useAppSelector, useAppStore} from '#/app/config/hooks/store'
import {needList, type ReferenceList} from '#/app/config/needList'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

/** In place of a list that has not come yet. Asks for it. The service never has an empty one. */
export function MissingList({kind}: {kind: ReferenceList}) {
  const store = useAppStore()
  const isFetching = useAppSelector(state => state[kind].isFetching)
  useEffect(() => needList(store, kind), [store, kind])
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={() => needList(store, kind)} />
}
