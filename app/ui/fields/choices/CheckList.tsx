/*
 * Lists options as rows to tick, with a search box and chips of the chosen ones if asked for. The
 * options pass through `useFound`, which yields the rows to show, while the choice stays with the
 * parent. A tap on a row or on a chip ends in the same handler, which works out the next choice by
 * the rules in the props and reports it. Rows and chips change only when the parent passes the new
 * `value` back.
 */
import {memo, type ReactNode, useEffect} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {Easing, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Glyph} from '../../kit/primitives/Glyph'
import {moveTo} from '../../kit/primitives/motion'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {ScrollView} from '../../kit/widgets/ScrollView'
import {Flag} from '../country/Flag'
import {ChosenChips} from './chips'
import {fillsRoom, OptionList} from './OptionList'
import {
  type Choice,
  flagOf,
  holdsAsText,
  isList,
  NO_OPTIONS,
  type OptionId,
  optionsIn,
  type PickerOption,
  smallFlag,
} from './options'
import {SearchBox, useChoiceInSight, useFound} from './search'
import {afterTap, type CheckListRules} from './taps'
import {useTap} from './useTap'

/**
 * The inherited rules aren't read one by one here: the whole props object is handed to `afterTap`.
 */
export interface CheckListProps extends CheckListRules {
  data?: readonly PickerOption[]
  value?: Choice
  onChange?(value: Choice): void
  canSearch?: boolean
  placeholderSearch?: string
  /** Shows the chosen options as chips above the list. */
  isShowSelected?: boolean
  /** A line above the list. */
  textHighlight?: string
  /**
   * Puts a flag before each name and sets the name in 18 instead of 20.
   */
  isFlagItem?: boolean
  listStyle?: StyleProp<ViewStyle>
  /** Shown in place of a list without options. */
  whenEmpty?: ReactNode
}

interface RowProps extends Pick<CheckListProps, 'multiple' | 'isFlagItem'> {
  option: PickerOption
  isChosen: boolean
  onPress: (id: OptionId) => void
}

/**
 * Memoised because a tap changes `isChosen` for few rows while the list renders them all. This
 * helps only as long as `option` and `onPress` keep their identity between renders.
 */
const Row = memo(function Row({option, isChosen, multiple, isFlagItem, onPress}: RowProps) {
  // Stands before the early return, since React needs the same hooks in each render, whether the
  // row is a heading or an option.
  const {getDico} = useDictionary()
  if (option.type === 'section-header') {
    return (
      <PrimaryText role="heading" fontFamily={STYLES.FONT_WORKSANS_B} size={20} style={styles.letter}>
        {option.name?.toUpperCase()}
      </PrimaryText>
    )
  }
  // The role tells a screen reader whether one answer or several can be ticked.
  return (
    <Touchable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      onPress={() => onPress(option.id)}
      style={[styles.row, isChosen && styles.chosen]}
    >
      {isFlagItem && <Flag url={smallFlag(flagOf(option))} />}
      <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} size={isFlagItem ? 18 : 20} style={styles.name}>
        {getDico(option.name)}
      </PrimaryText>
      <View style={styles.mark}>{isChosen && <Glyph name="check" color={STYLES.PASTEL_GREEN_1} />}</View>
    </Touchable>
  )
})

/** How far the list is moved without a chip and with one. Further chips don't move it. */
const PLACES = [-SPACING.SPACE_12, SPACING.SPACE_24]

/**
 * Moves the list by the number of chips: 0 and 1 each have a place, while 2 or more find none in
 * `PLACES` and leave it where it is. Going from 1 to 2 and back therefore aims at the same place
 * again. Undefined means that chips play no part, and the list stays at 0.
 */
function useSlide(chips?: number) {
  const offset = useSharedValue(0)
  const place = chips === undefined ? undefined : PLACES[chips]
  useEffect(() => {
    if (place !== undefined) moveTo(offset, place, {duration: 800, easing: Easing.bounce})
  }, [offset, place])
  return useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}))
}

/** A list to choose one answer from, or several. */
export const CheckList = memo(function CheckList(props: CheckListProps) {
  const {data = NO_OPTIONS, value, multiple, isFlagItem, isShowSelected, textHighlight} = props
  const {found, searched, onSearch, onTouch} = useFound(data)
  // Only a list of answers is counted. A single answer would have no length to go by.
  const slide = useSlide(isShowSelected && isList(value) ? value.length : undefined)
  const {onType, ownChoice} = useChoiceInSight({data, value, onChange: props.onChange, multiple})
  const tap = useTap((id: OptionId) => {
    // The next choice is compared by identity. If `afterTap` hands back the very `value` it was
    // given, nothing is reported, but a new list with the same ids counts as a change.
    const next = afterTap(ownChoice(), id, props)
    if (next !== value) props.onChange?.(next)
  })

  // Comes after the hooks, which must run in each render. It looks at `data` and not at `found`,
  // so a search without a hit keeps its search box instead of being swapped for `whenEmpty`.
  if (!data.length && props.whenEmpty) return props.whenEmpty
  // The chips are taken from `data`, not from `found`, so a chosen option keeps its chip while a
  // search hides its row.
  return (
    <View style={fillsRoom}>
      {props.canSearch && <SearchBox placeholder={props.placeholderSearch} {...{onSearch, onType}} />}
      {isShowSelected && (
        <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.chips}>
          <ChosenChips options={optionsIn(data, value)} onPress={tap} />
        </ScrollView>
      )}
      <Animated.View style={[fillsRoom, slide]}>
        {Boolean(textHighlight) && (
          <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.highlight}>
            {textHighlight}
          </PrimaryText>
        )}
        <OptionList
          options={found}
          searched={searched}
          onTouch={onTouch}
          style={props.listStyle}
          renderOption={option => (
            <Row {...{option, multiple, isFlagItem}} isChosen={holdsAsText(value, option.id)} onPress={tap} />
          )}
        />
      </Animated.View>
    </View>
  )
})

/**
 * The chips take no more height than they need and scroll beyond their maximum, which leaves the
 * rest to the list. A chosen row changes its colours but not its border width, so nothing shifts
 * on a tap.
 */
const styles = StyleSheet.create({
  chips: {flexGrow: 0, flexShrink: 0, marginBottom: SPACING.SPACE_12, maxHeight: heightPercentageToDP(12)},
  highlight: {paddingHorizontal: SPACING.SPACE_16, paddingVertical: SPACING.SPACE_8},
  letter: {paddingHorizontal: SPACING.SPACE_16, paddingTop: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_8},
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    marginBottom: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 32,
  },
  chosen: {borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_5},
  name: {flex: 1},
  // The check mark's space is always reserved, so that a name doesn't wrap differently once it is chosen.
  mark: {width: 24},
})
