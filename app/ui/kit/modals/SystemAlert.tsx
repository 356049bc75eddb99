/*
 * Draws an alert as a white box inside a `ModalLayer`, with a title, a message and one button. The
 * parent owns the state: a press only calls `onPress`, and the box stays until `visible` becomes
 * false. The layer is given no `onDismiss`, so the button is the one answer wired up here.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {Touchable} from '../primitives/Touchable'
import {BaseText} from '../primitives/textStyles'
import {ModalLayer} from './ModalLayer'

export interface SystemAlertProps {
  visible: boolean
  title: string
  message: string
  /**
   * Has to lead to `visible` being false. The native alert closes by itself after a press, but
   * here nothing in the component hides the box.
   */
  onPress: () => void
}

const BUTTON = 'OK'

/** Replaces the phone's own alert, which a browser doesn't have. */
export function SystemAlert({visible, title, message, onPress}: SystemAlertProps) {
  return (
    <ModalLayer visible={visible} animationIn="zoomIn" animationOut="fadeOut" backdropOpacity={0.4}>
      <View role="alertdialog" aria-label={title} style={styles.box}>
        <BaseText style={styles.title}>{title}</BaseText>
        <BaseText style={styles.message}>{message}</BaseText>
        <Touchable onPress={onPress} style={styles.button}>
          <BaseText style={styles.label}>{BUTTON}</BaseText>
        </Touchable>
      </View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    width: 270,
    paddingTop: SPACING.SPACE_18,
    borderRadius: 14,
    backgroundColor: STYLES.WHITE,
  },
  title: {fontFamily: STYLES.FONT_ROBOTO_REGULAR, fontWeight: '600', fontSize: 17, lineHeight: 22},
  message: {fontFamily: STYLES.FONT_ROBOTO_REGULAR, fontSize: 13, lineHeight: 18, marginTop: 2, textAlign: 'center'},
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: 44,
    marginTop: SPACING.SPACE_18,
    borderTopWidth: 1,
    borderTopColor: STYLES.BORDER_GRAY,
  },
  label: {fontFamily: STYLES.FONT_ROBOTO_REGULAR, fontWeight: '600', fontSize: 17, lineHeight: 22, color: '#007AFF'},
})
