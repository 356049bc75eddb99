import {useEffectEvent, useLayoutEffect, useRef, useState} from 'react'
import {deviceType} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {ENDPOINTS} from '#/core/config/endpoints'
import {getContactRequests, getContactRequestsRefused, type InvitationFilter} from '#/core/store/actions/invitations'
import {getStatistic, updateStatistic} from '#/core/store/actions/notifications'
import {useViewer} from '../viewer'

/** Loads the invitations: at the start, on a pull, for a filter and page by page. */
export function useInvitationPages() {
  const store = useAppStore()
  const {entity, isWoman, premium} = useViewer()
  const uuid = useAppSelector(state => state.sharedInfo.uuid)
  const [filter, setFilter] = useState<InvitationFilter>('')
  const [refreshing, setRefreshing] = useState(false)
  const start = useRef(0)

  const request = useRequestOutcome('contactRequests', {
    onSuccess({data}) {
      setRefreshing(false)
      if (!data?.length) store.dispatch(updateStatistic('contactRequest', false))
    },
    onFailure: () => setRefreshing(false),
  })

  function load(from: number, narrowedTo = filter) {
    start.current = from
    request(getContactRequests(from, entity, narrowedTo))
  }

  function refresh() {
    load(0)
    if (isWoman) store.dispatch(getContactRequestsRefused(0, 2))
    else if (!premium) store.dispatch(getStatistic(true, deviceType))
  }

  // A sign-out also changes `entity`, but then there is nothing to load.
  const begin = useEffectEvent(() => uuid && refresh())
  // biome-ignore lint/correctness/useExhaustiveDependencies: a link can open the screen before the member is known.
  useLayoutEffect(() => void begin(), [entity, uuid])

  function loadMore() {
    const {data, isFetching, hasMore, error} = store.getState().contactRequests
    if (!data || isFetching || !hasMore || error) return
    // Answered invitations are no longer in the service's list either, so the rest has moved up.
    load(Math.min(start.current + ENDPOINTS.DESTIN.REQUESTS_QUERY_SIZE, data.length))
  }

  return {
    filter,
    refreshing,
    loadMore,
    retry: () => (start.current ? load(start.current) : refresh()),
    pull() {
      setRefreshing(true)
      refresh()
    },
    narrow(chosen: InvitationFilter) {
      setFilter(chosen)
      load(0, chosen)
    },
  }
}
