/*
 * Puts one line of styled text into a `Touchable`, which brings the press handling and the button
 * role.
 */
import type {StyleProp, TextStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Touchable, type TouchableProps} from './Touchable'
import {P} from './textStyles'

interface LinkProps
  extends Pick<TouchableProps, 'onPress' | 'style' | 'disabled' | 'accessible' | 'accessibilityLabel'> {
  text?: string
  color?: string
  size?: number
  font?: string
  textDecorationLine?: TextStyle['textDecorationLine']
  textStyle?: StyleProp<TextStyle>
}

/** A line of text that acts as a button. `text` is shown untranslated. */
export function Link(props: LinkProps) {
  const {text, color, size, font, textDecorationLine, textStyle, accessible = true, accessibilityLabel} = props
  // `||` also replaces an empty colour or font and a size of 0. `textStyle` comes after this look
  // and can override all of it.
  const look: TextStyle = {
    color: color || STYLES.PASTEL_GREEN_1,
    fontSize: size || 14,
    fontFamily: font || STYLES.FONT_WORKSANS_R,
    textDecorationLine,
  }
  // With `accessible` false the link can still be pressed, but screen readers skip it and it takes
  // no keyboard focus.
  return (
    <Touchable
      onPress={props.onPress}
      disabled={props.disabled}
      accessible={accessible}
      aria-hidden={!accessible}
      accessibilityLabel={accessibilityLabel}
      hitSlop={12}
      style={props.style}
    >
      <P style={[look, textStyle]}>{text}</P>
    </Touchable>
  )
}
