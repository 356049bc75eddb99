import {LinearGradient} from 'expo-linear-gradient'
import {useEffect, useRef} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {BLUE} from '#/app/features/profile/contact/ProfileActionBar'
import {BUBBLE} from '#/app/features/profile/contact/Tooltip'
import {capitalize, LOVE_DELAY, type TextKey, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  Centered,
  Glyph,
  HeadingText,
  Icon,
  moveTo,
  PageDots,
  RowSpace,
  Slides,
  SPACING,
  STYLES,
  Touchable,
  usePager,
} from '#/app/ui/kit/uiKit'
import {HEADER_HEIGHT} from '../header/SearchProfileHeader'

const PAGES = 3
/** How far a finger has to move up to count as a fling. */
const FLING = 60

/** Darkens the area behind the header's buttons, where the profile shows its percentage. */
const DARK = [STYLES.BLACK, 'rgba(0, 0, 0, 0)'] as const

interface AppTourProps {
  /** The last two pages point at the buttons at the end of the profile. */
  scrollToBottom: () => void
  hideAppTour: () => void
}

/** A tour of three pages over the first profile that is shown on a phone. */
export function AppTour({scrollToBottom, hideAppTour}: AppTourProps) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  const {width} = useWindowDimensions()
  const pager = usePager({count: PAGES, onTurn: page => page > 0 && scrollToBottom()})
  const next = () => (pager.index === PAGES - 1 ? hideAppTour() : pager.step(1))

  const button = (key: TextKey, onPress: () => void) => (
    <Touchable key={`${key} ${pager.index}`} hitSlop={16} onPress={onPress}>
      <BodyText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB}>
        {capitalize(getDico(key))}
      </BodyText>
    </Touchable>
  )
  return (
    <View role="dialog" accessibilityLabel="app-tour" style={[styles.tour, {paddingTop: top + HEADER_HEIGHT}]}>
      <LinearGradient colors={DARK} locations={[0.75, 1]} style={[styles.dark, {height: top + HEADER_HEIGHT + 80}]} />
      <RowSpace style={styles.header}>
        {button('skip', hideAppTour)}
        <PageDots
          pager={pager}
          roomStyle={styles.dotRoom}
          activeStyle={styles.dot}
          inactiveStyle={[styles.dot, styles.pale]}
        />
        {button('next', next)}
      </RowSpace>
      <Slides pager={pager} size={width} style={styles.fill}>
        <SwipePage isActive={pager.index === 0} onFling={next} />
        <View style={styles.atButtons}>
          <Advice text="onboarding_tutorial_description_2" />
          <Centered style={[styles.circle, styles.love]}>
            <HeadingText color={STYLES.WHITE}>{`${LOVE_DELAY}s`}</HeadingText>
          </Centered>
        </View>
        <View style={styles.atButtons}>
          <Advice text="onboarding_tutorial_description_3" />
          <LinearGradient colors={BLUE} style={styles.circle}>
            <Glyph name="close" size={36} color={STYLES.WHITE} />
          </LinearGradient>
        </View>
      </Slides>
    </View>
  )
}

function Advice({text}: {text: TextKey}) {
  const {getDico} = useDictionary()
  return (
    <View style={BUBBLE}>
      <BodyText textAlign="center">{getDico(text).replace('<br />', '\n')}</BodyText>
    </View>
  )
}

function SwipePage({isActive, onFling}: {isActive: boolean; onFling: () => void}) {
  const offset = useSharedValue(-20)
  const swiping = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}))
  useEffect(() => {
    if (isActive) moveTo(offset, -80, {duration: 500}, () => moveTo(offset, -20, {duration: 250}))
  }, [isActive, offset])

  const touchedAt = useRef(0)
  return (
    <Centered
      onStartShouldSetResponder={() => true}
      onResponderGrant={({nativeEvent}) => {
        touchedAt.current = nativeEvent.pageY
      }}
      onResponderRelease={({nativeEvent}) => touchedAt.current - nativeEvent.pageY > FLING && onFling()}
      style={styles.swipePage}
    >
      <Animated.View style={swiping}>
        <Icon name="SwipeDownGesture" />
      </Animated.View>
      <Advice text="onboarding_tutorial_description_1" />
    </Centered>
  )
}

const styles = StyleSheet.create({
  tour: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  dark: {position: 'absolute', top: 0, left: 0, right: 0},
  header: {padding: SPACING.SPACE_24},
  dotRoom: {paddingHorizontal: SPACING.SPACE_4},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: STYLES.WHITE},
  pale: {opacity: 0.4},
  fill: {flex: 1},
  swipePage: {flex: 1, padding: SPACING.SPACE_32},
  atButtons: {
    flex: 1,
    justifyContent: 'flex-end',
    gap: SPACING.SPACE_16,
    paddingBottom: 104,
    paddingHorizontal: SPACING.SPACE_16,
  },
  circle: {
    width: 64,
    height: 64,
    marginHorizontal: widthPercentageToDP(12) - SPACING.SPACE_16,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  love: {alignSelf: 'flex-end', backgroundColor: STYLES.PINK_COLOR_3},
})
