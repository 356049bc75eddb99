import {useRef} from 'react'
import type {LayoutChangeEvent, ScrollView, View} from 'react-native'
import {measureFieldIn} from './focusedField'

/** Under the field, for the button that sends it or the words that belong to it. */
const BELOW = 120
const ABOVE = 16

function showField(scroll: ScrollView, content: View) {
  measureFieldIn(scroll, content, (field, shown) => {
    const lowest = field.top - ABOVE
    const wanted = Math.min(field.top + field.height + BELOW - shown.height, lowest)
    if (wanted > shown.top) scroll.scrollTo({y: wanted, animated: false})
  })
}

/** Whenever a scroll view gets lower, as it does for the keyboard, the field that is being typed in stays in sight. */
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
