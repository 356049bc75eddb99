/*
 * Holds the shared visual parts of the code screens: a card, a main button, a text link and an
 * error box. They keep no state, and both pressable parts capitalise the text they are given.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {BodyText, ButtonLoading, FieldError, SPACING, STYLES, styled, Touchable} from '#/app/ui/kit/uiKit'

/** The card with the fields and the button of a step. */
export const Card = styled(View, {
  gap: SPACING.SPACE_16,
  paddingVertical: SPACING.SPACE_24,
  paddingHorizontal: SPACING.SPACE_16,
  borderWidth: 1,
  borderColor: STYLES.PASTEL_GREEN_5,
  borderRadius: 16,
  backgroundColor: STYLES.WHITE,
})

interface PressProps {
  text: string
  accessibilityLabel?: string
  onPress: () => void
}

/**
 * The text is already capitalised here, so the button's own text transformation is turned off.
 */
export const MainButton = ({text, ...props}: PressProps & {loading?: boolean}) => (
  <ButtonLoading {...props} textButton={capitalize(text)} textTransform="none" style={styles.button} />
)

/**
 * The visible text becomes the hint only if there is a separate accessibility label. Without one
 * the hint stays undefined, so the text isn't given twice.
 */
export const TextLink = ({text, ...props}: PressProps) => (
  <Touchable {...props} accessibilityHint={props.accessibilityLabel && text} style={styles.link}>
    <BodyText color={STYLES.PASTEL_GREEN_1} fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center">
      {capitalize(text)}
    </BodyText>
  </Touchable>
)

/** An error in a pink box. `error` is a dictionary key or a text of the service. */
export const ShowErrorVerify = ({error}: {error?: string}) =>
  error ? <FieldError text={error} containerStyle={styles.error} textStyle={styles.errorText} /> : null

const styles = StyleSheet.create({
  button: {paddingHorizontal: SPACING.SPACE_4},
  link: {minHeight: 44, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: SPACING.SPACE_16},
  error: {marginTop: 0, padding: SPACING.SPACE_12, borderRadius: 8, backgroundColor: '#fde9e9'},
  errorText: {color: '#e12c2c'},
})
