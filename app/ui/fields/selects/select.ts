import type {ReactElement} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import type {OptionId, PickerOption} from '../choices/options'

/** A row that opens a short list of options. Their names are shown as they are. */
export interface SelectProps {
  data: readonly PickerOption[]
  chosen?: PickerOption
  onPick: (id: OptionId) => void
  placeholder?: string
  accessibilityLabel?: string
  /** Of the row. */
  style?: StyleProp<ViewStyle>
  /** What the row shows. */
  children: ReactElement
}
