/*
 * Lays out the discovery tab and decides when its lists are loaded: whenever the tab gains focus,
 * on a pull, and on a retry after a failure of all lists. The sections read their members from the
 * store themselves, so loading needs no result here. A pull watches the store to learn when the
 * loading has ended. On focus the feed's shared cursor is also reset, because its index belongs to
 * the lists as they were before.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {HighlightedInvitation} from '#/app/features/invitations/prompts/HighlightedInvitation'
import {ListUserService, selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {BoostCountdownCard} from '#/app/ui/boost/BoostCountdownCard'
import {selectIsBoosted} from '#/app/ui/boost/boostRules'
import {DefaultHeader, FailedState, ScrollView, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {getHighlightedInvitations} from '#/core/store/actions/invitations'
import {displayTryAgain} from '#/core/store/actions/notices'
import {HeaderButtons} from '../HeaderButtons'
import {selectListIsStale, selectListsAreLoading, selectListsHaveFailed} from '../memberLists'
import {useLoadLists} from '../useLoadLists'
import {BoostProfile} from './BoostProfile'
import {Moderation, Video} from './cards'
import {DiscoveryListSection} from './DiscoveryListSection'

/** The indicator of a pull stays until the lists have started to load and all of them have ended. */
function usePull(loadLists: () => void) {
  const store = useAppStore()
  const [refreshing, setRefreshing] = useState(false)

  useEffect(() => {
    if (!refreshing) return
    // Loading may have begun before this effect runs, and the subscription reports only later
    // changes. Without this first look, a load whose next change is its end would leave the
    // indicator turning.
    let hasBegun = selectListsAreLoading(store.getState())
    const stop = store.subscribe(() => {
      const state = store.getState()
      if (selectListsAreLoading(state)) hasBegun = true
      else if (hasBegun) {
        // Unsubscribed first, because the dispatch below notifies the subscribers again and would
        // lead back into this branch.
        stop()
        setRefreshing(false)
        // The old members are still shown, and would look like the new ones.
        if (selectListIsStale(state)) store.dispatch(displayTryAgain())
      }
    })
    return stop
  }, [store, refreshing])

  function onRefresh() {
    // The indicator doesn't wait for the invitations. It follows the loading state of the lists
    // alone.
    store.dispatch(getHighlightedInvitations(Number(store.getState().sharedInfo.entity)))
    setRefreshing(true)
    loadLists()
  }
  return {refreshing, onRefresh}
}

export function DiscoveryScreen() {
  const {getDico} = useDictionary()
  const isBoosted = useAppSelector(selectIsBoosted)
  const isMan = useAppSelector(selectIsMan)
  // A retry sets the lists to loading, which removes the message until they have failed again.
  const hasFailed = useAppSelector(state => selectListsHaveFailed(state) && !selectListsAreLoading(state))
  const loadLists = useLoadLists()
  const pull = usePull(loadLists)

  const isFocused = useIsFocused()
  // An effect event uses the latest `loadLists` without being a dependency, so a new function
  // doesn't load the lists again while the tab stays focused.
  const startAfresh = useEffectEvent(() => {
    loadLists()
    const cursor = ListUserService.getNavigateInfo()
    // The results of a search aren't reloaded here, so the position in them stays.
    if (cursor.list !== 'SEARCH') ListUserService.setNavigateInfo({...cursor, index: -1})
  })
  // Runs when the screen first appears with focus and again on each return to the tab. Losing
  // focus does nothing.
  useEffect(() => {
    if (isFocused) startAfresh()
  }, [isFocused])

  return (
    <View style={styles.page}>
      <DiscoveryHeader />
      <ScrollView {...pull} style={styles.underHeader} contentContainerStyle={styles.content}>
        <BoostCountdownCard containerStyle={styles.countdown} />
        {isMan && <HighlightedInvitation style={styles.banner} />}
        {hasFailed && <FailedState onRetry={loadLists} />}
        <DiscoveryListSection type="RECOMMEND" layout="small" title={getDico('they_met_your_criteria')} />
        {!isBoosted && <BoostProfile />}
        <Video />
        <DiscoveryListSection type="ONLINE" title={getDico('online_and_near_you')} />
        <Moderation />
        <DiscoveryListSection type="REVERSE_MATCH" layout="small" title={getDico('you_match_their_criteria')} />
        <DiscoveryListSection
          type="JUST_REGISTER"
          title={getDico('they_just_signup')}
          subtitle={getDico('discover_these_new_profiles')}
        />
      </ScrollView>
    </View>
  )
}

function DiscoveryHeader() {
  const {getDico} = useDictionary()
  return <DefaultHeader title={getDico('discovery')} leftTitle left={null} right={<HeaderButtons />} />
}

/** The height of the header's round corners, behind which the page scrolls. */
const CORNERS = 32

/**
 * The scroll area is pulled up by `CORNERS` and its content pushed down by the same amount, so the
 * content starts below the header but can scroll behind its corners. The countdown card cancels
 * the padding at the top and sides to reach the edges. Change these values together.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  underHeader: {marginTop: -CORNERS},
  content: {paddingTop: CORNERS, paddingHorizontal: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_48},
  banner: {marginHorizontal: 0, marginBottom: 0},
  countdown: {marginTop: -CORNERS, marginHorizontal: -SPACING.SPACE_16, paddingTop: SPACING.SPACE_48},
})
