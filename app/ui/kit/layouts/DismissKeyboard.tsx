import type {ReactNode} from 'react'
import {type GestureResponderEvent, type StyleProp, View, type ViewStyle} from 'react-native'
import {keyboard} from '#/platform/keyboard'

/** In a browser a press on the focused field also reaches this view, and must not close the keyboard. */
const isOnField = ({target}: GestureResponderEvent) =>
  typeof document !== 'undefined' && (target as unknown) === document.activeElement

/** Closes the keyboard on a press that no child handles. */
export function DismissKeyboard({children, style}: {children?: ReactNode; style?: StyleProp<ViewStyle>}) {
  return (
    <View
      onStartShouldSetResponder={() => true}
      onResponderRelease={event => isOnField(event) || keyboard.dismiss()}
      style={style}
    >
      {children}
    </View>
  )
}
