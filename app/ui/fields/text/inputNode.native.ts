/*
 * Phone side of the caret handling for formatted fields: it reads the caret from a change event
 * and sets it through the platform's input.
 */
import type {TextInput, TextInputChangeEvent} from 'react-native'
import type {Change} from './mask'

/** Does nothing: phones distinguish fields by their content type. */
export function nameInput() {}

/**
 * Without a selection in the event, the caret counts as being at the end. `isForward` stays unset,
 * so a lost separator is treated as a backspace.
 */
export function changeOf({nativeEvent}: TextInputChangeEvent): Change {
  const {text, selection} = nativeEvent as typeof nativeEvent & {selection?: {end: number}}
  return {text, caret: selection?.end ?? text.length}
}

export const placeCaret = (field: TextInput, at: number) => field.setSelection(at, at)

export const filledByBrowser = undefined
