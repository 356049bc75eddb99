import {type Ref, useImperativeHandle, useLayoutEffect, useRef} from 'react'
import {TextInput as NativeInput, StyleSheet, type TextInputProps} from 'react-native'
import {setHint} from '#/app/ui/kit/primitives/screenReader'
import {filledByBrowser, nameInput} from './inputNode'

export interface PlainInputProps extends TextInputProps {
  ref?: Ref<NativeInput>
  /** The field's name in the form. */
  name?: string
}

/** The platform's text input, with the settings that all fields share. The frame around it shows the focus. */
export function PlainInput({ref, name, style, ...input}: PlainInputProps) {
  const field = useRef<NativeInput>(null)
  useImperativeHandle(ref, () => field.current!, [])
  useLayoutEffect(() => nameInput(field.current!, name), [name])
  useLayoutEffect(() => setHint(field.current, input.accessibilityHint), [input.accessibilityHint])
  return (
    <NativeInput
      underlineColorAndroid="transparent"
      {...input}
      ref={field}
      allowFontScaling={false}
      style={[styles.input, filledByBrowser, style]}
    />
  )
}

const styles = StyleSheet.create({
  input: {flex: 1, minWidth: 0, padding: 0, outlineStyle: 'solid', outlineWidth: 0},
})
