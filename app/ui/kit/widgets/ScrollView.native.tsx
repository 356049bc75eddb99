/*
 * Wraps React Native's scroll view with the field handling of `useFieldInSight` and a native
 * refresh control.
 */
import {useImperativeHandle} from 'react'
import {ScrollView as PlainScrollView, RefreshControl} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useFieldInSight} from '../layouts/useFieldInSight'
import type {ScrollViewProps} from './ScrollView'

export type {ScrollViewHandle, ScrollViewProps} from './ScrollView'

/** The app's scroll view. */
export function ScrollView({ref, onRefresh, refreshing, ...props}: ScrollViewProps) {
  // The hook takes the caller's `onLayout` and returns its own handler, which is the one attached
  // below.
  const {scroll, content, onLayout} = useFieldInSight(props.onLayout)
  // Passing the ref on would replace the hook's own.
  useImperativeHandle(ref, () => scroll.current)
  const refresh = onRefresh ? (
    <RefreshControl
      refreshing={Boolean(refreshing)}
      onRefresh={onRefresh}
      tintColor={STYLES.PASTEL_GREEN_1}
      colors={[STYLES.PASTEL_GREEN_1]}
    />
  ) : undefined
  // The caller's props are spread first so that they can't replace the hook's refs and layout
  // handler.
  return (
    <PlainScrollView
      {...props}
      scrollViewRef={scroll}
      innerViewRef={content}
      onLayout={onLayout}
      refreshControl={refresh}
    />
  )
}
