/*
 * Turns drags, key presses and accessibility actions into new values for one slider handle,
 * without holding the value itself. A drag calls `onMove` along the way and `onRelease` at its
 * end, while keys and accessibility actions go through `step`, which calls both at once. The
 * parent must pass the moved value back as `value`, because the next drag or step starts from it.
 */
import {type ReactNode, useState} from 'react'
import {PanResponder, type StyleProp, View, type ViewStyle} from 'react-native'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {device} from '#/platform/device'
import {labelOf, offsetOf, type Scale, valueAt} from './ranges'

export interface ThumbProps {
  value: number
  scale: Scale
  unit?: string
  isVertical?: boolean
  disabled?: boolean
  accessibilityLabel?: string
  onMove: (value: number) => void
  onRelease: () => void
  /** Called when a drag begins. `onDrop` is called when it ends, also if the system interrupts it. */
  onGrab?: () => void
  onDrop?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * Home and End are infinite steps, which the clamp in `step` cuts to `min` and `max`.
 */
const KEY_STEPS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
}

const ACTIONS = [{name: 'increment'}, {name: 'decrement'}]

/** Otherwise a browser would scroll the page or select the label during a drag. */
const KEEPS_DRAG = device.native
  ? undefined
  : ({touchAction: 'none', userSelect: 'none', cursor: 'pointer'} as ViewStyle)

/**
 * The responder is created once and reads the props through a ref, so that a render in the middle
 * of a drag doesn't replace it and lose `origin`.
 */
function useDrag(props: ThumbProps) {
  const latest = useSyncedRef(props)
  const [responder] = useState(() => {
    let origin = 0
    return PanResponder.create({
      onStartShouldSetPanResponder: () => !latest.current.disabled,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        // `dx` and `dy` count from the start of the gesture, so they are added to this fixed
        // origin. Added to the current offset, the same distance would count again with each move.
        origin = offsetOf(latest.current.value, latest.current.scale)
        latest.current.onGrab?.()
      },
      onPanResponderMove(_event, {dx, dy}) {
        const {isVertical, scale, onMove} = latest.current
        // `dy` grows downwards but a vertical slider grows upwards, hence the minus. With origin
        // 80, min 0, max 100 and size 200, a `dx` of 30 gives 55. A `dx` of 130 would give 105, so
        // `valueAt` returns undefined and the thumb keeps its last value.
        const value = valueAt(origin + (isVertical ? -dy : dx), scale)
        if (value !== undefined) onMove(value)
      },
      onPanResponderRelease() {
        latest.current.onRelease()
        latest.current.onDrop?.()
      },
      // An interrupted drag ends without `onRelease`, so its last value isn't reported.
      onPanResponderTerminate: () => latest.current.onDrop?.(),
    })
  })
  return responder.panHandlers
}

/** The handle of a slider. It moves by finger or mouse, by the arrow keys, and by the swipes of a screen reader. */
export function Thumb(props: ThumbProps) {
  const {value, scale, disabled} = props
  const drag = useDrag(props)

  function step(by: number) {
    if (disabled) return
    // Rounding comes first, so that steps land on whole numbers: 25.4 and one step up give 26.
    props.onMove(Math.min(Math.max(Math.round(value) + by, scale.min), scale.max))
    props.onRelease()
  }

  const keys = {
    onKeyDown(event: KeyboardEvent) {
      const by = KEY_STEPS[event.key]
      // Other keys keep their normal effect, such as Tab moving the focus.
      if (!by) return
      event.preventDefault()
      step(by)
    },
    'aria-orientation': props.isVertical ? 'vertical' : 'horizontal',
  }

  return (
    <View
      {...drag}
      {...(!device.native && (keys as object))}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={props.accessibilityLabel}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({nativeEvent}) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      tabIndex={disabled ? -1 : 0}
      aria-disabled={disabled}
      aria-valuemin={scale.min}
      aria-valuemax={scale.max}
      aria-valuenow={Math.round(value)}
      aria-valuetext={labelOf(value, props.unit, ' ')}
      style={[KEEPS_DRAG, props.style]}
    >
      {props.children}
    </View>
  )
}
