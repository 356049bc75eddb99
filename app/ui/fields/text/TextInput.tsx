/*
 * Wraps `PlainInput` in a frame with room for something on either side, for texts that no form
 * holds. The value stays with the caller, and only the focus is kept here, to switch the line of
 * the "underline" mode between its two looks. Props that the frame doesn't use itself are passed
 * on.
 */
import {type ReactNode, useState} from 'react'
import {type TextInputProps as NativeInputProps, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {PlainInput, type PlainInputProps} from './PlainInput'

export interface TextInputProps extends PlainInputProps {
  /** A pill, a line below the text, or no border. */
  mode?: 'outline' | 'underline' | 'plain'
  /**
   * Only colours the frame; a message is up to the caller. Without a border, as in "plain", just
   * the background changes.
   */
  error?: boolean
  left?: ReactNode
  right?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  underlineColor?: string
  activeUnderlineColor?: string
  underlineHeight?: number
  /**
   * Must not be less than `underlineHeight`, because their difference becomes the padding of the
   * line without focus.
   */
  activeUnderlineHeight?: number
}

type FocusEvent = Parameters<NonNullable<NativeInputProps['onFocus']>>[0]
type BlurEvent = Parameters<NonNullable<NativeInputProps['onBlur']>>[0]

/** A text input that belongs to no form: searches, codes, free answers. All other props go to the platform's input. */
export function TextInput({mode = 'outline', error, left, right, style, containerStyle, ...props}: TextInputProps) {
  const {underlineColor = STYLES.BORDER_COLOR_2, activeUnderlineColor = STYLES.PASTEL_GREEN_1} = props
  const {underlineHeight = 1, activeUnderlineHeight = 2, onFocus, onBlur, ...input} = props
  const [isFocused, setFocused] = useState(false)

  // With the defaults, the line without focus is 1 high with a padding of 1, and with focus 2 high
  // with a padding of 0: 2 in both cases.
  const underline = isFocused
    ? {borderBottomWidth: activeUnderlineHeight, borderBottomColor: activeUnderlineColor}
    : {borderBottomWidth: underlineHeight, borderBottomColor: underlineColor}

  return (
    <View
      style={[
        styles.frame,
        mode === 'outline' && styles.outline,
        // The padding shrinks by as much as the line grows, so that nothing moves.
        mode === 'underline' && [underline, {paddingBottom: activeUnderlineHeight - underline.borderBottomWidth}],
        error && styles.error,
        containerStyle,
      ]}
    >
      {left}
      <PlainInput
        placeholderTextColor={STYLES.GRAY_COLOR_2}
        selectionColor={STYLES.PASTEL_GREEN_2}
        {...input}
        onFocus={(event: FocusEvent) => {
          // The caller's handler is taken out of `input` and called by hand, because this one
          // stands after the spread and replaces it.
          onFocus?.(event)
          setFocused(true)
        }}
        onBlur={(event: BlurEvent) => {
          onBlur?.(event)
          setFocused(false)
        }}
        style={[styles.text, style]}
      />
      {right}
    </View>
  )
}

/**
 * `error` sets `borderBottomColor` too: the underline sets that side by itself, and `borderColor`
 * alone would not override it.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    borderColor: STYLES.BORDER_COLOR_2,
    backgroundColor: STYLES.WHITE,
  },
  outline: {borderWidth: 1, borderRadius: 1000, paddingHorizontal: SPACING.SPACE_16},
  error: {
    backgroundColor: STYLES.PINK_COLOR_6,
    borderColor: STYLES.PINK_COLOR_4,
    borderBottomColor: STYLES.PINK_COLOR_4,
  },
  text: {minHeight: 46, fontFamily: STYLES.FONT_WORKSANS_M, fontSize: 16, color: STYLES.PASTEL_GREEN_2},
})
