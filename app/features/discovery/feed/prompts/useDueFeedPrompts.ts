import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {promptsAreMuted} from '#/app/config/promptsAreMuted'
import {getItemStorage, ListUserService, selectIsPremium} from '#/app/helpers/appUtils'
import {hasSucceeded, useAppSelector, useAppStore, useSliceChange} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {deviceStorage} from '#/core/config/deviceStorage'
import {addModalQueueSearchScreen, type FeedModal} from '#/core/store/actions/notices'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {countsVisits} from '../useVisitsLeft'

/** The prompts that are shown once per phone, with the storage keys that record it. */
export const SHOWN_ONCE = {
  superInvitationTooltip: 'superInvitationDisplayed',
  appTour: 'appTourDisplayed',
  incognitoTooltip: 'incognitoTooltilDisplayed',
} as const

/** In milliseconds. The screen must be unchanged for this long before prompts are considered. */
const SETTLING = 250
/** In percent. */
const POOR_MATCH = 30

const isAllKnown = ({monprofil, statistic, highlightedInvitations, discovery, profil}: RootState) =>
  Boolean(monprofil.monprofil.uuid) &&
  ![monprofil, statistic, highlightedInvitations, discovery, profil].some(({isFetching}) => isFetching)

/** Whether the prompt was never shown on this phone. If the storage can't be read, it counts as shown. */
const isNew = async (kind: keyof typeof SHOWN_ONCE) =>
  !promptsAreMuted.get() &&
  deviceStorage.getItem(SHOWN_ONCE[kind]).then(
    stored => stored !== 'true',
    () => false,
  )

const hasSeenEnough = async () => (await getItemStorage('canShowSuperInvitation')) === 'true'

function isPoorMatch(uuid: number) {
  const {user, list} = ListUserService.getNavigateInfo()
  if (user?.uuid !== uuid) return false
  if (list === 'SEARCH') return user.matchCriterias === false
  return Boolean(user.matchPercentage) && Number(user.matchPercentage) < POOR_MATCH
}

/** Reports, once for each search and each list, that the members no longer match well. */
function useNotMatch() {
  const isFocused = useIsFocused()
  const isTold = useRef(false)
  useEffect(() => {
    if (isFocused && ListUserService.getLastList() !== ListUserService.getCurrentList()) isTold.current = false
  }, [isFocused])
  useSliceChange(
    'discovery',
    () => {
      isTold.current = false
    },
    (now, before) => now.criteria !== before.criteria && now.criteria.start === 0,
  )

  return function isDue(uuid: number) {
    if (isTold.current || !isPoorMatch(uuid)) return false
    isTold.current = true
    return true
  }
}

/**
 * Reports that the number of super invitations has changed. A man who is being led to the plans sees it when he
 * returns.
 */
function useSuperInvitationCount(uuid: number, isStopped: boolean) {
  const count = useAppSelector(state => state.monprofil.monprofil.superInvitationRemain)
  const known = useRef(0)
  const isPending = useRef(false)
  known.current ||= count ?? 0

  /** The invitation was sent from a profile page, which reports it itself. */
  const isToldThere = useRef(false)
  useSliceChange(
    'sendSuperInvitation',
    ({data}) => {
      isToldThere.current = !sameId(data?.uuid, uuid)
    },
    hasSucceeded,
  )

  function isDue() {
    const hasChanged = typeof count === 'number' && count >= 0 && count !== known.current
    if (hasChanged) {
      known.current = count
      isPending.current ||= !isToldThere.current
      isToldThere.current = false
    }
    if (!isPending.current || (isStopped && NavigationService.getLastScreen() !== 'Subscription')) return false
    isPending.current = false
    return true
  }
  return {count, isDue}
}

/** Queues the feed's prompts in order, each time a member is shown and all the required data is loaded. */
export function useDueFeedPrompts(uuid: number, visitsLeft = Number.POSITIVE_INFINITY) {
  const store = useAppStore()
  const isFocused = useIsFocused()
  const isReady = useAppSelector(isAllKnown) && isFocused && uuid > 0
  const me = useAppSelector(state => state.monprofil.monprofil)
  const isPremium = useAppSelector(selectIsPremium)
  const isNotMatchDue = useNotMatch()
  const superInvitations = useSuperInvitationCount(uuid, !isPremium && visitsLeft <= 0)

  function queueIf(kind: FeedModal, isDue: unknown) {
    // The member may have signed out while the storage was being read.
    if (isDue && store.getState().monprofil.monprofil.uuid === me.uuid) store.dispatch(addModalQueueSearchScreen(kind))
  }

  useSliceChange(
    'monprofil',
    () => queueIf('backRemainWarning', true),
    (now, before) => Number(now.monprofil.backProfileRemain) === 1 && Number(before.monprofil.backProfileRemain) > 1,
  )

  const check = useEffectEvent(async () => {
    queueIf('limitFreeInvitation', countsVisits(store.getState()) && visitsLeft < 0)
    queueIf('notMatch', isNotMatchDue(uuid))
    const knowsSuperInvitations = Boolean(superInvitations.count) || (await hasSeenEnough())
    queueIf('superInvitationTooltip', knowsSuperInvitations && (await isNew('superInvitationTooltip')))
    queueIf('superInvitationLeft', superInvitations.isDue())
    queueIf('appTour', await isNew('appTour'))
    queueIf('incognitoTooltip', me.canEditIncognito && me.incognitoEnable && (await isNew('incognitoTooltip')))
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these can make a prompt due.
  useEffect(() => {
    if (!isReady) return
    const timer = setTimeout(check, SETTLING)
    return () => clearTimeout(timer)
  }, [isReady, uuid, visitsLeft, me])
}
