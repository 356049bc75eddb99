/*
 * Turns `ModalLayer` into an opaque white page by choosing a matching pair of animations and a
 * fully transparent backdrop. Visibility and the remaining props, including the children, pass
 * straight through to the layer.
 */
import {memo, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {ModalLayer} from './ModalLayer'

export interface FullScreenModalProps {
  visible: boolean
  onDismiss?: () => void
  /** Called by the back button in place of `onDismiss`. */
  onBackButtonPress?: () => void
  /**
   * Handed to the layer as `onModalShow`, so it runs when the layer reports that it is shown.
   */
  onModalWillShow?: () => void
  onModalHide?: () => void
  hideOnbackground?: boolean
  animateFrom?: 'bottom' | 'left'
  avoidKeyboard?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A modal as large as the window. */
export const FullScreenModal = memo(function FullScreenModal(props: FullScreenModalProps) {
  const {onBackButtonPress, onModalWillShow, animateFrom, style, ...layer} = props
  // `left` selects the `slideInRight` and `slideOutRight` pair; `bottom` or no value selects the
  // vertical pair.
  const isFromSide = animateFrom === 'left'
  return (
    <ModalLayer
      {...layer}
      onBackButtonPress={onBackButtonPress}
      onModalShow={onModalWillShow}
      animationIn={isFromSide ? 'slideInRight' : 'slideInUp'}
      animationOut={isFromSide ? 'slideOutRight' : 'slideOutDown'}
      backdropOpacity={0}
      style={[styles.page, style]}
    />
  )
})

const styles = StyleSheet.create({page: {justifyContent: 'flex-start', backgroundColor: STYLES.WHITE}})
