import type {StyleProp, TextInputProps, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'

/** The props that the two fields over a line share. */
export interface UnderlinedProps extends FieldBinding<string> {
  label?: string
  placeholder?: string
  /** Called with each text before the form's own `onChange`. */
  onChange?: (text: string) => void
  /** "password" hides the text. */
  type?: string
  /** Dark text, for a light background. */
  isDark?: boolean
  multiline?: boolean
  keyboardType?: TextInputProps['keyboardType']
  /** Hides the error's text in its usual place. */
  noValidate?: boolean
  /** A button that shows the password. */
  secureEye?: boolean
  eyeStyle?: StyleProp<ViewStyle>
}

export function inksOf(isDark?: boolean) {
  const ink = isDark ? STYLES.BLACK : STYLES.WHITE
  return {ink, faint: hex2rgba(ink, isDark ? 0.54 : 0.7)}
}

/** The props that both fields pass to their text input unchanged. */
export const typingOf = ({input, label, placeholder, multiline, keyboardType, type}: UnderlinedProps) => ({
  name: input.name,
  label,
  placeholder,
  multiline,
  keyboardType,
  ...(type === 'password' && ({autoCapitalize: 'none', autoCorrect: false} as const)),
})
