import {useEffect, useEffectEvent, useRef} from 'react'
import {useAppStore} from '#/app/config/appHooks'
import {type ListPosition, type ListUser, ListUserService} from '#/app/config/appUtils'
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

/** With no more members than this ahead, the next page is asked for. */
const FEW_AHEAD = 2

export const currentList = (): ListUser => ListUserService.getCurrentList() || 'RECOMMEND'

function findNextEntry(state: RootState, list = currentList(), from = ListUserService.getNavigateInfo()) {
  const held = listIn(state, list)
  const index = nextIndex(held.entries, from)
  return {...held, list, index, user: held.entries[index], ahead: held.entries.length - index}
}

/**
 * Where the way leads behind the last result of a search: to the first list that has somebody. After a search that found
 * nobody the list before it goes on, where it was left.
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

/** Those before the shown member may leave the list, and then the shown one too: the place must be known until then. */
function keepPlace(entries: Held['entries']) {
  const {uuid, index = -1} = ListUserService.getNavigateInfo()
  const place = entries.findIndex(entry => sameId(entry.uuid, uuid))
  if (place >= 0 && place < index) ListUserService.setCurrentIndex(place)
}

export type Walk = ReturnType<typeof useWalk>

/**
 * Takes one screen of the feed to the next, and sees to it that a next member is there and loaded. A screen that still
 * waits for its first member loads that one itself.
 */
export function useWalk(navigation: ScreenProps<'Search'>['navigation'], waitsForFirst: boolean) {
  const store = useAppStore()
  const hasLeft = useRef(false)
  /** A move that found nobody, and goes on when the page comes. */
  const waiting = useRef<{canBack: boolean}>(undefined)
  const preloaded = useRef<number>(undefined)

  /** Once only: a second move from the same screen would pass over a member unseen. */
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

  /** One page at a time. A list of the discovery tab starts again once its last member has been reached. */
  function keepAhead() {
    const {list, ahead, hasMore, start, isFetching, pageAt} = findNextEntry(store.getState())
    if (isFetching || ahead > FEW_AHEAD) return
    if (hasMore) store.dispatch(pageAt(start + PAGE_STEP))
    else if (!ahead && list !== 'SEARCH') store.dispatch(pageAt(0))
  }

  /** After a step back the way leads to the member from whom it was taken. Says whether there is somebody to go to. */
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

  const onPage = useEffectEvent(() => {
    if (waitsForFirst) return
    const {entries, start, error} = listIn(store.getState(), currentList())
    const move = waiting.current
    waiting.current = undefined
    if (error) return move && store.dispatch(displayTryAgain())
    if (start === 0) {
      // The first page of a search is a new walk, which the screen begins itself.
      if (currentList() === 'SEARCH' || !entries.length) return
      if (move || Number(ListUserService.getCurrentIndex()) > 0) ListUserService.setCurrentIndex(-1)
    }
    if (move) return moveOn(move.canBack)
    if (start > 0) keepAhead()
    // The shown member comes first, and the next one right behind them.
    if (!store.getState().profil.isFetching) preloadNext()
  })

  useEffect(() => {
    hasLeft.current = false
    let before = store.getState()
    const stop = store.subscribe(() => {
      const [held, now] = [before, store.getState()].map(state => listIn(state, currentList())) as [Held, Held]
      before = store.getState()
      if (held.entries !== now.entries) keepPlace(now.entries)
      if (held.isFetching && !now.isFetching) queueMicrotask(() => hasLeft.current || onPage())
    })
    return () => {
      hasLeft.current = true
      stop()
    }
  }, [store])

  /** The member has chosen another way since the move that waits. */
  function forget() {
    waiting.current = undefined
    preloaded.current = undefined
  }

  return {leave, moveOn, preloadNext, forget}
}
