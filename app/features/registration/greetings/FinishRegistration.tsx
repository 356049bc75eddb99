/*
 * Fills a fixed time with an animation once the questions are done, and then moves on by itself.
 * When the screen mounts, the answers are dropped from the store and the rise is scheduled. One
 * shared value, `risen`, drives the panel, the slogan and the carousel, so that they stay in step.
 * The move to the next screen hangs on a separate timer and doesn't wait for the animation.
 */
import {useEffect} from 'react'
import {StatusBar, StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {interpolate, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {splitTitleBold} from '#/app/helpers/appUtils'
import {useAfter, useDictionary, useDisableHardwareBackPress, useDispatch, useIsNarrow} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {AutoPlayCarousel, BaseText, Icon, moveTo, SPACING, STYLES, steady, TitleText} from '#/app/ui/kit/uiKit'
import {discardForms} from '#/core/store/actions/forms'
import {SIGNUP} from '../signupForm'
import {useMoveOnAfter} from './useMoveOnAfter'

/**
 * The rise is over after 500 + 1000 = 1500 ms, which leaves about 5.5 of the 7 seconds for the
 * carousel. Longer rising times shorten that part unless this grows too.
 */
const SHOWN_MS = 7000
const RISING = {after: 500, duration: 1000}
/**
 * Dictionary keys, which the carousel shows in this order.
 */
const STAGES = ['we_create_your_profile', 'we_analyze_your_answers', 'search_for_compatible_profiles']

/** A panel with the brand moves up, and below it appears what the service is doing meanwhile. */
export function FinishRegistration({navigation}: ScreenProps<'FinishRegistration'>) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const {width, height} = useWindowDimensions()
  const isNarrow = useIsNarrow()
  const {top} = useSafeAreaInsets()
  const after = useAfter()
  const risen = useSharedValue(0)
  useDisableHardwareBackPress()
  // This timer follows the focus of the screen, whereas the effect below runs on mounting. Coming
  // back to a mounted screen restarts the wait but not the rise.
  useMoveOnAfter(SHOWN_MS, () => navigation.navigate('CongratulationPromo'))

  useEffect(() => {
    // It isn't possible to go back to the questions, and the answers must not be left for the next person who signs up
    // on this phone.
    dispatch(discardForms(SIGNUP))
    after(RISING.after, () => moveTo(risen, 1, {duration: RISING.duration, easing: steady}))
  }, [dispatch, after, risen])

  // On a window 800 high the panel shrinks from 664 to 400. It ends at half the height, where the
  // lower half is left to the carousel.
  const panel = useAnimatedStyle(() => ({height: height * interpolate(risen.get(), [0, 1], [0.83, 0.5])}))
  // The slogan fades slowly to one half at 0.85 and then quickly to nothing. Its height is nearly
  // untouched until 0.99 and collapses in the last hundredth, when it is almost invisible, so the
  // squeeze isn't noticed. The padding below it shrinks meanwhile, from 128 to 40 on a window 800
  // high.
  const words = useAnimatedStyle(() => ({
    opacity: interpolate(risen.get(), [0, 0.85, 1], [1, 0.5, 0]),
    paddingBottom: height * interpolate(risen.get(), [0, 1], [0.16, 0.05]),
    transform: [{scaleY: interpolate(risen.get(), [0, 0.5, 0.99, 1], [1, 1, 0.99, 0])}],
  }))
  // The carousel waits one full width to the right during the first half of the rise and enters in
  // the second. At 0.75 it is still half a width away.
  const sliding = useAnimatedStyle(() => ({
    transform: [{translateX: interpolate(risen.get(), [0, 0.5, 1], [width, width, 0])}],
  }))

  // The second run is the bold one, and whatever follows is joined as plain text. With a single
  // run, `bold` is undefined and `rest` is empty, so the slogan is simply not emphasised.
  const [before, bold, ...rest] = splitTitleBold(getDico('finish_typography'))
  // The two radii add up to more than the panel's width, so the lower edge has no straight part
  // and reads as one arc. The panel is wider than the window to flatten that arc. The page centres
  // it and clips the sides, and the slogan takes its width from the window instead.
  const round = {width: width * 1.5, borderBottomLeftRadius: width, borderBottomRightRadius: width}
  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <Animated.View style={[styles.panel, round, panel]}>
        <Icon name="IconAppMyProfile" width={40} height={40} color={STYLES.WHITE} />
        <Icon name="Logo" color={STYLES.WHITE} />
        <Animated.View style={[{width: width - 96}, words]}>
          <BaseText style={styles.slogan}>
            {before}
            <BaseText style={styles.bold}>{bold}</BaseText>
            {rest.join('')}
          </BaseText>
        </Animated.View>
      </Animated.View>
      <View style={[styles.sky, {top: top + SPACING.SPACE_32}]}>
        <Icon name="IconMoonStar" style={isNarrow && styles.smallMoon} />
        <Icon name="IconBird" style={[styles.bird, isNarrow && styles.smallBird]} />
      </View>
      <Animated.View style={[styles.stages, sliding]}>
        <AutoPlayCarousel
          data={STAGES}
          width={width - 64}
          height={150}
          autoPlay
          dot
          dotStyle={styles.dot}
          dotContainerStyle={styles.dots}
          renderItem={({item}) => (
            <View key={item} style={styles.stage}>
              <TitleText size={isNarrow ? 28 : 36} lineHeight={50} textAlign="center">
                {getDico(item)}
              </TitleText>
            </View>
          )}
        />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', overflow: 'hidden', backgroundColor: STYLES.WHITE},
  panel: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: SPACING.SPACE_16,
    backgroundColor: STYLES.PASTEL_GREEN_2,
  },
  slogan: {
    fontFamily: STYLES.FONT_RECIFEDISPLAY_R,
    fontSize: 24,
    lineHeight: 32,
    textAlign: 'center',
    color: STYLES.WHITE,
  },
  bold: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B},
  sky: {
    position: 'absolute',
    left: SPACING.SPACE_32,
    right: SPACING.SPACE_32,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  bird: {marginBottom: SPACING.SPACE_48},
  // Keeps the moon beside the wordmark, not over it.
  smallMoon: {transformOrigin: 'bottom left', transform: [{scale: 0.7}]},
  smallBird: {transformOrigin: 'top right', transform: [{scale: 0.5}]},
  stages: {position: 'absolute', bottom: 0, height: '50%', justifyContent: 'center'},
  stage: {flex: 1, justifyContent: 'center'},
  dot: {width: 12, height: 12, borderRadius: 6},
  dots: {marginTop: SPACING.SPACE_24},
})
