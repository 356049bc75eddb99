/*
 * Provides the outlined buttons and the help line of the login screen. Both take their actions
 * from the screen, except for the help centre, which the help line opens itself in the in-app
 * browser.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {HELP_CENTRE, openLinkInappbrowser} from '#/app/navigation/appNavigation'
import {BodyText, Icon, LinksInText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface WayButtonProps {
  /** The fixed name by which tests find the button. Screen readers also read its text. */
  label: string
  text: string
  /**
   * Blocks the press and also halves the opacity.
   */
  disabled: boolean
  /**
   * Makes the outline transparent instead of removing it, so the button keeps the size of the
   * others.
   */
  isPlain?: boolean
  onPress: () => void
}

/** A white outlined button, for the dark background of the login screen. */
export function WayButton({label, text, disabled, isPlain, onPress}: WayButtonProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isPlain && styles.plain, disabled && styles.disabled]}
    >
      <BodyText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center">
        {capitalize(text)}
      </BodyText>
    </Touchable>
  )
}

/**
 * One dictionary text with two links. Their handlers have no key, only a position: the first opens
 * the help centre, the second calls `onContact`. A changed text has to keep that order.
 */
export function HelpLine({onContact}: {onContact: () => void}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.help}>
      <Icon name="IconHelp" fill={STYLES.WHITE} />
      <LinksInText
        text={getDico('need_help_or_contact_us_for_any_assistance')}
        onPressLinks={[() => openLinkInappbrowser(HELP_CENTRE), onContact]}
        textStyle={styles.helpText}
      />
    </View>
  )
}

/**
 * `plain` and `disabled` are applied after `button` and override or add single properties. The
 * radius of 1000 is far more than half the height, which gives fully round ends.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 1000,
  },
  plain: {borderColor: STYLES.TRANSPARENT},
  disabled: {opacity: 0.5},
  help: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_8},
  helpText: {flexShrink: 1, fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 12, lineHeight: 16, color: STYLES.WHITE},
})
