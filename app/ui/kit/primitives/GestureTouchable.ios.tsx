import {TouchableOpacity} from 'react-native-gesture-handler'
import {spokenWords} from './spokenWords'
import type {TouchableProps} from './Touchable'

type Props = Pick<TouchableProps, 'onPress' | 'hitSlop' | 'accessibilityLabel' | 'style' | 'children'>

/** On iOS, plain touchables receive no presses inside views that handle gestures. */
export function GestureTouchable({hitSlop, onPress, style, ...props}: Props) {
  return (
    <TouchableOpacity
      {...props}
      accessibilityRole="button"
      accessibilityHint={spokenWords(props, props.children)}
      activeOpacity={0.6}
      hitSlop={hitSlop ?? undefined}
      onPress={() => (onPress as (() => void) | undefined)?.()}
      containerStyle={style}
    />
  )
}
