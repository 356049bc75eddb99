import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {StyledText} from './textStyles'

interface FieldErrorProps {
  /** A dictionary key, or a translated text. */
  text?: string
  isWarning?: boolean
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/** The error of a field or a form, shown below it. Draw it only if there is an error. */
export function FieldError({text, isWarning, containerStyle, textStyle, accessibilityLabel}: FieldErrorProps) {
  const {getDico} = useDictionary()
  return (
    <View
      accessible
      accessibilityLiveRegion="polite"
      accessibilityRole="alert"
      accessibilityLabel={accessibilityLabel}
      style={[styles.box, isWarning && styles.warning, containerStyle]}
    >
      <StyledText
        size={14}
        lineHeight={18}
        textAlign="center"
        color={isWarning ? STYLES.WHITE : STYLES.ERROR_COLOR_1}
        style={textStyle}
      >
        {getDico(text)}
      </StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: SPACING.SPACE_16,
    backgroundColor: STYLES.WHITE,
  },
  warning: {backgroundColor: STYLES.YELLOW},
})
