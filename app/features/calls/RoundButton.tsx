import {StyleSheet} from 'react-native'
import {Touchable, type TouchableProps} from '#/app/ui/kit/primitives/Touchable'

interface RoundButtonProps extends TouchableProps {
  label: string
  ground: string
  size?: number
}

/** A round button with an icon, used for all buttons of a call. */
export const RoundButton = ({label, ground, size = 68, ...touchable}: RoundButtonProps) => (
  <Touchable
    accessibilityLabel={label}
    style={[styles.disc, {width: size, height: size, borderRadius: size / 2, backgroundColor: ground}]}
    {...touchable}
  />
)

const styles = StyleSheet.create({disc: {alignItems: 'center', justifyContent: 'center'}})
