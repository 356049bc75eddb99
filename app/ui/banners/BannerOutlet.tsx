/*
 * Draws the current banner at the top edge and slides it in and out. The outlet decides from its
 * rank and the banner state whether there is something to draw. The sliding part then turns the
 * banner's times into one progress value, from 0 (out of sight) to 1 (in place), and hands the
 * content to either the invitation card or the coloured band. An upward fling and the card's close
 * button both end in `banner.hide`.
 */
import {useEffect} from 'react'
import {PanResponder, StyleSheet} from 'react-native'
import Animated, {interpolate, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {Rescue} from '../kit/layouts/Rescue'
import {Glyph} from '../kit/primitives/Glyph'
import {arriving, leaving, moveTo} from '../kit/primitives/motion'
import {BaseText} from '../kit/primitives/textStyles'
import {LinksInText} from '../kit/widgets/LinksInText'
import {type Banner, banner, type ShownBanner, useBanner} from './banner'
import {Invitation} from './Invitation'
import {MessageComponent} from './MessageComponent'
import {useRank} from './ranks'

const OUT_OF_SIGHT = -300
const FLING = -8

const fling = PanResponder.create({
  // `dy` is negative upwards. A move of 9 up is captured from the links and buttons inside the
  // banner, while a move of 8 or a downward drag leaves them the touch.
  onMoveShouldSetPanResponderCapture: (_event, {dy}) => dy < FLING,
  onPanResponderGrant: banner.hide,
})

/**
 * A place where the banner is drawn. The app has one, and so has every modal layer. Only the topmost outlet draws the
 * banner, so that it is never hidden beneath a dialog and never takes a press that is meant for one.
 */
export function BannerOutlet() {
  const {isNewest} = useRank('outlets')
  const shown = useBanner()
  if (!isNewest || !shown) return null
  return (
    <Rescue of={shown.toldAt}>
      <SlidingBanner {...shown} />
    </Rescue>
  )
}

function SlidingBanner({pace, since, isLeaving, ...content}: ShownBanner) {
  // A banner that another outlet has already slid in doesn't slide in again.
  const progress = useSharedValue(Math.min(1, (Date.now() - since) / pace.wayIn))
  // Runs at mount as well, from wherever the progress stands: 250 ms into a `wayIn` of 500 it
  // starts at 0.5. A banner that is told to leave while still arriving turns round at that point
  // without a jump.
  useEffect(() => {
    if (isLeaving) moveTo(progress, 0, {duration: pace.wayOut, easing: leaving})
    else moveTo(progress, 1, {duration: pace.wayIn, easing: arriving})
  }, [progress, isLeaving, pace])
  // At progress 0.3 the banner is still 210 above its place but already 0.9 opaque, so nearly all
  // of the fade happens early in the slide.
  const sliding = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.3, 1], [0, 0.9, 1]),
    transform: [{translateY: OUT_OF_SIGHT * (1 - progress.get())}],
  }))

  return (
    <Animated.View
      {...fling.panHandlers}
      role="alert"
      accessibilityLabel="xmpp-message"
      accessibilityLiveRegion="polite"
      pointerEvents={isLeaving ? 'none' : 'auto'}
      style={[styles.place, sliding]}
    >
      {content.isPopup && content.record ? (
        <Invitation dataInvitation={content.record} onDismiss={banner.hide} onPress={content.onPress} />
      ) : (
        <Band {...content} />
      )}
    </Animated.View>
  )
}

function Band({text, type, isFlash, record, onPress}: Banner) {
  // A text that isn't a flash message is drawn literally even if it contains a tag, and is cut to
  // three lines.
  const hasLinks = isFlash && text.includes('<a') && text.includes('</a>')
  return (
    <MessageComponent type={type} onPress={onPress}>
      {record && <Glyph name="check" size={20} color={STYLES.WHITE} />}
      {hasLinks ? (
        <LinksInText text={text} textStyle={styles.text} linkStyle={styles.link} />
      ) : (
        <BaseText numberOfLines={isFlash ? undefined : 3} style={styles.text}>
          {text}
        </BaseText>
      )}
    </MessageComponent>
  )
}

const styles = StyleSheet.create({
  place: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10_000},
  text: {
    flexShrink: 1,
    fontFamily: STYLES.FONT_WORKSANS_SB,
    fontSize: 15,
    lineHeight: 21,
    color: STYLES.WHITE,
    textAlign: 'center',
  },
  link: {color: STYLES.WHITE, textDecorationLine: 'underline'},
})
