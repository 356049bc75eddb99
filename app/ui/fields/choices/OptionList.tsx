import {Fragment, type ReactElement} from 'react'
import {type FlatListProps, type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {CustomScrollBar} from '../../kit/widgets/CustomScrollBar'
import {FlatList} from '../../kit/widgets/FlatList'
import {ScrollView} from '../../kit/widgets/ScrollView'
import type {PickerOption} from './options'
import {NothingFound} from './search'

export type ListSettings = Pick<
  FlatListProps<PickerOption>,
  'style' | 'contentContainerStyle' | 'scrollEnabled' | 'initialNumToRender' | 'maxToRenderPerBatch' | 'windowSize'
>

interface OptionListProps extends ListSettings {
  options: readonly PickerOption[]
  renderOption: (option: PickerOption) => ReactElement
  /** The text that the options were searched for. Each new search scrolls to the top. */
  searched?: string
  /** Called when a finger touches the list, and when it leaves it. */
  onTouch?: (isDown: boolean) => void
  displayIndicator?: boolean
  wrapStyle?: StyleProp<ViewStyle>
}

/** Up to this many rows are all drawn at once, so that the list may also stand in a page that scrolls. */
const SHORT = 30

const SCROLLING = {bounces: false, nestedScrollEnabled: true, keyboardShouldPersistTaps: 'handled'} as const

/** Rows of options beside a thin scroll bar. Of a long list only the rows near the visible ones are drawn. */
export function OptionList(props: OptionListProps) {
  const {options, renderOption, searched, onTouch, displayIndicator = true, wrapStyle, ...settings} = props
  const {initialNumToRender = 12, maxToRenderPerBatch = 8, windowSize = 7, scrollEnabled, style} = settings
  const scrolling = {
    ...SCROLLING,
    scrollEnabled,
    style,
    contentContainerStyle: [styles.rows, settings.contentContainerStyle],
  }
  return (
    <CustomScrollBar
      key={searched}
      onTouch={onTouch}
      displayIndicator={displayIndicator}
      customWrapStyle={[fillsRoom, wrapStyle]}
    >
      {options.length > SHORT ? (
        <FlatList
          {...scrolling}
          {...{initialNumToRender, maxToRenderPerBatch, windowSize}}
          data={options}
          keyExtractor={({id}) => String(id)}
          renderItem={({item}) => renderOption(item)}
        />
      ) : (
        <ScrollView {...scrolling}>
          {options.map(option => (
            <Fragment key={option.id}>{renderOption(option)}</Fragment>
          ))}
          {Boolean(searched) && !options.length && <NothingFound />}
        </ScrollView>
      )}
    </CustomScrollBar>
  )
}

/** Fills the free height of a page. In a page that scrolls, the list is as high as its rows. */
export const fillsRoom = {flexGrow: 1, flexShrink: 1}

const styles = StyleSheet.create({
  // The padding leaves room for the ring of the keyboard's focus.
  rows: {padding: 2},
})
