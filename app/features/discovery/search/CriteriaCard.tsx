/*
 * Shows search criteria as chips on two kinds of card. `ChosenCriteria` is the live view of the
 * form: one line that scrolls sideways, with a working cross on each chip. `CriteriaCard` shows a
 * saved search: its chips wrap, a long list starts collapsed, and the card as a whole can be
 * pressed. Both turn the entries of `criterias` into words with `chipText`, which needs the
 * reference lists and the unit of height, and both draw them with `Chip`.
 */
import {type ReactNode, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {selectBrandLengthUnit} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  CaptionText,
  Glyph,
  RowSpace,
  ScrollView,
  type ScrollViewHandle,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import {chipText} from './chipText'
import {type Criterion, hasValue} from './criteriaRules'
import type {CriteriaReferenceLists} from './useCriteriaLists'

interface CriteriaCardProps {
  title: string
  criterias: SearchForm
  /**
   * Reference lists for `chipText`, which words the chips.
   */
  data: CriteriaReferenceLists
}

interface SavedCriteriaProps extends CriteriaCardProps {
  /** Called for a press anywhere except on the card's buttons. */
  onPress: () => void
  /**
   * Drawn above the card's own button, so a press on it doesn't count as a press on the card.
   */
  menu: ReactNode
}

/**
 * The number of criteria up to which a saved search is shown in full: six are not collapsed, seven
 * are.
 */
const COLLAPSED = 6
const CROSS = 14
/**
 * The touch area around the cross on each side: (44 - 14) / 2 = 15, which makes 15 + 14 + 15 = 44
 * in total.
 */
const CROSS_REACH = (44 - CROSS) / 2

interface ChosenCriteriaProps extends CriteriaCardProps {
  onRemove: (name: Criterion) => void
}

/**
 * The criteria that are chosen in the form, each with a cross that removes it. The card is always shown with the same
 * height, so that the fields below it don't move.
 */
export function ChosenCriteria({title, criterias, data, onRemove}: ChosenCriteriaProps) {
  const {getDico} = useDictionary()
  const unit = useAppSelector(selectBrandLengthUnit)
  // Criteria without a text are dropped here and not only in `Chip`, because the number of chips
  // decides about the placeholder and about scrolling.
  const chips = (Object.entries(criterias) as [Criterion, unknown][])
    .map(([name, value]) => ({name, text: chipText(name, value, data, unit)}))
    .filter(({text}) => text)

  const scroll = useRef<ScrollViewHandle>(null)
  // The number of chips at the last layout. It starts with the current number, so opening the form
  // with criteria already chosen doesn't scroll, and as a ref it changes without a render.
  const count = useRef(chips.length)
  // Runs when the size of the content changes, because only then is the new chip laid out and the
  // end of the line known. From 3 chips to 4 it scrolls to the end; from 4 to 3 it leaves the
  // position alone and only notes the number.
  function showLast() {
    if (chips.length > count.current) scroll.current?.scrollToEnd()
    // Must come after the comparison, which needs the previous number.
    count.current = chips.length
  }
  return (
    <View style={[styles.card, styles.chosen]}>
      <BodyText fontFamily={STYLES.FONT_WORKSANS_B} style={styles.chosenTitle}>
        {title}
      </BodyText>
      <ScrollView
        ref={scroll}
        horizontal
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={showLast}
        contentContainerStyle={styles.line}
      >
        {chips.map(({name, text}) => (
          <Chip key={name} text={text} onRemove={() => onRemove(name)} />
        ))}
        {!chips.length && (
          <CaptionText color={STYLES.GRAY_COLOR_2} style={styles.none}>
            {getDico('no_matter')}
          </CaptionText>
        )}
      </ScrollView>
    </View>
  )
}

/** The criteria of a saved search, as chips below its name. */
export function CriteriaCard({title, criterias, data, onPress, menu}: SavedCriteriaProps) {
  const {getDico} = useDictionary()
  const unit = useAppSelector(selectBrandLengthUnit)
  const [isExpanded, setExpanded] = useState(false)
  // Held by the card because its button is a sibling of the content, not its parent, and so can't
  // dim it by itself.
  const [isPressed, setPressed] = useState(false)
  const entries = Object.entries(criterias) as [Criterion, unknown][]
  // Counts only criteria that have a value, so empty ones don't bring up the link for showing
  // more.
  const isLong = entries.filter(([, value]) => hasValue(value)).length > COLLAPSED
  const shown = isLong && !isExpanded ? entries.slice(0, COLLAPSED) : entries

  // A button can't contain buttons, so the card's own button lies below the content, which lets touches through.
  return (
    <View style={[styles.card, isPressed && styles.pressed]}>
      <Touchable
        accessibilityLabel="filter"
        accessibilityHint={title}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={StyleSheet.absoluteFill}
      />
      <RowSpace pointerEvents="box-none" style={styles.header}>
        <View pointerEvents="none" style={styles.title}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_B}>{title}</BodyText>
        </View>
        {menu}
      </RowSpace>
      <View pointerEvents="box-none" style={styles.chips}>
        {shown.map(([name, value]) => (
          <Chip key={name} text={chipText(name, value, data, unit)} />
        ))}
        {isLong && (
          <Touchable
            accessibilityLabel={isExpanded ? 'show-less-criteria' : 'show-more-criteria'}
            hitSlop={14}
            onPress={() => setExpanded(!isExpanded)}
          >
            <CaptionText style={styles.link}>{getDico(isExpanded ? 'show_less' : 'show_more')}</CaptionText>
          </Touchable>
        )}
      </View>
    </View>
  )
}

