/*
 * Offers three reactions from a small round button in the corner of a card. A press first has to
 * pass the viewer checks. The button's position in the window is then measured, and a taller pill
 * is laid over it in a modal layer, where it grows upwards. A choice closes the layer and goes to
 * the parent, which does the sending.
 */
import {type ReactNode, useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {Icon, ModalLayer, measureOnScreen, moveTo, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {useViewerChecks} from '../useViewerChecks'
import {EMOJI, type ReactionType} from './useBursts'

export const PILL_WIDTH = 48
/**
 * Three buttons of 48 take 144. The remaining 8 leave room for the padding at the bottom.
 */
const OPEN_HEIGHT = 152
/** In order from the top. */
const CHOICES = ['love', 'clap', 'like'] as const
/**
 * Dictionary keys for the spoken hints of the choices.
 */
const WORDS = {love: 'reaction_love', clap: 'reaction_clap', like: 'reaction_like'} as const

/** A round button that expands upwards to the three reactions. A press outside closes it. */
export function ReactionPill({onReact}: {onReact: (type: ReactionType) => void}) {
  const {getDico} = useDictionary()
  const passes = useViewerChecks()
  // The slice is shared, so while one reaction is being sent the buttons on other answers are
  // disabled too.
  const isSending = useAppSelector(state => state.sendProfileReaction.isFetching)
  const {top} = useSafeAreaInsets()
  // Used for measuring. The view is marked as not collapsable because Android may otherwise drop
  // it from the native tree, and there would be nothing to measure.
  const pill = useRef<View>(null)
  const [isOpen, setOpen] = useState(false)
  const [place, setPlace] = useState({left: 0, top: 0})
  const close = () => setOpen(false)

  // Aligns the lower edge of the open pill with that of the button. With y 600 and height 48 the
  // top is 600 + 48 - 152 = 496. With y 60 and a safe inset of 40 it would be -44, so the inset of
  // 40 is used and the pill ends lower than the button.
  function open() {
    if (!passes('viewer', 'photo', 'face')) return
    measureOnScreen(pill.current, ({x, y, height}) => setPlace({left: x, top: Math.max(top, y + height - OPEN_HEIGHT)}))
    setOpen(true)
  }

  // Closes before reporting, so the layer is already on its way out when the parent starts the
  // burst on the card.
  function react(type: ReactionType) {
    close()
    onReact(type)
  }

  return (
    <View ref={pill} collapsable={false} style={[styles.pill, styles.closed]}>
      <Touchable
        accessibilityLabel="reaction"
        accessibilityHint={getDico('react_to_this_answer')}
        aria-expanded={isOpen}
        disabled={isSending}
        onPress={open}
        style={styles.button}
      >
        <Icon name="EmojiClap" />
      </Touchable>
      <ModalLayer
        visible={isOpen}
        onDismiss={close}
        onBackdropPress={close}
        backdropOpacity={0}
        animationIn="fadeIn"
        animationOut="fadeOut"
      >
        <View pointerEvents="box-none" style={[styles.place, place]}>
          <Growing>
            {CHOICES.map(type => (
              <Touchable
                key={type}
                accessibilityLabel={`reaction-${type}`}
                accessibilityHint={getDico(WORDS[type])}
                onPress={() => react(type)}
                style={styles.button}
              >
                <Icon name={EMOJI[type]} width={32} height={32} />
              </Touchable>
            ))}
          </Growing>
        </View>
      </ModalLayer>
    </View>
  )
}

/**
 * Grows from the size of the closed button to the full height; halfway it is 48 + 0.5 * 104 = 100.
 * Its content is held at the bottom and clipped, so the lowest choice is visible first and the
 * others appear above it.
 */
function Growing({children}: {children: ReactNode}) {
  const opening = useSharedValue(0)
  useEffect(() => moveTo(opening, 1), [opening])
  const growing = useAnimatedStyle(() => ({height: PILL_WIDTH + opening.get() * (OPEN_HEIGHT - PILL_WIDTH)}))
  return <Animated.View style={[styles.pill, styles.open, growing]}>{children}</Animated.View>
}

/**
 * The place has the full height from the start, and the growing pill is fixed to its bottom. That
 * is why only the upper edge moves.
 */
const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    width: PILL_WIDTH,
    borderRadius: PILL_WIDTH / 2,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 8px rgba(59, 105, 119, 0.2)',
  },
  closed: {right: SPACING.SPACE_12, bottom: SPACING.SPACE_12},
  place: {position: 'absolute', width: PILL_WIDTH, height: OPEN_HEIGHT},
  open: {bottom: 0, justifyContent: 'flex-end', overflow: 'hidden', paddingBottom: SPACING.SPACE_4},
  button: {width: PILL_WIDTH, height: PILL_WIDTH, alignItems: 'center', justifyContent: 'center'},
})
