import {useRef} from 'react'
import type {LayoutChangeEvent, ScrollView, View} from 'react-native'
import {measureFieldIn} from './focusedField'

/** Space below the field, for the button that sends it or the text that belongs to it. */
const BELOW = 120
const ABOVE = 16

function showField(scroll: ScrollView, content: View) {
  measureFieldIn(scroll, content, (field, shown) => {
    const lowest = field.top - ABOVE
    const wanted = Math.min(field.top + field.height + BELOW - shown.height, lowest)
    if (wanted > shown.top) scroll.scrollTo({y: wanted, animated: false})
  })
}

/** Keeps the focused field visible when a scroll view gets lower, as it does for the keyboard. */
export function useFieldInSight(onLayout?: (event: LayoutChangeEvent) => void) {
  const scroll = useRef<ScrollView>(null!)
  const content = useRef<View>(null!)
  const height = useRef(Infinity)
  return {
    scroll,
    content,
    onLayout(event: LayoutChangeEvent) {
      onLayout?.(event)
      const before = height.current
      height.current = event.nativeEvent.layout.height
      if (height.current < before) showField(scroll.current, content.current)
    },
  }
}
