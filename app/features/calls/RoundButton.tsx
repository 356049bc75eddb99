import {StyleSheet} from 'react-native'
import {Touchable, type TouchableProps} from '#/app/ui/kit/primitives/Touchable'

interface RoundButtonProps extends TouchableProps {
  label: string
  ground: string
  size?: number
}

/** An icon on a disc, as all buttons of a call are. */
export const RoundButton = ({label, ground, size = 68, ...touchable}: RoundButtonProps) => (
  <Touchable
    accessibilityLabel={label}
    style={[styles.disc, {width: size, height: size, borderRadius: size / 2, backgroundColor: ground}]}
    {...touchable}
  />
)

const styles = StyleSheet.create({disc: {alignItems: 'center', justifyContent: 'center'}})
