/*
 * Joins a text input to a form field, or keeps the text itself if no `input` is passed. Each new
 * text goes through `change`, which passes it to the typing tracker, the local state, the
 * `onChange` prop and the form, in that order. On the next render it comes back as `text`, which
 * decides about the eye button, the strength display and the colour of the clear button. The eye's
 * state comes from `usePasswordEye`, and focus and errors choose the look of the surrounding
 * `FieldFrame`.
 */
import {type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {checkPasword} from '#/app/helpers/input/passwordStrength'
import {responsiveFontWidth} from '#/app/helpers/look/screenSize'
import {displayXmppMessage, type Translate} from '#/app/i18n/getDico'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Row} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'
import {shownError} from '../binding'
import {EyeButton} from './EyeButton'
import {FieldFrame, fieldText} from './FieldFrame'
import {PlainInput} from './PlainInput'
import {type EyeState, usePasswordEye} from './usePasswordEye'
import {useTypedHere} from './useTypedHere'

/**
 * The form binding is partial, so the field also works outside a form. The strength display then
 * stays off, because it needs `input`.
 */
export interface InputBorderedProps extends Partial<FieldBinding<string>> {
  label?: string
  placeholder?: string
  /** Called with each text before the form's own `onChange`. */
  onChange?: (text: string) => void
  type?: 'email' | 'password' | 'text'
  /** Hides or shows the text again when `type` changes later. */
  isMultilSecure?: boolean
  multiline?: boolean
  keyboardType?: TextInputProps['keyboardType']
  /** What password managers and the system fill in. By default it follows from `type`. */
  autoComplete?: TextInputProps['autoComplete']
  /** A button that shows the password. */
  secureEye?: boolean
  /** Hides the eye button for a password that the app filled in, until the member has typed another. */
  isFilledSecret?: boolean
  eyeStyle?: StyleProp<ViewStyle>
  eyeColor?: string
  /**
   * Selects the filled eye icons. It doesn't change the weight of the text.
   */
  isShowBold?: boolean
  /**
   * Called only when the eye button is pressed, not when a new `type` hides or shows the text.
   */
  onCallBackSecureTextEntry?: (eye: EyeState) => void
  /** Shows how strong the password is. Needs `getDico`. */
  isCheckPassWord?: boolean
  getDico?: Translate
  /**
   * The clear button stays in place while the field is empty, in another colour.
   */
  isClearable?: boolean
  IconStart?: ReactNode
  textColor?: string
  selectionColor?: string
  customPlaceholderColor?: string
  /**
   * Has no effect while the field shows an error.
   */
  focusBorderColor?: string
  customDefaultBorderColor?: string
  borderColorError?: string
  containerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  /**
   * Styles the row inside the frame; `containerStyle` styles the frame itself.
   */
  boxInputStyle?: StyleProp<ViewStyle>
  /** Passed to the text input last, so that they override all other props. */
  textInputProps?: TextInputProps
  accessibilityLabel?: string
}

const NO_CORRECTION = {autoCapitalize: 'none', autoCorrect: false} as const

/**
 * Defaults for each `type`. They are spread into the input first, so that the explicit
 * `keyboardType` and `autoComplete` props can replace them.
 */
const KINDS = {
  email: {...NO_CORRECTION, keyboardType: 'email-address', autoComplete: 'email'},
  password: {...NO_CORRECTION, autoComplete: 'current-password'},
  text: {},
} as const satisfies Record<string, TextInputProps>

/**
 * The circle is only 20 wide, but the `hitSlop` of 12 on each side makes it 44 to the touch.
 */
function ClearButton({isEmpty, onPress}: {isEmpty: boolean; onPress: () => void}) {
  return (
    <Touchable
      accessibilityLabel="clear-icon"
      hitSlop={12}
      onPress={onPress}
      style={[styles.clear, {backgroundColor: isEmpty ? STYLES.BORDER_COLOR_2 : STYLES.PASTEL_GREEN_2}]}
    >
      <Glyph name="close" size={12} color={STYLES.WHITE} />
    </Touchable>
  )
}

