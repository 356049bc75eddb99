/*
 * Provides two screens without a button that celebrate a step of the sign-up and then move on by
 * themselves. Both wrap their content in `Celebration`, which owns the timer, the status bar and
 * the confetti, and both let one element grow with `Growing`. A screen therefore supplies its
 * content and the route that follows.
 */
import {type ReactNode, useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {sentence, splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary, useDisableHardwareBackPress, useIsNarrow} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {arriving, BodyText, CustomStatusBar, Icon, moveTo, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import {Confetti} from './Confetti'
import {useMoveOnAfter} from './useMoveOnAfter'

/**
 * Counted from the moment the screen gets the focus. The growing takes 1500 ms of it, which leaves
 * 3 seconds to read at full size.
 */
const SHOWN_MS = 4500
const GROWING_MS = 1500
const FIRST_SIZE = 10

/** Animates a text from a small size to `size`. */
function Growing({size, children}: {size: number; children: ReactNode}) {
  // The text is laid out at its final size and merely drawn smaller, so its neighbours don't move
  // while it grows. A size of 36 starts at a scale of 0.28, a size of 100 at 0.1. `size` must
  // match that of the text inside, or the first size isn't 10.
  const scale = useSharedValue(FIRST_SIZE / size)
  // The arrow passes the result of `moveTo` on as the cleanup of the effect, so `moveTo` may
  // return nothing or a cleanup function, but no other value.
  useEffect(() => moveTo(scale, 1, {duration: GROWING_MS, easing: arriving}), [scale])
  const growing = useAnimatedStyle(() => ({transform: [{scale: scale.get()}]}))
  return <Animated.View style={growing}>{children}</Animated.View>
}

/**
 * The confetti comes after the page so that it falls in front of the texts. It gets no `progress`
 * and so starts on mounting.
 */
function Celebration({onEnd, children}: {onEnd: () => void; children: ReactNode}) {
  useMoveOnAfter(SHOWN_MS, onEnd)
  return (
    <CustomStatusBar barStyle="dark-content" backgroundColor={STYLES.WHITE}>
      <View style={styles.page}>{children}</View>
      <Confetti />
    </CustomStatusBar>
  )
}

/** Shown when the account has been created. */
export function Congratulation({navigation}: ScreenProps<'Congratulation'>) {
  const {getDico} = useDictionary()
  return (
    <Celebration onEnd={() => navigation.navigate('AddPhoto')}>
      <Growing size={36}>
        <TitleText size={36} lineHeight={44} color={STYLES.PASTEL_GREEN_23} textAlign="center">
          {sentence(getDico('welcome'), '!')}
        </TitleText>
      </Growing>
      <BodyText size={32} lineHeight={40} fontFamily={STYLES.FONT_RECIFEDISPLAY_R} textAlign="center">
        {getDico('immerse_yourself_tailor_made_and_discover_profiles')}
      </BodyText>
    </Celebration>
  )
}

/** Shown between the photos and the questions. */
export function WelcomeScreen({navigation}: ScreenProps<'WelcomeScreen'>) {
  const {getDico} = useDictionary()
  // Prevents going back to the grid, which can't delete photos that were already sent.
  useDisableHardwareBackPress()
  const isNarrow = useIsNarrow()
  // The emphasis is dropped and each run gets a line of its own. Runs of "One ", "two" and " "
  // become "One" above "two", since trimming leaves the last one empty and the filter removes it.
  const lines = splitTitleBold(getDico('description_additional_profile_1_detail')).map(run => run.trim())
  return (
    <Celebration onEnd={() => navigation.navigate('Wedding')}>
      <View aria-hidden>
        <Icon name="BgIconWelcomeScreen" />
        <View style={styles.ring}>
          <Growing size={100}>
            <BodyText size={100} lineHeight={120} color={STYLES.WHITE}>
              💍
            </BodyText>
          </Growing>
        </View>
      </View>
      <TitleText size={isNarrow ? 30 : 36} lineHeight={40} textAlign="center">
        {lines.filter(Boolean).join('\n')}
      </TitleText>
    </Celebration>
  )
}

/**
 * `as const` keeps the literal types. As plain strings, the values wouldn't fit the style types
 * where this is spread.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const

const styles = StyleSheet.create({
  page: {...centred, flex: 1, gap: SPACING.SPACE_24, padding: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_64},
  ring: {...StyleSheet.absoluteFill, ...centred},
})
