import {useLayoutEffect, useRef, useState} from 'react'
import type {TextInput, TextInputChangeEvent} from 'react-native'
import {changeOf, placeCaret} from './inputNode'
import {editFormatted} from './mask'
import {PlainInput, type PlainInputProps} from './PlainInput'

interface MaskedInputProps
  extends Omit<PlainInputProps, 'ref' | 'value' | 'defaultValue' | 'onChange' | 'onChangeText'> {
  value: string
  /** Formats a typed text for the field. A text that is formatted already must come back unchanged. */
  format: (text: string) => string
  /** Called with the formatted text, and with the text as the keyboard or the clipboard entered it. */
  onChangeText: (formatted: string, typed: string) => void
}

/** A text input that formats its text during typing, also in the middle of the text. */
export function MaskedInput({value, format, onChangeText, ...input}: MaskedInputProps) {
  const field = useRef<TextInput>(null)
  const [caret, setCaret] = useState<{at: number}>()

  // Setting the text moves the caret to its end, so the caret is put back.
  useLayoutEffect(() => {
    if (caret && field.current) placeCaret(field.current, caret.at)
  }, [caret])

  function change(event: TextInputChangeEvent) {
    const edited = editFormatted(value, changeOf(event), format)
    setCaret({at: edited.caret})
    onChangeText(edited.text, event.nativeEvent.text)
  }

  return <PlainInput {...input} ref={field} value={value} onChange={change} />
}
