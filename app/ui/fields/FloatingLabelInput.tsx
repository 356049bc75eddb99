import {useEffect, useRef, useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {moveTo} from '#/app/ui/kit/primitives/timing'
import {PlainInput, type PlainInputProps} from './PlainInput'

interface FloatingLabelInputProps extends PlainInputProps {
  label?: string
  value: string
  labelColor: string
}

/** A text input whose label stands in its place while it is empty, and over the text as soon as one types. */
export function FloatingLabelInput({label, labelColor, placeholder, style, ...input}: FloatingLabelInputProps) {
  const [isFocused, setFocused] = useState(false)
  const isUp = isFocused || Boolean(input.value)
  const height = useRef(new Animated.Value(isUp ? 1 : 0)).current
  useEffect(() => moveTo(height, isUp ? 1 : 0, {duration: 150}), [height, isUp])

  const between = (resting: number, raised: number) =>
    height.interpolate({inputRange: [0, 1], outputRange: [resting, raised]})
  return (
    <View style={styles.box}>
      {Boolean(label) && (
        <Animated.Text
          aria-hidden
          allowFontScaling={false}
          numberOfLines={1}
          style={[
            styles.label,
            {color: labelColor, transform: [{translateY: between(0, -12)}, {scale: between(1, 0.75)}]},
          ]}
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
