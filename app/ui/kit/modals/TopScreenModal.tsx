/*
 * Shows a white card that slides down from the top edge and leaves upwards, with an optional title
 * above its children. Visibility stays with the parent: a press on the backdrop only calls
 * `onDismiss`. `ModalLayer` does the animation and makes room for the keyboard.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {getTopSpacing, PADDING_TOP, STYLES} from '#/app/config/theme'
import {device} from '#/platform/device'
import {DismissKeyboard} from '../layouts/DismissKeyboard'
import {ModalTitle} from '../primitives/textStyles'
import {ModalLayer, type ModalLayerProps} from './ModalLayer'

interface TopScreenModalProps
  extends Pick<
    ModalLayerProps,
    'visible' | 'onDismiss' | 'onModalShow' | 'onModalHide' | 'hideOnbackground' | 'avoidKeyboard'
  > {
  children?: ReactNode
  title?: string
  customStyle?: StyleProp<ViewStyle>
  customStyleWrapContent?: StyleProp<ViewStyle>
  customStyleContent?: StyleProp<ViewStyle>
  /** The card ends `customPaddingShowComponent` higher above the keyboard. */
  isShowKeyBoardSpecial?: boolean
  /**
   * Counts only together with `isShowKeyBoardSpecial`; otherwise the offset is 0.
   */
  customPaddingShowComponent?: number
}

/** A card at the top edge. */
export function TopScreenModal(props: TopScreenModalProps) {
  const {children, title, customStyle, customStyleWrapContent, customStyleContent, avoidKeyboard = true} = props
  const card = (
    <DismissKeyboard>
      <View style={customStyleWrapContent}>
        <View style={[styles.card, customStyleContent]}>
          {title && <ModalTitle style={styles.title}>{title}</ModalTitle>}
          <View style={styles.body}>{children}</View>
        </View>
      </View>
    </DismissKeyboard>
  )
  // The spread comes first, so that the values below it win. After them, it could put back an
  // `avoidKeyboard` that was passed as undefined, and the default would be lost.
  return (
    <ModalLayer
      {...props}
      avoidKeyboard={avoidKeyboard}
      keyboardOffset={props.isShowKeyBoardSpecial ? props.customPaddingShowComponent : 0}
      onBackdropPress={props.onDismiss}
      animationIn="slideInDown"
      animationOut="slideOutUp"
      style={[styles.atTop, customStyle]}
    >
      {card}
    </ModalLayer>
  )
}

/**
 * On iOS the layer's 20 and the card's `getTopSpacing()` add up. Both are worked out once, when
 * the module loads, so a later change of the spacing has no effect here.
 */
const styles = StyleSheet.create({
  atTop: {justifyContent: 'flex-start', marginTop: device.os === 'ios' ? 20 : 0},
  card: {
    marginTop: device.os === 'ios' ? getTopSpacing() : PADDING_TOP.ANDROID,
    borderRadius: 15,
    padding: 10,
    backgroundColor: STYLES.WHITE,
  },
  title: {fontSize: 28, textAlign: 'center', color: STYLES.BLACK},
  body: {padding: 12},
})
