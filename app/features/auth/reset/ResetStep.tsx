/*
 * Wraps the content of a step in a keyboard-aware StepForm with a lock icon and common padding, so
 * that the steps differ only in their headings and children.
 */
import {StyleSheet, View} from 'react-native'
import {Icon, SPACING, STYLES, StepForm, type StepFormProps} from '#/app/ui/kit/uiKit'

/** The page layout of each step towards a new password. */
export function ResetStep({children, ...props}: Pick<StepFormProps, 'title' | 'subtitle' | 'goBack' | 'children'>) {
  // The shared settings follow the spread props, so they would win over a prop of the same name.
  return (
    <StepForm
      {...props}
      isKeyboardAware
      icon={<Icon name="IconLockSquare" color={STYLES.ORANGE_COLOR_4} backgroundColor={STYLES.ORANGE_COLOR_3} />}
      customStyleWrapIcon={styles.titles}
    >
      <View style={styles.body}>{children}</View>
    </StepForm>
  )
}

const styles = StyleSheet.create({
  titles: {paddingBottom: SPACING.SPACE_24},
  body: {paddingHorizontal: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_24},
})
