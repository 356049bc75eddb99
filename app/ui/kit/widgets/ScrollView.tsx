/*
 * Gives React Native's web scroll view the drag, fling and pull behaviour of a phone. Once the DOM
 * node is attached, `dragByMouse` turns mouse moves into scrolling, `followPhases` turns the
 * node's events into the scroll callbacks, and `usePull` measures a pull at the top. With
 * `onRefresh`, the view is wrapped in a frame that also holds the `RefreshMark`.
 */
import {type Ref, useCallback, useEffect, useEffectEvent, useState} from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView as PlainScrollView,
  type ScrollViewProps as PlainScrollViewProps,
  StyleSheet,
  View,
} from 'react-native'
import {useFieldInSight} from '../layouts/useFieldInSight'
import {dragByMouse} from './mouseDrag'
import {RefreshMark} from './RefreshMark'
import {followPhases, type ScrollPhase} from './scrollPhases'
import {usePull} from './usePull'

export type ScrollViewHandle = PlainScrollView
export interface ScrollViewProps extends Omit<PlainScrollViewProps, 'refreshControl'> {
  ref?: Ref<ScrollViewHandle>
  /** Called after a pull at the top. */
  onRefresh?: (() => void) | null
  refreshing?: boolean | null
  /** Set by a list that is drawn from the bottom up. */
  inverted?: boolean | null
}

/**
 * Only these three measures are filled in, so a drag or momentum handler can't read other fields
 * of the native event.
 */
const eventOf = (node: HTMLElement) =>
  ({
    nativeEvent: {
      contentOffset: {x: node.scrollLeft, y: node.scrollTop},
      contentSize: {width: node.scrollWidth, height: node.scrollHeight},
      layoutMeasurement: {width: node.clientWidth, height: node.clientHeight},
    },
  }) as NativeSyntheticEvent<NativeScrollEvent>

/** In a browser it can be dragged with the mouse as with a finger, and reports drags and flings as a phone does. */
export function ScrollView({ref, onRefresh, refreshing, style, ...props}: ScrollViewProps) {
  // Held in state and not in a ref, so that the listeners are attached when the node arrives.
  const [node, setNode] = useState<HTMLElement | null>(null)
  const {scroll: own, onLayout} = useFieldInSight(props.onLayout)
  const isStill = props.scrollEnabled === false
  const isHorizontal = Boolean(props.horizontal)
  const isInverted = Boolean(props.inverted)
  // Without a callback the pull is off. This also stops a second refresh from starting while one
  // is running.
  const {distance, grip} = usePull(node, onRefresh && !isStill && !refreshing ? onRefresh : undefined)
  // Reads the latest props at the time of the event, so a new handler doesn't need the listeners
  // to be attached again.
  const tell = useEffectEvent((phase: ScrollPhase) => node && props[phase]?.(eventOf(node)))

  useEffect(() => {
    if (!node || isStill) return
    const phases = followPhases(node, phase => tell(phase))
    const stopDrags = dragByMouse(node, isHorizontal, isInverted, {...phases, pull: grip})
    return () => {
      stopDrags()
      phases.stop()
    }
  }, [node, isStill, isHorizontal, isInverted, grip])

  // One ref serves the field hook, the node state and the caller, whose ref may be a function or
  // an object. It is memoized, since React detaches and attaches a ref callback whenever its
  // identity changes.
  const attach = useCallback(
    (handle: ScrollViewHandle | null) => {
      if (handle) own.current = handle
      setNode((handle?.getScrollableNode() as unknown as HTMLElement | undefined) ?? null)
      if (typeof ref === 'function') ref(handle)
      else if (ref) ref.current = handle
    },
    [ref, own],
  )

  // With a frame around it, the caller's style belongs to the frame and the scroll view just fills
  // it.
  const scroll = (
    <PlainScrollView {...props} ref={attach} onLayout={onLayout} style={onRefresh ? styles.inner : style} />
  )
  if (!onRefresh) return scroll
  return (
    <View style={[styles.frame, style]}>
      {scroll}
      <RefreshMark distance={distance} refreshing={Boolean(refreshing)} />
    </View>
  )
}

/**
 * The mark rests above the top edge, where `overflow` hides it until a pull brings it down.
 */
const styles = StyleSheet.create({
  frame: {flexGrow: 1, flexShrink: 1, overflow: 'hidden'},
  inner: {flex: 1},
})
