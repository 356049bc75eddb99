/*
 * Draws a track with a fill on it, and gives screen readers the same whole percentage that sets
 * the fill's width.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {hex2rgba} from '#/app/helpers/look/colours'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {getDico} from '#/app/i18n/getDico'

interface ProgressBarProps {
  /** From 0 to 1. */
  progress: number
  color: string
  style?: StyleProp<ViewStyle>
}

/** How far the member has come. */
export function ProgressBar({progress, color, style}: ProgressBarProps) {
  // `|| 0` catches NaN, such as 0 divided by 0, which would pass through `Math.max` and
  // `Math.min`. Examples: 0.456 gives 46, 1.7 gives 100, and -0.2 gives 0.
  const percent = Math.round(Math.min(Math.max(progress || 0, 0), 1) * 100)
  return (
    <View
      accessible
      role="progressbar"
      aria-label={getDico('progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={[styles.track, {backgroundColor: hex2rgba(color, 0.25)}, style]}
    >
      <View style={[styles.filled, {width: `${percent}%`, backgroundColor: color}]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: {width: widthPercentageToDP(65), height: 8, borderRadius: 1000, overflow: 'hidden'},
  filled: {height: '100%', borderRadius: 1000},
})
