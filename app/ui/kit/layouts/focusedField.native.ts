/*
 * Finds where the focused input lies in the content of a scroll view, and which part of that
 * content is visible, through three nested native measurements.
 */
import {type ScrollView, TextInput, type View} from 'react-native'
import type {FieldFrame} from './focusedField'

export function measureFieldIn(
  scroll: ScrollView,
  content: View,
  tell: (field: FieldFrame, shown: FieldFrame) => void,
) {
  const field = TextInput.State.currentlyFocusedInput()
  const frame = scroll.getNativeScrollRef()
  if (!field || !frame) return
  const ignoreOther = () => {}
  // With the frame at 100 in the window and the scrolled content at -200, the visible part starts
  // at 300.
  field.measureLayout(
    content,
    (_left, top, _width, height) =>
      content.measureInWindow((_contentLeft, contentTop) =>
        frame.measureInWindow((_shownLeft, shownTop, _shownWidth, shownHeight) =>
          tell({top, height}, {top: shownTop - contentTop, height: shownHeight}),
        ),
      ),
    ignoreOther,
  )
}
