/*
 * Splits the options that match the search into chosen chips on top and offered ones below.
 * Tapping an offered chip adds it, tapping a chosen one removes it, and either way the parent
 * receives the complete new list. The parent holds the choice, so a chip changes groups only once
 * `value` has changed.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {ScrollView} from '../../kit/widgets/ScrollView'
import {ChosenChips, OfferedChips} from './chips'
import {fillsRoom} from './OptionList'
import {
  type Choice,
  isFull,
  isList,
  NO_OPTIONS,
  type OptionId,
  optionsIn,
  type PickerOption,
  withoutAsText,
} from './options'
import {NothingFound, SearchBox, useFound} from './search'
import {useTap} from './useTap'

export interface ChipListProps {
  data?: readonly PickerOption[]
  value?: Choice
  onChange?(value: OptionId[]): void
  /**
   * Once it is reached, taps on offered chips do nothing, while chosen ones can still be removed.
   */
  maxChoice?: number
  canSearch?: boolean
}

/** Short answers, of which several can be chosen. The chosen ones stand above the others. */
export const ChipList = memo(function ChipList({
  data = NO_OPTIONS,
  value,
  onChange,
  maxChoice,
  canSearch,
}: ChipListProps) {
  const {found, searched, onSearch} = useFound(data)
  // A search hides chosen chips too, but they remain in `value`.
  const chosen = optionsIn(found, value)

  const add = useTap((id: OptionId) => {
    // Adds to `value` rather than to `chosen`, or choices hidden by a search would be lost. [3, 5]
    // and a tap on 8 give [3, 5, 8]; a value that isn't a list is replaced by [8].
    if (!isFull(value, maxChoice)) onChange?.(isList(value) ? [...value, id] : [id])
  })

  return (
    <View style={fillsRoom}>
      {canSearch && <SearchBox onSearch={onSearch} />}
      <ChosenChips options={chosen} onPress={id => onChange?.(withoutAsText(value, id))} style={styles.chosen} />
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        <OfferedChips options={found.filter(option => !chosen.includes(option))} onPress={add} style={styles.offered} />
        {Boolean(searched) && !found.length && <NothingFound />}
      </ScrollView>
    </View>
  )
})

const styles = StyleSheet.create({
  chosen: {paddingHorizontal: 2, marginBottom: SPACING.SPACE_24},
  offered: {padding: 2},
})
