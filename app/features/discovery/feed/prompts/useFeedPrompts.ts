import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {setItemStorage} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useDispatch, useModalQueue} from '#/app/hooks/appHooks'
import {useHasModal} from '#/app/navigation/appNavigation'
import {addModalQueueSearchScreen, displayIncognitoTooltip, type FeedModal} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {SHOWN_ONCE, useDueFeedPrompts} from './useDueFeedPrompts'

/**
 * In milliseconds. The pause between two prompts, and the time that the action bar needs to reappear before its
 * tooltip.
 */
const PAUSE = 500

const isSomethingElseShown = ({modal, batchLandingMessage, showMessage}: RootState) =>
  Boolean(
    modal.active ||
      modal.queue.length ||
      batchLandingMessage.open ||
      showMessage.limitVisitProfil ||
      showMessage.message,
  )

interface FeedNow {
  /** The number of the shown member; 0 for a promotion and before the first member. */
  uuid: number
  visitsLeft?: number
  offerMoreVisits: () => void
  scrollToTop: (animated: boolean) => void
}

/** The feed's prompts, one at a time, and only while the rest of the app shows no message or dialog. */
export function useFeedPrompts({uuid, visitsLeft, offerMoreVisits, scrollToTop}: FeedNow) {
  const dispatch = useDispatch()
  const after = useAfter()
  const isFocused = useIsFocused()
  const hasModal = useHasModal()
  const isCovered = useAppSelector(isSomethingElseShown)
  const areOffersLoading = useAppSelector(state => state.offers.isFetching)
  const isIncognito = useAppSelector(state => Boolean(state.monprofil.monprofil.incognitoEnable))
  const [invitedName, setInvitedName] = useState('')
  const [isBarAtRest, setBarAtRest] = useState(false)
  useDueFeedPrompts(uuid, visitsLeft)

  function onShow(kind: FeedModal) {
    if (kind in SHOWN_ONCE) setItemStorage(SHOWN_ONCE[kind as keyof typeof SHOWN_ONCE], 'true')
    if (kind === 'limitFreeInvitation') offerMoreVisits()
    if (kind === 'incognitoTooltip' && isIncognito) dispatch(displayIncognitoTooltip(true))
    if (kind === 'superInvitationTooltip') {
      scrollToTop(false)
      after(PAUSE, () => setBarAtRest(true))
    }
  }

  const {shown, end} = useModalQueue('searchScreenModal', {
    pause: PAUSE,
    mayShow: kind =>
      isFocused && uuid > 0 && !hasModal && !isCovered && !(kind === 'limitFreeInvitation' && areOffersLoading),
    onShow,
  })

  // In these cases the prompt shows nothing that the member could close, so it ends by itself.
  const isOver =
    shown === 'limitFreeInvitation' ||
    (shown === 'appTour' && !isFocused) ||
    (shown === 'incognitoTooltip' && !isIncognito)
  const endTurn = useEffectEvent(end)
  useEffect(() => {
    if (isOver) endTurn()
  }, [isOver])

  function showFirstInvitation(name: string) {
    setInvitedName(name)
    dispatch(addModalQueueSearchScreen('firstInvitation'))
  }

  const isSuperInvitationTooltipShow = shown === 'superInvitationTooltip' && isBarAtRest
  return {shown, end, invitedName, showFirstInvitation, isSuperInvitationTooltipShow}
}
