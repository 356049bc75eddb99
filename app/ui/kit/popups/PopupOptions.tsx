/*
 * Fills a `PopupMenu` with a bordered box of touchable rows, one for each option that isn't empty.
 * It keeps no state: opening, closing and placing are left to `PopupMenu`, which receives all the
 * props that aren't about options. A press runs the option's `onAction` directly.
 */
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {getBoxShadow, SPACING, STYLES} from '#/app/config/theme'
import type {ModalOption} from '../modals/options'
import {Touchable} from '../primitives/Touchable'
import {SmallText} from '../primitives/textStyles'
import {PopupMenu, type PopupMenuProps} from './PopupMenu'

interface PopupOptionsProps extends Omit<PopupMenuProps, 'children'> {
  /** Empty entries are left out; the others keep their indices. */
  options: (ModalOption | false | null | undefined)[]
  /**
   * A disabled option stays grey whatever colour is given here, since its own style comes later.
   */
  textStyle?: StyleProp<TextStyle>
  /**
   * Applied after the option's own `style`, so it wins where both set the same property.
   */
  optionStyle?: StyleProp<ViewStyle>
}

/** A small menu beside a button. A press on an option doesn't close it: the option's own action has to. */
export function PopupOptions({options, textStyle, optionStyle, ...menu}: PopupOptionsProps) {
  // The last row gets no line below it, even if empty entries follow. For [A, false, B, null] this
  // is 2, so A at 0 is ruled and B isn't. Without any option it is -1 and the box is empty.
  const last = options.findLastIndex(Boolean)
  return (
    <PopupMenu {...menu}>
      <View style={styles.box}>
        {options.map(
          (option, index) =>
            option && (
              <Touchable
                key={option.label}
                accessibilityLabel={`option-${index}`}
                disabled={option.disabled}
                onPress={option.onAction}
                style={[styles.row, index < last && styles.ruled, option.style, optionStyle]}
              >
                {option.iconLeft}
                <SmallText style={[styles.label, textStyle, option.disabled && styles.disabled]}>
                  {option.label}
                </SmallText>
                {option.iconRight}
              </Touchable>
            ),
        )}
      </View>
    </PopupMenu>
  )
}

const styles = StyleSheet.create({
  box: {
    maxWidth: '100%',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_GRAY,
    backgroundColor: STYLES.WHITE,
    ...getBoxShadow(STYLES.SHADOW_COLOR_1),
    shadowOpacity: 0.16,
    shadowRadius: 16,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingVertical: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
  },
  ruled: {borderBottomWidth: 1, borderBottomColor: STYLES.BORDER_GRAY},
  label: {flexShrink: 1},
  disabled: {color: STYLES.GRAY_TEXT},
})
