import type {Ref} from 'react'
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native'
import {ScrollView, type ScrollViewProps} from './ScrollView'

export type FlatListHandle<Item> = PlainFlatList<Item>

export const renderScrollComponent = (props: object) => <ScrollView {...(props as ScrollViewProps)} />

const idOrPlace = (item: unknown, index: number) => String((item as {id?: unknown} | null)?.id ?? index)

/**
 * The one list for everything long. It draws ten rows at once, more in steps, and only ever those within three heights
 * of what is seen. With `onRefresh` and `refreshing` it can be pulled, by finger or mouse. It needs a bounded height:
 * what stands above its rows goes into `ListHeaderComponent`, not into a scroll view around it.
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
