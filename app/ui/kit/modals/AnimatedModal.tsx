/*
 * Slides a half-height sheet up over a dimmed overlay, both driven by one shared `progress` value
 * from 0 (below the window) to 1 (in place). The caller owns `visible`: setting it starts the
 * slide in, while a tap beside the sheet only runs `progress` back to 0 and then reports through
 * `onRunFunctionAfterClose`. The caller has to clear `visible` itself, since the overlay stays
 * mounted until then.
 */
import {type ReactNode, useEffect, useRef} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {backButton} from '#/platform/backButton'
import {display} from '#/platform/display'
import {ifMeant} from '../primitives/doubleTap'
import {moveTo, steady} from '../primitives/motion'

interface AnimatedModalProps {
  visible: boolean
  children?: ReactNode
  /** Called by the back button. */
  onCloseModal?: () => void
  /** Called when the sheet has gone, whether the caller or a tap beside it closed it. */
  onRunFunctionAfterClose?: () => void
  styleOverLay?: StyleProp<ViewStyle>
  customStyleWrapContent?: StyleProp<ViewStyle>
  customStyleWrapChildren?: StyleProp<ViewStyle>
}

/** A sheet inside its screen. It isn't a modal layer. */
export function AnimatedModal(props: AnimatedModalProps) {
  const {visible, children} = props
  const latest = useSyncedRef(props)
  const progress = useSharedValue(0)
  // Kept from the first render, so its identity is stable and the effect below runs only when
  // `visible` changes. It reads the callbacks through `latest`, because the props captured here
  // would go stale.
  const run = useRef((to: 0 | 1) =>
    moveTo(progress, to, {duration: 100, easing: steady}, () => {
      if (!to) latest.current.onRunFunctionAfterClose?.()
    }),
  ).current

  useEffect(() => run(visible ? 1 : 0), [visible, run])
  useEffect(() => {
    if (!visible) return
    // One press is handled per opening: the handler removes itself after calling `onCloseModal`,
    // even if the caller leaves `visible` set.
    const stop = backButton.add(() => {
      latest.current.onCloseModal?.()
      stop()
      return true
    })
    return stop
  }, [visible, latest])

  // With a height of 800 and a progress of 0.25, the overlay sits 600 lower at a quarter of its
  // opacity.
  const {height} = display.window()
  const rising = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{translateY: height * (1 - progress.get())}],
  }))

  // Has to stay below the hooks, which must run on each render. A caller that clears `visible`
  // removes the sheet at once, without a slide out.
  if (!visible) return null
  return (
    <Animated.View style={[styles.overlay, props.styleOverLay, rising]}>
      <View
        onStartShouldSetResponder={() => true}
        onResponderRelease={ifMeant(() => run(0))}
        style={StyleSheet.absoluteFill}
      />
      <View pointerEvents="box-none" style={[styles.column, props.customStyleWrapContent]}>
        <View style={[styles.sheet, props.customStyleWrapChildren]}>{children}</View>
      </View>
    </Animated.View>
  )
}

const ROUND = widthPercentageToDP(2)

const styles = StyleSheet.create({
  overlay: {...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: 'rgba(0,0,0,0.5)'},
  column: {flex: 1, justifyContent: 'flex-end'},
  sheet: {
    width: '100%',
    height: '50%',
    borderTopLeftRadius: ROUND,
    borderTopRightRadius: ROUND,
    backgroundColor: STYLES.WHITE,
  },
})
