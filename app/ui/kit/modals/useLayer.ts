import {useEffect, useRef, useState} from 'react'
import {useSharedValue} from 'react-native-reanimated'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {useUnmountEffect} from '#/app/hooks/useUnmountEffect'
import {modalFlag} from '#/app/navigation/modalFlag'
import {arriving, leaving, moveTo} from '../primitives/motion'

interface Presence {
  visible: boolean
  onModalShow?: () => void
  onModalHide?: () => void
  isHideMessageOnPopup?: boolean
}

const DURATION = 300

/**
 * Keeps a layer mounted until it has left the screen, and sets the modal-open flag for as long. `progress` runs from 0,
 * hidden, to 1, in place. `isAtRest` is true while the layer is in place and isn't leaving.
 */
export function useLayer(layer: Presence) {
  const {visible} = layer
  const latest = useSyncedRef(layer)
  const progress = useSharedValue(0)
  const [isUp, setUp] = useState(false)
  const [hasArrived, setArrived] = useState(false)
  /** Set while the layer is on screen. */
  const releaseFlag = useRef<() => void>(undefined)

  useEffect(() => {
    if (!visible || releaseFlag.current) return
    releaseFlag.current = latest.current.isHideMessageOnPopup ? () => {} : modalFlag.hold()
    latest.current.onModalShow?.()
    setUp(true)
  }, [visible, latest])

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
    if (visible) {
      return moveTo(progress, 1, {duration: DURATION, easing: arriving, always: true}, () => setArrived(true))
    }
    moveTo(progress, 0, {duration: DURATION, easing: leaving, always: true}, () => {
      // A phone reports the end a moment late. The layer may have been opened again by then.
      if (latest.current.visible) return
      setUp(false)
      leave()
    })
  }, [isUp, visible, progress, leave, latest])

  return {isUp, isAtRest: visible && hasArrived, progress}
}
