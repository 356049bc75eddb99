import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {FieldError} from '../../kit/primitives/FieldError'
import {Glyph} from '../../kit/primitives/Glyph'
import {HighlightTouchable, Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {FieldBinding} from '../../kit/wrappers/Field'
import {type Input, shownError} from '../binding'

interface CheckboxFieldProps extends Partial<Pick<FieldBinding, 'meta'>> {
  input: Input<unknown, boolean>
  /** Shown before the box. */
  label?: string
  /** Shown after the box. */
  labelAsElement?: ReactNode
  labelStyle?: StyleProp<ViewStyle>
  /** The style of the row. */
  checkboxStyle?: StyleProp<ViewStyle>
  /** A larger box that isn't filled when it is ticked. */
  large?: boolean
  /** Dark text, for a light background. */
  isDark?: boolean
  /** Shows the error below the row. */
  showValidation?: boolean
  /** Draws a frame around the row. */
  borderStyle?: boolean
  /** An error turns the large box red. */
  isDisplayCheckBoxError?: boolean
  checkedIconColor?: string
  checkedStyle?: StyleProp<ViewStyle>
  uncheckedStyle?: StyleProp<ViewStyle>
  disabled?: boolean
  /** The small box stays green when it is disabled. */
  disableCustomStyle?: boolean
  accessible?: boolean
  accessibilityLabel?: string
}

function boxOf(props: CheckboxFieldProps, isChecked: boolean, isFaulty: boolean) {
  const {isDark, disabled} = props
  if (props.large) {
    const ink = isDark ? STYLES.PASTEL_GREEN_2 : STYLES.WHITE
    const own = isChecked ? props.checkedStyle : props.uncheckedStyle
    const style = [styles.large, {borderColor: ink}, own, isFaulty && props.isDisplayCheckBoxError && styles.faulty]
    return {style, tick: props.checkedIconColor ?? ink, highlight: isDark ? 'rgba(0,0,0,0.4)' : 'rgba(255,255,255,0.4)'}
  }
  const disabledInk = props.disableCustomStyle ? STYLES.GREEN : STYLES.GRAY_COLOR_3
  const ink = disabled ? disabledInk : isDark ? STYLES.GREEN : STYLES.WHITE
  const style = [styles.small, {borderColor: ink}, isChecked && {backgroundColor: ink}]
  return {style, tick: ink === STYLES.WHITE ? STYLES.PASTEL_GREEN_2 : STYLES.WHITE}
}

export function CheckboxField(props: CheckboxFieldProps) {
  const {input, label, labelAsElement, borderStyle} = props
  const isChecked = Boolean(input.value)
  const error = shownError(props.meta)
  const box = boxOf(props, isChecked, Boolean(error))
  const toggle = () => input.onChange(!isChecked)
  // Screen readers find the label on the box itself, so the text beside it is not a button of its own.
  const words = {
    accessible: false,
    // A double tap on the words must not take the choice back.
    series: `checked ${isChecked}`,
    disabled: props.disabled,
    activeOpacity: 1,
    onPress: toggle,
  }
  return (
    <View>
      <View style={[styles.row, borderStyle ? styles.framed : styles.underlined, props.checkboxStyle]}>
        {Boolean(label) && (
          <Touchable {...words} style={styles.label}>
            <PrimaryText size={borderStyle ? 14 : 17} color={props.isDark ? STYLES.PASTEL_GREEN_2 : STYLES.WHITE}>
              {label}
            </PrimaryText>
          </Touchable>
        )}
        <HighlightTouchable
          underlayColor={box.highlight}
          role="checkbox"
          aria-checked={isChecked}
          accessible={props.accessible}
          accessibilityLabel={props.accessibilityLabel ?? label}
          disabled={props.disabled}
          hitSlop={12}
          onPress={toggle}
          style={[styles.box, box.style]}
        >
          {isChecked && <Glyph name="check" size={16} color={box.tick} />}
        </HighlightTouchable>
        {Boolean(labelAsElement) && (
          <Touchable {...words} style={[styles.label, props.labelStyle]}>
            {labelAsElement}
          </Touchable>
        )}
      </View>
      {props.showValidation && Boolean(error) && <FieldError text={error} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, paddingVertical: SPACING.SPACE_12},
  framed: {paddingHorizontal: SPACING.SPACE_16, borderWidth: 1, borderColor: STYLES.BORDER_GRAY, borderRadius: 16},
  underlined: {borderBottomWidth: 1, borderBottomColor: 'hsla(0,0%,100%,.2)'},
  label: {flex: 1},
  box: {alignItems: 'center', justifyContent: 'center'},
  large: {width: 24, height: 24, borderWidth: 1, borderRadius: 6},
  small: {width: 20, height: 20, borderWidth: 2, borderRadius: 4},
  faulty: {borderColor: STYLES.RED},
})
