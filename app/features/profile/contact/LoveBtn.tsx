import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {interpolate, useAnimatedProps, useAnimatedStyle} from 'react-native-reanimated'
import Svg, {Path} from 'react-native-svg'
import {useDictionary, useInterval} from '#/app/config/appHooks'
import {LOVE_DELAY} from '#/app/config/appUtils'
import {BtnTextWhite, Icon, SmallText, STYLES, useLoop, useMovingValue} from '#/app/ui/kit/uiKit'
import {BUTTON_SIZE, RoundButton} from './RoundButton'
import {Tooltip} from './Tooltip'

export interface LoveBtnProps {
  /** The count pauses meanwhile. */
  disabled?: boolean
  action?: () => void
  /** A press that came too early. */
  onClickLoveDisable?: () => void
  isLoveTooltipShow?: boolean
  hideLoveTooltip?: () => void
}

const READY = ['#E796B5', '#E4739F'] as const
const HALF = BUTTON_SIZE / 2
const inSeconds = (count: number) => `${count}s`

/** Invites or likes, but only after some seconds: time to look at the profile first. */
export function LoveBtn({disabled, action, onClickLoveDisable, isLoveTooltipShow, hideLoveTooltip}: LoveBtnProps) {
  const {getDico} = useDictionary()
  const [sec, setSec] = useState<number>(LOVE_DELAY)
  const isCounting = sec > 0 && !disabled
  const isReady = sec === 0 && !disabled
  useInterval(() => setSec(left => Math.max(0, left - 1)), isCounting ? 1000 : null)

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

const AnimatedPath = Animated.createAnimatedComponent(Path)

/** Fills the button from below as the seconds run out. */
function RisingWave({sec}: {sec: number}) {
  const counterProgress = useMovingValue(sec, {duration: 1000})
  const rocking = useLoop({duration: 500, andBack: true})
  const rising = useAnimatedStyle(() => ({
    transform: [{translateY: interpolate(counterProgress.get(), [0, LOVE_DELAY], [-HALF, HALF], 'clamp')}],
  }))
  const surface = useAnimatedProps(() => {
    const start = 0.45 + 0.1 * rocking.get()
    const end = 1 - start
    return {d: `M0 ${start}C0.25 ${start} 0.75 ${end} 1 ${end}V1.5H0Z`}
  })
  return (
    <View style={styles.basin}>
      <Animated.View style={rising}>
        <Svg width={BUTTON_SIZE} height={BUTTON_SIZE + HALF} viewBox="0 0 1 1.5" aria-hidden>
          <AnimatedPath animatedProps={surface} fill={STYLES.PINK_COLOR_1} />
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

const styles = StyleSheet.create({
  basin: {...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: HALF},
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
