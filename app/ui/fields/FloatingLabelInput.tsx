/*
 * Lays a label over an input and slides it up once the input has focus or text. One flag, `isUp`,
 * drives the slide and also decides whether the placeholder may show, so the resting label and the
 * placeholder never lie on top of each other. The text itself stays with the parent; only the
 * focus is kept here.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {useMovingValue} from '#/app/ui/kit/primitives/motion'
import {PlainInput, type PlainInputProps} from './PlainInput'

interface FloatingLabelInputProps extends PlainInputProps {
  label?: string
  value: string
  labelColor: string
}

/** A text input whose label stands in its place while it is empty, and over the text as soon as one types. */
export function FloatingLabelInput({label, labelColor, placeholder, style, ...input}: FloatingLabelInputProps) {
  const [isFocused, setFocused] = useState(false)
  // Focus alone isn't enough: a filled field has to keep its label up after it loses focus, or the
  // label would cover the text.
  const isUp = isFocused || Boolean(input.value)
  const raised = useMovingValue(isUp ? 1 : 0, {duration: 150})
  // At 1 the label stands 12 higher at 0.75 of its size, so its font of 16 looks like 12. Halfway,
  // at 0.5, it is 6 higher at 0.875.
  const place = useAnimatedStyle(() => ({
    transform: [{translateY: -12 * raised.get()}, {scale: 1 - 0.25 * raised.get()}],
  }))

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
      <PlainInput
        accessibilityLabel={label}
        {...input}
        placeholder={isUp || !label ? placeholder : undefined}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[styles.text, label && styles.underLabel, style]}
      />
    </View>
  )
}

/**
 * The label is out of the layout and lets touches through, so a tap on it reaches the input below.
 * Scaling from the left keeps its start in line with the text.
 */
const styles = StyleSheet.create({
  box: {flex: 1, justifyContent: 'center'},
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
