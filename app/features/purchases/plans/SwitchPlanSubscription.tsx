/*
 * Draws a two-sided switch between a man's plans, with a coloured pill behind the label of the
 * chosen one. The chosen plan isn't kept here: a press dispatches the opposite value, and the pill
 * moves once the store's isRidezForMan has changed. Depending on typeAnimation the pill either
 * slides across, or jumps to its side and fades in.
 */
import {useEffect} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {arriving, moveTo, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {updateStateRidezPlanForMan} from '#/core/store/actions/membership'
import {planNameKey} from './planRules'
import {usePlanFade} from './usePlanFade'

/**
 * Only OPACITY_ANIMATION makes the pill fade. DEFAULT and a missing typeAnimation both slide.
 */
export const ITypeAnimation = {DEFAULT: 'default', OPACITY_ANIMATION: 'opacity_animation'} as const

interface SwitchPlanProps {
  customWrapStyle?: StyleProp<ViewStyle>
  typeBackground?: 'green'
  typeAnimation?: (typeof ITypeAnimation)[keyof typeof ITypeAnimation]
  disabled?: boolean
}

const SLIDE = {duration: 1000, easing: arriving}

/** A man's choice between Plus and Ridez. It is kept in the Redux store, so that every screen with plans follows it. */
export function SwitchPlanSubscription({customWrapStyle, typeBackground, typeAnimation, disabled}: SwitchPlanProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const isRidez = useAppSelector(state => state.offers.isRidezForMan)
  const slides = typeAnimation !== ITypeAnimation.OPACITY_ANIMATION
  // Hooks can't be called conditionally, so the fade is prepared in both modes, but its style is
  // applied only when the pill doesn't slide.
  const fading = usePlanFade({from: 0, duration: 400, atOnce: true})

  // A sliding pill starts on the other plan's side.
  const side = useSharedValue(Number(slides ? !isRidez : isRidez))
  // On the first render this brings a sliding pill from the other side to the chosen one; later it
  // follows each change of plan. With Ridez chosen, side starts at 0 and takes a second to reach
  // 1.
  useEffect(() => {
    if (slides) moveTo(side, Number(isRidez), SLIDE)
    else side.set(Number(isRidez))
  }, [side, slides, isRidez])
  // The pill is half as wide as the track, so side 0 puts it at 0% and side 1 at 50%, exactly over
  // the second label.
  const placed = useAnimatedStyle(() => ({left: `${side.get() * 50}%`}))
  const backgroundColor = typeBackground === 'green' ? STYLES.PASTEL_GREEN_1 : STYLES.YELLOW_1

  // Screen readers get one switch named after Ridez, checked when that plan is chosen. The labels
  // are mapped from false to true, which must match the pill's sides: left for false, right for
  // true.
  return (
    <Touchable
      role="switch"
      aria-checked={isRidez}
      accessibilityLabel={getDico(planNameKey(true))}
      activeOpacity={1}
      disabled={disabled}
      onPress={() => dispatch(updateStateRidezPlanForMan(!isRidez))}
      style={[styles.frame, customWrapStyle]}
    >
      <View style={styles.track}>
        <Animated.View style={[styles.pill, {backgroundColor}, placed, !slides && fading]} />
        {[false, true].map(plan => (
          <SmallText
            key={String(plan)}
            numberOfLines={1}
            size={16}
            fontFamily={STYLES.FONT_WORKSANS_SB}
            color={plan === isRidez ? STYLES.WHITE : STYLES.PASTEL_GREEN_23}
            style={styles.label}
          >
            {getDico(planNameKey(plan))}
          </SmallText>
        ))}
      </View>
    </Touchable>
  )
}

/**
 * The pill is positioned absolutely, so it takes no room from the labels, which share the track
 * equally. It comes before them in the track and is therefore painted beneath them.
 */
const styles = StyleSheet.create({
  frame: {
    padding: 3,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_1,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 8px rgba(42, 75, 85, 0.12)',
  },
  track: {height: 36, flexDirection: 'row', alignItems: 'center'},
  pill: {position: 'absolute', top: 0, bottom: 0, width: '50%', borderRadius: 18},
  label: {flex: 1, textAlign: 'center'},
})
