/*
 * Shows the call permission between two members as an icon and turns a press into the next step: a
 * permission dialog, the options, a notice about the wait, or the call. `standingOf` reduces the
 * permission to what the icon and the press need. Until the member has seen the tour, a press
 * opens it instead, and the step chosen there runs only after the tour has disappeared.
 */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {selectIsMan, selectIsPremium, setItemStorage} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {Icon, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {deviceStorage} from '#/core/config/deviceStorage'
import type {MessageDetail} from '#/core/model/conversation'
import type {MemberFields} from '#/core/model/member'
import type {CanSendPermission} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {hasShutOut} from '#/core/store/reducers/blocking'
import {CallGuide} from '../guide/CallGuide'
import {type EShowCallRequestModal, nextStepOf, type Standing, standingOf} from '../permission/permissionRules'
import {calleeOf, placeCall, withMicrophone} from '../placeCall'
import {Waves} from '../Waves'
import {unansweredCall, useSecondsToWait, waitText} from './recall'

const CALL_GUIDE_DISPLAY = 'callGuideDisplay'
/** In milliseconds. */
const WAVE_TIME = 180_000
/**
 * The waves are 1.8 times as wide, 72, and start at half of that, 36. They begin hidden behind the
 * button and spread beyond it.
 */
const SIDE = 40

interface CallButtonProps {
  you: MemberFields
  canSend: CanSendPermission
  /** Newest first. */
  messages: readonly MessageDetail[]
  showCallGuide: boolean
  setShowCallGuide: (isShown: boolean) => void
  setShowCallRequest: (modal: EShowCallRequestModal) => void
  onShowOptions: () => void
}

/** Highlights the button until the member has seen the tour, if the two members may talk. */
function useFirstUse(mayTalk: boolean) {
  // Starts as false, so that nothing is highlighted before the storage has answered. If it can't
  // be read, the tour counts as seen.
  const [showHighlight, setShowHighlight] = useState(false)
  const [showWaveHighlight, setShowWaveHighlight] = useState(true)
  const after = useAfter()
  useEffect(() => {
    deviceStorage.getItem(CALL_GUIDE_DISPLAY).then(
      seen => setShowHighlight(!seen),
      () => setShowHighlight(false),
    )
    // The waves stop three minutes after mounting, but the highlight stays until the tour ends.
    after(WAVE_TIME, () => setShowWaveHighlight(false))
  }, [after])
  return {
    showHighlight: showHighlight && mayTalk,
    showWaveHighlight: showHighlight && showWaveHighlight && mayTalk,
    calmDown: () => setShowWaveHighlight(false),
    // Hides the highlight at once, without waiting for the storage. Any non-empty stored value
    // counts as seen.
    end() {
      setShowHighlight(false)
      setItemStorage(CALL_GUIDE_DISPLAY, 'true')
    },
  }
}

/** Shows the state of the permission to call. A press takes the next possible step, from the request to the call. */
export function CallButton(props: CallButtonProps) {
  const {you, canSend, messages, setShowCallGuide, onShowOptions} = props
  const {getDico} = useDictionary()
  const store = useAppStore()
  const ownId = useAppSelector(state => state.sharedInfo.uuid)
  // The tour is also shown to a man who can't write because he has no membership.
  const mayTalk = useAppSelector(
    state => canSend.can || (selectIsMan(state) && !selectIsPremium(state) && !hasShutOut(state, you.uuid)),
  )
  const firstUse = useFirstUse(mayTalk)
  // What the member chose in the tour, kept until its modal is hidden, because iOS can't open
  // another dialog over an open one.
  const afterGuide = useRef<'press' | 'options'>(undefined)
  const standing = standingOf(canSend.audioCall, ownId, you.uuid)
  const {status, can, blocked_me} = standing
  const unanswered = unansweredCall(messages, status, ownId)
  const wait = useSecondsToWait(unanswered?.options?.call_end_at)
  // The conversation then shows the countdown itself.
  const pendingCall5Mins = wait > 0 && unanswered === messages[0]
  // A shut button ignores presses, except that a highlighted one still opens the tour.
  const isShut = (status === 'deactivated' && blocked_me === 1) || !can || pendingCall5Mins
  // Stands below all hooks, because React needs them to run in the same order at each render.
  if (!status) return null

  function onClickPhone() {
    const step = nextStepOf(standing)
    // The wait goes before any other step. This notice appears when a newer message follows the
    // unanswered call; if the call is the newest message, the button is disabled. Without a name
    // there is no notice.
    if (wait) {
      const text = `${getDico('description_miss_1_call', {name: you.name ?? ''})} ${waitText(wait)}`
      if (you.name) store.dispatch(displayError(`${text} ${getDico('minute_short')}`))
    } else if (step === 'call') withMicrophone(() => placeCall(store, calleeOf(you)))
    else if (step === 'options') onShowOptions()
    else if (step) props.setShowCallRequest(step)
  }

  function showGuide() {
    firstUse.calmDown()
    setShowCallGuide(true)
  }

  // Each way out of the tour passes here, so a tour that was broken off also counts as seen.
  // Without `next`, nothing follows.
  function hideCallGuide(next?: 'press' | 'options') {
    afterGuide.current = next
    firstUse.end()
    setShowCallGuide(false)
  }

  function onGuideHidden() {
    // Checked again here, because the highlight lets a member open the tour from a shut button,
    // where a call must not follow.
    if (afterGuide.current === 'press' && !isShut) onClickPhone()
    if (afterGuide.current === 'options') onShowOptions()
    afterGuide.current = undefined
  }

  const {showHighlight} = firstUse
  return (
    <>
      <Touchable
        accessibilityLabel="call"
        accessibilityHint={getDico('voice_call')}
        disabled={isShut && !showHighlight}
        onPress={showHighlight ? showGuide : onClickPhone}
        style={[styles.button, status === 'accepted' && can && !showHighlight && styles.open]}
      >
        {firstUse.showWaveHighlight && <Waves size={SIDE * 1.8} color={STYLES.PASTEL_GREEN_15} />}
        <View>
          <Icon size={20} {...iconOf(standing, pendingCall5Mins)} />
        </View>
      </Touchable>
      <CallGuide
        visible={props.showCallGuide}
        hideAppTour={() => hideCallGuide()}
        onEnd={() => hideCallGuide('press')}
        onShowOptions={() => hideCallGuide('options')}
        onModalHide={onGuideHidden}
      />
    </>
  )
}

/**
 * The order matters: a countdown hides every status, and a missing `can` hides an accepted one. A
 * rejection shows the blocked icon only to the member who rejected; the other gets the last case.
 */
function iconOf({can, status, byMe}: Standing, pendingCall5Mins: boolean) {
  if (pendingCall5Mins) return {name: 'IconCallWaiting', color: STYLES.PASTEL_GREEN_20} as const
  if (!can || status === 'reactivated') return {name: 'IconCall'} as const
  if (status === 'accepted') return {name: 'IconCall', color: STYLES.PASTEL_GREEN_1} as const
  if (status === 'pending') return {name: 'IconCallWaiting'} as const
  if (status === 'deactivated' || (status === 'rejected' && byMe)) return {name: 'IconCallBlock'} as const
  return {name: 'IconCall', color: STYLES.CLOSE_BT_COLOR_1} as const
}

const styles = StyleSheet.create({
  button: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: STYLES.GRAY_COLOR_1,
  },
  open: {backgroundColor: STYLES.PASTEL_GREEN_8},
})
