import {memo, type ReactElement, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {device} from '#/platform/device'
import {DismissKeyboard} from '../layouts/DismissKeyboard'
import {CloseButton} from './CloseButton'
import {DisplayMessageModal} from './DisplayMessageModal'
import {ModalLayer, type ModalLayerProps} from './ModalLayer'

export interface CenterModalProps extends Omit<ModalLayerProps, 'children' | 'onBackdropPress' | 'keyboardOffset'> {
  /** With `customPositonCloseIcon`, a function that places the close icon. */
  children?: ReactNode | ((closeIcon: ReactElement) => ReactNode)
  closeOnBackdropPress?: boolean
  /** Fills the screen: white, without a margin, and aligned to the top. */
  fullScreen?: boolean
  /** Has no margin. */
  fullWidth?: boolean
  /** The content ends `customHeightFocusInput` higher above the keyboard. */
  isCustomKeyboard?: boolean
  customHeightFocusInput?: number
  /** The content moves up by less than the keyboard's height, as `keyboardVerticalOffset` says. */
  isKeyboardAvoidingView?: boolean
  keyboardVerticalOffset?: number
  /** Lists in the content receive taps and drags. A tap then no longer closes the keyboard. */
  listInModal?: boolean
  showCloseIcon?: boolean
  customPositonCloseIcon?: boolean
  closeIconColor?: string
  sizeIcon?: number
  styleIcon?: StyleProp<ViewStyle>
  childStyle?: StyleProp<ViewStyle>
  /** The content is as high as its children and doesn't fill the layer. */
  isSpecialFlexStyle?: boolean
  messageCustom?: string
  clearMessageCustom?: () => void
}

const KEYBOARD_OFFSET = device.os === 'ios' ? -90 : -55

function keyboardOffsetOf({isKeyboardAvoidingView, keyboardVerticalOffset, ...props}: CenterModalProps) {
  if (isKeyboardAvoidingView) return keyboardVerticalOffset ?? KEYBOARD_OFFSET
  return props.isCustomKeyboard ? props.customHeightFocusInput : 0
}

/** A dialog in the middle of the screen. A tap beside it closes it only with `closeOnBackdropPress`. */
export const CenterModal = memo(function CenterModal(props: CenterModalProps) {
  const {children, closeOnBackdropPress, fullScreen, fullWidth, isSpecialFlexStyle} = props
  const closeIcon = (
    <CloseButton
      onPress={props.onDismiss}
      size={props.sizeIcon || 24}
      color={props.closeIconColor || STYLES.BLACK}
      style={[styles.close, props.styleIcon]}
    />
  )
  const height = isSpecialFlexStyle ? undefined : styles.fill
  const content = (
    <View
      pointerEvents={fullScreen ? 'auto' : 'box-none'}
      style={[height, styles.centred, fullScreen && styles.fullScreen, props.childStyle]}
    >
      {typeof children === 'function' ? children(closeIcon) : children}
      {props.showCloseIcon && !props.customPositonCloseIcon && closeIcon}
      <DisplayMessageModal messageCustom={props.messageCustom} clearMessageCustom={props.clearMessageCustom} />
    </View>
  )
  const body = props.listInModal ? content : <DismissKeyboard style={height}>{content}</DismissKeyboard>
  return (
    <ModalLayer
      {...props}
      backdropColor={props.backdropColor || 'rgba(0,0,0,.8)'}
      backdropOpacity={props.backdropOpacity ?? 1}
      onBackdropPress={closeOnBackdropPress ? props.onDismiss : undefined}
      keyboardOffset={keyboardOffsetOf(props)}
      style={[!fullScreen && !fullWidth && styles.margin, props.style]}
    >
      {body}
    </ModalLayer>
  )
})

const styles = StyleSheet.create({
  margin: {margin: 18},
  fill: {flex: 1},
  centred: {justifyContent: 'center'},
  fullScreen: {justifyContent: 'flex-start', backgroundColor: STYLES.WHITE},
  close: {position: 'absolute', top: 10, right: 10},
})
