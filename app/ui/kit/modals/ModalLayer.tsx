import {type ReactNode, useEffect, useEffectEvent, useRef} from 'react'
import {Modal, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useOnForegroundBackground} from '#/app/hooks/useOnForegroundBackground'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {onDialogsInTheWay} from '#/app/navigation/interrupt'
import {BannerOutlet} from '#/app/ui/banners/BannerOutlet'
import {backButton} from '#/platform/backButton'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'
import {KeyboardRoom} from '../layouts/KeyboardRoom'
import {Rescue} from '../layouts/Rescue'
import {ifMeant} from '../primitives/doubleTap'
import {mendCoveredDialog, nameDialog} from '../primitives/screenReader'
import {type LayerAnimation, useLayerAnimation} from './animations'
import {useLayer} from './useLayer'

export interface ModalLayerProps {
  /** Controlled by the caller. The layer never hides itself, but calls `onDismiss`. */
  visible: boolean
  onDismiss?: () => void
  /** Called by the back button in place of `onDismiss`. */
  onBackButtonPress?: () => void
  /** Called by a tap beside the content. By default such a tap only closes the keyboard. */
  onBackdropPress?: () => void
  onModalShow?: () => void
  /** Called when the layer has gone. Open the next layer only then: two layers that move at once look broken. */
  onModalHide?: () => void
  /** Calls `onDismiss` when the app leaves the foreground. */
  hideOnbackground?: boolean
  /** Doesn't set the modal-open flag, so banners stay beneath the layer. */
  isHideMessageOnPopup?: boolean
  animationIn?: LayerAnimation
  animationOut?: LayerAnimation
  backdropColor?: string
  backdropOpacity?: number
  /** False: the layer stays inside the screen that holds it. */
  coverScreen?: boolean
  /** False: the keyboard may cover the content. Otherwise the content ends above it. */
  avoidKeyboard?: boolean
  keyboardOffset?: number
  /** The style of the area around the content, which also positions the content. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * Draws the backdrop on a layer of its own. Otherwise Chromium dims the area behind the content's corners twice while
 * the content fades in.
 */
const DRAWN_APART = device.native ? undefined : ({willChange: 'opacity'} as ViewStyle)

/**
 * The base of all dialogs and sheets: the dimmed backdrop, the animations, the back button and the modal-open flag. A
 * dialog that can't be drawn is dismissed.
 */
export function ModalLayer(props: ModalLayerProps) {
  const {onDismiss, hideOnbackground} = props
  const {visible: appState} = useOnForegroundBackground(undefined, () => hideOnbackground && onDismiss?.())
  const {isUp, ...presence} = useLayer(props, appState === 'active')
  if (!isUp) return null
  return (
    <Rescue onFail={() => props.visible && onDismiss?.()}>
      <ShownLayer {...props} {...presence} />
    </Rescue>
  )
}

function ShownLayer({
  progress,
  isAtRest,
  attempt,
  isDrawn,
  onShow,
  ...props
}: ModalLayerProps & Omit<ReturnType<typeof useLayer>, 'isUp'>) {
  const {visible, onDismiss, onBackdropPress = keyboard.dismiss, coverScreen = true} = props
  const {onBackButtonPress = onDismiss} = props
  const {animationIn = 'slideInUp', animationOut = 'slideOutDown'} = props
  const {backdropColor = 'black', backdropOpacity = 0.7} = props
  const dimming = useAnimatedStyle(() => ({opacity: progress.get() * backdropOpacity}))
  const moving = useLayerAnimation(visible ? animationIn : animationOut, progress)

  // Callers often empty the content as they hide the layer. The old content stays until the layer has gone.
  const content = useRef(props.children)
  if (visible) content.current = props.children

  const makeWay = useEffectEvent(() => visible && onDismiss?.())
  useEffect(() => onDialogsInTheWay(() => makeWay()), [])

  const view = useRef<View>(null)
  useEffect(() => {
    if (coverScreen) nameDialog(view.current)
  })
  useEffect(() => (coverScreen ? mendCoveredDialog(view.current) : undefined), [coverScreen])

  const layer = (
    // The layer itself takes the focus first. So a screen reader starts at its beginning, and no field opens the
    // keyboard.
    <View ref={view} tabIndex={-1} style={[StyleSheet.absoluteFill, styles.layer]}>
      {visible && <BackPress onBack={onBackButtonPress} />}
      <Animated.View
        onStartShouldSetResponder={() => true}
        onResponderRelease={ifMeant(() => visible && onBackdropPress())}
        style={[StyleSheet.absoluteFill, DRAWN_APART, {backgroundColor: backdropColor}, dimming]}
      />
      <Animated.View pointerEvents="box-none" {...{inert: !visible}} style={[styles.fill, moving]}>
        <KeyboardRoom
          isLayer
          isOn={props.avoidKeyboard}
          offset={props.keyboardOffset}
          style={[styles.centred, props.style]}
        >
          {content.current}
        </KeyboardRoom>
      </Animated.View>
      {/*
       * A press hits nothing that has only just slid under the finger, or that is leaving, and nothing on the page below.
       * Ignoring double taps isn't enough: a dialog may also open by itself, under a finger that is meant for the page.
       */}
      <View
        pointerEvents={isAtRest ? 'none' : 'auto'}
        onStartShouldSetResponder={() => true}
        style={StyleSheet.absoluteFill}
      />
      {visible && coverScreen && !props.isHideMessageOnPopup && <BannerOutlet />}
    </View>
  )

  if (!coverScreen) return <View style={[StyleSheet.absoluteFill, {zIndex: 9999}]}>{layer}</View>
  return (
    <Modal
      key={attempt}
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onBackButtonPress}
      onShow={onShow}
    >
      {isDrawn && layer}
    </Modal>
  )
}

/** Handles the back button where `Modal` doesn't: in a browser, and for a layer inside a screen. */
function BackPress({onBack}: {onBack?: () => void}) {
  const latest = useSyncedRef(onBack)
  useEffect(
    () =>
      backButton.add(() => {
        latest.current?.()
        return true
      }),
    [latest],
  )
  return null
}

const styles = StyleSheet.create({
  layer: {overflow: 'hidden', outlineStyle: 'solid', outlineWidth: 0},
  fill: {flex: 1},
  centred: {justifyContent: 'center'},
})
