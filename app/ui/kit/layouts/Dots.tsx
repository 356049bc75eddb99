import {StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

const ROUND = 900
const DELAYS = [0, 1 / 6, 2 / 6]

const small = {opacity: 0.4, transform: 'scale(0.8)'}
const swelling = {
  opacity: small.opacity,
  transform: small.transform,
  animationKeyframes: {'0%': small, '16.7%': {opacity: 1, transform: 'scale(1.2)'}, '33.3%': small, '100%': small},
  animationDuration: `${ROUND}ms`,
  animationIterationCount: 'infinite',
}

/** Three dots that grow one after the other. They are animated by CSS, so they also move while the app is busy. */
export const Dots = ({size = 8, color = STYLES.WHITE}: {size?: number; color?: string}) => (
  <View style={{flexDirection: 'row', gap: size}}>
    {DELAYS.map(delay => (
      <View
        key={delay}
        style={[
          styles.dot,
          {width: size, height: size, borderRadius: size / 2, backgroundColor: color},
          {animationDelay: `${delay * ROUND}ms`} as ViewStyle,
        ]}
      />
    ))}
  </View>
)

const styles = StyleSheet.create({dot: swelling as ViewStyle})
