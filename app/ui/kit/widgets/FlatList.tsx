import type {Ref} from 'react'
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native'
import {ScrollView, type ScrollViewProps} from './ScrollView'

export const renderScrollComponent = (props: object) => <ScrollView {...(props as ScrollViewProps)} />

/** The app's list, with the scroll view of the app. */
export const FlatList = <Item,>(props: FlatListProps<Item> & {ref?: Ref<PlainFlatList<Item>>}) => (
  <PlainFlatList renderScrollComponent={renderScrollComponent} {...props} />
)
