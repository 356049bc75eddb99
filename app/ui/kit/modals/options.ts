import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

/** A row of an option list. */
export interface ModalOption {
  /** Shown untranslated. */
  label: string
  onAction?: () => void
  disabled?: boolean
  isRed?: boolean
  /** Shown before the label in sheets. */
  iconComponent?: ReactNode
  /** Shown in menus that are attached to a button. */
  iconLeft?: ReactNode
  iconRight?: ReactNode
  style?: StyleProp<ViewStyle>
}

export const colourOf = ({isRed, disabled}: ModalOption) =>
  isRed ? STYLES.RED : disabled ? STYLES.GRAY_TEXT : STYLES.PASTEL_GREEN_2
