import {useState} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useAppSelector, useDictionary} from '#/app/config/appHooks'
import {Icon, SPACING, STYLES, Touchable, useMovingValue} from '#/app/ui/kit/uiKit'
import {useViewerChecks} from '../useViewerChecks'
import {EMOJI, type ReactionType} from './useBursts'

export const PILL_WIDTH = 48
const OPEN_HEIGHT = 152
/** From the top. */
const CHOICES = ['love', 'clap', 'like'] as const
const WORDS = {love: 'reaction_love', clap: 'reaction_clap', like: 'reaction_like'} as const

/** A round button that grows upwards into the three reactions. A press beside them, on the card, closes it. */
export function ReactionPill({onReact}: {onReact: (type: ReactionType) => void}) {
  const {getDico} = useDictionary()
  const passes = useViewerChecks()
  const isSending = useAppSelector(state => state.sendProfileReaction.isFetching)
  const [isOpen, setOpen] = useState(false)
  const opening = useMovingValue(isOpen ? 1 : 0)
  const growing = useAnimatedStyle(() => ({height: PILL_WIDTH + opening.get() * (OPEN_HEIGHT - PILL_WIDTH)}))
  const fadingOut = useAnimatedStyle(() => ({opacity: 1 - opening.get(), transform: [{scale: 1 - opening.get()}]}))
  const fadingIn = useAnimatedStyle(() => ({opacity: opening.get(), transform: [{scale: opening.get()}]}))

  function react(type: ReactionType) {
    setOpen(false)
    onReact(type)
  }

  return (
    <>
      {isOpen && (
        <Touchable
          accessibilityLabel="close-reactions"
          accessibilityHint={getDico('close')}
          onPress={() => setOpen(false)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Animated.View style={[styles.pill, growing]}>
        <Animated.View aria-hidden={isOpen} style={[styles.opener, fadingOut]}>
          <Touchable
            accessibilityLabel="reaction"
            accessibilityHint={getDico('react_to_this_answer')}
            disabled={isSending || isOpen}
            onPress={() => passes('viewer', 'photo', 'face') && setOpen(true)}
            style={styles.button}
          >
            <Icon name="EmojiClap" />
          </Touchable>
        </Animated.View>
        <Animated.View
          aria-hidden={!isOpen}
          pointerEvents={isOpen ? 'auto' : 'none'}
          style={[styles.choices, fadingIn]}
        >
          {CHOICES.map(type => (
            <Touchable
              key={type}
              accessibilityLabel={`reaction-${type}`}
              accessibilityHint={getDico(WORDS[type])}
              disabled={!isOpen}
              onPress={() => react(type)}
              style={styles.button}
            >
              <Icon name={EMOJI[type]} width={32} height={32} />
            </Touchable>
          ))}
        </Animated.View>
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    right: SPACING.SPACE_12,
    bottom: SPACING.SPACE_12,
    width: PILL_WIDTH,
    overflow: 'hidden',
    borderRadius: PILL_WIDTH / 2,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 8px rgba(59, 105, 119, 0.2)',
  },
  opener: {position: 'absolute', bottom: 0},
  choices: {position: 'absolute', bottom: SPACING.SPACE_4, transformOrigin: 'bottom'},
  button: {width: PILL_WIDTH, height: PILL_WIDTH, alignItems: 'center', justifyContent: 'center'},
})