/**
 * Without `onRemove` the cross is a mere picture and the chip ignores touches, so that a press
 * reaches the card's button below. With it, the cross is a button of its own.
 */
function Chip({text, onRemove}: {text: string; onRemove?: () => void}) {
  const {getDico} = useDictionary()
  // Lets `CriteriaCard` pass its entries without checking first whether there are words for them.
  if (!text) return null
  return (
    <View
      role="group"
      accessibilityLabel="save-search-item"
      pointerEvents={onRemove ? 'auto' : 'none'}
      style={styles.chip}
    >
      {onRemove ? (
        <Touchable
          accessibilityLabel="remove-filter-criteria"
          accessibilityHint={`${getDico('delete')}, ${text}`}
          hitSlop={CROSS_REACH}
          onPress={onRemove}
        >
          <Glyph name="close" size={CROSS} />
        </Touchable>
      ) : (
        <Glyph name="close" size={CROSS} color={STYLES.PASTEL_GREEN_4} />
      )}
      <CaptionText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.chipText}>
        {text}
      </CaptionText>
    </View>
  )
}

/**
 * `chosen` has to follow `card` in the style list, because it takes away the side padding. The
 * title and the scrolling line bring their own instead, so chips can slide up to the card's edges.
 * `maxWidth` on a chip and `flexShrink` on its text keep a long text inside the card.
 */
const styles = StyleSheet.create({
  card: {gap: SPACING.SPACE_12, padding: SPACING.SPACE_16, borderRadius: 16, backgroundColor: STYLES.WHITE},
  pressed: {opacity: 0.7},
  chosen: {gap: 0, paddingHorizontal: 0, paddingBottom: SPACING.SPACE_8},
  chosenTitle: {paddingHorizontal: SPACING.SPACE_16},
  // As high as the touch area of a cross.
  line: {minHeight: 44, alignItems: 'center', gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  none: {paddingVertical: SPACING.SPACE_8},
  header: {gap: SPACING.SPACE_12},
  title: {flex: 1},
  chips: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: SPACING.SPACE_8},
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    paddingRight: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_8,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  chipText: {flexShrink: 1},
  link: {textDecorationLine: 'underline'},
})
