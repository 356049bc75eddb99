import {useRef} from 'react'
import type {LayoutChangeEvent} from 'react-native'

/** Keeps a button as large as its label made it, while a spinner replaces the label. */
export function useHeldSize(isLoading?: boolean) {
  const size = useRef<{width: number; height: number}>(undefined)

  function onLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
    const {width, height} = layout
    if (!isLoading && width && height) size.current = {width, height}
  }
  return {onLayout, heldSize: isLoading ? size.current : undefined}
}
