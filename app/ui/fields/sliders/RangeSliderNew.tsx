/*
 * Draws a small slider with one or two thumbs whose values live in `useThumbs`, not in the caller.
 * The hook turns the props into thumbs with pixel offsets and a chosen span: the bars are laid out
 * from the span, and each `Thumb` from its offset. Moves go from a thumb straight back into the
 * hook, and the caller hears of new values through `onValueChange` only on release. `grab` and
 * `drop` enclose a drag, so that the parent can stop scrolling meanwhile.
 */
import {useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {BaseText} from '../../kit/primitives/textStyles'
import {along, Bar} from './Bar'
import type {SliderLooks} from './RangeSlider'
import {labelOf} from './ranges'
import {Thumb} from './Thumb'
import {type ThumbsOptions, useThumbs} from './useThumbs'

/**
 * `value` is left out because the hook follows it whenever it changes, while this slider takes
 * only a starting value.
 */
interface RangeSliderNewProps
  extends Omit<ThumbsOptions, 'value'>,
    Omit<SliderLooks, 'sizeWith' | 'isCenterSlider' | 'isShowIcon'> {
  /** Where the thumbs start. It is read only once: give the slider a new key to show another value. */
  defaultValue?: readonly number[]
  showValue?: boolean
  /** Colours the bar outside the thumbs, not between them. */
  reversedColor?: boolean
  noShadow?: boolean
  /**
   * Stops drags and key steps, but changes no colours here.
   */
  disabled?: boolean
  iconStyle?: StyleProp<ViewStyle>
  /**
   * Applies to the full-length bar underneath, not to the coloured one.
   */
  barStyle?: StyleProp<ViewStyle>
  valueStyle?: StyleProp<TextStyle>
  /** Called with false while a thumb is held, so that the page doesn't scroll. */
  setParentScrollEnabled?: (isEnabled: boolean) => void
  onStartMove?: () => void
  onEndMove?: () => void
}

/** The small slider of rows and cards. It belongs to no form. */
export function RangeSliderNew(props: RangeSliderNewProps) {
  const {size, isVertical, isDouble, unit, disabled, availableColor, passedColor = '#e0e1e2', showValue = true} = props
  // State keeps the array of the first render, so a later `defaultValue` has no effect. Without a
  // default the thumbs start at `min` and `max`, and still follow a change of those.
  const [first] = useState(props.defaultValue)
  const {thumbs, span} = useThumbs({...props, value: first})
  const bar = {isVertical, thickness: 4}
  const coloured = {...bar, color: availableColor ?? STYLES.GREEN}
  // Measured in pixels along the bar, not in values: with min 0, max 100 and size 200, thumbs at
  // 40 and 60 sit at 80 and 120. They are 40 apart, less than 44, so they count as crowded.
  // Vertical labels stand beside their thumbs and don't need this.
  const isCrowded = !isVertical && isDouble && span.to - span.from < LABEL_ROOM

  // Only drags call this. Key presses and screen reader steps change the value without it.
  function grab() {
    props.onStartMove?.()
    props.setParentScrollEnabled?.(false)
  }

  // Runs after the new values were reported, because `Thumb` calls `onRelease` before `onDrop`. An
  // interrupted drag comes here too, or the parent would stay unable to scroll.
  function drop() {
    props.setParentScrollEnabled?.(true)
    props.onEndMove?.()
  }

  return (
    <View style={[styles.wrapper, props.wrapperStyle]}>
      <View
        accessibilityLabel={props.accessibilityLabel}
        role="group"
        style={isVertical ? [styles.upright, {height: size}] : [styles.lying, {width: size}]}
      >
        <Bar {...bar} from={0} to={size} color={passedColor} style={props.barStyle} />
        {props.reversedColor ? (
          <>
            <Bar {...coloured} from={0} to={span.from} />
            <Bar {...coloured} from={span.to} to={size} />
          </>
        ) : (
          <Bar {...coloured} {...span} />
        )}
        {thumbs.map(({key, offset, ...thumb}, index) => (
          <Thumb
            key={key}
            {...thumb}
            {...{isVertical, unit, disabled}}
            scale={props}
            accessibilityLabel={labelOf(thumb.value, unit, ' ')}
            onGrab={grab}
            onDrop={drop}
            style={[
              styles.grip,
              isVertical ? styles.atBottom : styles.atLeft,
              isCrowded && styles.narrow,
              along(offset, isVertical),
            ]}
          >
            <View style={[styles.handle, !props.noShadow && styles.shadow, props.handleStyle]}>
              <View style={[styles.knob, props.iconStyle]} />
            </View>
            {showValue && (
              <BaseText
                style={[
                  styles.label,
                  isVertical ? styles.beside : isCrowded && index ? styles.under : styles.over,
                  {color: availableColor ?? STYLES.PASTEL_GREEN_23},
                  props.valueStyle,
                ]}
              >
                {labelOf(thumb.value, unit)}
              </BaseText>
            )}
          </Thumb>
        ))}
      </View>
    </View>
  )
}

const GRIP = 40
/**
 * Wider than the grip, so that the text isn't wrapped at the thumb's width. Labels ignore pointer
 * events, or this overhang could catch a touch meant for the other thumb.
 */
const LABEL_WIDTH = 120
/** Closer than this, two labels would overlap, so the second goes below the bar. */
const LABEL_ROOM = 44

const centred = {alignItems: 'center', justifyContent: 'center'} as const

const styles = StyleSheet.create({
  wrapper: {flexDirection: 'row'},
  lying: {height: GRIP, justifyContent: 'center'},
  upright: {width: GRIP, alignItems: 'center'},
  grip: {...centred, position: 'absolute', width: GRIP, height: GRIP, borderRadius: GRIP / 2},
  atLeft: {left: -GRIP / 2},
  // Narrower, so that neither of two close thumbs covers the other.
  narrow: {left: -12, width: 24},
  atBottom: {bottom: -GRIP / 2},
  handle: {...centred, width: 24, height: 24, borderRadius: 12, backgroundColor: STYLES.WHITE},
  shadow: {boxShadow: `0 1px 5px ${STYLES.PASTEL_GREEN_1}`},
  knob: {width: 14, height: 14, borderRadius: 7, backgroundColor: STYLES.GREEN},
  label: {
    position: 'absolute',
    width: LABEL_WIDTH,
    fontFamily: STYLES.FONT_AVENIR,
    fontSize: 12,
    pointerEvents: 'none',
  },
  over: {bottom: GRIP - 4, textAlign: 'center'},
  under: {top: GRIP - 4, textAlign: 'center'},
  beside: {left: GRIP},
})
