/*
 * Renders a bar with two buttons, of which only the right one knows loading and disabled. Its size
 * is stored by useHeldSize while the label shows and applied while the spinner does, so the bar
 * does not shift. The left button stays usable during loading, so the user can still cancel.
 * Hiding keeps the bar mounted at opacity 0 and disables both buttons, because a transparent
 * button could still be pressed.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {BtnGreen} from '../primitives/styledPrimitives'
import {StyledText} from '../primitives/textStyles'
import {LoadingMaterialIndicator} from './LoadingMaterialIndicator'
import {useHeldSize} from './useHeldSize'

interface TwoButtonSubmitProps {
  loading?: boolean
  /** Invisible, but still takes up its space. */
  hidden?: boolean
  /**
   * Blocks and dims the right button only.
   */
  disabled?: boolean
  onPressLeftButton?: () => void
  onPressRightButton?: () => void
  /**
   * An empty string falls back to the dictionary's cancel text.
   */
  textLeft?: string
  /**
   * Only null or undefined falls back to the dictionary; an empty string stays empty, unlike
   * textLeft.
   */
  textRight?: string
  /**
   * Comes after the hidden style, so an opacity set here would make a hidden bar visible again.
   */
  wrapSomeButtonsCustom?: StyleProp<ViewStyle>
}

/**
 * Text settings shared by both labels, so that they keep the same size and line height.
 */
const label = {size: 14, lineHeight: 24, fontFamily: STYLES.FONT_MONTSERRAT_SB} as const

/** The foot of a screen or sheet: cancel on the left, confirm on the right. */
export function TwoButtonSubmit(props: TwoButtonSubmitProps) {
  const {loading, hidden, disabled} = props
  const {getDico} = useDictionary()
  const {onLayout, heldSize} = useHeldSize(loading)
  const right = props.textRight ?? getDico('validate')
  return (
    <View aria-hidden={hidden} style={[styles.bar, hidden && styles.hidden, props.wrapSomeButtonsCustom]}>
      <BtnGreen onPress={props.onPressLeftButton} disabled={hidden} style={[styles.button, styles.left]}>
        <StyledText {...label} color={STYLES.PASTEL_GREEN_1}>
          {props.textLeft || getDico('cancel')}
        </StyledText>
      </BtnGreen>
      <BtnGreen
        onPress={props.onPressRightButton}
        onLayout={onLayout}
        disabled={hidden || loading || disabled}
        aria-busy={Boolean(loading)}
        accessibilityLabel={right}
        style={[styles.button, styles.right, heldSize, disabled && styles.disabled]}
      >
        {loading ? (
          <LoadingMaterialIndicator />
        ) : (
          <StyledText {...label} fontWeight="600">
            {right}
          </StyledText>
        )}
      </BtnGreen>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: SPACING.SPACE_16,
    paddingHorizontal: SPACING.SPACE_16,
    paddingBottom: 34,
    borderTopLeftRadius: SPACING.SPACE_32,
    borderTopRightRadius: SPACING.SPACE_32,
    backgroundColor: STYLES.WHITE,
  },
  hidden: {opacity: 0},
  button: {height: 'auto', paddingVertical: SPACING.SPACE_12},
  left: {backgroundColor: STYLES.WHITE, borderWidth: 0},
  right: {paddingHorizontal: SPACING.SPACE_32},
  disabled: {opacity: 0.5},
})
