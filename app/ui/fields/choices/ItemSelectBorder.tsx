/*
 * Draws one option as a pill that can be tapped. It keeps no state: the owner says whether it is
 * checked, and a tap hands the whole option back to the owner. The custom styles are layered over
 * the pill's own in a fixed order, in which the later one wins.
 */
import {memo} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {Glyph} from '../../kit/primitives/Glyph'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {Flag} from '../country/Flag'
import {type PickerOption, smallFlag} from './options'

export interface ItemSelectLooks {
  /**
   * Outlines the pill even while it is unchecked. `customStyleBorder` and the second check mark
   * have no effect without it.
   */
  hasBorder?: boolean
  /** With `hasBorder`: room for a second check mark beside the pill, which `isDisplayCheckIcon` shows. */
  hasWithoutComponent?: boolean
  /**
   * Colours the second check mark while the option is checked. Otherwise that mark is transparent
   * but still takes up its space, so the pill keeps its width.
   */
  isDisplayCheckIcon?: boolean
  customStyleItem?: StyleProp<ViewStyle>
  customStyleBorder?: StyleProp<ViewStyle>
  customStyleLabel?: StyleProp<TextStyle>
  /**
   * Applied last and only while checked, so it wins over `customStyleItem` and
   * `customStyleBorder`.
   */
  customStyleWrapSelected?: StyleProp<ViewStyle>
  customWrapStyleCheckIcon?: StyleProp<ViewStyle>
}

interface ItemSelectBorderProps extends ItemSelectLooks {
  data: PickerOption
  checked?: boolean
  callBack?(option: PickerOption): void
  /** Several options may be chosen together. */
  multiple?: boolean
  /**
   * Comes from the owner, since the flag is not looked up in `data` here.
   */
  flag?: string
  customColorCheckIcon?: string
  sizeCheckedIcon?: number
}

/** An option as a pill, with its flag and a check mark. */
export const ItemSelectBorder = memo(function ItemSelectBorder(props: ItemSelectBorderProps) {
  // The mark's default size of 18 fits its box of 20 by 20. A larger `sizeCheckedIcon` needs a
  // larger box through `customWrapStyleCheckIcon`.
  const {data, checked = false, hasBorder, customColorCheckIcon = 'rgba(0, 0, 0, 0.3)', sizeCheckedIcon = 18} = props
  const {getDico} = useDictionary()
  const name = getDico(data.name)
  // `customStyleBorder` comes after the checked style: if it sets a border colour, that colour
  // also stays on a checked pill, unless `customStyleWrapSelected` sets another.
  return (
    <View style={styles.row}>
      <Touchable
        role={props.multiple ? 'checkbox' : 'radio'}
        aria-checked={checked}
        accessibilityLabel={`option-${data.id}`}
        accessibilityHint={name}
        onPress={() => props.callBack?.(data)}
        style={[
          styles.pill,
          props.customStyleItem,
          hasBorder && styles.bordered,
          checked && styles.checked,
          hasBorder && props.customStyleBorder,
          checked && props.customStyleWrapSelected,
        ]}
      >
        <Flag url={smallFlag(props.flag)} />
        <PrimaryText size={14} style={[styles.name, props.customStyleLabel]}>
          {name}
        </PrimaryText>
        {checked && (
          <View style={[styles.mark, props.customWrapStyleCheckIcon]}>
            <Glyph name="check" size={sizeCheckedIcon} color={customColorCheckIcon} />
          </View>
        )}
      </Touchable>
      {hasBorder && props.hasWithoutComponent && (
        <Icon
          name="IconCheckMyProfile"
          size={widthPercentageToDP(4)}
          color={checked && props.isDisplayCheckIcon ? STYLES.PASTEL_GREEN_1 : STYLES.TRANSPARENT}
        />
      )}
    </View>
  )
})

/**
 * The plain pill has a transparent border of the same width as the visible one, so checking an
 * option changes a colour and not the size. The radius is far more than half the height, which
 * makes the ends round however many lines the name takes.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, marginBottom: SPACING.SPACE_8},
  pill: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.TRANSPARENT,
    borderRadius: 1000,
  },
  bordered: {borderColor: STYLES.BORDER_COLOR_2},
  checked: {borderColor: STYLES.PASTEL_GREEN_1},
  name: {flex: 1},
  mark: {width: 20, height: 20, alignItems: 'center', justifyContent: 'center'},
})
