/*
 * Shows a form's number through a pattern, over a line. The form's value is formatted again on
 * each render, so it may hold the number with or without separators. Edits pass through `change`,
 * which picks one of these two forms and gives the same text to the screen and then to the form.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {FieldError} from '#/app/ui/kit/primitives/FieldError'
import {shownError} from '../binding'
import {EyeButton} from './EyeButton'
import {FloatingLabelInput} from './FloatingLabelInput'
import {digitsOf, fillMask} from './mask'
import {inksOf, typingOf, type UnderlinedProps} from './underlined'
import {usePasswordEye} from './usePasswordEye'

interface InputTextUnderlineMaskProps extends UnderlinedProps {
  /** The pattern, in which each 9 is a digit: "99/99". */
  options: {mask: string}
  /** The form gets the text without its separators. */
  getRawText?: boolean
  onFocusInput?: () => void
  onBlurInput?: () => void
}

/**
 * Only white space and / * # - are taken out, so a mask used with `getRawText` has to keep to
 * these separators.
 */
const SEPARATORS = /[\s/*#-]/g

/** A field over a line, for a number that is formatted by a pattern. */
export function InputTextUnderlineMask(props: InputTextUnderlineMaskProps) {
  const {input, meta, options} = props
  const eye = usePasswordEye(props.type)
  const {ink, faint} = inksOf(props.isDark)
  // `noValidate` drops the error entirely here: the line and the label keep their normal colours
  // as well.
  const error = props.noValidate ? '' : shownError(meta)
  // With "99/99", "1234" and "12/34" both give "12/34", and a fifth digit is dropped. Formatting
  // twice must change nothing, so a mask can't contain literal digits: `digitsOf` would take them
  // for typed ones.
  const format = (text: string) => fillMask(options.mask, digitsOf(text))

  // With `getRawText`, "12/34" reaches the form as "1234"; the next render puts the separator
  // back.
  function change(shown: string) {
    const text = props.getRawText ? shown.replace(SEPARATORS, '') : shown
    props.onChange?.(text)
    input.onChange(text)
  }

  return (
    <View>
      <View style={[styles.field, {borderColor: error ? STYLES.RED : ink}]}>
        <FloatingLabelInput
          {...typingOf(props)}
          labelColor={error ? STYLES.ERROR_COLOR_1 : faint}
          format={format}
          value={format(String(input.value ?? ''))}
          onChangeText={change}
          onFocusChange={isFocused => (isFocused ? props.onFocusInput : props.onBlurInput)?.()}
          secureTextEntry={eye.secureTextEntry}
          placeholderTextColor={faint}
          selectionColor={ink}
          style={{color: ink}}
        />
        {props.secureEye && (
          <EyeButton
            icon={eye.secureTextEntry ? 'IconEye' : 'IconEyeOff'}
            isOpen={!eye.secureTextEntry}
            color={ink}
            onPress={eye.toggle}
            style={props.eyeStyle}
          />
        )}
      </View>
      {Boolean(error) && <FieldError text={error} containerStyle={styles.error} />}
    </View>
  )
}

const styles = StyleSheet.create({
  field: {height: 56, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1},
  error: {marginTop: SPACING.SPACE_8, backgroundColor: STYLES.TRANSPARENT},
})
