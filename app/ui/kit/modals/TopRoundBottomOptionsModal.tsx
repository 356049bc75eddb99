/*
 * Draws a bottom sheet from an array of options, followed by a cancel row and an optional footer.
 * The props for visibility and dismissal go on to `BottomModal`, so the parent keeps the state. A
 * press on an option runs only its `onAction`, while the cancel row calls `onDismiss`.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Touchable} from '../primitives/Touchable'
import {PrimaryText} from '../primitives/textStyles'
import {BottomModal, type BottomModalProps} from './BottomModal'
import {colourOf, type ModalOption} from './options'

interface TopRoundBottomOptionsModalProps
  extends Pick<BottomModalProps, 'visible' | 'onDismiss' | 'onModalHide' | 'backdropOpacity' | 'hideOnbackground'> {
  /**
   * Labels have to differ within one sheet, because they are the React keys of the rows.
   */
  options: ModalOption[]
  itemTextStyle?: StyleProp<TextStyle>
  iconStyle?: StyleProp<ViewStyle>
  /**
   * Packs icon and label at the start of the row. Without it, a row with an icon is divided 1 to 3
   * after the icon's margin of 10: of 330, the icon's box gets 80 and the label 240. The icon sits
   * at the end of its box, next to the label.
   */
  isFlexStartItemHasIcon?: boolean
  isBtnCancel?: boolean
  btnCancelTextStyle?: StyleProp<TextStyle>
  footer?: ReactNode
}

/** A sheet with a list of options. A press doesn't close it: the option's own action has to. */
export function TopRoundBottomOptionsModal(props: TopRoundBottomOptionsModalProps) {
  // `onDismiss` stays in `modal`, so the sheet itself and the cancel row share one handler.
  const {options, itemTextStyle, iconStyle, isFlexStartItemHasIcon, isBtnCancel = true, footer, ...modal} = props
  const {getDico} = useDictionary()
  return (
    <BottomModal {...modal}>
      {options.map((option, index) => (
        <Touchable
          key={option.label}
          onPress={option.onAction}
          disabled={option.disabled}
          accessibilityLabel={`option-${index}`}
          accessibilityHint={option.label}
          style={[styles.row, styles.line, isFlexStartItemHasIcon && styles.fromStart]}
        >
          {option.iconComponent && (
            <View style={[styles.icon, !isFlexStartItemHasIcon && styles.iconShare, iconStyle]}>
              {option.iconComponent}
            </View>
          )}
          <PrimaryText
            size={14}
            lineHeight={20}
            fontWeight="400"
            color={colourOf(option)}
            style={[option.iconComponent && !isFlexStartItemHasIcon ? styles.labelShare : null, itemTextStyle]}
          >
            {option.label}
          </PrimaryText>
        </Touchable>
      ))}
      {isBtnCancel && (
        <Touchable onPress={props.onDismiss} accessibilityLabel="cancel" style={styles.row}>
          <PrimaryText size={14} lineHeight={20} fontWeight="400" color={STYLES.RED} style={props.btnCancelTextStyle}>
            {getDico('cancel')}
          </PrimaryText>
        </Touchable>
      )}
      {footer}
    </BottomModal>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 14},
  line: {borderBottomWidth: 1, borderBottomColor: STYLES.BORDER_GRAY},
  fromStart: {justifyContent: 'flex-start'},
  icon: {marginRight: 10, alignItems: 'flex-end'},
  iconShare: {flex: 1},
  labelShare: {flex: 3},
})
