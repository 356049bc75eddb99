/*
 * Shows a round button that counts down before it can be used. Three states follow from the
 * remaining seconds and the disabled flag: counting, ready, and disabled. While counting, a wave
 * rises behind the number; in the other two states a heart is shown. A press runs the action when
 * ready and otherwise the callback for early presses, which the parent can use to open the
 * tooltip.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {interpolate, useAnimatedStyle} from 'react-native-reanimated'
import Svg, {Path} from 'react-native-svg'
import {LOVE_DELAY} from '#/app/helpers/appUtils'
import {useDictionary, useInterval} from '#/app/hooks/appHooks'
import {BtnTextWhite, Icon, SmallText, STYLES, useLoop, useMovingValue} from '#/app/ui/kit/uiKit'
import {BUTTON_SIZE, RoundButton} from './RoundButton'
import {Tooltip} from './Tooltip'

export interface LoveBtnProps {
  /** Pauses the countdown. */
  disabled?: boolean
  /**
   * Runs only once the seconds have reached 0 and the button is not disabled.
   */
  action?: () => void
  /** Called for a press before the countdown has ended. */
  onClickLoveDisable?: () => void
  isLoveTooltipShow?: boolean
  hideLoveTooltip?: () => void
}

const READY = ['#E796B5', '#E4739F'] as const
const HALF = BUTTON_SIZE / 2
const inSeconds = (count: number) => `${count}s`

/** Sends an invitation or a like, but only after some seconds, so that members look at the profile first. */
export function LoveBtn({disabled, action, onClickLoveDisable, isLoveTooltipShow, hideLoveTooltip}: LoveBtnProps) {
  const {getDico} = useDictionary()
  // Kept while the button is disabled, so the countdown goes on from the same second afterwards.
  // Mounting the button anew starts it from the beginning.
  const [sec, setSec] = useState<number>(LOVE_DELAY)
  // Both this and the next flag are false for a disabled button, whatever number of seconds is
  // left.
  const isCounting = sec > 0 && !disabled
  const isReady = sec === 0 && !disabled
  // The tick from 1 to 0 ends the counting, and the interval then becomes null and stops.
  useInterval(() => setSec(left => Math.max(0, left - 1)), isCounting ? 1000 : null)

  // The button is not blocked while disabled: a press still reaches onClickLoveDisable.
  return (
    <Tooltip visible={isLoveTooltipShow} onClose={hideLoveTooltip} content={<TooltipLove />}>
      <RoundButton
        colors={isReady ? READY : STYLES.PINK_COLOR_3}
        accessibilityLabel={isReady ? 'love' : 'love-btn'}
        accessibilityHint={isCounting ? getDico('seconds_before_inviting', {number: sec}) : getDico('make_contact')}
        onPress={() => (isReady ? action : onClickLoveDisable)?.()}
      >
        {isCounting ? (
          <>
            <RisingWave sec={sec} />
            <BtnTextWhite size={16}>{inSeconds(sec)}</BtnTextWhite>
          </>
        ) : (
          <Icon name="IconHeart" size={36} color={STYLES.WHITE} />
        )}
      </RoundButton>
    </Tooltip>
  )
}

/**
 * Twice the size of the button, with the water's surface in the middle, so that it fills the button even when tilted.
 */
const WATER = 2 * BUTTON_SIZE
/**
 * Drawn in a square of 128 with the surface at 64. No viewBox scales it, so it fits WATER when
 * BUTTON_SIZE is 64 and has to be redrawn for another size.
 */
const SURFACE = 'M0 64Q16 70 32 64T64 64T96 64T128 64V128H0Z'
const LEANING_DEGREES = 6

/** Fills the button from below as the seconds run out. */
function RisingWave({sec}: {sec: number}) {
  // Moves for as long as one tick lasts, so the water rises evenly instead of jumping from second
  // to second.
  const counterProgress = useMovingValue(sec, {duration: 1000})
  const rocking = useLoop({duration: 500, andBack: true})
  // At the full delay the surface is shifted down by HALF to the button's lower edge, at half the
  // delay it is in the middle, and at 0 it reaches the upper edge. The clamp keeps it within these
  // limits.
  const moving = useAnimatedStyle(() => ({
    transform: [
      {translateY: interpolate(counterProgress.get(), [0, LOVE_DELAY], [-HALF, HALF], 'clamp')},
      {rotate: `${interpolate(rocking.get(), [0, 1], [-LEANING_DEGREES, LEANING_DEGREES])}deg`},
    ],
  }))
  return (
    <View style={styles.basin}>
      <Animated.View style={[styles.water, moving]}>
        <Svg width={WATER} height={WATER} aria-hidden>
          <Path d={SURFACE} fill={STYLES.PINK_COLOR_1} />
        </Svg>
      </Animated.View>
    </View>
  )
}

function TooltipLove() {
  const {getDico} = useDictionary()
  return (
    <>
      <View style={styles.badge}>
        <BtnTextWhite size={8}>{inSeconds(LOVE_DELAY)}</BtnTextWhite>
      </View>
      <View style={styles.texts}>
        <SmallText lineHeight={18} fontFamily={STYLES.FONT_WORKSANS_SB}>
          {getDico('seconds_before_inviting', {number: LOVE_DELAY})}
        </SmallText>
        <SmallText lineHeight={18}>{getDico('devote_this_time_to_discover_the_profile')}</SmallText>
      </View>
    </>
  )
}

/**
 * The water is twice the button's size, so an offset of -HALF on both axes centres it. The basin
 * cuts it to a circle.
 */
const styles = StyleSheet.create({
  basin: {...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: HALF},
  water: {position: 'absolute', top: -HALF, left: -HALF},
  badge: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: STYLES.PINK_COLOR_3,
  },
  texts: {flex: 1},
})
