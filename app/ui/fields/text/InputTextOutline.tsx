/*
 * Draws a form's text field in a rounded frame and keeps no state of its own. The text comes from
 * `input.value`, and each edit goes back through `input.onChange`, so the field shows what the
 * form holds. One flag, taken from `shownError`, colours the frame and the label and fills the
 * space below with the message.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {FieldError} from '#/app/ui/kit/primitives/FieldError'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'
import {shownError} from '../binding'
import {FloatingLabelInput} from './FloatingLabelInput'
import type {UnderlinedProps} from './underlined'

type InputTextOutlineProps = FieldBinding<string> &
  Pick<UnderlinedProps, 'label' | 'placeholder' | 'onChange' | 'type' | 'isDark' | 'multiline'>

/** A text field with its label in a thin frame, and its error below it. */
export function InputTextOutline(props: InputTextOutlineProps) {
  const {input, meta, label, placeholder, onChange, type, isDark, multiline} = props
  const isFaulty = Boolean(shownError(meta))
  // There is no eye button here, so the text stays hidden for as long as `type` is "password".
  const isSecret = type === 'password'
  // Without `isDark` the border is as white as the frame's background, so it can't be told from
  // the box until an error colours it.
  const frameColor = isDark ? STYLES.LIGHT_GRAY : STYLES.WHITE
  return (
    <View>
      <View style={[styles.frame, {borderColor: isFaulty ? STYLES.ERROR_COLOR_1 : frameColor}]}>
        <FloatingLabelInput
          name={input.name}
          label={label}
          labelColor={isFaulty ? STYLES.ERROR_COLOR_1 : STYLES.GRAY_COLOR_2}
          placeholder={placeholder}
          placeholderTextColor={STYLES.GRAY_COLOR_2}
          value={String(input.value ?? '')}
          onChangeText={text => {
            // The screen hears the text first: during this call the form still holds the previous
            // one.
            onChange?.(text)
            input.onChange(text)
          }}
          multiline={multiline}
          selectionColor={STYLES.PASTEL_GREEN_2}
          {...(isSecret && {secureTextEntry: true, autoCapitalize: 'none', autoComplete: 'current-password'})}
        />
      </View>
      {/* The space of the error is always reserved, so that nothing moves when an error appears. */}
      <View style={styles.room}>{isFaulty && <FieldError text={meta.error} containerStyle={styles.error} />}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    minHeight: 51,
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  room: {minHeight: 26},
  error: {marginTop: SPACING.SPACE_8, backgroundColor: STYLES.TRANSPARENT},
})
