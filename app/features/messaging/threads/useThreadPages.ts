import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useRef, useState} from 'react'
import {deviceType} from '#/app/helpers/appUtils'
import {hasEnded, useAppStore, useNetworkReturn, useSliceChange, useSyncedRef} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {Message} from '#/core/model/conversation'
import {getMessages, getServiceMessages} from '#/core/store/actions/messages'
import {displayTryAgain} from '#/core/store/actions/notices'
import {network} from '#/platform/network'

export type ThreadFilter = '' | 'unread'

const PAGE = ENDPOINTS.MESSAGE.MESSAGES.size

export const narrowed = (threads: Message[], filter: ThreadFilter) =>
  filter ? threads.filter(({isRead}) => !isRead) : threads

/** Loads the conversations into the store: when the tab opens, on a pull, for a filter and page by page. */
export function useThreadPages({navigation, route}: ScreenProps<'Messages'>) {
  const store = useAppStore()
  const [filter, setFilter] = useState<ThreadFilter>('')
  const [refreshing, setRefreshing] = useState(false)
  const count = () => narrowed(store.getState().messages.data, filter).length
  /** The last request, and how many conversations were listed when it was made. */
  const last = useRef<{start: number; listed?: number}>({start: Math.max(0, count() - PAGE)})

  useSliceChange(
    'messages',
    ({error, data}) => {
      // The list shows a failure at its end, which a member who pulls at the top doesn't see.
      if (refreshing && error && data.length) store.dispatch(displayTryAgain())
      setRefreshing(false)
    },
    hasEnded,
  )

  function narrow(chosen: ThreadFilter) {
    setFilter(chosen)
    last.current = {start: 0}
    store.dispatch(getMessages(0, chosen))
  }

  function refresh() {
    narrow('')
    store.dispatch(getServiceMessages(deviceType))
  }

  async function loadMore() {
    if (!(await network.fetch()).isInternetReachable) return
    const {isLoaded, isFetching, hasMore, error} = store.getState().messages
    if (!isLoaded || isFetching || !hasMore || error) return
    const listed = count()
    const next = last.current.start + PAGE
    // Deleted or read conversations are no longer in the service's list either, so the rest has moved up. But a page
    // without new conversations must not be requested again.
    last.current = {start: listed === last.current.listed ? next : Math.min(next, listed), listed}
    store.dispatch(getMessages(last.current.start, filter))
  }

  function retry() {
    const {isLoaded, isFetching, error} = store.getState().messages
    if (isFetching) return
    if (!isLoaded) narrow('')
    else if (error) store.dispatch(getMessages(last.current.start, filter))
  }
  useNetworkReturn(() => {
    retry()
    // Until they arrive, a placeholder stands above the conversations.
    if (!store.getState().messages.isTeamLoaded) store.dispatch(getServiceMessages(deviceType))
  })

  const onFocus = useSyncedRef(() => {
    NavigationService.setActiveChat(0)
    if (route.params?.hasNewContactRequestAccept) {
      navigation.setParams({hasNewContactRequestAccept: false})
      return refresh()
    }
    if (!store.getState().messages.serviceMessages.length) store.dispatch(getServiceMessages(deviceType))
    retry()
  })
  useFocusEffect(useCallback(() => onFocus.current(), [onFocus]))

  return {
    filter,
    refreshing,
    narrow,
    loadMore,
    retry,
    pull() {
      setRefreshing(true)
      refresh()
    },
  }
}
