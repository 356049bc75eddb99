import type {ReactElement} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import type {OptionId, PickerOption} from '../choices/options'

/** The props of a row that opens a short list of options. Their names are shown untranslated. */
export interface SelectProps {
  data: readonly PickerOption[]
  chosen?: PickerOption
  onPick: (id: OptionId) => void
  placeholder?: string
  accessibilityLabel?: string
  /** The style of the row. */
  style?: StyleProp<ViewStyle>
  /** What the row shows. */
  children: ReactElement
}
