import {type ReactNode, useState} from 'react'
import {StyleSheet, Text, type TextStyle, View} from 'react-native'
import {LoadingMaterialIndicator, PlainInput, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface MessageRowProps {
  value: string
  onChange: (text: string) => void
  placeholder: string
  /** The purpose of the field, for screen readers. */
  hint: string
  ground: string
  isItalic?: boolean
  autoFocus?: boolean
  send: {icon: ReactNode; color: string; disabled?: boolean; isSending?: boolean; onPress: () => void}
}

const LINE = 22
const MAX_HEIGHT = 120
const BUTTON = 48

/** A text field with a send button. It grows with the message. */
export function MessageRow({value, onChange, placeholder, hint, ground, isItalic, autoFocus, send}: MessageRowProps) {
  const [isBox, setBox] = useState(false)
  const face: TextStyle = {
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontStyle: isItalic ? 'italic' : 'normal',
    fontSize: value ? 16 : 14,
    lineHeight: LINE,
    color: STYLES.PASTEL_GREEN_2,
  }
  return (
    <View style={[styles.row, {backgroundColor: ground}, isBox && styles.box]}>
      <View style={styles.field} onLayout={({nativeEvent}) => setBox(nativeEvent.layout.height > LINE * 1.5)}>
        {/* A browser's field doesn't grow with its text, so this invisible copy sets the height. */}
        <Text aria-hidden selectable={false} allowFontScaling={false} style={[face, styles.copy]}>
          {`${value}\u200b`}
        </Text>
        <PlainInput
          multiline
          autoFocus={autoFocus}
          value={value}
          onChangeText={onChange}
          placeholder={placeholder}
          placeholderTextColor={STYLES.GRAY_COLOR_10}
          accessibilityLabel="invitation-message"
          accessibilityHint={hint}
          textAlignVertical="top"
          style={[StyleSheet.absoluteFill, face]}
        />
      </View>
      <Touchable
        accessibilityLabel="send"
        activeOpacity={0.7}
        disabled={send.disabled || send.isSending}
        onPress={send.onPress}
        style={[styles.button, {backgroundColor: send.color}, isBox && styles.buttonInBox]}
      >
        {send.isSending ? <LoadingMaterialIndicator size={24} color={STYLES.WHITE} /> : send.icon}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', paddingLeft: 20, borderRadius: BUTTON / 2},
  box: {borderRadius: 16},
  // The button moves within the field's margin, so that the width stays the same and the text doesn't wrap differently.
  field: {flex: 1, maxHeight: MAX_HEIGHT, overflow: 'hidden', marginVertical: (BUTTON - LINE) / 2, marginRight: 16},
  copy: {opacity: 0},
  button: {width: BUTTON, height: BUTTON, borderRadius: BUTTON / 2, alignItems: 'center', justifyContent: 'center'},
  buttonInBox: {right: SPACING.SPACE_8, bottom: SPACING.SPACE_8},
})
