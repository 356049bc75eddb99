import {type ReferenceList, useNeededList} from '#/app/hooks/useNeededList'
import {FailedState} from '../../kit/layouts/PageState'
import {SimpleRowsHolder} from '../../kit/layouts/skeletonPlaceholders'

/** Shown while a list of the service has not loaded yet, and requests it. The service never sends an empty one. */
export function MissingList({kind}: {kind: ReferenceList}) {
  const {isFetching, load} = useNeededList(kind)
  return isFetching ? <SimpleRowsHolder /> : <FailedState onRetry={load} />
}
