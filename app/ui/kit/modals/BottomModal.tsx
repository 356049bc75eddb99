/*
 * Places a white, rounded sheet, or just the caller's children, at the bottom of a `ModalLayer`.
 * Visibility, animation and the back button are left to that layer, which receives the props that
 * aren't taken out here. The sheet adds the safe-area spacing, an optional close button and, on
 * iOS, an optional flash message above the content.
 */
import {memo, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import type {GlyphName} from '../primitives/Glyph'
import {CloseButton} from './CloseButton'
import {DisplayMessageModal} from './DisplayMessageModal'
import {ModalLayer, type ModalLayerProps} from './ModalLayer'

export interface BottomModalProps
  extends Pick<
    ModalLayerProps,
    | 'visible'
    | 'onDismiss'
    | 'onModalHide'
    | 'hideOnbackground'
    | 'backdropOpacity'
    | 'onBackdropPress'
    | 'avoidKeyboard'
  > {
  children?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  showClose?: boolean
  closeIcon?: GlyphName
  closeColor?: string
  styleClose?: StyleProp<ViewStyle>
  /** Draws only the children, without the white sheet. */
  onlyChildren?: boolean
  /** Shows flash messages over the sheet. */
  showCustomIOSMessage?: boolean
}

/** A sheet at the bottom edge. */
export const BottomModal = memo(function BottomModal(props: BottomModalProps) {
  const {children, containerStyle, showClose, closeIcon, closeColor, styleClose, onlyChildren} = props
  // A tap beside the sheet dismisses it unless the caller passes another handler; `ModalLayer` by
  // itself would only close the keyboard.
  const {showCustomIOSMessage, onBackdropPress = props.onDismiss, ...layer} = props
  // The insets apply to the white sheet only, so with `onlyChildren` the caller has to keep clear
  // of the screen edges. With a bottom inset of 34, the sheet's bottom padding is `SPACE_16` + 34,
  // in place of `ROUND`. `containerStyle` comes last and can override both spacings.
  const {top, bottom} = useSafeAreaInsets()
  return (
    <ModalLayer {...layer} onBackdropPress={onBackdropPress} style={styles.atBottom}>
      {onlyChildren && children ? (
        children
      ) : (
        <View
          style={[
            styles.sheet,
            {marginTop: SPACING.SPACE_24 + top, paddingBottom: SPACING.SPACE_16 + bottom},
            containerStyle,
          ]}
        >
          {showClose && (
            <CloseButton
              onPress={props.onDismiss}
              name={closeIcon}
              size={20}
              color={closeColor || STYLES.PASTEL_GREEN_2}
              style={[styles.close, styleClose]}
            />
          )}
          {children}
        </View>
      )}
      {showCustomIOSMessage && <DisplayMessageModal />}
    </ModalLayer>
  )
})

const ROUND = widthPercentageToDP(7)

/**
 * `flexShrink` lets a tall sheet shrink to the space beneath its top margin instead of growing
 * past the top of the window.
 */
const styles = StyleSheet.create({
  atBottom: {justifyContent: 'flex-end'},
  sheet: {
    width: '100%',
    flexShrink: 1,
    padding: ROUND,
    borderTopLeftRadius: ROUND,
    borderTopRightRadius: ROUND,
    backgroundColor: STYLES.WHITE,
  },
  close: {alignSelf: 'flex-end'},
})
