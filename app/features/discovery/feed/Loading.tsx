/*
 * One looping clock drives three circles that grow and fade behind the member's avatar. They read
 * the same shared value, each at its own offset, so they stay in step without timers of their own.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'
import {Avatar, STYLES, useLoop} from '#/app/ui/kit/uiKit'

const WAVE = widthPercentageToDP(61.34)
const PHOTO = widthPercentageToDP(37.87)
/**
 * Offsets as fractions of one cycle. At a time of 0.5 the three ages are 0.65, 0 and 0.35.
 */
const HEAD_STARTS = [0.15, 0.5, 0.85]

function Wave({time, headStart}: {time: SharedValue<number>; headStart: number}) {
  const spreading = useAnimatedStyle(() => {
    // The remainder keeps the age below 1. A circle jumps back to scale 0.6 just when its opacity
    // has reached 0, so the jump is not seen.
    const age = (time.get() + headStart) % 1
    return {opacity: 1 - age, transform: [{scale: 0.6 + 0.4 * age}]}
  })
  return <Animated.View style={[styles.wave, spreading]} />
}

/** The member's own photo with spreading waves, shown while the feed is loading. */
export function Loading() {
  const time = useLoop({duration: 2400})
  const thumbnail = useAppSelector(state => state.monprofil.monprofil.thumbnail)
  const entity = useAppSelector(state => state.sharedInfo.entity)
  return (
    <View role="progressbar" accessibilityLabel="feed-loading" style={styles.page}>
      {HEAD_STARTS.map(headStart => (
        <Wave key={headStart} time={time} headStart={headStart} />
      ))}
      <Avatar thumbnail={thumbnail} entity={entity ?? 2} size={PHOTO} borderRadius={PHOTO / 2} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  wave: {
    position: 'absolute',
    width: WAVE,
    height: WAVE,
    borderRadius: WAVE / 2,
    backgroundColor: STYLES.PASTEL_GREEN_4,
  },
})
