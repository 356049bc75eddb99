import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {useModalQueue} from '#/app/hooks/useModalQueue'
import {useAppServices} from '#/app/navigation/appServices'
import {useHasModal} from '#/app/navigation/modalFlag'
import {NavigationService} from '#/app/navigation/NavigationService'
import type {ScreenProps} from '#/app/navigation/routeTypes'
import {useCurrentRoute} from '#/app/navigation/useCurrentRoute'
import {
  hideLimitVisitProfile,
  type MainModal,
  setIsHighlightInvitationDisplayed,
  setLastFreeInvitationModal,
  showLimitVisitProfile,
} from '#/core/store/actions/notices'
import {noteEvolveShown} from './evolve'
import {type PromptName, prompts} from './prompts'
import {useDuePrompts} from './useDuePrompts'

const PAUSE_MS = 1000
const BUSY_SCREENS: unknown[] = ['BlurPhoto', 'Call']
const NONE: never[] = []

/** Some prompts set a flag in the store. These are the actions for their opening and their closing. */
const ANNOUNCED = {
  limitVisitProfile: [showLimitVisitProfile(), hideLimitVisitProfile()],
  lastFreeInvitation: [setLastFreeInvitationModal(true), setLastFreeInvitationModal(false)],
} as const

function useAnnouncement(shown: MainModal | '') {
  const dispatch = useDispatch()
  useEffect(() => {
    if (shown !== 'limitVisitProfile' && shown !== 'lastFreeInvitation') return
    const [opened, closed] = ANNOUNCED[shown]
    dispatch(opened)
    return () => void dispatch(closed)
  }, [dispatch, shown])
}

/** Decides which prompt is shown over the main screens: one at a time, and none while it would interrupt the member. */
function useFirstModal(main: ScreenProps<'Main'>) {
  const dispatch = useDispatch()
  const after = useAfter()
  const isFocused = useIsFocused()
  const screen = useCurrentRoute()
  const member = useAppSelector(state => state.monprofil.monprofil)
  const isMessageOpen = useAppSelector(state => state.batchLandingMessage.open)
  const isCovered = useHasModal() || isMessageOpen
  const [comebackFrom, setComebackFrom] = useState('')
  const [evolveStep, setEvolveStep] = useState<'evolve' | '' | 'questionnaire'>('evolve')
  const isOnPromotion = screen === 'SalePromo' && Boolean(member.hasAndroidPromo)
  useDuePrompts(main, isFocused, screen === 'MyAccount')

  const {active, shown, end} = useModalQueue('modal', {
    pause: PAUSE_MS,
    mayShow: kind =>
      isFocused && !isCovered && !BUSY_SCREENS.includes(screen) && (kind === 'comeback' || !isOnPromotion),
    onShow(kind) {
      if (kind === 'comeback') {
        setComebackFrom(main.route.params?.comebackFrom ?? '')
        main.navigation.setParams({comebackFrom: ''})
      }
      if (kind === 'highlightInvitation') dispatch(setIsHighlightInvitationDisplayed(true))
      if (kind === 'evolve') {
        noteEvolveShown(member, screen === 'MyAccount')
        setEvolveStep('evolve')
      }
    },
  })
  useAnnouncement(shown)

  // These two prompts stay open for when the member returns to the main screens.
  const leave = useEffectEvent(() => active !== 'freeInvitation' && active !== 'evolve' && end())
  useEffect(() => {
    if (!isFocused) leave()
  }, [isFocused])

  function accept() {
    if (shown === 'evolve') {
      setEvolveStep('')
      return after(PAUSE_MS, () => setEvolveStep('questionnaire'))
    }
    end()
    NavigationService.navigate('EditMyProfile')
  }

  const step = evolveStep === 'evolve' && !isFocused ? '' : evolveStep
  const visible: PromptName | '' = shown === 'evolve' ? step : shown
  return {visible, end, accept, comebackFrom, entity: Number(member.entity)}
}

/** Draws the prompts over the main screens. Their code runs at the first one, since most starts have none. */
export function MainPrompts(main: ScreenProps<'Main'>) {
  const {visible, end, accept, comebackFrom, entity} = useFirstModal(main)
  const {onCheckPhotoUser} = useAppServices()
  const invitations = useAppSelector(state => state.highlightedInvitations.data) ?? NONE
  // A prompt stays here after its end, so that it can close with its animation.
  const [opened, setOpened] = useState<PromptName[]>([])
  if (visible && !opened.includes(visible)) setOpened([...opened, visible])
  return opened.map(name => {
    const Prompt = prompts[name]
    return (
      <Prompt
        key={name}
        visible={name === visible}
        onDismiss={() => name === visible && end()}
        onAccept={accept}
        entity={entity}
        comebackFrom={comebackFrom}
        data={invitations}
        onCheckPhotoUser={onCheckPhotoUser}
      />
    )
  })
}
