/*
 * Plays a timed welcome after a payment: the picture pops up, confetti bursts, and the button
 * rises last. Each of the three has its own shared value, which useEntrance moves from 0 to 1
 * after a delay and an animated style or Confetti turns into movement. The button and the hardware
 * back press both lead to restartRenewed, so neither returns to the previous screen.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {Easing, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {sentence} from '#/app/helpers/appUtils'
import {useDictionary, useDisableHardwareBackPress, useIsNarrow, useTimeout} from '#/app/hooks/appHooks'
import {
  BodyText,
  ButtonLoading,
  Icon,
  isMotionReduced,
  type Movement,
  moveTo,
  ScrollView,
  SPACING,
  STYLES,
  steady,
  TitleText,
} from '#/app/ui/kit/uiKit'
import {restartRenewed} from '../restartRenewed'
import {Confetti} from './Confetti'

/**
 * The delay counts in milliseconds from the mounting of the screen, not from the end of the
 * entrance before it.
 */
type Entrance = Movement & {delay: number}

/**
 * The curve rises above 1 before it settles, so the picture grows a little too large and springs
 * back.
 */
const PICTURE: Entrance = {delay: 500, duration: 500, easing: Easing.bezierFn(0.34, 1.86, 0.64, 0.8)}
/**
 * Starts together with the picture and runs until 5500 ms, so the button, in place at 5200 ms,
 * arrives while the last pieces fade.
 */
const CONFETTI: Entrance = {delay: 500, duration: 5000, easing: steady}
const BUTTON: Entrance = {delay: 4500, duration: 700, easing: Easing.bezierFn(0.34, 1.3, 0.8, 1)}
/**
 * How far below its place the button waits. A translation doesn't change the layout, so the texts
 * don't move when it arrives.
 */
const BUTTON_WAY = 1000

/** Runs from 0 to 1 once. With reduced motion it is 1 from the start. */
function useEntrance(entrance: Entrance) {
  // Starting at 1 shows the picture at full size and the button in place at once. Confetti has an
  // opacity of 0 at 1, so no burst is seen.
  const value = useSharedValue(isMotionReduced() ? 1 : 0)
  useTimeout(() => moveTo(value, 1, entrance), entrance.delay)
  return value
}

/** Welcomes a new subscriber. Its button restarts the app, so that everything is loaded with the new rights. */
export function CongratulationPaymentScreen() {
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  const isNarrow = useIsNarrow()
  const picture = useEntrance(PICTURE)
  const confetti = useEntrance(CONFETTI)
  const button = useEntrance(BUTTON)
  const growing = useAnimatedStyle(() => ({transform: [{scale: picture.get()}]}))
  // At 0 the button is 1000 down, at 0.5 it is 500 down, at 1 it is in place. Its curve slightly
  // passes 1, which lifts it a little too high for a moment.
  const rising = useAnimatedStyle(() => ({transform: [{translateY: (1 - button.get()) * BUTTON_WAY}]}))
  // The screen behind this one still offers what the member has just paid for.
  useDisableHardwareBackPress(restartRenewed)

  return (
    <View style={styles.page}>
      <Confetti progress={confetti} />
      <ScrollView contentContainerStyle={styles.grow}>
        <View style={[styles.column, {paddingTop: top, paddingBottom: bottom}]}>
          <Animated.View style={[styles.picture, growing]}>
            <Icon name="IconCongratulationPayment" />
          </Animated.View>
          <TitleText size={isNarrow ? 30 : 36} lineHeight={44} textAlign="center">
            {getDico('description_payment_4_module')}
          </TitleText>
          <BodyText size={20} lineHeight={28} textAlign="center">
            {getDico('description_payment_5_module')}
          </BodyText>
          <BodyText size={20} lineHeight={28} textAlign="center">
            {getDico('description_payment_6_module')}
          </BodyText>
          <Animated.View style={[styles.button, rising]}>
            <ButtonLoading
              textButton={sentence(getDico('description_payment_1_module'), '!')}
              textTransform="none"
              onPress={restartRenewed}
            />
          </Animated.View>
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  grow: {flexGrow: 1},
  column: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
    overflow: 'hidden',
  },
  picture: {alignSelf: 'center', marginVertical: SPACING.SPACE_16},
  button: {marginVertical: SPACING.SPACE_32},
})
