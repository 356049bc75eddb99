import {type ReactNode, useEffect, useEffectEvent, useRef} from 'react'
import {Modal, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {useOnForegroundBackground} from '#/app/config/hooks/useOnForegroundBackground'
import {useSyncedRef} from '#/app/config/hooks/useSyncedRef'
import {onDialogsInTheWay} from '#/app/navigation/interrupt'
import {BannerOutlet} from '#/app/ui/banners/BannerOutlet'
import {backButton} from '#/platform/backButton'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'
import {KeyboardRoom} from '../layouts/KeyboardRoom'
import {mendCoveredDialog, nameDialog} from '../primitives/screenReader'
import {type LayerAnimation, useLayerAnimation} from './animations'
import {usePresence} from './usePresence'

export interface ModalLayerProps {
  /** The caller shows and hides the layer. It never hides itself, but asks by `onDismiss`. */
  visible: boolean
  onDismiss?: () => void
  /** In place of `onDismiss`, for the back button. */
  onBackButtonPress?: () => void
  /** A tap beside the content. Without it such a tap only closes the keyboard. */
  onBackdropPress?: () => void
  onModalShow?: () => void
  /** The layer has gone: the moment for what comes next. Two layers that move at once look torn. */
  onModalHide?: () => void
  /** Asks to be hidden when the app leaves the foreground. */
  hideOnbackground?: boolean
  /** Leaves the modal-open flag alone, so that banners stay beneath. */
  isHideMessageOnPopup?: boolean
  animationIn?: LayerAnimation
  animationOut?: LayerAnimation
  backdropColor?: string
  backdropOpacity?: number
  /** False: the layer stays inside the screen that holds it. */
  coverScreen?: boolean
  /** The content ends where the keyboard begins, unless this is false. */
  avoidKeyboard?: boolean
  keyboardOffset?: number
  /** Where the content stands. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Where content fades in over a backdrop that is drawn with it, Chromium dims twice behind the content's corners. */
const DRAWN_APART = device.native ? undefined : ({willChange: 'opacity'} as ViewStyle)

/** Under all dialogs and sheets: the dimmed backdrop, the way in and out, the back button, the modal-open flag. */
export function ModalLayer(props: ModalLayerProps) {
  const {onDismiss, hideOnbackground} = props
  const {isUp, ...presence} = usePresence(props)
  useOnForegroundBackground(undefined, () => hideOnbackground && onDismiss?.())
  return isUp ? <ShownLayer {...props} {...presence} /> : null
}

function ShownLayer({
  progress,
  isAtRest,
  ...props
}: ModalLayerProps & {progress: SharedValue<number>; isAtRest: boolean}) {
  const {visible, onDismiss, onBackdropPress = keyboard.dismiss, coverScreen = true} = props
  const {onBackButtonPress = onDismiss} = props
  const {animationIn = 'slideInUp', animationOut = 'slideOutDown'} = props
  const {backdropColor = 'black', backdropOpacity = 0.7} = props
  const dimming = useAnimatedStyle(() => ({opacity: progress.get() * backdropOpacity}))
  const moving = useLayerAnimation(visible ? animationIn : animationOut, progress)

  // Callers often empty the content as they hide it. What leaves stays as it was.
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
    // It has the focus first: a screen reader reads the whole, and no field opens the keyboard unasked.
    <View ref={view} tabIndex={-1} style={[StyleSheet.absoluteFill, styles.layer]}>
      {visible && <BackPress onBack={onBackButtonPress} />}
      <Animated.View
        onStartShouldSetResponder={() => true}
        onResponderRelease={() => visible && onBackdropPress()}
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
       * The second press of a quick finger hits nothing that has only just slid under it, or that is leaving, and nothing
       * on the page below.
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
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onBackButtonPress}
    >
      {layer}
    </Modal>
  )
}

/** Catches the back button where `Modal` doesn't: in a browser, and for a layer inside a screen. */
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
