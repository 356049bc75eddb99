/*
 * Plays a chain of three animations and then offers two ways on: into the main part of the app, or
 * to the entry of a code. Each animation starts in the completion callback of the one before, so
 * the order doesn't depend on matching delays. The three shared values move the picture, the
 * confetti and the buttons, while one React state decides whether the buttons can be seen and
 * pressed.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {Easing, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {sentence, setItemStorage} from '#/app/helpers/appUtils'
import {useDictionary, useDisableHardwareBackPress, useIsShort} from '#/app/hooks/appHooks'
import {resetNavigation, type ScreenProps} from '#/app/navigation/appNavigation'
import {
  BodyText,
  ButtonLoading,
  CustomStatusBar,
  Glyph,
  moveTo,
  ScrollView,
  SPACING,
  STYLES,
  steady,
  TitleText,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {Rings} from '../pictures'
import {Confetti} from './Confetti'

/** The last screen of the sign-up: the picture opens, confetti falls, and then the buttons appear. */
export function CongratulationPromo({navigation}: ScreenProps<'CongratulationPromo'>) {
  const {getDico} = useDictionary()
  const opened = useSharedValue(0)
  // Handed to `Confetti` as its `progress`, which keeps the confetti from starting by itself when
  // the screen mounts.
  const fallen = useSharedValue(0)
  const risen = useSharedValue(0)
  const isShort = useIsShort()
  // The buttons are laid out from the first render, but transparent and closed to touches until
  // this is true. The title and the picture therefore don't jump when the buttons appear.
  const [hasButtons, setHasButtons] = useState(false)
  useDisableHardwareBackPress()

  // The picture takes 100 ms and the confetti 4000 ms, so the buttons show about 4.1 seconds after
  // mounting. Shared values keep their identity between renders, so the chain isn't started again
  // when `hasButtons` changes.
  useEffect(() => {
    function showButtons() {
      setHasButtons(true)
      moveTo(risen, 1, {duration: 800, easing: Easing.in(Easing.bounce)})
    }
    const letFall = () => moveTo(fallen, 1, {duration: 4000, easing: steady}, showButtons)
    moveTo(opened, 1, {duration: 100, easing: Easing.out(Easing.exp)}, letFall)
  }, [opened, fallen, risen])

  function enterCode() {
    // A purchase restarts the app. The new member must still see the welcome afterwards.
    setItemStorage('welcomeIsDue', '1')
    navigation.navigate('EnterCode')
  }

  const opening = useAnimatedStyle(() => ({transform: [{scaleX: opened.get()}]}))
  // The shift is a transform, so it leaves the layout alone: at 1 the buttons rest `SPACE_12`
  // above their place in the column.
  const rising = useAnimatedStyle(() => ({transform: [{translateY: -SPACING.SPACE_12 * risen.get()}]}))

  return (
    <CustomStatusBar barStyle="dark-content" backgroundColor={STYLES.WHITE}>
      <Confetti progress={fallen} />
      <ScrollView contentContainerStyle={styles.page}>
        <Animated.View style={[styles.picture, opening]}>
          <Rings side={isShort ? 140 : 200} />
        </Animated.View>
        <TitleText size={isShort ? 30 : 36} lineHeight={isShort ? 40 : 50} textAlign="center">
          {`${sentence(getDico('congratulations'), '!')}\n${getDico('begin_path_halal_marriage')}`}
        </TitleText>
        <View style={!hasButtons && styles.hidden}>
          <Animated.View style={[styles.buttons, rising]}>
            <ButtonLoading onPress={() => resetNavigation(navigation, 'Main', {fromRegister: true})} />
            <Touchable onPress={enterCode} style={styles.code}>
              <BodyText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico('i_have_promo_code')}</BodyText>
              <Glyph name="chevron-right" size={20} />
            </Touchable>
          </Animated.View>
        </View>
      </ScrollView>
    </CustomStatusBar>
  )
}

const styles = StyleSheet.create({
  page: {flexGrow: 1, justifyContent: 'center', gap: SPACING.SPACE_24, padding: SPACING.SPACE_32},
  picture: {alignSelf: 'center'},
  hidden: {opacity: 0, pointerEvents: 'none'},
  buttons: {marginTop: SPACING.SPACE_24, gap: SPACING.SPACE_8},
  code: {minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_4},
})
