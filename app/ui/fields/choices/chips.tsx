/*
 * Draws options as rounded chips that wrap onto further lines, either already chosen or still on
 * offer. Both kinds keep no selection of their own: they pass the id to `onPress`, and the caller
 * answers with new `options`. The names are dictionary keys, translated at each render.
 */
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {useIsTyping} from '../../kit/layouts/useKeyboardHeight'
import {Glyph} from '../../kit/primitives/Glyph'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {OptionId, PickerOption} from './options'

/**
 * These apply to the chosen chips only. They come after the built-in styles, so they win where
 * both set the same property.
 */
export interface ChipStyles {
  chipStyle?: StyleProp<ViewStyle>
  chipTextStyle?: StyleProp<TextStyle>
  chipCloseStyle?: StyleProp<ViewStyle>
}

interface ChipsProps {
  options: readonly PickerOption[]
  /**
   * Removes the option in `ChosenChips`, where only the cross reacts, and adds it in
   * `OfferedChips`, where the whole chip does.
   */
  onPress: (id: OptionId) => void
  style?: StyleProp<ViewStyle>
}

/**
 * The chosen options, each with a cross that removes it. They are hidden during a search, to leave their space to the
 * list.
 */
export function ChosenChips({options, onPress, style, ...looks}: ChipsProps & ChipStyles) {
  const {getDico} = useDictionary()
  const isSearching = useIsTyping()
  // Both hooks must run before this return, because React needs the same hooks at each render.
  // With no chips the wrapper goes too, so its `style` leaves no empty gap.
  if (!options.length || isSearching) return null
  // The cross has no text, so its label names both the action and the option. The slop of 14 on
  // each side widens the glyph of 16 to a target of 44.
  return (
    <View style={[styles.chips, style]}>
      {options.map(({id, name}) => (
        <View key={id} style={[styles.chip, styles.chosen, looks.chipStyle]}>
          <Touchable
            accessibilityLabel={`${getDico('delete')} ${getDico(name)}`}
            hitSlop={14}
            onPress={() => onPress(id)}
            style={looks.chipCloseStyle}
          >
            <Glyph name="close" size={16} />
          </Touchable>
          <PrimaryText style={[styles.name, looks.chipTextStyle]}>{getDico(name)}</PrimaryText>
        </View>
      ))}
    </View>
  )
}

/** The options that can still be chosen. */
export function OfferedChips({options, onPress, style}: ChipsProps) {
  const {getDico} = useDictionary()
  // An icon may be an empty string. Without `Boolean`, that bare string would land in the chip,
  // and React Native accepts text only inside a text component.
  return (
    <View style={[styles.chips, style]}>
      {options.map(({id, name, icon}) => (
        <Touchable key={id} onPress={() => onPress(id)} style={styles.chip}>
          {Boolean(icon) && <PrimaryText size={14}>{icon}</PrimaryText>}
          <PrimaryText style={[styles.name, styles.offered]}>{getDico(name)}</PrimaryText>
        </Touchable>
      ))}
    </View>
  )
}

/**
 * The radius is half the minimum height, which makes the ends round. A long name shrinks and wraps
 * inside its chip, which is never wider than the row.
 */
const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.SPACE_8},
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    borderRadius: 20,
    backgroundColor: STYLES.WHITE,
  },
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_5},
  name: {flexShrink: 1, fontFamily: STYLES.FONT_WORKSANS_M, fontSize: 14},
  offered: {color: STYLES.GRAY_COLOR_2},
})
