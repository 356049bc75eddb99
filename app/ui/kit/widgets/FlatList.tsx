import type {Ref} from 'react'
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native'
import {ScrollView, type ScrollViewProps} from './ScrollView'

export type FlatListHandle<Item> = PlainFlatList<Item>

export const renderScrollComponent = (props: object) => <ScrollView {...(props as ScrollViewProps)} />

const idOrPlace = (item: unknown, index: number) => String((item as {id?: unknown} | null)?.id ?? index)

/**
 * The list component for all long lists. It first draws ten rows, then more in steps, and only rows within three
 * heights of the visible ones. With `onRefresh` and `refreshing` it can be pulled by finger or mouse. It needs a
 * limited height: put content above the rows into `ListHeaderComponent`, not into a scroll view around the list.
 */
export const FlatList = <Item,>(props: FlatListProps<Item> & {ref?: Ref<FlatListHandle<Item>>}) => (
  <PlainFlatList
    renderScrollComponent={renderScrollComponent}
    keyExtractor={idOrPlace}
    initialNumToRender={10}
    windowSize={7}
    keyboardShouldPersistTaps="handled"
    {...props}
  />
)
