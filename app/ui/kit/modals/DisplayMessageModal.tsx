import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {PanResponder, StyleSheet} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useDispatch} from 'react-redux'
import {getBoxShadow, STYLES} from '#/app/config/theme'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {useTimer} from '#/app/hooks/useTimer'
import {useDictionary} from '#/app/i18n/useDictionary'
import {hasNotifier} from '#/app/ui/banners/ranks'
import {SESSION_IS_OVER} from '#/core/api/outcome'
import {hideMessage} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {Glyph} from '../primitives/Glyph'
import {arriving, moveTo} from '../primitives/motion'
import {Row} from '../primitives/styledPrimitives'
import {P} from '../primitives/textStyles'

interface DisplayMessageModalProps {
  /** On Android, banners are visible above modal layers anyway. */
  onlyIOS?: boolean
  /** A message from the caller. It is shown only if `clearMessageCustom` is given too. */
  messageCustom?: string
  clearMessageCustom?: () => void
}

const SHOWN_FOR = 4000
const OUT_OF_SIGHT = -300
const FLING = -8

/** A flash message that slides down from the top edge: green for a success, red for anything else. */
export function DisplayMessageModal({onlyIOS = true, ...message}: DisplayMessageModalProps) {
  return onlyIOS && device.os !== 'ios' ? null : <Toast {...message} />
}

/** Slides the toast in and out. `then` is called when it has arrived. */
function useSlide() {
  const progress = useSharedValue(0)
  const timer = useTimer()

  function hide() {
    timer.stop()
    moveTo(progress, 0, {duration: 100})
  }
  function show(then: () => void) {
    moveTo(progress, 1, {duration: 300, easing: arriving}, () => {
      timer.start(SHOWN_FOR, hide)
      then()
    })
  }
  return {progress, show, hide}
}

function Toast({messageCustom, clearMessageCustom}: Omit<DisplayMessageModalProps, 'onlyIOS'>) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const store = useAppStore()
  const {top} = useSafeAreaInsets()
  const {progress, show, hide} = useSlide()
  const [shown, setShown] = useState({message: '', type: 'error'})
  const isCustom = Boolean(messageCustom && clearMessageCustom)

  function take({message, type}: RootState['showMessage']) {
    // The session is over, and the member is on the way to the sign-in.
    if (!message || message === SESSION_IS_OVER) return
    // A mounted notifier already shows the message above every dialog.
    if (hasNotifier()) return
    setShown({message, type})
    dispatch(hideMessage())
    show(() => isCustom && clearMessageCustom?.())
  }
  useSliceChange('showMessage', (now, before) => now.message !== before.message && take(now))

  const takeFirst = useEffectEvent(() => take(store.getState().showMessage))
  useEffect(() => takeFirst(), [])

  const takeCustom = useEffectEvent(() => {
    setShown(({type}) => ({message: messageCustom!, type}))
    show(() => clearMessageCustom?.())
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message is shown anew.
  useEffect(() => {
    if (isCustom) takeCustom()
  }, [isCustom, messageCustom])

  const away = useEffectEvent(hide)
  const fling = useRef(
    PanResponder.create({onMoveShouldSetPanResponder: (_event, {dy}) => dy < FLING, onPanResponderGrant: () => away()}),
  ).current

  const sliding = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{translateY: OUT_OF_SIGHT * (1 - progress.get())}],
  }))

  if (!shown.message) return null
  const isSuccess = shown.type === 'success'
  return (
    <Animated.View
      {...fling.panHandlers}
      accessibilityLiveRegion="polite"
      role="alert"
      style={[
        styles.banner,
        {paddingTop: top || 36, backgroundColor: isSuccess ? STYLES.PASTEL_GREEN_1 : STYLES.ERROR_COLOR_1},
        sliding,
      ]}
    >
      <Row>
        {isSuccess && <Glyph name="check" size={20} color={STYLES.WHITE} style={styles.check} />}
        <P style={styles.text}>{getDico(shown.message)}</P>
      </Row>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 9999,
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingBottom: 22,
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
    ...getBoxShadow(),
  },
  check: {marginRight: 9},
  text: {color: STYLES.WHITE, flexShrink: 1, textAlign: 'center'},
})
