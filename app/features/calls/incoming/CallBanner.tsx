/*
 * Draws the bar that slides in over the app for a ringing call, with a button to refuse it and one
 * to answer. The `caller` prop decides the direction of the slide, while a local copy of the last
 * caller decides whether something is drawn at all. The copy outlives the prop, so the name and
 * photo stay in place until the slide out has finished, and then its callback clears the copy.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {moveTo} from '#/app/ui/kit/primitives/motion'
import {TextRenderer} from '#/app/ui/kit/widgets/TextRenderer'
import {Avatar} from '#/app/ui/member/Avatar'
import {AboveDialogs} from '../AboveDialogs'
import {RoundButton} from '../RoundButton'
import type {Caller} from './incomingCalls'

interface CallBannerProps {
  /** Without a caller the banner disappears. */
  caller?: Caller
  onAnswer: () => void
  onRefuse: () => void
}

/**
 * The offset is scaled by what is left of the slide: position 0 gives -200, 0.5 gives -100 and 1
 * gives 0.
 */
const OUT_OF_SIGHT = -200

export function CallBanner({caller, onAnswer, onRefuse}: CallBannerProps) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  const [shown, setShown] = useState(caller)
  // Setting state while rendering makes React render again at once, so a new caller replaces the
  // old one without a stale frame. The comparison stops that from looping, and a missing caller is
  // skipped to keep the last one for the slide out.
  if (caller && caller !== shown) setShown(caller)

  const position = useSharedValue(0)
  useEffect(() => {
    if (caller) moveTo(position, 1)
    else if (shown) moveTo(position, 0, {}, () => setShown(undefined))
  }, [caller, shown, position])
  const sliding = useAnimatedStyle(() => ({
    opacity: position.get(),
    transform: [{translateY: OUT_OF_SIGHT * (1 - position.get())}],
  }))

  // Must stay below the hooks, which React needs in the same order at each render.
  if (!shown) return null
  // While the bar slides out it no longer takes touches, so a late tap can't answer or refuse.
  // `paddingTop` replaces the top part of the general padding: an inset of 44 gives 60.
  return (
    <AboveDialogs>
      <Animated.View
        role="alert"
        accessibilityLabel="incoming-call"
        pointerEvents={caller ? 'auto' : 'none'}
        style={[styles.bar, {paddingTop: top + 16}, sliding]}
      >
        <Avatar thumbnail={shown.photo} entity={shown.entity} size={40} borderRadius={8} />
        <View style={styles.words}>
          {Boolean(shown.name) && <TextRenderer>{getDico('someone_calling_bold', {name: shown.name})}</TextRenderer>}
        </View>
        <RoundButton label={getDico('hang_up')} size={48} ground={STYLES.PINK_COLOR_9} onPress={onRefuse}>
          <Icon name="IconCallDisconnect" />
        </RoundButton>
        <RoundButton label={getDico('answer')} size={48} ground={STYLES.PASTEL_GREEN_24} onPress={onAnswer}>
          <Icon name="IconCall" />
        </RoundButton>
      </Animated.View>
    </AboveDialogs>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10_001,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 6px 24px rgba(25, 45, 51, 0.2)',
  },
  words: {flex: 1},
})
