/*
 * Shows the member's notifications as a growing list with a filter, pull to refresh and a retry at
 * its end. The rows come straight from the store, while useNotificationPages decides when a page
 * is requested and from which start. First load, next page, retry, filter and pull all go through
 * its load function, which records the start before it sends the request. That record stops an
 * empty answer from being requested over and over, and lets a retry ask for the same page.
 */
import {useEffectEvent, useLayoutEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {getAppname} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import {getParentParam, NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {BoostCountdownCard} from '#/app/ui/boost/BoostCountdownCard'
import {DefaultHeader, EmptyState, FlatList, Icon, Row, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {getNotifications, type NotificationFilter} from '#/core/store/actions/notifications'
import {FilterButton} from '../FilterButton'
import {ListEnd} from '../ListEnd'
import {useViewer} from '../viewer'
import {NotificationItem} from './NotificationItem'
import {hasBannerAbove, nextStart} from './notificationRules'

/** The notifications about other members' actions and from the service. */
export function Notifications({navigation, route}: ScreenProps<'Notifications'>) {
  const {getDico} = useDictionary()
  const {entity, premium} = useViewer()
  const {data, isFetching, filter, error} = useAppSelector(state => state.notifications)
  // The parent navigator's filter wins over the route's. An empty string counts as none here and
  // falls through to the next source.
  const pages = useNotificationPages(getParentParam<NotificationFilter>(navigation, 'filter') || route.params?.filter)
  // An error can still be in the store during a new attempt, so a running request hides it.
  const hasFailed = Boolean(error) && !isFetching

  return (
    <View style={styles.screen}>
      <NotificationsHeader hasFilter={Boolean(filter)} onChoose={pages.narrow} />
      <FlatList
        testID="notifications"
        data={data}
        keyExtractor={({id}, place) => (id ? String(id) : `at ${place}`)}
        renderItem={({item, index}) => (
          <NotificationItem
            item={item}
            entity={entity}
            premium={premium}
            hasBanner={!premium && hasBannerAbove(index, data.length)}
          />
        )}
        refreshing={pages.refreshing}
        onRefresh={pages.pull}
        onEndReached={pages.loadMore}
        onEndReachedThreshold={0.9}
        style={styles.underHeader}
        contentContainerStyle={styles.list}
        ListHeaderComponent={<BoostCountdownCard containerStyle={styles.countdown} />}
        ListEmptyComponent={
          isFetching || error ? null : <EmptyState text={getDico('you_have_x_notifications', {count: 0})} />
        }
        ListFooterComponentStyle={hasFailed && styles.failed}
        ListFooterComponent={
          <ListEnd isLoading={isFetching && !pages.refreshing} hasFailed={hasFailed} onRetry={pages.retry} />
        }
      />
    </View>
  )
}

/**
 * The second item of each filter pair is the value that is requested. The empty string stands for
 * all notifications and makes hasFilter false.
 */
function NotificationsHeader(props: {hasFilter: boolean; onChoose: (filter: NotificationFilter) => void}) {
  const {getDico} = useDictionary()
  const app_name = getAppname()
  return (
    <DefaultHeader
      title={getDico('notifications')}
      leftTitle
      right={
        <Row style={styles.buttons}>
          <FilterButton
            {...props}
            filters={[
              [getDico('all'), ''],
              [getDico('reaction'), 'reaction'],
              [getDico('profile_update'), 'profile_updated'],
              [getDico('vln_info', {app_name}), 'system'],
              [getDico('report_notification', {app_name}), 'report'],
            ]}
          />
          <Touchable
            accessibilityLabel={getDico('settings')}
            hitSlop={12}
            onPress={() => NavigationService.navigate('SettingNotification')}
          >
            <Icon name="IconSettingProfile" color={STYLES.PASTEL_GREEN_2} />
          </Touchable>
        </Row>
      }
    />
  )
}

/** The store keeps the list when the screen closes. It is loaded only if it is empty or at the member's request. */
function useNotificationPages(firstFilter: NotificationFilter = '') {
  const store = useAppStore()
  // True only for a pull, so that the list's own spinner and the loading footer aren't shown
  // together.
  const [refreshing, setRefreshing] = useState(false)
  /** The start of the last page that was requested since the screen opened. */
  const start = useRef<number>(undefined)
  const stopRefreshing = () => setRefreshing(false)
  const request = useRequestOutcome('notifications', {onSuccess: stopRefreshing, onFailure: stopRefreshing})

  // The default is read from the store at the time of the call, so paging, retry and pull stay
  // within the current filter. An empty string isn't undefined, so it replaces the current filter
  // and isn't overridden by it.
  function load(from: number, filter = store.getState().notifications.filter) {
    start.current = from
    request(getNotifications(from, filter, true))
  }

  // An empty list under a filter isn't blank: it can be a valid result, and doesn't start a load
  // by itself.
  const isBlank = useAppSelector(({notifications: list}) => !list.isFetching && !list.data.length && !list.filter)
  // After an empty answer the list is blank once more and the effect runs again. By then the start
  // is 0 instead of undefined, which prevents a loop. As an effect event, this reads the newest
  // filter without making it a dependency.
  const begin = useEffectEvent(() => start.current === undefined && load(0, firstFilter))
  // A layout effect runs before the browser or device paints, so the load is asked for before the
  // text for an empty list could be seen.
  useLayoutEffect(() => {
    if (isBlank) begin()
  }, [isBlank])

  function loadMore() {
    // Read from the store and not from the last render, so that a second call in quick succession
    // sees the page that is already being fetched. After an error, scrolling must not repeat the
    // failing request: that is left to the retry, a filter or a pull.
    const {data, isFetching, hasMore, error} = store.getState().notifications
    if (!data.length || isFetching || !hasMore || error) return
    load(nextStart(data, start.current))
  }

  return {
    refreshing,
    loadMore,
    // The start is still undefined if the store kept a failed list from an earlier visit. The list
    // is then loaded from the top.
    retry: () => load(start.current ?? 0),
    narrow: (filter: NotificationFilter) => load(0, filter),
    pull() {
      setRefreshing(true)
      load(0)
    },
  }
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.WHITE},
  buttons: {gap: SPACING.SPACE_12},
  // The rows scroll behind the header's round corners.
  underHeader: {marginTop: -SPACING.SPACE_32},
  list: {flexGrow: 1, paddingVertical: SPACING.SPACE_32},
  countdown: {marginTop: -SPACING.SPACE_32, paddingTop: SPACING.SPACE_48},
  failed: {flexGrow: 1},
})
