import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

/** A row of an option list. */
export interface ModalOption {
  /** As it is shown. */
  label: string
  onAction?: () => void
  disabled?: boolean
  isRed?: boolean
  /** Before the label, in sheets. */
  iconComponent?: ReactNode
  /** In menus that hang on a button. */
  iconLeft?: ReactNode
  iconRight?: ReactNode
  style?: StyleProp<ViewStyle>
}

export const colourOf = ({isRed, disabled}: ModalOption) =>
  isRed ? STYLES.RED : disabled ? STYLES.GRAY_TEXT : STYLES.PASTEL_GREEN_2
