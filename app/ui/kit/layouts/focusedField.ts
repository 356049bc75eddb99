import type {ScrollView, View} from 'react-native'

export interface FieldFrame {
  top: number
  height: number
}

function focusedField() {
  const focused = document.activeElement
  return focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement ? focused : undefined
}

/**
 * Reports where the focused field lies in the content of a scroll view, and which part of that content is visible.
 * Reports nothing if the field is elsewhere.
 */
export function measureFieldIn(
  scroll: ScrollView,
  _content: View,
  tell: (field: FieldFrame, shown: FieldFrame) => void,
) {
  const field = focusedField()
  const view: HTMLElement = scroll.getScrollableNode()
  if (!field || !view.contains(field)) return
  const {top, height} = field.getBoundingClientRect()
  const shown = {top: view.scrollTop, height: view.clientHeight}
  tell({top: top - view.getBoundingClientRect().top + shown.top, height}, shown)
}
