/*
 * Shows three slides about calls in a nearly opaque layer, with a bar for closing, the position
 * and the next slide. One pager links the dots, the slides and the button, so they agree on the
 * current slide. The tour doesn't hide itself: it reports by callback whether it was closed,
 * finished or left for the options, and the parent changes `visible`.
 */
import type {ReactNode} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {capitalize, sentence, splitStringWithLinks} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  HeadingText,
  InlineLink,
  ModalLayer,
  PageDots,
  Slides,
  SmallText,
  STYLES,
  Touchable,
  usePager,
} from '#/app/ui/kit/uiKit'
import {AnimatedFirst, AnimatedSecond, AnimatedThird} from './animations'

interface TourProps {
  /**
   * Called when the tour is broken off, by the close button or by dismissing the layer.
   */
  hideAppTour: () => void
  /** Called after the last slide. Closes the tour too. */
  onEnd: () => void
  /** Opens the conversation's options. Closes the tour too. */
  onShowOptions: () => void
}

/**
 * Has to match the number of `Slide` elements in `Tour`: it sets the pager's count and tells the
 * button which slide is the last.
 */
const SLIDES = 3

/** Explains calls, at the first press on the call button. */
export const CallGuide = ({visible, onModalHide, ...tour}: TourProps & {visible: boolean; onModalHide: () => void}) => (
  <ModalLayer
    visible={visible}
    onDismiss={tour.hideAppTour}
    onModalHide={onModalHide}
    animationIn="fadeIn"
    animationOut="fadeOut"
    backdropOpacity={0.93}
  >
    <Tour {...tour} />
  </ModalLayer>
)

/**
 * Separate from the layer, which needs `visible` and `onModalHide`, while the slides need only the
 * callbacks.
 */
function Tour({hideAppTour, onEnd, onShowOptions}: TourProps) {
  const {getDico} = useDictionary()
  const {width} = useWindowDimensions()
  const {top} = useSafeAreaInsets()
  const pager = usePager({count: SLIDES})
  const asking = `➤ ${sentence(getDico('ready_to_chat_description'))}`
  // The second part of the split text is the one to press. If a translation has no such part,
  // `link` is undefined and the slide shows plain text without a link. Parts after it are joined
  // again, so none of the sentence is lost.
  const [before, link, ...after] = splitStringWithLinks(
    sentence(getDico('in_the_conversation_settings_you_can_enable_or_disable_calls_temporarily')),
  )
  // The button steps on at index 0 and 1 and calls `onEnd` at index 2. Its `key` changes with the
  // index, so it is mounted anew for each slide and carries over no state from the last press. The
  // bar keeps at least 32 from the top: an inset of 20 gives 32, one of 50 gives 50.
  return (
    <View style={styles.tour}>
      <View style={[styles.bar, {marginTop: Math.max(32, top)}]}>
        <Touchable onPress={hideAppTour} hitSlop={16} style={styles.side}>
          <BodyText color={STYLES.GRAY_COLOR_3}>{capitalize(getDico('close'))}</BodyText>
        </Touchable>
        <PageDots pager={pager} activeStyle={styles.dot} inactiveStyle={[styles.dot, styles.dim]} />
        <Touchable
          key={pager.index}
          onPress={() => (pager.index < SLIDES - 1 ? pager.step(1) : onEnd())}
          hitSlop={16}
          style={styles.side}
        >
          <BodyText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_B} textAlign="right">
            {capitalize(getDico('next'))}
          </BodyText>
        </Touchable>
      </View>
      <Slides pager={pager} size={width} style={styles.tour} slideStyle={{marginTop: width * 0.4}}>
        <Slide picture={<AnimatedFirst />} title={getDico('ready_to_chat')}>
          {asking}
        </Slide>
        <Slide picture={<AnimatedSecond />} title={getDico('that_it_the_appeal_is_accepted')}>
          {sentence(getDico('once_permission_given_you_can_call_yourself'))}
        </Slide>
        <Slide picture={<AnimatedThird />} title={getDico('need_to_take_break')}>
          {before}
          {Boolean(link) && <InlineLink onPress={onShowOptions}>{link}</InlineLink>}
          {after.join('')}
        </Slide>
      </Slides>
    </View>
  )
}

/**
 * The picture is decoration, yet the third one contains a real switch. Hiding it from screen
 * readers, making it inert and ignoring touches keeps that switch from being focused or pressed.
 * `inert` is passed as a spread because TypeScript does not reject unknown props there.
 */
const Slide = ({picture, title, children}: {picture: ReactNode; title: string; children: ReactNode}) => (
  <View style={styles.slide}>
    <View aria-hidden {...{inert: true}} pointerEvents="none" style={styles.picture}>
      {picture}
    </View>
    <HeadingText role="heading" color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_B} textAlign="center">
      {title}
    </HeadingText>
    <SmallText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_M} textAlign="center">
      {children}
    </SmallText>
  </View>
)

/**
 * Both sides of the bar have `flex: 1` and so equal widths, which keeps the dots centred however
 * long the translated labels are.
 */
const styles = StyleSheet.create({
  tour: {flex: 1},
  bar: {flexDirection: 'row', alignItems: 'center', marginHorizontal: 32},
  side: {flex: 1},
  dot: {width: 8, height: 8, marginHorizontal: 6, borderRadius: 4, backgroundColor: STYLES.WHITE, opacity: 0.92},
  dim: {opacity: 0.35},
  slide: {gap: 12, marginHorizontal: 40},
  picture: {minHeight: 120, alignItems: 'center', justifyContent: 'center', marginBottom: 12},
})
