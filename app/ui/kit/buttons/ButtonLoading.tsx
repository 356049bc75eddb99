/*
 * Renders a button that swaps its label for a spinner while its action runs. The size reported by
 * onLayout before loading is stored by useHeldSize and comes back as heldSize once loading starts.
 * If loading is already true at the first layout, nothing has been stored and the spinner sets the
 * size within the default styles.
 */
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {BtnGreen} from '../primitives/styledPrimitives'
import {StyledText} from '../primitives/textStyles'
import {LoadingMaterialIndicator} from './LoadingMaterialIndicator'
import {useHeldSize} from './useHeldSize'

interface ButtonLoadingProps {
  /** The button's action is running. */
  loading?: boolean
  onPress?: () => void
  /**
   * Dims the button as well as blocking it. Loading alone blocks it without dimming.
   */
  disabled?: boolean
  /** By default "Continue". */
  textButton?: string
  /**
   * Comes last in the style list, so a width or height given here also overrides the held size.
   */
  style?: StyleProp<ViewStyle>
  colorText?: string
  /**
   * An empty string counts as not set and gives "capitalize". Pass "none" to leave the text
   * unchanged.
   */
  textTransform?: TextStyle['textTransform'] | ''
  loadingColor?: string
  accessibilityLabel?: string
}

/** The button at the end of a form or a step. It keeps its size while it loads. */
export function ButtonLoading(props: ButtonLoadingProps) {
  const {loading, disabled, colorText, loadingColor = STYLES.WHITE} = props
  const {getDico} = useDictionary()
  const {onLayout, heldSize} = useHeldSize(loading)
  const label = props.textButton || getDico('continue')
  return (
    <BtnGreen
      onPress={props.onPress}
      onLayout={onLayout}
      disabled={disabled || loading}
      aria-busy={Boolean(loading)}
      accessibilityLabel={props.accessibilityLabel ?? label}
      style={[styles.button, heldSize, disabled && styles.disabled, props.style]}
    >
      {loading ? (
        <LoadingMaterialIndicator color={loadingColor} />
      ) : (
        <StyledText
          size={18}
          lineHeight={24}
          fontWeight="600"
          fontFamily={STYLES.FONT_WORKSANS_M}
          color={colorText}
          textAlign="center"
          textTransform={props.textTransform || 'capitalize'}
        >
          {label}
        </StyledText>
      )}
    </BtnGreen>
  )
}

const styles = StyleSheet.create({
  button: {
    // The label may take two lines.
    height: 'auto',
    minHeight: 48,
    paddingVertical: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_24,
    backgroundColor: STYLES.PASTEL_GREEN_1,
    borderColor: STYLES.PASTEL_GREEN_1,
  },
  disabled: {opacity: 0.5},
})
