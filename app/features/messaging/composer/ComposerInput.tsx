import type {Ref} from 'react'
import {StyleSheet, type TextInput, type TextStyle, View} from 'react-native'
import {selectRequireValidateBy} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'
import {PlainInput, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'

interface ComposerInputProps {
  ref: Ref<TextInput>
  value: string
  placeholder: string
  canSend: boolean
  /** False for the search of GIFs, whose longer placeholder would take two lines. */
  multiline: boolean
  onChangeText: (text: string) => void
  /** Returns whether the member may write. */
  onTouch: () => boolean
  /** Called when the member is about to write. */
  onEnter: () => void
}

/** A phone's input grows with its text by itself. A browser needs these styles for it. */
const GROWING = device.native ? {} : {rows: 1, style: {fieldSizing: 'content', resize: 'none'} as TextStyle}

/** Grows with the message, up to six lines. */
export function ComposerInput({canSend, onTouch, onEnter, ...input}: ComposerInputProps) {
  const isVerified = !useAppSelector(selectRequireValidateBy)
  // Nothing can be sent before the member's profile is loaded, so nothing can be typed either.
  const hasProfile = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  const editable = canSend && isVerified && hasProfile
  return (
    <View style={styles.frame}>
      <PlainInput
        // A browser uses different elements for one line and for several, and the ref must be updated.
        key={String(input.multiline)}
        {...input}
        {...GROWING}
        accessibilityLabel="chat-input"
        readOnly={!editable}
        // Samsung's keyboards duplicate words when they correct them.
        autoCorrect={device.brand.toLowerCase() !== 'samsung'}
        placeholderTextColor={STYLES.GRAY_COLOR_2}
        onFocus={() => (onTouch() ? onEnter() : keyboard.dismiss())}
        style={[styles.input, GROWING.style]}
      />
      {!editable && (
        <Touchable
          accessibilityLabel="chat-input-locked"
          accessibilityHint={input.placeholder}
          onPress={onTouch}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    flexDirection: 'row',
    marginVertical: 4,
    marginLeft: 6,
    marginRight: 8,
    borderRadius: 20,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  input: {
    minHeight: 40,
    maxHeight: 160,
    paddingHorizontal: 13,
    paddingVertical: 8,
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 16,
    lineHeight: 24,
    color: STYLES.PASTEL_GREEN_2,
  },
})
