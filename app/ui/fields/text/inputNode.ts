import type {TextInput, TextInputChangeEvent, TextStyle} from 'react-native'
import type {Change} from './mask'

const nodeOf = (field: TextInput) => field as unknown as HTMLInputElement

/** Password managers tell the fields of a form apart by their names. */
export function nameInput(field: TextInput, name = '') {
  nodeOf(field).name = name
}

export function changeOf({nativeEvent, target}: TextInputChangeEvent): Change {
  const {text} = nativeEvent
  return {
    text,
    caret: (target as unknown as HTMLInputElement).selectionEnd ?? text.length,
    isForward: (nativeEvent as unknown as InputEvent).inputType === 'deleteContentForward',
  }
}

export function placeCaret(field: TextInput, at: number) {
  // In some browsers this would take the focus.
  if (document.activeElement === nodeOf(field)) nodeOf(field).setSelectionRange(at, at)
}

/** Browsers paint autofilled fields blue. A transition that is delayed for months keeps that colour away. */
export const filledByBrowser = {
  transitionProperty: 'background-color, color',
  transitionDelay: '9999999s',
} as unknown as TextStyle
