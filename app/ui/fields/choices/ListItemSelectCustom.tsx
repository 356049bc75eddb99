/*
 * Shows the highlighted options and the others as one list for a form's field, with a search field
 * and chips if asked for. The choice is kept in local state that is fed with the form's value. A
 * tap on a pill or a chip asks `afterSelecting` for the next choice, which is stored here and,
 * depending on `showValidate`, also written into the form. A search narrows the list but not the
 * chips.
 */
import {type ReactNode, useMemo} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {useIsTyping} from '../../kit/layouts/useKeyboardHeight'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {Input} from '../binding'
import {InputBordered} from '../text/InputBordered'
import {useFollowing} from '../useFollowing'
import {type ChipStyles, ChosenChips} from './chips'
import {ItemSelectBorder, type ItemSelectLooks} from './ItemSelectBorder'
import {fillsRoom, type ListSettings, OptionList} from './OptionList'
import {
  type Choice,
  distinct,
  flagOf,
  idsOf,
  isList,
  NO_OPTIONS,
  type OptionId,
  optionsIn,
  type PickerOption,
  sameAsText,
} from './options'
import {type Search, useChoiceInSight, useFound, useSearchText} from './search'
import {afterSelecting, type SelectionRules} from './taps'
import {useTap} from './useTap'

/**
 * The list's props extend this, so it passes itself whole as `looks`.
 */
interface SearchLooks {
  placeholder?: string
  customPlaceholderColor?: string
  IconStartSearch?: ReactNode
  boxInputStyle?: StyleProp<ViewStyle>
  searchInputStyle?: StyleProp<TextStyle>
  searchInputContainerStyle?: StyleProp<ViewStyle>
}

interface ListItemSelectCustomProps extends SelectionRules, SearchLooks, ItemSelectLooks, ChipStyles {
  input: Input<Choice>
  data?: readonly PickerOption[]
  /** Listed first. */
  highlightData?: readonly PickerOption[]
  /** False: each choice is written into the form at once. Otherwise the list only keeps it. */
  showValidate?: boolean
  canSearch?: boolean
  /** Shows the chosen options as chips above the list. */
  showSelected?: boolean
  selectedListStyle?: StyleProp<ViewStyle>
  checkIconColor?: string
  /**
   * Spread before the list's own props, so it can't replace the options or how they are drawn. Its
   * style is the exception: it is laid over the one set here.
   */
  propFlatlist?: ListSettings
  displayIndicator?: boolean
  customStyleWrap?: StyleProp<ViewStyle>
  customStyleWrapContent?: StyleProp<ViewStyle>
  customWrapStyleItemSelect?: StyleProp<ViewStyle>
}

/**
 * Only the setter of the search text is used, as the input isn't given its text back. The
 * placeholder doubles as the input's name for screen readers.
 */
function SearchField({looks, ...search}: Search & {looks: SearchLooks}) {
  const [, setTyped] = useSearchText(search)
  return (
    <InputBordered
      onChange={setTyped}
      placeholder={looks.placeholder}
      accessibilityLabel={looks.placeholder}
      customPlaceholderColor={looks.customPlaceholderColor ?? STYLES.PASTEL_GREEN_2}
      IconStart={looks.IconStartSearch}
      textInputProps={{autoCorrect: false, returnKeyType: 'search'}}
      boxInputStyle={looks.boxInputStyle}
      inputStyle={[styles.searchText, looks.searchInputStyle]}
      containerStyle={[styles.search, looks.searchInputContainerStyle]}
    />
  )
}

