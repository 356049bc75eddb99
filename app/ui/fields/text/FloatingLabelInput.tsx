/*
 * Lays a label over a text input and moves it up on focus or once there is text. Focus is kept
 * here, but the text belongs to the parent: it comes in as `value` and leaves through
 * `onChangeText`. The flag `isUp` drives both the label's animation and the placeholder, and the
 * presence of `format` decides which input is drawn.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {useMovingValue} from '#/app/ui/kit/primitives/motion'
import {MaskedInput} from './MaskedInput'
import {PlainInput, type PlainInputProps} from './PlainInput'

interface FloatingLabelInputProps extends PlainInputProps {
  label?: string
  value: string
  labelColor: string
  /** The label stays above the field even while the field is empty. */
  alwayShowLabel?: boolean
  /** Formats the text as it is typed. */
  format?: (text: string) => string
  onChangeText: (text: string) => void
  onFocusChange?: (isFocused: boolean) => void
}

/** A text input whose label stands in the empty field, and moves above the text once something is typed. */
export function FloatingLabelInput(props: FloatingLabelInputProps) {
  const {label, labelColor, alwayShowLabel, format, onFocusChange, placeholder, style, ...input} = props
  const [isFocused, setFocused] = useState(false)
  // Leaving the field empty lowers the label again, unless `alwayShowLabel` is set.
  const isUp = alwayShowLabel || isFocused || Boolean(input.value)
  const raised = useMovingValue(isUp ? 1 : 0, {duration: 150})
  // At 0 the label is at rest. At 1 it is 12 higher and at 0.75 of its size, so its 16 point text
  // looks like 12. It shrinks towards its left edge because of `transformOrigin`, and so stays in
  // line with the text.
  const place = useAnimatedStyle(() => ({
    transform: [{translateY: -12 * raised.get()}, {scale: 1 - 0.25 * raised.get()}],
  }))

  function focus(isNow: boolean) {
    setFocused(isNow)
    onFocusChange?.(isNow)
  }

  // The order matters: an `accessibilityLabel` from the props replaces the label, but the focus
  // handlers and the placeholder set here win over those of the props. A parent that needs to know
  // about focus uses `onFocusChange`. The placeholder waits until the label is up, or the two
  // would overlap.
  const text = {
    accessibilityLabel: label,
    ...input,
    placeholder: isUp || !label ? placeholder : undefined,
    onFocus: () => focus(true),
    onBlur: () => focus(false),
    style: [styles.text, Boolean(label) && styles.underLabel, style],
  }
  return (
    <View style={styles.box}>
      {Boolean(label) && (
        <Animated.Text
          aria-hidden
          allowFontScaling={false}
          numberOfLines={1}
          style={[styles.label, {color: labelColor}, place]}
        >
          {label}
        </Animated.Text>
      )}
      {format ? <MaskedInput {...text} format={format} /> : <PlainInput {...text} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {flex: 1, alignSelf: 'stretch', justifyContent: 'center'},
  label: {
    position: 'absolute',
    pointerEvents: 'none',
    transformOrigin: 'left center',
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 16,
    lineHeight: 24,
  },
  text: {fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 16},
  underLabel: {paddingTop: 18},
})