/** The text field of forms. An error only changes its colours: the screen shows the error's text. */
export function InputBordered(props: InputBorderedProps) {
  const {input, meta, onChange, type = 'text', label, textInputProps, getDico} = props
  // Written on each change, but read only if there is no `input`.
  const [own, setOwn] = useState('')
  const [isFocused, setFocused] = useState(false)
  const eye = usePasswordEye(type, props.isMultilSecure)

  // A null or undefined form value becomes an empty string, so the input always gets a string as
  // its value.
  const text = String((input ? input.value : own) ?? '')
  const {isTypedHere, hear} = useTypedHere(text)
  // Only an explicit false disables the field; a missing `editable` leaves it enabled.
  const isDisabled = textInputProps?.editable === false
  const isFaulty = Boolean(shownError(meta))
  // While this holds, the text is hidden whatever `type` or the eye says, and the eye button is
  // gone. Typing in the field ends it.
  const isFilledIn = Boolean(props.isFilledSecret) && !isTypedHere
  // An empty field has nothing to show. The strength display sits in the same row as the eye, so
  // it too appears only when this is true.
  const hasEye = Boolean(props.secureEye && text) && !isFilledIn
  const strength = props.isCheckPassWord && input && getDico && text ? checkPasword(getDico, text) : undefined

  // The clear button comes through here with an empty text, so clearing reaches the same listeners
  // as typing. `onChange` runs before the form is told, so a form value read in that callback is
  // still the previous one.
  function change(next: string) {
    hear(next)
    setOwn(next)
    onChange?.(next)
    input?.onChange(next)
  }

  function pressEye() {
    // The callback gets the state that `toggle` returns, so the parent learns the result of this
    // press.
    const next = eye.toggle()
    props.onCallBackSecureTextEntry?.(next)
  }

  const idleColor = props.customDefaultBorderColor || STYLES.BORDER_GRAY
  // An error wins over focus: a faulty field is red, or `borderColorError`, even while focused. A
  // focused field without a `focusBorderColor` keeps its idle colour.
  const borderColor = isFaulty
    ? props.borderColorError || STYLES.RED
    : (isFocused && props.focusBorderColor) || idleColor
  const [closed, open] = props.isShowBold
    ? (['IconEyeOffFill', 'IconEyeFill'] as const)
    : (['IconEye', 'IconEyeOff'] as const)

  // The order of the spreads on the input sets their priority. A password field with
  // `isCheckPassWord` gets 'new-password' instead of 'current-password', unless `autoComplete`
  // names something else. `textInputProps` comes last, so an `onChangeText` in it would replace
  // `change` and cut the form off from the typing. While the field is faulty its accessibility
  // label is 'has-error', and the hint carries the field's name and the message instead.
  return (
    <FieldFrame
      borderColor={borderColor}
      isFocused={isFocused}
      isFaulty={isFaulty}
      isDisabled={isDisabled}
      style={props.containerStyle}
    >
      {Boolean(label) && (
        <PrimaryText size={12} lineHeight={16} color={isFaulty ? STYLES.RED : STYLES.GRAY_TEXT} style={styles.label}>
          {label}
        </PrimaryText>
      )}
      <Row style={[styles.row, props.boxInputStyle]}>
        {props.IconStart && <View style={styles.icon}>{props.IconStart}</View>}
        <PlainInput
          {...KINDS[type]}
          {...(props.isCheckPassWord && {autoComplete: 'new-password'})}
          {...(props.keyboardType && {keyboardType: props.keyboardType})}
          {...(props.autoComplete && {autoComplete: props.autoComplete})}
          name={input?.name}
          value={text}
          onChangeText={change}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          multiline={props.multiline}
          secureTextEntry={eye.secureTextEntry || isFilledIn}
          placeholder={props.placeholder}
          placeholderTextColor={props.customPlaceholderColor ?? STYLES.GRAY_COLOR_2}
          selectionColor={props.selectionColor ?? STYLES.BLACK}
          accessible
          accessibilityLabel={isFaulty ? 'has-error' : (props.accessibilityLabel ?? label)}
          accessibilityHint={
            isFaulty
              ? `${label ?? props.placeholder ?? ''}. ${displayXmppMessage(meta?.error ?? '')}`
              : props.accessibilityLabel && label
          }
          {...(isFaulty && {'aria-invalid': true})}
          style={[
            styles.text,
            props.multiline && styles.lines,
            {color: props.textColor ?? (isDisabled ? STYLES.GRAY_COLOR_2 : STYLES.BLACK)},
            props.inputStyle,
          ]}
          {...textInputProps}
        />
        {props.isClearable && <ClearButton isEmpty={!text} onPress={() => change('')} />}
        {hasEye && (
          <Row>
            {strength && (
              <PrimaryText
                fontFamily={STYLES.FONT_WORKSANS_M}
                size={responsiveFontWidth(4)}
                color={strength.color}
                numberOfLines={1}
              >
                {strength.progressbar}
              </PrimaryText>
            )}
            <EyeButton
              icon={eye.eyeOff ? open : closed}
              isOpen={!eye.secureTextEntry}
              color={props.eyeColor}
              onPress={pressEye}
              style={[styles.eye, props.eyeStyle]}
            />
          </Row>
        )}
      </Row>
    </FieldFrame>
  )
}

const styles = StyleSheet.create({
  label: {paddingTop: SPACING.SPACE_8},
  row: {gap: SPACING.SPACE_12},
  icon: {minWidth: 24, alignItems: 'center'},
  text: fieldText,
  // Aligns the eye with the end of the text in other fields.
  eye: {marginRight: -SPACING.SPACE_8},
  lines: {paddingVertical: SPACING.SPACE_12, textAlignVertical: 'top', lineHeight: 24},
  clear: {width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center'},
})
