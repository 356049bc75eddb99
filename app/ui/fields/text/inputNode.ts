import type {TextInput, TextInputChangeEvent, TextStyle} from 'react-native'
import type {Change} from './mask'

const nodeOf = (field: TextInput) => field as unknown as HTMLInputElement

/** Password managers distinguish the fields of a form by their names. */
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
  // In some browsers setting the selection would also take the focus.
  if (document.activeElement === nodeOf(field)) nodeOf(field).setSelectionRange(at, at)
}

/** Browsers paint autofilled fields blue. A transition that starts only after months prevents that. */
export const filledByBrowser = {
  transitionProperty: 'background-color, color',
  transitionDelay: '9999999s',
} as unknown as TextStyle
