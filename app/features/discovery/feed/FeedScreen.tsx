import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {type ListUser, ListUserService} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useAppStore, useDictionary, useSliceChange} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {EmptyState, FailedState, guestOf, Rescue, STYLES, useIsReporting} from '#/app/ui/kit/uiKit'
import {hurry} from '#/core/api/requestQueue'
import {removeReceivedRevert} from '#/core/store/actions/blocking'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {getProfil} from '#/core/store/actions/profiles'
import {hasShutOut} from '#/core/store/reducers/blocking'
import {initialListUser} from '#/core/store/reducers/discovery'
import {pictures} from '#/platform/photos/pictures'
import {
  firstPage,
  listIn,
  selectFilledList,
  selectListInTurn,
  selectListsAreLoading,
  selectListsHaveFailed,
} from '../memberLists'
import {useLoadLists} from '../useLoadLists'
import {FeedProfile} from './FeedProfile'
import {HEADER_HEIGHT} from './header/SearchProfileHeader'
import {Loading} from './Loading'
import {PromoPage} from './PromoPage'
import {promoOf} from './promoRules'
import {useSkip} from './useSkip'
import {useWalk} from './useWalk'
import {memberNumber} from './walkRules'

/** Shows one member, or a promotion. Every move replaces this screen with a new one. */
export function FeedScreen({navigation, route: {params = {}}}: ScreenProps<'Search'>) {
  const store = useAppStore()
  const {top} = useSafeAreaInsets()
  const uuid = memberNumber(params.uuid)
  const promo = promoOf(params)
  const waitsForFirst = !uuid && !promo
  const walk = useWalk(navigation, waitsForFirst)
  const onSkip = useSkip(walk)

  function begin(list: ListUser) {
    const [user] = listIn(store.getState(), list).entries
    if (!user) return void store.dispatch(displayError('no_data_found'))
    // Drawing the card takes time, in which the photo can already load.
    if (user.primaryPhoto?.url) pictures.preload([user.primaryPhoto.url])
    ListUserService.setNavigateInfo({index: 0, uuid: user.uuid, list, user})
    ListUserService.setLastBackFrom(null)
    walk.forget()
    if (user.uuid === uuid) store.dispatch(getProfil({uuid, preload: true}))
    navigation.replaceParams({uuid: user.uuid, guest: guestOf(user), canBack: false})
  }

  function beginAnew() {
    store.dispatch(displayTryAgain())
    navigation.replaceParams({})
  }

  const firstList = useAppSelector(state => {
    const list = waitsForFirst && selectListInTurn(state)
    return list && !listIn(state, list).isFetching && list
  })
  // Showing a member is a visit, so the feed begins only once it is in front. A push may have opened another screen.
  const isFocused = useIsFocused()
  const beginFirstList = useEffectEvent(begin)
  useEffect(() => {
    if (firstList && isFocused) beginFirstList(firstList)
  }, [firstList, isFocused])

  /** Set while a search has ended behind another screen: the member whom the feed showed then. */
  const shownAtSearch = useRef<number>(undefined)
  useSliceChange(
    'discovery',
    ({error, criteria}) => {
      if (error) store.dispatch(displayTryAgain())
      else if (criteria.start > 0) return
      else if (isFocused) begin('SEARCH')
      else shownAtSearch.current = uuid
    },
    (now, before) => hasEnded(now, before) && (Boolean(now.error) || now.criteria !== before.criteria),
  )

  const turnTo = useEffectEvent((isInFront: boolean) => {
    if (!isInFront) return walk.forget()
    // A card of the discovery tab may have opened another member since.
    const isSearchNext = shownAtSearch.current === uuid
    shownAtSearch.current = undefined
    if (isSearchNext) begin('SEARCH')
    // Or it has opened the same member in another list, where another one is next.
    else if (uuid && !store.getState().profil.isFetching && store.getState().profil.profil.uuid === uuid)
      walk.preloadNext()
  })
  useEffect(() => turnTo(isFocused), [isFocused])

  function goOn() {
    if (!walk.moveOn(false)) navigation.replaceParams({})
  }

  // A blocked member disappears regardless of the limits, even if the day's visits are used up.
  const isReporting = useIsReporting()
  const isGone = useAppSelector(state => uuid > 0 && hasShutOut(state, uuid)) && !isReporting
  const leaveMember = useEffectEvent(() => {
    store.dispatch(removeReceivedRevert(uuid))
    // Only a member opened from a link needs a message. Members of the lists are skipped without one.
    if (!params.guest && store.getState().profil.error === 'gone')
      store.dispatch(displayError('profile_no_longer_active'))
    goOn()
  })
  useEffect(() => {
    // Moving on reports a visit to the next member, so it has to wait until the feed is shown.
    if (isGone && isFocused) leaveMember()
  }, [isGone, isFocused])

  const isSearching = useAppSelector(({discovery}) => discovery.isFetching && !discovery.profils.length)
  if (promo) return <PromoPage kind={promo} onSkip={onSkip} />
  return (
    <View style={[styles.page, {paddingTop: top + HEADER_HEIGHT}]}>
      {uuid && !isGone ? (
        <Rescue key={uuid} otherwise={() => <FailedState onRetry={goOn} />}>
          <FeedProfile {...params} uuid={uuid} walk={walk} onSkip={onSkip} onUnknown={beginAnew} />
        </Rescue>
      ) : (
        <BeforeFirstMember />
      )}
      {isSearching && (
        <View style={styles.cover}>
          <Loading />
        </View>
      )}
    </View>
  )
}

function BeforeFirstMember() {
  const {getDico} = useDictionary()
  const loadLists = useLoadLists()
  const awaited = useAppSelector(selectListInTurn)
  useEffect(() => (awaited ? hurry(firstPage(awaited).type) : undefined), [awaited])
  const state = useAppSelector(state => {
    if (selectListsAreLoading(state) || selectFilledList(state) || state.recommendUsers === initialListUser)
      return 'loading'
    return selectListsHaveFailed(state) ? 'failed' : 'empty'
  })
  if (state === 'loading') return <Loading />
  if (state === 'failed') return <FailedState onRetry={loadLists} />
  return <EmptyState action={{title: getDico('re_check'), onPress: loadLists}} />
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  cover: {...StyleSheet.absoluteFill, backgroundColor: STYLES.WHITE},
})
