/*
 * Draws a form's text field over a line or in a box, with optional icons, a warning and an error.
 * The text lives in the form; only the focus and the visibility of a password are kept here. Each
 * render derives the state flags (faulty, warned, valid) from `meta`, the text and the props, and
 * the colours, the icons and the messages all follow from those flags. Where states overlap, an
 * error's colours win over those of the focus, the warning and the valid state.
 */
import {type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {NavigationService} from '#/app/navigation/NavigationService'
import {Icon} from '#/app/ui/icons/Icon'
import {FieldError} from '#/app/ui/kit/primitives/FieldError'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import {shownError} from '../binding'
import {EyeButton} from './EyeButton'
import {FloatingLabelInput} from './FloatingLabelInput'
import {inksOf, typingOf, type UnderlinedProps} from './underlined'
import {usePasswordEye} from './usePasswordEye'

interface InputTextUnderlineProps extends UnderlinedProps {
  /** Draws a box in place of the line. With `bordered` its border also shows without the focus. */
  newDesign?: boolean
  bordered?: boolean
  /** A warning for a text that `func` doesn't accept. It doesn't stop the form from being sent. */
  warning?: {func: (text: string) => boolean; message: string}
  /** Shows the error despite a warning or `noValidate`. `showErrorSpecial` also shows it below a box. */
  showError?: boolean
  showErrorSpecial?: boolean
  /** Shows a green box and a check mark while the form finds no fault. */
  isDislayCheckIcon?: boolean
  /** Hides the link "forgot_password" of a password field. */
  hideForgotPass?: boolean
  /**
   * Swaps the pair of eye icons, and makes the eye's colour depend on `isCheckLeftComponent`
   * instead of `isDark`.
   */
  isNewEye?: boolean
  /**
   * A function is called on each render with the error state, so that an icon can take the error's
   * colour.
   */
  leftComponent?: ReactNode | ((state: {isError: boolean}) => ReactNode)
  /** The eye takes the error's colour, as the left icon does. */
  isCheckLeftComponent?: boolean
  alwayShowLabel?: boolean
  /**
   * Gives way to the error's colour. Without it the placeholder takes `customFontColor`, and then
   * the faint ink.
   */
  placeHolderColor?: string
  /**
   * Replaces the label's colour in every state but an error, so the label no longer shows the
   * focus by its colour.
   */
  customLabelColor?: string
  /**
   * Also replaces the black text of the faulty and the valid state, so it must be readable on
   * their light backgrounds too.
   */
  customFontColor?: string
  customFontTheme?: Pick<TextStyle, 'fontFamily' | 'fontWeight'>
  /**
   * Comes last in the text's styles, so a colour in it wins over `customFontColor`.
   */
  style?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/**
 * Used for the box alone: its border with the focus, and its label with the focus or a warning.
 */
const FOCUS = '#45AEF3'

function ForgotLink() {
  const {getDico} = useDictionary()
  return (
    <Touchable role="link" hitSlop={8} onPress={() => NavigationService.navigate('ForgotPassword')} style={styles.link}>
      <PrimaryText size={12} color={STYLES.BORDER_BODY_CONTACT_SERVICE}>
        {getDico('forgot_password')}
      </PrimaryText>
    </Touchable>
  )
}

/** A text field with a floating label, over a line or in a box. */
export function InputTextUnderline(props: InputTextUnderlineProps) {
  const {input, meta, type, isDark, newDesign, warning, leftComponent, customFontColor} = props
  const [isFocused, setFocused] = useState(false)
  // `follows` isn't passed, so the hook takes `type` from the first render; a later change of
  // `type` doesn't alter what is hidden.
  const eye = usePasswordEye(type)
  const {ink, faint} = inksOf(isDark)

  // Null and undefined become an empty text instead of the words "null" and "undefined".
  const text = String(input.value ?? '')
  const error = shownError(meta)
  const isError = Boolean(error)
  // An empty text gives no warning. With a `func` that wants 8 characters, "abc" gives the
  // message, and "" and "abcdefgh" give ''. The message also takes the label's place.
  const warned = warning && text && !warning.func(text) ? warning.message : ''
  // Reads `meta.error` itself, so a fault that isn't displayed yet already holds the green back.
  // An empty field without a fault gets the green box, but the check mark waits for a text.
  const isValid = props.isDislayCheckIcon && !meta.error
  // Decides on the message alone; the red colours follow `isError`. A box needs
  // `showErrorSpecial`, and `showError` does nothing there. Over a line the message shows unless
  // there is a warning or `noValidate`, and `showError` overrules both.
  const showsError = props.showErrorSpecial || (!newDesign && (props.showError || !(warned || props.noValidate)))

  const activeColor = newDesign && (isFocused || warned) ? FOCUS : isFocused ? ink : faint
  // The border of a box is 1 wide even when it is transparent, so the content doesn't move when
  // the focus colours it.
  const edge = isFocused ? FOCUS : props.bordered ? STYLES.BORDER_COLOR_2 : STYLES.TRANSPARENT
  const newEyeColor = props.isCheckLeftComponent && isError ? STYLES.ERROR_COLOR_1 : STYLES.PASTEL_GREEN_14
  // The first name is the icon for a hidden text. The two pairs use "IconEyeOff" in opposite ways:
  // the new one for a hidden text, the old one for a visible text.
  const [hidden, shown] = props.isNewEye
    ? (['IconEyeOff', 'IconEyeMyProfile'] as const)
    : (['IconEye', 'IconEyeOff'] as const)

  // The order of the frame's styles matters: `valid` and `faulty` come after `containerStyle`, so
  // their border and background win over a screen's own.
  return (
    <View>
      <View
        style={[
          styles.field,
          newDesign ? [styles.box, {borderColor: edge}] : [styles.line, {borderColor: ink}],
          props.containerStyle,
          isValid && styles.valid,
          isError && styles.faulty,
        ]}
      >
        {typeof leftComponent === 'function' ? leftComponent({isError}) : leftComponent}
        <FloatingLabelInput
          {...typingOf(props)}
          label={warned || props.label}
          labelColor={isError ? STYLES.ERROR_COLOR_1 : (props.customLabelColor ?? activeColor)}
          alwayShowLabel={props.alwayShowLabel}
          value={text}
          onChangeText={next => {
            props.onChange?.(next)
            input.onChange(next)
          }}
          onFocusChange={setFocused}
          secureTextEntry={eye.secureTextEntry}
          placeholderTextColor={isError ? STYLES.ERROR_COLOR_1 : (props.placeHolderColor ?? customFontColor ?? faint)}
          selectionColor={ink}
          accessibilityLabel={isError ? 'has-error' : (props.label ?? props.placeholder)}
          // The backgrounds of these two states are light, whatever the screen's background is.
          style={[
            {color: customFontColor ?? (isError || isValid ? STYLES.BLACK : ink)},
            props.customFontTheme,
            props.style,
          ]}
        />
        {props.secureEye && Boolean(text) && !isValid && (
          <EyeButton
            icon={eye.secureTextEntry ? hidden : shown}
            isOpen={!eye.secureTextEntry}
            color={props.isNewEye ? newEyeColor : isError ? STYLES.GRAY_COLOR_2 : faint}
            onPress={eye.toggle}
            style={[styles.end, props.eyeStyle]}
          />
        )}
        {isValid && Boolean(text) && (
          <View style={[styles.end, styles.check]}>
            <Icon name="IconCheckMyProfile" color={STYLES.PASTEL_GREEN_1} />
          </View>
        )}
      </View>
      {isError && showsError && <FieldError text={error} containerStyle={styles.error} />}
      {Boolean(warned) && !newDesign && <FieldError isWarning text={warned} containerStyle={styles.warning} />}
      {type === 'password' && !props.hideForgotPass && <ForgotLink />}
    </View>
  )
}

/**
 * `faulty` brings its own horizontal padding, because a field over a line has none and its text
 * would touch the edge of the coloured background.
 */
const styles = StyleSheet.create({
  field: {height: 56, flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12},
  line: {borderBottomWidth: 1},
  box: {paddingHorizontal: SPACING.SPACE_16, borderWidth: 1, borderRadius: 16},
  valid: {borderColor: STYLES.PASTEL_GREEN_4, backgroundColor: STYLES.PASTEL_GREEN_11},
  faulty: {paddingHorizontal: SPACING.SPACE_16, borderColor: STYLES.RED_COLOR_4, backgroundColor: STYLES.PINK_COLOR_6},
  end: {marginRight: -SPACING.SPACE_8},
  check: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
  error: {marginTop: SPACING.SPACE_8, backgroundColor: STYLES.TRANSPARENT},
  warning: {marginTop: SPACING.SPACE_4, borderRadius: 4},
  link: {alignSelf: 'flex-end', marginTop: SPACING.SPACE_8},
})
