/*
 * Draws a touchable pill, placed absolutely near the top left of its parent, that shows a flag and
 * the name of the current language. It holds no state: the parent says whether the list is open
 * and what a press does.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {heightPercentageToDP} from '#/app/config/helpers/screenSize'
import {SPACING, STYLES} from '#/app/config/theme'
import {useLocale} from '#/app/i18n/useDictionary'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {StyledText} from '#/app/ui/kit/primitives/textStyles'
import {getListLanguage} from '#/core/config/constants'
import {device} from '#/platform/device'

interface LanguagePillProps {
  /**
   * Without a flag, the 11 by 11 box is still drawn, so the name keeps its place.
   */
  flag?: ReactNode
  isOpen: boolean
  onPress: () => void
}

/** The language of the app, in the corner of the welcome. */
export function LanguagePill({flag, isOpen, onPress}: LanguagePillProps) {
  // The locale is matched with the ids of the language list. If none matches, the name is
  // undefined and the pill shows no text instead of failing.
  const locale = useLocale()
  return (
    <Touchable hitSlop={10} aria-expanded={isOpen} onPress={onPress} style={styles.pill}>
      <View style={styles.flag}>{flag}</View>
      <StyledText size={12} lineHeight={16}>
        {getListLanguage().find(({id}) => id === locale)?.name}
      </StyledText>
      <Glyph name="chevron-down" size={12} color={STYLES.WHITE} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: heightPercentageToDP(device.os === 'ios' ? 8 : 6),
    left: SPACING.SPACE_32,
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_4,
    paddingHorizontal: SPACING.SPACE_8,
    borderRadius: 12,
    backgroundColor: STYLES.PASTEL_GREEN_3,
  },
  flag: {width: 11, height: 11},
})
