/*
 * Draws one row of a form: a label, the answer below it and an arrow at the end. The row holds no
 * state and opens nothing itself; a tap only calls `onTouch`. The answer decides the layout: the
 * dictionary's "to_fill" text becomes a pill beside the label, an array becomes names with flags,
 * and other text is drawn plainly.
 */
import {memo, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {Flag} from '../country/Flag'

/**
 * Name and address together form the React key, so the same pair must not occur twice in one
 * answer.
 */
export interface ImageItem {
  urlImage: string
  /**
   * Drawn as it stands, so it has to be translated beforehand.
   */
  name: string
}

/** The props that every picker passes to its row. */
export interface RowLooks {
  label?: string
  /** An icon before the label. */
  renderLeftFilterItem?: ReactNode
  /** No line under the row. */
  isLastItem?: boolean
  labelStyle?: StyleProp<TextStyle>
  /**
   * Goes on the column with the label and the answer, while `fieldContainerStyle` goes on the
   * whole touchable row.
   */
  fieldStyle?: StyleProp<ViewStyle>
  fieldContainerStyle?: StyleProp<ViewStyle>
}

export interface FilterListItemProps extends RowLooks {
  onTouch?: () => void
  /** The answer, as a text or as flags with names. The text of "to_fill" is drawn as a pill. */
  value?: string | ImageItem[]
  /**
   * Only null or undefined gives the usual arrow; `false` leaves the end of the row empty.
   */
  iconRight?: ReactNode
  /**
   * Hides a given answer, but not the pill of a missing one.
   */
  isHiddenValue?: boolean
}

const COMMA = ', '

/**
 * Each name, its flag and its comma wrap to the next line as one unit. The last item has no comma,
 * and a name too long for the line is cut.
 */
const ImageItems = ({items}: {items: ImageItem[]}) => (
  <View style={styles.images}>
    {items.map(({name, urlImage}, index) => (
      <View key={`${name} ${urlImage}`} style={styles.imageItem}>
        <PrimaryText numberOfLines={1} style={styles.value}>
          {name}
        </PrimaryText>
        <Flag url={urlImage} size={16} />
        {index < items.length - 1 && <PrimaryText style={styles.value}>{COMMA}</PrimaryText>}
      </View>
    ))}
  </View>
)

/** A row with a question and its answer. A tap opens its picker. */
export const FilterListItem = memo(function FilterListItem(props: FilterListItemProps) {
  // `memo` compares props by identity, so a new array in `value` or a new icon element draws the
  // row again, even with equal content.
  const {value, label, renderLeftFilterItem, iconRight} = props
  const {getDico} = useDictionary()
  // Compares with the translated text, so the caller must pass the text from the same dictionary,
  // not the key. An array is never equal to it.
  const isUnanswered = value === getDico('to_fill')
  // The pill already shows the "to_fill" text, so it is not repeated below the label.
  const answer = isUnanswered || props.isHiddenValue ? undefined : value
  return (
    <Touchable
      onPress={() => props.onTouch?.()}
      style={[styles.row, !props.isLastItem && styles.line, props.fieldContainerStyle]}
    >
      {Boolean(renderLeftFilterItem) && <View style={styles.icon}>{renderLeftFilterItem}</View>}
      <View style={[styles.field, props.fieldStyle]}>
        <View style={styles.labelLine}>
          <PrimaryText fontFamily={STYLES.FONT_WORKSANS_SB} lineHeight={22} style={[styles.label, props.labelStyle]}>
            {label}
          </PrimaryText>
          {isUnanswered && (
            <View style={styles.pill}>
              <PrimaryText size={12} lineHeight={16}>
                {value}
              </PrimaryText>
            </View>
          )}
        </View>
        {Array.isArray(answer) ? (
          <ImageItems items={answer} />
        ) : (
          Boolean(answer) && <PrimaryText style={styles.value}>{answer}</PrimaryText>
        )}
      </View>
      {iconRight ?? <Icon name="IconRightEditMyProfile" width={16} height={16} />}
    </Touchable>
  )
})

/**
 * The label may shrink and its line may wrap, which lets the pill move below a long label.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: 10,
    backgroundColor: STYLES.WHITE,
  },
  line: {borderBottomWidth: 1, borderBottomColor: STYLES.BORDER_COLOR_1},
  icon: {width: 25, alignItems: 'center'},
  field: {flex: 1, gap: 2},
  labelLine: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: SPACING.SPACE_8, rowGap: 2},
  label: {flexShrink: 1},
  pill: {paddingHorizontal: 10, paddingVertical: 3, borderRadius: 11, backgroundColor: STYLES.ERROR_COLOR_BORDER},
  value: {flexShrink: 1, fontSize: 12, lineHeight: 18, color: STYLES.GRAY_COLOR_2},
  images: {flexDirection: 'row', flexWrap: 'wrap'},
  imageItem: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', columnGap: SPACING.SPACE_4},
})
