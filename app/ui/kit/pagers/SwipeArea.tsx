import {type ReactNode, useEffect, useRef} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {letGoOfPressed, SLACK, swallowClick} from '../widgets/mouseDrag'
import {drawnTo, restingPlace} from './paging'
import type {Pager} from './usePager'

export interface SwipeAreaProps {
  pager: Pager
  /** How far the finger moves for one page. */
  pageSize: number
  vertical?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** In milliseconds. After standing still for this long, a finger no longer flicks. */
const STANDSTILL = 100

function follow(node: HTMLElement, now: () => SwipeAreaProps) {
  let start: PointerEvent | undefined
  let origin: number | undefined
  let last = {at: 0, time: 0, speed: 0}
  const along = (event: PointerEvent) => (now().vertical ? event.clientY : event.clientX)
  const across = (event: PointerEvent) => (now().vertical ? event.clientX : event.clientY)
  const isInField = ({target}: Event) => (target as HTMLElement).matches('input, textarea')

  function press(event: PointerEvent) {
    if (event.button || start || isInField(event)) return
    start = event
    last = {at: along(event), time: event.timeStamp, speed: 0}
    now().pager.setHeld(true)
  }

  function move(event: PointerEvent) {
    if (event.pointerId !== start?.pointerId) return
    const {pager, pageSize} = now()
    const at = along(event)
    const drawn = at - along(start)
    if (origin === undefined) {
      // A drag in the other direction belongs to the page around it.
      if (Math.abs(across(event) - across(start)) > Math.max(SLACK, Math.abs(drawn))) return letGo(event)
      if (Math.abs(drawn) < SLACK) return
      origin = pager.position.get()
      letGoOfPressed(node)
    }
    pager.position.set(drawnTo(origin - drawn / pageSize, pager.pages))
    last = {at, time: event.timeStamp, speed: (1000 * (at - last.at)) / Math.max(1, event.timeStamp - last.time)}
  }

  function letGo(event: PointerEvent) {
    if (event.pointerId !== start?.pointerId) return
    const {pager} = now()
    if (origin !== undefined) {
      swallowClick()
      pager.settleAt(restingPlace(pager.position.get(), event.timeStamp - last.time < STANDSTILL ? last.speed : 0))
    }
    start = origin = undefined
    pager.setHeld(false)
  }

  function turnByKey(event: KeyboardEvent) {
    const way = (now().vertical ? ['ArrowUp', 'ArrowDown'] : ['ArrowLeft', 'ArrowRight']).indexOf(event.key)
    if (way < 0 || event.defaultPrevented || isInField(event)) return
    event.preventDefault()
    // Otherwise the focus would be lost with the page that leaves.
    node.focus({preventScroll: true})
    now().pager.step(way ? 1 : -1)
  }

  const listening = new AbortController()
  const {signal} = listening
  node.addEventListener('pointerdown', press, {signal})
  window.addEventListener('pointermove', move, {signal})
  window.addEventListener('pointerup', letGo, {signal})
  window.addEventListener('pointercancel', letGo, {signal})
  // Otherwise a list inside a page would take over the touch for its own scrolling.
  node.addEventListener('touchmove', event => origin !== undefined && event.cancelable && event.preventDefault(), {
    signal,
    passive: false,
  })
  node.addEventListener('dragstart', event => event.preventDefault(), {signal})
  node.addEventListener('keydown', turnByKey, {signal})
  // Autoplay stops when the keyboard moves the focus here, until the focus leaves. The focus of a tap doesn't stop it.
  node.addEventListener('keyup', () => now().pager.setHeld(true), {signal})
  node.addEventListener('focusout', () => start || now().pager.setHeld(false), {signal})
  return () => listening.abort()
}

/** Turns the pages by finger, mouse and arrow keys. Drags in the other direction go to the page around it. */
export function SwipeArea(props: SwipeAreaProps) {
  const area = useRef<View>(null)
  const latest = useSyncedRef(props)
  const canTurn = props.pager.pages.count > 1
  useEffect(() => {
    if (canTurn) return follow(area.current as unknown as HTMLElement, () => latest.current)
  }, [canTurn, latest])
  const leftToPage = {touchAction: props.vertical ? 'none' : 'pan-y'} as ViewStyle
  return (
    <View ref={area} tabIndex={canTurn ? 0 : -1} style={[canTurn && leftToPage, props.style]}>
      {props.children}
    </View>
  )
}
