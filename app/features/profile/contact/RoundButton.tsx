import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet} from 'react-native'
import {Touchable, type TouchableProps} from '#/app/ui/kit/uiKit'

/** Also used for the cards of the feed's promotion pages. */
export const BTN_SHADOW = {boxShadow: '0 2px 10px rgba(22, 22, 22, 0.25)'} as const

export const BUTTON_SIZE = 64

interface RoundButtonProps extends TouchableProps {
  /** One colour, or the two ends of a gradient. */
  colors: string | readonly [string, string]
  size?: number
}

/** The shape of all buttons of the action bar. */
export function RoundButton({colors, size = BUTTON_SIZE, style, children, ...touchable}: RoundButtonProps) {
  const round = {borderRadius: size / 2}
  return (
    <Touchable
      activeOpacity={0.85}
      {...touchable}
      style={[styles.button, round, {minWidth: size, height: size}, style]}
    >
      <LinearGradient
        colors={typeof colors === 'string' ? [colors, colors] : colors}
        style={[StyleSheet.absoluteFill, round, styles.below]}
      />
      {children}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', zIndex: 0, ...BTN_SHADOW},
  // Otherwise a browser would paint the gradient over icons without a position style.
  below: {zIndex: -1},
})
