/*
 * Lays out an information dialog: close icon, picture, title, content, main button and an optional
 * extra element, stacked in a card inside CenterModal. It holds no open state of its own; visible
 * comes from the caller, and the close icon only calls onDismiss. The main button calls onPress if
 * there is one and onDismiss otherwise.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {capitalize} from '#/app/helpers/text/texts'
import {useDictionary} from '#/app/i18n/useDictionary'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'
import {CenterModal, type CenterModalProps} from '../modals/CenterModal'
import {Back} from '../primitives/Back'
import {BtnGreen, Centered} from '../primitives/styledPrimitives'
import {BtnTextWhite, HeadingText} from '../primitives/textStyles'
import {DialogCard} from './DialogCard'

interface CenterInfoModalProps {
  visible: boolean
  /**
   * Passed to the modal and the close icon, and used by the main button when onPress is missing.
   * The caller has to set visible to false in it.
   */
  onDismiss?: () => void
  /**
   * Spread last onto the modal, so it can override visible, onDismiss and the two flags set here.
   * An onDismiss given this way does not reach the close icon or the main button.
   */
  propsModal?: Partial<CenterModalProps>
  icon?: ReactNode
  title?: ReactNode
  children?: ReactNode
  /** A dictionary key, or a finished text. */
  btnText?: string
  /** Without it the button only closes the dialog. */
  onPress?: () => void
  /**
   * False removes the main button only; the close icon and SubButton remain.
   */
  showAction?: boolean
  isLoading?: boolean
  disabled?: boolean
  /** Shown below the button. */
  SubButton?: ReactNode
  closeIconColor?: string
  containerStyle?: StyleProp<ViewStyle>
  contentContaineStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  btnStyle?: StyleProp<ViewStyle>
  btnTextStyle?: StyleProp<TextStyle>
}

/** A dialog with a picture, a title, a text and a button. */
export function CenterInfoModal(props: CenterInfoModalProps) {
  const {visible, onDismiss, icon, title, btnText = 'i_understand', showAction = true, isLoading} = props
  const {getDico} = useDictionary()
  // One label serves as visible text and as accessibility label, so the button keeps its name
  // while the spinner is shown.
  const label = capitalize(getDico(btnText))
  const closeColor = props.closeIconColor || STYLES.CLOSE_BT_COLOR_1
  // Boolean(title) keeps an empty string or a 0 from being rendered as bare text outside a text
  // component.
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} fullWidth listInModal {...props.propsModal}>
      <DialogCard
        closeButton={<Back iconName="close" size={20} color={closeColor} onPress={onDismiss} style={styles.close} />}
        style={[styles.card, props.containerStyle]}
      >
        <Centered>
          {icon && <View style={styles.above}>{icon}</View>}
          {Boolean(title) && (
            <HeadingText role="heading" textAlign="center" style={[styles.above, props.titleStyle]}>
              {title}
            </HeadingText>
          )}
        </Centered>
        <Centered style={props.contentContaineStyle}>{props.children}</Centered>
        {showAction && (
          <BtnGreen
            accessibilityLabel={label}
            aria-busy={Boolean(isLoading)}
            disabled={props.disabled}
            onPress={props.onPress ?? onDismiss}
            style={[styles.action, props.btnStyle]}
          >
            {isLoading ? (
              <LoadingMaterialIndicator size={20} />
            ) : (
              <BtnTextWhite style={[styles.label, props.btnTextStyle]}>{label}</BtnTextWhite>
            )}
          </BtnGreen>
        )}
        {props.SubButton}
      </DialogCard>
    </CenterModal>
  )
}

/**
 * The label may shrink, so that a long text wraps inside the button instead of running past its
 * edge.
 */
const styles = StyleSheet.create({
  card: {margin: SPACING.SPACE_16, padding: SPACING.SPACE_32},
  close: {marginBottom: SPACING.SPACE_8},
  above: {marginBottom: SPACING.SPACE_16},
  action: {marginTop: SPACING.SPACE_32},
  label: {flexShrink: 1},
})
