import type {Ref} from 'react'
import {StyleSheet, type TextInput, type TextStyle, View} from 'react-native'
import {useAppSelector} from '#/app/config/appHooks'
import {selectRequireValidateBy} from '#/app/config/appUtils'
import {PlainInput, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'

interface ComposerInputProps {
  ref: Ref<TextInput>
  value: string
  placeholder: string
  canSend: boolean
  /** A search is not, and its longer placeholder would take two lines. */
  multiline: boolean
  onChangeText: (text: string) => void
  /** Says whether the member may write. */
  onTouch: () => boolean
  /** The member is about to write. */
  onEnter: () => void
}

/** A phone's input grows with its text by itself; a browser's must be told to. */
const GROWING = device.native ? {} : {rows: 1, style: {fieldSizing: 'content', resize: 'none'} as TextStyle}

/** Grows with the message, up to six lines. */
export function ComposerInput({canSend, onTouch, onEnter, ...input}: ComposerInputProps) {
  const isVerified = !useAppSelector(selectRequireValidateBy)
  // Nothing is sent before the own profile has come, so nothing is typed before either.
  const hasProfile = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  const editable = canSend && isVerified && hasProfile
  return (
    <View style={styles.frame}>
      <PlainInput
        // One line and several are two kinds of field, and the ref must follow.
        key={String(input.multiline)}
        {...input}
        {...GROWING}
        accessibilityLabel="chat-input"
        readOnly={!editable}
        // These keyboards double words when they correct them.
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
