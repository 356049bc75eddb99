/*
 * Shows the member's own profile tab and keeps its data up to date. One hook sends the two
 * requests, for the profile and for the pictures, and watches the store slice that holds their
 * answers and progress flags. The page reads that same slice to choose between the profile, a
 * placeholder and a retry. A stored profile comes first in that choice, so a refresh leaves the
 * content on the screen, and the placeholder is for a first load without any profile.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SlideProduct} from '#/app/features/purchases/slides/SlideProduct'
import {bottomBarSpace, selectIsPremium} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useAppStore, useNetworkReturn, useSliceChange, useTimeout} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {
  FailedState,
  HeaderMyProfile,
  MyProfileHead,
  Placeholder,
  ProfileButtons,
  ScrollView,
  Shimmer,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {isWoman} from '#/core/model/member'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {pictures} from '#/platform/photos/pictures'
import {ProfileSubscription} from './ProfileSubscription'
import {useAccountLinks} from './useAccountLinks'

/** In milliseconds. The spinner of a pull disappears after this time, even without an answer. */
const LONGEST_REFRESH = 10_000

/**
 * The two requests have a flag each. Loading is over only when both are down.
 */
const isLoading = ({isFetching, isFetchingMedias}: RootState['monprofil']) => isFetching || isFetchingMedias
const openPhotoEditor = () => NavigationService.navigate('BlurPhoto')

function useOwnProfileLoads() {
  const store = useAppStore()
  const [refreshing, setRefreshing] = useState(false)
  // A missing uuid becomes NaN or 0. Both are falsy, so the checks below send no request for it.
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))

  function load() {
    if (!uuid) return
    store.dispatch(getMyProfile(uuid))
    store.dispatch(getMyPictures(uuid))
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only once, when the tab is first opened.
  useEffect(() => {
    // A load that is already under way isn't doubled.
    if (!isLoading(store.getState().monprofil)) load()
  }, [])
  // Only the pictures are requested again here. The profile waits for a pull or a retry.
  useNetworkReturn(() => uuid && store.dispatch(getMyPictures(uuid)))

  useSliceChange('monprofil', (now, before) => {
    // Waits for the slower request: with the profile answered and the pictures still pending, the
    // slice counts as loading and the spinner stays.
    if (isLoading(before) && !isLoading(now)) setRefreshing(false)
    // The old profile is still shown, and must not be mistaken for a new one.
    if (refreshing && hasEnded(now, before) && now.error) store.dispatch(displayTryAgain())
    // Photos without a url add an empty array, which flatMap drops: urls 'a', null and 'b' give
    // ['a', 'b'].
    if (now.photos !== before.photos) pictures.preload(now.photos.flatMap(({url}) => url || []))
  })
  // Also ends a pull made without a uuid, where load sends nothing and the slice has no change to
  // report.
  useTimeout(() => setRefreshing(false), refreshing ? LONGEST_REFRESH : null)

  function onRefresh() {
    setRefreshing(true)
    load()
  }
  return {load, refreshing, onRefresh}
}

/** The member's own tab. */
export function MyAccount(screen: ScreenProps<'MyAccount'>) {
  // The rest, refreshing and onRefresh, goes to the ScrollView as props. load is kept apart for
  // the retry button.
  const {load, ...pull} = useOwnProfileLoads()
  const hasProfile = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  const isFetching = useAppSelector(state => isLoading(state.monprofil))
  useAccountLinks(screen)
  return (
    <View style={styles.page}>
      <HeaderMyProfile />
      <ScrollView {...pull} contentContainerStyle={styles.content}>
        {hasProfile ? <MyProfile /> : isFetching ? <MyProfilePlaceholder /> : <FailedState onRetry={load} />}
      </ScrollView>
    </View>
  )
}

function MyProfile() {
  const profile = useAppSelector(state => state.monprofil.monprofil)
  const photos = useAppSelector(state => state.monprofil.photos)
  const isPremium = useAppSelector(selectIsPremium)
  // Only an explicit false counts, so a profile where the field is still undefined isn't treated
  // as a free account. When this is true, the subscription block appears even if isPremium is
  // true.
  const isFreeAccountForWomen = profile.isRidez === false && isWoman(profile)
  return (
    <>
      <MyProfileHead profile={profile} photos={photos} onPressIconCamera={openPhotoEditor} />
      <ProfileButtons isMyProfil />
      {(!isPremium || isFreeAccountForWomen) && <ProfileSubscription isFreeAccountForWomen={isFreeAccountForWomen} />}
      <SlideProduct />
    </>
  )
}

const MyProfilePlaceholder = () => (
  <Shimmer style={styles.holders}>
    <Placeholder style={styles.photoHolder} />
    <Placeholder style={styles.nameHolder} />
    <Placeholder style={styles.cardHolder} />
  </Shimmer>
)

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  content: {flexGrow: 1, gap: SPACING.SPACE_24, paddingBottom: bottomBarSpace()},
  holders: {alignItems: 'center', gap: SPACING.SPACE_24, padding: SPACING.SPACE_32},
  photoHolder: {width: 160, height: 160, borderRadius: 80},
  nameHolder: {width: 140, height: 24, borderRadius: 8},
  cardHolder: {alignSelf: 'stretch', height: 240, borderRadius: 16},
})
