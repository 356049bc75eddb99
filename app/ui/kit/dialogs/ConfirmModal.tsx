/*
 * Builds a question dialog from a modal layer, a card and up to two answers, and holds no state of
 * its own. The caller decides through `visible` when it is shown and learns the outcome from
 * callbacks. The layer, the cross and the cancel link share `onDismiss`, while the submit button
 * calls `onSubmit` alone. Missing texts come from the dictionary, and `verticalBtn` decides how
 * the answers are laid out.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {CenterModal} from '../modals/CenterModal'
import {Back} from '../primitives/Back'
import {Link} from '../primitives/Link'
import {BtnGreen, BtnRed, Centered, IconInBox} from '../primitives/styledPrimitives'
import {BtnTextWhite, HeadingText} from '../primitives/textStyles'
import {DialogCard} from './DialogCard'

interface ConfirmModalProps {
  visible: boolean
  onDismiss?: () => void
  onModalHide?: () => void
  /**
   * Nothing here closes the dialog after a submit: the caller must set `visible` to false itself.
   */
  onSubmit?: () => void
  textHeader?: string
  headIcon?: ReactNode
  headIconBoxColor?: string
  children?: ReactNode
  /** By default "OK". */
  submitBtnText?: string
  /** By default "Cancel". An empty text hides the link. */
  cancelBtnText?: string
  /** For actions that can't be undone. */
  redConfirm?: boolean
  /** The submit button stands above the cancel link. */
  verticalBtn?: boolean
  /** Any text hides the close button. */
  closeIcon?: string | boolean
  /**
   * Zero counts as not given and yields 17.
   */
  closeIconSize?: number
  closeIconColor?: string
  titleStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  childStyle?: StyleProp<ViewStyle>
  submitBtnStyle?: StyleProp<ViewStyle>
  submitBtnTextStyle?: StyleProp<TextStyle>
}

/** Asks before something is done. */
export function ConfirmModal(props: ConfirmModalProps) {
  const {getDico} = useDictionary()
  const {visible, onDismiss, onModalHide, textHeader, headIcon, verticalBtn} = props
  // These defaults replace undefined only, so an empty `cancelBtnText` stays empty and the link is
  // left out below.
  const {submitBtnText = getDico('ok'), cancelBtnText = getDico('cancel')} = props
  const Submit = props.redConfirm ? BtnRed : BtnGreen
  // In a row both answers get `flex: 1` and share the width, whatever the length of their texts.
  // In a column the value is false, which a style array ignores, so each answer keeps its own
  // height.
  const share = !verticalBtn && styles.share
  // The type is tested, not the value: `closeIcon=""` hides the cross, while true, false and
  // undefined all keep it.
  const closeButton = typeof props.closeIcon !== 'string' && (
    <Back
      iconName="close"
      size={props.closeIconSize || 17}
      color={props.closeIconColor || STYLES.CLOSE_BT_COLOR_1}
      onPress={onDismiss}
      style={styles.close}
    />
  )
  // The cancel link comes first in both layouts, and `column-reverse` puts it under the submit
  // button without changing the order of the elements. The accessibility labels stay "cancel" and
  // "submit" whatever the visible texts say, and the tests find the buttons by them.
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} onModalHide={onModalHide} listInModal>
      <DialogCard closeButton={closeButton} style={[styles.card, props.containerStyle]}>
        <Centered style={[styles.content, props.contentStyle]}>
          {headIcon && (
            <IconInBox color={props.headIconBoxColor} style={styles.icon}>
              {headIcon}
            </IconInBox>
          )}
          {Boolean(textHeader) && (
            <HeadingText role="heading" textAlign="center" style={props.titleStyle}>
              {textHeader}
            </HeadingText>
          )}
          <View style={[styles.body, props.childStyle]}>{props.children}</View>
          <View style={verticalBtn ? styles.column : styles.row}>
            {Boolean(cancelBtnText) && (
              <Link
                text={cancelBtnText}
                font={STYLES.FONT_WORKSANS_SB}
                accessibilityLabel="cancel"
                onPress={onDismiss}
                style={[styles.cancel, share]}
                textStyle={styles.label}
              />
            )}
            <Submit
              accessibilityLabel="submit"
              onPress={props.onSubmit}
              style={[styles.submit, share, props.submitBtnStyle]}
            >
              <BtnTextWhite style={[styles.label, props.submitBtnTextStyle]}>{submitBtnText}</BtnTextWhite>
            </Submit>
          </View>
        </Centered>
      </DialogCard>
    </CenterModal>
  )
}

const styles = StyleSheet.create({
  card: {padding: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_32},
  close: {padding: SPACING.SPACE_4},
  content: {paddingTop: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_16},
  icon: {marginBottom: SPACING.SPACE_16},
  body: {maxWidth: '100%', marginTop: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32},
  // The gaps are at least as wide as the link's touch area, which must not reach over the button.
  row: {width: '100%', flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, overflow: 'hidden'},
  column: {width: '100%', flexDirection: 'column-reverse', gap: SPACING.SPACE_16, overflow: 'hidden'},
  share: {flex: 1},
  cancel: {padding: SPACING.SPACE_12},
  submit: {paddingHorizontal: SPACING.SPACE_8},
  label: {flexShrink: 1, textAlign: 'center', fontWeight: '600'},
})
