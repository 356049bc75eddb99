import {type ScrollView, TextInput, type View} from 'react-native'
import type {FieldFrame} from './focusedField'

const focusedField = () => TextInput.State.currentlyFocusedInput()

export const isFieldFocused = () => Boolean(focusedField())

export function measureFocusedField(tell: (frame: FieldFrame) => void) {
  focusedField()?.measureInWindow((_left, top, _width, height) => tell({top, height}))
}

export function measureFieldIn(
  scroll: ScrollView,
  content: View,
  tell: (field: FieldFrame, shown: FieldFrame) => void,
) {
  const field = focusedField()
  const frame = scroll.getNativeScrollRef()
  if (!field || !frame) return
  const ignoreOther = () => {}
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
