import {type ComponentProps, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState} from 'react'
import {type Role, StyleSheet, TouchableOpacity, View} from 'react-native'
import {device} from '#/platform/device'
import {ifMeant} from './doubleTap'
import {roleProps, setHint} from './screenReader'
import {spokenWords, textsIn} from './spokenWords'

export interface TouchableProps extends ComponentProps<typeof TouchableOpacity> {
  /** For controls that are pressed quickly one after the other, or that change what they do: see `doubleTap.ts`. */
  series?: string
}

const sidesOf = (slop: TouchableProps['hitSlop']) =>
  typeof slop === 'number' ? {top: slop, bottom: slop, left: slop, right: slop} : slop

/** Browsers ignore `hitSlop`. This invisible child receives the presses around the edges instead. */
function Slop({around}: {around: TouchableProps['hitSlop']}) {
  const sides = Object.entries(sidesOf(around) ?? {}).map(([side, room]) => [side, -(room ?? 0)])
  return <View style={[StyleSheet.absoluteFill, Object.fromEntries(sides)]} />
}

const TOGGLES: (Role | undefined)[] = ['checkbox', 'option', 'radio', 'switch', 'tab']

/** In a browser the space bar presses only real buttons, and scrolls the page on all other elements. */
const pressedBySpaceBar = (press: TouchableProps['onPress']) => ({
  onKeyDownCapture: (event: KeyboardEvent) => event.key === ' ' && event.preventDefault(),
  onKeyUp: (event: KeyboardEvent) => event.key === ' ' && press?.(event as never),
})

/**
 * The base of everything that can be pressed. It dims at once under the finger, and is a button to keyboards and screen
 * readers.
 */
export function Touchable({ref, accessible, role, hitSlop, series, children, ...touchable}: TouchableProps) {
  const isReachable = accessible !== false
  const view = useRef<View>(null)
  const hint = spokenWords(touchable, children)
  useImperativeHandle(ref as Ref<View>, () => view.current!, [])
  useLayoutEffect(() => setHint(view.current, hint), [hint])
  // The state belongs to the label, so that a double tap doesn't take back a choice or close what it has opened. People
  // do flick switches quickly.
  const state = role !== 'switch' && (touchable['aria-checked'] ?? touchable['aria-expanded'])
  const labelOf = () => [touchable.accessibilityLabel, state, ...textsIn(children)].join()
  return (
    <TouchableOpacity
      activeOpacity={0.6}
      delayPressIn={0}
      delayPressOut={0}
      hitSlop={hitSlop}
      accessible={accessible}
      focusable={isReachable}
      {...roleProps(role ?? (isReachable ? 'button' : undefined))}
      {...(TOGGLES.includes(role) && !touchable.disabled && pressedBySpaceBar(touchable.onPress))}
      {...touchable}
      onPress={touchable.onPress && ifMeant(touchable.onPress, labelOf, series)}
      ref={view}
      accessibilityHint={hint}
    >
      {children}
      {hitSlop && !device.native && !touchable.disabled && <Slop around={hitSlop} />}
    </TouchableOpacity>
  )
}

type Highlighted = Omit<TouchableProps, 'onPressIn' | 'onPressOut'> & {underlayColor?: string}

/**
 * Changes its background under the finger in place of dimming. Without `underlayColor` it dims like any `Touchable`.
 */
export function HighlightTouchable({underlayColor, style, ...touchable}: Highlighted) {
  const [isPressed, setPressed] = useState(false)
  if (!underlayColor) return <Touchable {...touchable} style={style} />
  return (
    <Touchable
      {...touchable}
      activeOpacity={1}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      style={[style, isPressed && {backgroundColor: underlayColor}]}
    />
  )
}
