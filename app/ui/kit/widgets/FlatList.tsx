import {type ReactElement, type Ref, useMemo} from 'react'
import {type FlatListProps, type ListRenderItem, type ListRenderItemInfo, FlatList as PlainFlatList} from 'react-native'
import {Rescue} from '../layouts/Rescue'
import {ScrollView, type ScrollViewProps} from './ScrollView'

export type FlatListHandle<Item> = PlainFlatList<Item>

export const renderScrollComponent = (props: object) => <ScrollView {...(props as ScrollViewProps)} />

const idOrPlace = (item: unknown, index: number) => String((item as {id?: unknown} | null)?.id ?? index)

const Row = <Item,>({draw, ...info}: ListRenderItemInfo<Item> & {draw: ListRenderItem<Item>}) => draw(info)

/** A row that can't be drawn is left out. */
const rescuedRows =
  <Item,>(draw: ListRenderItem<Item>) =>
  (info: ListRenderItemInfo<Item>): ReactElement => (
    <Rescue of={info.item}>
      <Row {...info} draw={draw} />
    </Rescue>
  )

/**
 * The list component for all long lists. It first draws ten rows, then more in steps, and only rows within three
 * heights of the visible ones. With `onRefresh` and `refreshing` it can be pulled by finger or mouse. It needs a
 * limited height: put content above the rows into `ListHeaderComponent`, not into a scroll view around the list.
 */
export function FlatList<Item>(props: FlatListProps<Item> & {ref?: Ref<FlatListHandle<Item>>}) {
  const {renderItem} = props
  const renderRow = useMemo(() => renderItem && rescuedRows(renderItem), [renderItem])
  return (
    <PlainFlatList
      renderScrollComponent={renderScrollComponent}
      keyExtractor={idOrPlace}
      initialNumToRender={10}
      windowSize={7}
      keyboardShouldPersistTaps="handled"
      {...props}
      renderItem={renderRow}
    />
  )
}
