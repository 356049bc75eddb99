import {TextInput} from 'react-native'
import type {FieldFrame} from './focusedField'

const focusedField = () => TextInput.State.currentlyFocusedInput()

export const isFieldFocused = () => Boolean(focusedField())

export function measureFocusedField(tell: (frame: FieldFrame) => void) {
  focusedField()?.measureInWindow((_left, top, _width, height) => tell({top, height}))
}
