import {useEffect, useRef} from 'react'
import {Animated, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {device} from '#/platform/device'

const ROUND = 900
const DELAYS = [0, 1 / 6, 2 / 6]

/** Three dots that swell one after the other. */
export function Dots({size = 8, color = STYLES.WHITE}: {size?: number; color?: string}) {
  const time = useRef(new Animated.Value(0)).current
  useEffect(() => {
    const rounds = Animated.loop(Animated.timing(time, {toValue: 1, duration: ROUND, useNativeDriver: device.native}))
    rounds.start()
    return () => rounds.stop()
  }, [time])

  return (
    <View style={{flexDirection: 'row', gap: size}}>
      {DELAYS.map(delay => {
        const moments = [0, delay, delay + 1 / 6, delay + 2 / 6, 1]
        const opacity = time.interpolate({inputRange: moments, outputRange: [0.4, 0.4, 1, 0.4, 0.4]})
        const scale = time.interpolate({inputRange: moments, outputRange: [0.8, 0.8, 1.2, 0.8, 0.8]})
        const dot = {width: size, height: size, borderRadius: size / 2, backgroundColor: color}
        return <Animated.View key={delay} style={[dot, {opacity, transform: [{scale}]}]} />
      })}
    </View>
  )
}
