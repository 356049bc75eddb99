/*
 * Shows one discovery list as a titled row of tiles and turns a press on a tile into a visit in
 * the feed. The row takes its members and its loading state from the slice that belongs to the
 * list type, and leaves the drawing to one of two layouts. A press runs through the check of the
 * own profile, the photo gate and the limit of visits before the shared cursor is set and the feed
 * opens.
 */
import {useEffect} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {usePhotoGate} from '#/app/features/invitations/viewer'
import {hasOwnProfile, ListUserService} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {FailedState, guestOf, HeadingText, moveTo, SmallText, SPACING} from '#/app/ui/kit/uiKit'
import {limitVisitProfile} from '#/core/store/actions/notices'
import {hasVisitsLeft} from '../feed/useVisitsLeft'
import {knownPlace} from '../locate'
import {DISCOVERY_LISTS, type DiscoveryList, firstPage, selectListsHaveFailed} from '../memberLists'
import {BigList, SmallList} from './layouts'

/**
 * `moreFrom` is an index counted from 0: "view more" in the big layout opens `data[3]`, the fourth
 * member.
 */
const LAYOUTS = {
  small: {List: SmallList, moreFrom: 6},
  big: {List: BigList, moreFrom: 3},
}

interface DiscoveryListSectionProps {
  type: DiscoveryList
  title: string
  subtitle?: string
  layout?: keyof typeof LAYOUTS
}

/** The first members of a list. A press opens the feed at that member. */
export function DiscoveryListSection({type, title, subtitle, layout = 'big'}: DiscoveryListSectionProps) {
  const store = useAppStore()
  const withPhoto = usePhotoGate()
  const {data, isFetching, error} = useAppSelector(state => state[DISCOVERY_LISTS[type].key])
  const {List, moreFrom} = LAYOUTS[layout]
  // If all lists have failed, the screen shows one message for all of them.
  const isAlone = useAppSelector(selectListsHaveFailed)
  // Members from an earlier load take precedence over an error, so a failed reload leaves them on
  // screen without a message in the row.
  const hasFailed = Boolean(error) && !isFetching && !data.length && !isAlone
  const isShown = isFetching || hasFailed || data.length > 0

  const opacity = useSharedValue(0)
  // The target is 1 or 0. It returns to 0 while the section is hidden, so the section fades in
  // again when it comes back.
  useEffect(() => moveTo(opacity, Number(isShown)), [opacity, isShown])
  const fading = useAnimatedStyle(() => ({opacity: opacity.get()}))

  function open(index: number) {
    // Read at the time of the press, since the number of visits may have changed after the last
    // render.
    const state = store.getState()
    const user = data[index]
    if (!user) return
    if (!hasVisitsLeft(state)) return openPlans(state, {fromTabDiscovery: true, limitType: 'visit'})
    store.dispatch(
      limitVisitProfile(() => {
        // The feed goes on from this cursor, so it must be set before the navigation. `nextIndex`
        // looks for the uuid first and needs the index only if that member has left the list.
        ListUserService.setNavigateInfo({index, uuid: user.uuid, list: type, user})
        // Otherwise the first move in the feed would return to the member from whom an earlier
        // step back was taken.
        ListUserService.setLastBackFrom(null)
        NavigationService.navigate('Search', {uuid: user.uuid, guest: guestOf(user)})
      }),
    )
  }

  function navigateToProfile(index: number) {
    if (hasOwnProfile(store)) withPhoto(open)(index)
  }

  const onRetry = () => store.dispatch(firstPage(type, knownPlace(store.getState())))

  // The hooks above must run in every render, so the early return comes after them.
  if (!isShown) return null
  return (
    <Animated.View style={[styles.section, fading]}>
      <HeadingText role="heading">{title}</HeadingText>
      {subtitle ? <SmallText>{subtitle}</SmallText> : null}
      {hasFailed ? (
        <FailedState onRetry={onRetry} style={styles.failed} />
      ) : (
        <List {...{type, data, isFetching, navigateToProfile}} onViewMore={() => navigateToProfile(moreFrom)} />
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({section: {marginTop: SPACING.SPACE_16}, failed: {padding: SPACING.SPACE_16}})
