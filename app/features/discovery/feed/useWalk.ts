import {useEffect, useEffectEvent, useRef} from 'react'
import {type ListPosition, type ListUser, ListUserService} from '#/app/helpers/appUtils'
import {useAppStore} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {displayError, displaySuccess, displayTryAgain} from '#/core/store/actions/notices'
import {preloadProfile} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'
import {listIn, PAGE_STEP, selectFilledList} from '../memberLists'
import type {SearchRouteParams} from '../routes'
import {nextIndex} from './walkRules'

/** The next page is requested when no more than this many members are left. */
const FEW_AHEAD = 2

export const currentList = (): ListUser => ListUserService.getCurrentList() || 'RECOMMEND'

function findNextEntry(state: RootState, list = currentList(), from = ListUserService.getNavigateInfo()) {
  const held = listIn(state, list)
  const index = nextIndex(held.entries, from)
  return {...held, list, index, user: held.entries[index], ahead: held.entries.length - index}
}

/**
 * The member to show after the last result of a search, from the first list that isn't empty. After a search without
 * results, the previous list continues where it was left.
 */
function findEntryAfterSearch(state: RootState) {
  const before = ListUserService.getBeforeSearch()
  const hasFound = listIn(state, 'SEARCH').entries.length > 0
  if (!hasFound && before.list) {
    const next = findNextEntry(state, before.list, before)
    if (next.user) return next
  }
  const first = selectFilledList(state)
  return first && findNextEntry(state, first, {uuid: ListUserService.getUuid()})
}

type Held = ReturnType<typeof listIn>

/**
 * Updates the cursor when members before the shown one leave the list. The position is needed if the shown member
 * leaves it too.
 */
function keepPlace(entries: Held['entries']) {
  const {uuid, index = -1} = ListUserService.getNavigateInfo()
  const place = entries.findIndex(entry => sameId(entry.uuid, uuid))
  if (place >= 0 && place < index) ListUserService.setCurrentIndex(place)
}

export type Walk = ReturnType<typeof useWalk>

/**
 * Moves the feed from one screen to the next, and makes sure that the next member is available and preloaded. With
 * `waitsForFirst` the screen itself loads its first member.
 */
export function useWalk(navigation: ScreenProps<'Search'>['navigation'], waitsForFirst: boolean) {
  const store = useAppStore()
  const hasLeft = useRef(false)
  /** A move that found no next member. It continues when the next page arrives. */
  const waiting = useRef<{canBack: boolean}>(undefined)
  const preloaded = useRef<number>(undefined)

  /** Only once per screen: a second move would skip a member who was never shown. */
  function leave(params: SearchRouteParams, to?: ListPosition) {
    if (hasLeft.current) return
    hasLeft.current = true
    if (to) ListUserService.setNavigateInfo({...to, isRefused: true})
    navigation.replace('Search', params)
  }

  function preloadNext() {
    const {user, list} = findNextEntry(store.getState())
    if (!user?.uuid || user.uuid === preloaded.current) return
    preloaded.current = user.uuid
    store.dispatch(preloadProfile(user.uuid, list))
  }

  /** Requests one page at a time. A list of the discovery tab starts again after its last member. */
  function keepAhead() {
    const {list, ahead, hasMore, criteria, isFetching, pageAt} = findNextEntry(store.getState())
    if (isFetching || ahead > FEW_AHEAD) return
    if (hasMore) store.dispatch(pageAt(criteria.start + PAGE_STEP))
    else if (!ahead && list !== 'SEARCH') store.dispatch(pageAt(0))
  }

  /**
   * Shows the next member. After a step back that is the one from whom the step was taken. Returns false if there is
   * none yet.
   */
  function moveOn(canBack: boolean) {
    if (hasLeft.current) return true
    const state = store.getState()
    const from = ListUserService.getLastBackFrom()
    ListUserService.setLastBackFrom(null)
    if (from?.uuid && !hasShutOut(state, from.uuid)) {
      leave({uuid: from.uuid, guest: guestOf(from.user), canBack: false}, from)
      return true
    }
    const ahead = findNextEntry(state)
    const isSearchOver = !ahead.user && ahead.list === 'SEARCH' && !ahead.hasMore && !ahead.isFetching
    const next = isSearchOver ? findEntryAfterSearch(state) : ahead
    waiting.current = undefined
    if (next?.user) {
      const {user, index, list} = next
      if (isSearchOver && ahead.entries.length) store.dispatch(displaySuccess('search_is_over'))
      leave({uuid: user.uuid, guest: guestOf(user), canBack}, {index, uuid: user.uuid, list, user})
    } else if (isSearchOver) store.dispatch(displayError('no_data_found'))
    else waiting.current = {canBack}
    keepAhead()
    return hasLeft.current
  }

  const onPage = useEffectEvent((isNew: boolean) => {
    if (waitsForFirst) return
    const {entries, criteria, error} = listIn(store.getState(), currentList())
    const move = waiting.current
    waiting.current = undefined
    if (error) return move && store.dispatch(displayTryAgain())
    if (criteria.start === 0 && isNew) {
      // The first page of a search is handled by the screen, which shows its first member.
      if (currentList() === 'SEARCH' || !entries.length) return
      if (move || Number(ListUserService.getCurrentIndex()) > 0) ListUserService.setCurrentIndex(-1)
    }
    if (move) return moveOn(move.canBack)
    if (criteria.start > 0) keepAhead()
    // The shown member loads first, and then the next one.
    if (!store.getState().profil.isFetching) preloadNext()
  })

  useEffect(() => {
    hasLeft.current = false
    let before = store.getState()
    const stop = store.subscribe(() => {
      const [held, now] = [before, store.getState()].map(state => listIn(state, currentList())) as [Held, Held]
      before = store.getState()
      if (held.entries !== now.entries) keepPlace(now.entries)
      const isNew = held.criteria !== now.criteria
      if (held.isFetching && !now.isFetching) queueMicrotask(() => hasLeft.current || onPage(isNew))
    })
    return () => {
      hasLeft.current = true
      stop()
    }
  }, [store])

  /** Call it when the feed continues elsewhere, so that a waiting move is dropped. */
  function forget() {
    waiting.current = undefined
    preloaded.current = undefined
  }

  return {leave, moveOn, preloadNext, forget}
}
