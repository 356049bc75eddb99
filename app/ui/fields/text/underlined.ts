import type {StyleProp, TextInputProps, ViewStyle} from 'react-native'
import {hex2rgba} from '#/app/config/helpers/look/colours'
import {STYLES} from '#/app/config/theme'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'

/** What the two fields over a line have in common. */
export interface UnderlinedProps extends FieldBinding<string> {
  label?: string
  placeholder?: string
  /** Hears each text before the form does. */
  onChange?: (text: string) => void
  /** "password" hides the text. */
  type?: string
  /** Dark ink, for a light ground. */
  isDark?: boolean
  multiline?: boolean
  keyboardType?: TextInputProps['keyboardType']
  /** The error's text is not shown in its usual place. */
  noValidate?: boolean
  /** A button that shows the password. */
  secureEye?: boolean
  eyeStyle?: StyleProp<ViewStyle>
}

export function inksOf(isDark?: boolean) {
  const ink = isDark ? STYLES.BLACK : STYLES.WHITE
  return {ink, faint: hex2rgba(ink, isDark ? 0.54 : 0.7)}
}

/** The settings that both hand to their text input as they are. */
export const typingOf = ({input, label, placeholder, multiline, keyboardType, type}: UnderlinedProps) => ({
  name: input.name,
  label,
  placeholder,
  multiline,
  keyboardType,
  ...(type === 'password' && ({autoCapitalize: 'none', autoCorrect: false} as const)),
})
