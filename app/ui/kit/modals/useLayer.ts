import {useEffect, useRef, useState} from 'react'
import {useSharedValue} from 'react-native-reanimated'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {useTimeout} from '#/app/hooks/useTimeout'
import {useUnmountEffect} from '#/app/hooks/useUnmountEffect'
import {modalFlag} from '#/app/navigation/modalFlag'
import {device} from '#/platform/device'
import {arriving, leaving, moveTo} from '../primitives/motion'

interface Presence {
  visible: boolean
  onModalShow?: () => void
  onModalHide?: () => void
  isHideMessageOnPopup?: boolean
  coverScreen?: boolean
}

const DURATION = 300
/** In milliseconds. */
const FIRST_PAUSE = 1000
const CAN_BE_REFUSED = device.native && device.os === 'ios'
const NOT_UP = {attempt: 0, isShown: false}

/**
 * Keeps a layer mounted until it has left the screen, and sets the modal-open flag for as long. `progress` runs from 0,
 * hidden, to 1, in place. `isAtRest` is true while the layer is in place and isn't leaving.
 *
 * An iPhone refuses a dialog while its window shows something else: another dialog, the photo library, a vendor's message.
 * React Native doesn't notice, and asks only once for each `Modal`. So `attempt` is the key of the `Modal`, and rises until
 * `onShow` is called. The pauses grow, so that a slow phone has time to show the dialog. After a refusal `isDrawn` is false
 * until then. Otherwise the content would run its effects at each attempt, and enter before anybody sees it.
 */
export function useLayer(layer: Presence, isAppActive: boolean) {
  const {visible, coverScreen = true} = layer
  const latest = useSyncedRef(layer)
  const progress = useSharedValue(0)
  /** One state, because a busy phone may handle the report only together with the end of the pause. */
  const [{attempt, isShown}, setAsked] = useState(NOT_UP)
  const [hasArrived, setArrived] = useState(false)
  /** Set while the layer is on screen. */
  const releaseFlag = useRef<() => void>(undefined)
  const isUp = attempt > 0
  const isDrawn = attempt === 1 || isShown

  useEffect(() => {
    if (!visible || releaseFlag.current) return
    releaseFlag.current = latest.current.isHideMessageOnPopup ? () => {} : modalFlag.hold()
    latest.current.onModalShow?.()
    setAsked({attempt: 1, isShown: false})
  }, [visible, latest])

  const isAwaited = CAN_BE_REFUSED && coverScreen && isUp && visible && !isShown && isAppActive
  const askAgain = () => setAsked(now => (now.isShown ? now : {attempt: now.attempt + 1, isShown: false}))
  useTimeout(askAgain, isAwaited ? attempt * FIRST_PAUSE : null)

  const leave = useRef(() => {
    if (!releaseFlag.current) return
    releaseFlag.current()
    releaseFlag.current = undefined
    latest.current.onModalHide?.()
  }).current
  useUnmountEffect(leave)

  // The animation starts one render after the content is mounted, so that a slow first render doesn't swallow it.
  useEffect(() => {
    if (!isUp) return
    setArrived(false)
    if (visible && !isDrawn) return progress.set(0)
    if (visible) {
      return moveTo(progress, 1, {duration: DURATION, easing: arriving, always: true}, () => setArrived(true))
    }
    moveTo(progress, 0, {duration: DURATION, easing: leaving, always: true}, () => {
      // A phone reports the end a moment late. The layer may have been opened again by then.
      if (latest.current.visible) return
      setAsked(NOT_UP)
      leave()
    })
  }, [isUp, isDrawn, visible, progress, leave, latest])

  // The phone may report an earlier attempt late.
  const noteShown = () => setAsked(now => (now.attempt === attempt ? {attempt, isShown: true} : now))
  const onShow = CAN_BE_REFUSED ? noteShown : undefined
  return {isUp, attempt, isDrawn, onShow, isAtRest: visible && hasArrived, progress}
}
