import {Picker} from '@react-native-picker/picker'
import type {StyleProp, TextStyle} from 'react-native'
import type {SelectProps} from './select'

interface SystemPickerProps extends Omit<SelectProps, 'style' | 'children'> {
  style: StyleProp<TextStyle>
  onFocus?: () => void
  onBlur?: () => void
}

const NONE = -1

/** The system's own list. Its values are positions, since browsers would turn every id into a string. */
export function SystemPicker({data, chosen, onPick, placeholder = '', ...picker}: SystemPickerProps) {
  return (
    <Picker
      {...picker}
      aria-label={picker.accessibilityLabel || placeholder || chosen?.name}
      selectedValue={chosen ? data.indexOf(chosen) : NONE}
      onValueChange={place => {
        const option = data[Number(place)]
        if (option) onPick(option.id)
      }}
    >
      {/* Without this item the first option would count as chosen already, and could not be picked. */}
      {!chosen && <Picker.Item label={placeholder} value={NONE} enabled={false} />}
      {data.map(({id, name}, place) => (
        <Picker.Item key={id} label={name} value={place} />
      ))}
    </Picker>
  )
}
