/*
 * Draws the button that opens the language sheet, with a flag, the language's name and an arrow.
 * It needs no store: the flag comes in as a prop and the name follows from the locale, so it can
 * be shown before the store exists.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Path, Svg} from 'react-native-svg'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import {useIsNarrow} from '#/app/hooks/useIsNarrow'
import {useLocale} from '#/app/i18n/useDictionary'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {StyledText} from '#/app/ui/kit/primitives/textStyles'
import {getListLanguage} from '#/core/config/constants'
import {device} from '#/platform/device'

interface LanguagePillProps {
  /**
   * Missing until the store exists. Its box keeps a width of 15, the size of the flag, so the name
   * doesn't move when the flag appears.
   */
  flag?: ReactNode
  isOpen: boolean
  onPress: () => void
}

/** Drawn by hand, because the icon library is loaded only after the welcome. */
const ARROW = 'M6 9l6 6 6-6'

/** The language of the app, in the corner of the welcome. */
export function LanguagePill({flag, isOpen, onPress}: LanguagePillProps) {
  const locale = useLocale()
  const isNarrow = useIsNarrow()
  // Undefined if the list lacks the locale. On narrow screens the name isn't drawn, but it remains
  // the accessibility label.
  const language = getListLanguage().find(({id}) => id === locale)?.franceName
  return (
    <Touchable hitSlop={10} aria-expanded={isOpen} accessibilityLabel={language} onPress={onPress} style={styles.pill}>
      <View style={styles.flag}>{flag}</View>
      {!isNarrow && (
        <StyledText size={12} lineHeight={16}>
          {language}
        </StyledText>
      )}
      <Svg width={12} height={12} viewBox="0 0 24 24" aria-hidden>
        <Path
          d={ARROW}
          fill="none"
          stroke={STYLES.WHITE}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    </Touchable>
  )
}

/**
 * The radius is half the height, which gives round ends.
 */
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
  flag: {minWidth: 15},
})