/** A long list in a form, such as that of the countries. */
export function ListItemSelectCustom(props: ListItemSelectCustomProps) {
  const {input, data = NO_OPTIONS, highlightData = NO_OPTIONS, showValidate = true, propFlatlist} = props
  const {getDico} = useDictionary()
  // Rebuilt only when one of the two lists is a new array. A caller that creates its arrays in
  // each render loses that, and the search gets new options each time.
  const options = useMemo(() => distinct([...highlightData, ...data]), [highlightData, data])
  const {found, searched, onSearch, onTouch} = useFound(options)
  // Pills and chips follow this local choice and not `input.value`. While `showValidate` is true,
  // which is the default, nothing here writes it into the form.
  const [selection, setSelection] = useFollowing(input.value)

  // The one way to change the choice. `useChoiceInSight` gets it as its `onChange` too, so a
  // change from there obeys `showValidate` just like a tap.
  function select(next: Choice) {
    setSelection(next)
    if (!showValidate) input.onChange(next)
  }
  const {onType, ownChoice} = useChoiceInSight({
    data: options,
    value: selection,
    onChange: select,
    multiple: props.multiSelect,
  })

  // The rules also receive the field's name. If they return the selection itself, the tap changes
  // nothing and the form isn't written to; the comparison is by identity, so a new list with equal
  // ids does count.
  function choose(id: OptionId) {
    const next = afterSelecting(ownChoice(), id, props, input.name)
    if (next !== selection) select(next)
  }
  // While someone types, the list gives up its minimum height of 182 and can shrink when there is
  // little room.
  const isSearching = useIsTyping()
  // A pill hands over its whole option, of which only the id is needed. Chips give the id alone
  // and call `choose` directly.
  const tap = useTap(({id}: PickerOption) => choose(id))

  // `isAlphabet` turns the option itself into a heading that can't be tapped. `isHighlight` adds a
  // heading above an option that stays a normal pill, so it belongs on the first of the popular
  // ones only, or the heading would be repeated.
  const renderOption = (option: PickerOption) => (
    <>
      {option.isHighlight && <PrimaryText style={styles.heading}>{getDico('most_popular_origins')}</PrimaryText>}
      {option.isAlphabet ? (
        <PrimaryText role="heading" style={styles.heading}>
          {getDico(option.name)}
        </PrimaryText>
      ) : (
        <ItemSelectBorder
          data={option}
          flag={flagOf(option)}
          checked={idsOf(selection).includes(option.id)}
          multiple={props.multiSelect}
          callBack={tap}
          hasBorder={props.hasBorder}
          hasWithoutComponent={props.hasWithoutComponent}
          isDisplayCheckIcon={props.isDisplayCheckIcon}
          customColorCheckIcon={props.checkIconColor}
          customStyleItem={props.customStyleItem}
          customStyleBorder={props.customStyleBorder}
          customStyleLabel={props.customStyleLabel}
          customStyleWrapSelected={props.customStyleWrapSelected}
          customWrapStyleCheckIcon={props.customWrapStyleCheckIcon}
        />
      )}
    </>
  )

  // A list of answers and a single one are looked up differently, but both in `options` and not in
  // `found`, so chips outlast a search. Tapping a chip runs the same rules as tapping its pill,
  // and these decide whether the option is removed.
  return (
    <View style={[fillsRoom, props.customStyleWrap]}>
      {props.canSearch && <SearchField {...{onSearch, onType}} looks={props} />}
      <View style={[fillsRoom, props.customStyleWrapContent]}>
        {props.showSelected && (
          <ChosenChips
            options={
              isList(selection) ? optionsIn(options, selection) : options.filter(({id}) => sameAsText(id, selection))
            }
            onPress={choose}
            style={[styles.chips, props.selectedListStyle]}
            chipStyle={props.chipStyle}
            chipTextStyle={props.chipTextStyle}
            chipCloseStyle={props.chipCloseStyle}
          />
        )}
        <OptionList
          {...propFlatlist}
          options={found}
          searched={searched}
          onTouch={onTouch}
          renderOption={renderOption}
          displayIndicator={props.displayIndicator}
          style={[!isSearching && styles.list, propFlatlist?.style]}
          wrapStyle={props.customWrapStyleItemSelect}
        />
      </View>
    </View>
  )
}

/**
 * The headings' line height of 44 equals the minimum height of a pill, so both kinds of row keep
 * the same rhythm.
 */
const styles = StyleSheet.create({
  search: {minHeight: 48, marginBottom: SPACING.SPACE_16, borderRadius: 1000, borderColor: STYLES.BORDER_COLOR_2},
  searchText: {fontSize: 14, color: STYLES.PASTEL_GREEN_2},
  chips: {marginBottom: SPACING.SPACE_16},
  list: {minHeight: 182},
  heading: {paddingHorizontal: SPACING.SPACE_16, lineHeight: 44, fontFamily: STYLES.FONT_WORKSANS_M},
})
