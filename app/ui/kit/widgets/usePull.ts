import {useEffect, useRef, useState} from 'react'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {letGoOfPressed, SLACK} from './mouseDrag'

/** Pulled down this far, the view refreshes when it is released. */
const ENOUGH = 64

/** The further the pull, the less the view follows. */
const stretched = (distance: number) => (distance > 0 ? (3 * ENOUGH * distance) / (distance + 3 * ENOUGH) : 0)

/** Follows a finger that pulls the view down from its top. The mouse does the same through `grip`. */
export function usePull(node: HTMLElement | null, refresh?: () => void) {
  const [distance, setDistance] = useState(0)
  const latest = useSyncedRef(refresh)
  // A quick pull can be over before React has rendered it.
  const pulled = useRef(0)
  const isOn = Boolean(refresh)

  const grip = useRef({
    to(distance: number) {
      pulled.current = latest.current ? stretched(distance) : 0
      setDistance(pulled.current)
    },
    release() {
      if (pulled.current >= ENOUGH) latest.current?.()
      pulled.current = 0
      setDistance(0)
    },
  }).current

  useEffect(() => {
    if (!node || !isOn) return
    let top: number | undefined
    let isPulled = false
    const start = ({touches}: TouchEvent) => {
      top = node.scrollTop <= 0 ? touches[0]!.clientY : undefined
      isPulled = false
    }
    const move = (event: TouchEvent) => {
      const distance = top === undefined || node.scrollTop > 0 ? 0 : event.touches[0]!.clientY - top - SLACK
      grip.to(distance)
      if (distance <= 0) return
      if (event.cancelable) event.preventDefault()
      if (!isPulled) letGoOfPressed(node)
      isPulled = true
    }
    node.addEventListener('touchstart', start, {passive: true})
    node.addEventListener('touchmove', move, {passive: false})
    node.addEventListener('touchend', grip.release)
    node.addEventListener('touchcancel', grip.release)
    return () => {
      node.removeEventListener('touchstart', start)
      node.removeEventListener('touchmove', move)
      node.removeEventListener('touchend', grip.release)
      node.removeEventListener('touchcancel', grip.release)
    }
  }, [node, isOn, grip])

  return {distance, grip}
}
