/*
 * Draws a switch whose knob slides and whose colours blend, while the caller holds the state. A
 * press at rest only calls `onValueChange`; when the new `value` comes back, the effect starts the
 * move, and the end of the move records the knob's state in `shown`. Until then, or after a change
 * while disabled, `shown` differs from `value` and a press takes another path. Two shared values
 * carry the animation: `place` shifts the knob and `shade` blends the colours.
 */
import {type ReactNode, useEffect, useRef} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native'
import Animated, {interpolateColor, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {moveTo, springTo} from './motion'
import {Touchable, type TouchableProps} from './Touchable'
import {BaseText} from './textStyles'

interface SwitchComponentProps extends Omit<TouchableProps, 'onPress' | 'children' | 'style' | 'disabled'> {
  /** The state to show. The caller holds it: the knob moves when the new value comes back. */
  value?: boolean
  onValueChange?: (value: boolean) => void
  disabled?: boolean
  activeText?: string
  inActiveText?: string
  renderActiveText?: boolean
  renderInActiveText?: boolean
  backgroundActive?: string
  backgroundInactive?: string
  circleActiveColor?: string
  circleInActiveColor?: string
  circleBorderActiveColor?: string
  circleBorderInactiveColor?: string
  circleBorderWidth?: number
  /** The size of the knob. All other sizes follow from it. */
  circleSize?: number
  barHeight?: number | null
  switchWidthMultiplier?: number
  /**
   * A divisor and not a distance: the larger it is, the nearer the knob stays to the middle when
   * on. `switchRightPx` does the same for off.
   */
  switchLeftPx?: number
  switchRightPx?: number
  switchBorderRadius?: number | null
  /** False: if the knob doesn't match `value` at a press, `onValueChange` is called only when the knob has moved. */
  changeValueImmediately?: boolean
  containerStyle?: StyleProp<ViewStyle>
  outerCircleStyle?: StyleProp<ViewStyle>
  innerCircleStyle?: StyleProp<ViewStyle>
  activeTextStyle?: StyleProp<TextStyle>
  inactiveTextStyle?: StyleProp<TextStyle>
  renderInsideCircle?: () => ReactNode
}

const OFF = '#9EAAA2'
const ON = STYLES.BORDER_BODY_CONTACT_SERVICE
const DURATION = 200

export function SwitchComponent({
  value = false,
  onValueChange,
  disabled = false,
  activeText = 'On',
  inActiveText = 'Off',
  renderActiveText = true,
  renderInActiveText = true,
  backgroundActive = ON,
  backgroundInactive = OFF,
  circleActiveColor = 'white',
  circleInActiveColor = 'white',
  circleBorderActiveColor = ON,
  circleBorderInactiveColor = OFF,
  circleBorderWidth = 1,
  circleSize = widthPercentageToDP(9),
  barHeight = widthPercentageToDP(9),
  switchWidthMultiplier = 1.5,
  switchLeftPx = 2.5,
  switchRightPx = 2.5,
  switchBorderRadius,
  changeValueImmediately = true,
  containerStyle,
  outerCircleStyle,
  innerCircleStyle = styles.centred,
  activeTextStyle,
  inactiveTextStyle,
  renderInsideCircle,
  ...touchable
}: SwitchComponentProps) {
  // The shift of the whole row, knob and text, from its centred position. With a `circleSize` of
  // 40 and both divisors at 2.5 it is 16 when on and -16 when off.
  const placeOf = (on: boolean) => (on ? circleSize / switchLeftPx : -circleSize / switchRightPx)
  // The state in which the knob last came to rest. It is set when a move ends, not when it starts.
  const shown = useRef(value)
  // The props of the render before, by which the effect tells a new `value` from any other render.
  const last = useRef({value, disabled})
  const place = useSharedValue(placeOf(value))
  const shade = useSharedValue(value ? 1 : 0)

  function move(on: boolean, then?: () => void) {
    moveTo(shade, on ? 1 : 0, {duration: DURATION})
    springTo(place, placeOf(on), then)
  }

  // Has no dependencies, so that `last` is updated after every render, even if nothing moves. A
  // change made while the switch stays disabled is therefore not made up for when it is enabled:
  // by then `value` equals `before.value`.
  useEffect(() => {
    const before = last.current
    last.current = {value, disabled}
    if (value === before.value || (disabled && before.disabled)) return
    move(value, () => {
      shown.current = value
    })
  })

  function press() {
    const next = !shown.current
    // At rest the knob doesn't move by itself. If the caller keeps the old `value`, nothing
    // changes on the screen.
    if (value === shown.current) return onValueChange?.(next)
    // Here `value` and `shown` are opposite booleans, so `next` equals `value`: the knob catches
    // up with the caller, and the report waits for its arrival.
    if (!changeValueImmediately) {
      return move(next, () => {
        shown.current = next
        onValueChange?.(next)
      })
    }
    // Example: `value` is true and the knob rests at off, so false is reported. `shown` isn't set
    // here; the effect does that after the caller has passed the new value back.
    move(!value)
    onValueChange?.(!value)
  }

  const sliding = useAnimatedStyle(() => ({transform: [{translateX: place.get()}]}))
  const trackColour = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(shade.get(), [0, 1], [backgroundInactive, backgroundActive]),
  }))
  const knobColours = useAnimatedStyle(() => ({
    borderColor: interpolateColor(shade.get(), [0, 1], [circleBorderInactiveColor, circleBorderActiveColor]),
    backgroundColor: interpolateColor(shade.get(), [0, 1], [circleInActiveColor, circleActiveColor]),
  }))
  const width = circleSize * switchWidthMultiplier
  // `||` lets null and 0 fall back to the knob's size. A `circleSize` of 40 with the multiplier
  // 1.5 and no `barHeight` (null) gives a track of 60 by 40.
  const track = {width, height: barHeight || circleSize, borderRadius: switchBorderRadius || circleSize}
  const knob = {width: circleSize, height: circleSize, borderRadius: circleSize / 2, borderWidth: circleBorderWidth}

  // The caller's other props can replace the role and the label, but not `disabled`, `onPress` or
  // `style`, which come after them.
  return (
    <Touchable
      role="switch"
      aria-checked={value}
      activeOpacity={1}
      hitSlop={10}
      {...touchable}
      disabled={disabled}
      onPress={press}
      style={{width}}
    >
      <Animated.View style={[containerStyle, track, trackColour]}>
        <Animated.View style={[styles.row, {width}, sliding, outerCircleStyle]}>
          {value && renderActiveText && (
            <BaseText style={[styles.text, styles.before, activeTextStyle]}>{activeText}</BaseText>
          )}
          <Animated.View style={[knob, knobColours, innerCircleStyle]}>{renderInsideCircle?.()}</Animated.View>
          {!value && renderInActiveText && (
            <BaseText style={[styles.text, styles.after, inactiveTextStyle]}>{inActiveText}</BaseText>
          )}
        </Animated.View>
      </Animated.View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  centred: {alignItems: 'center', justifyContent: 'center'},
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  text: {fontFamily: STYLES.FONT_WORKSANS_R, color: 'white', backgroundColor: 'transparent'},
  before: {paddingRight: 5},
  after: {paddingLeft: 5},
})
