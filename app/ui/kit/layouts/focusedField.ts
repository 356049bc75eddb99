import {screenCorner} from '../primitives/measureOnScreen'

/** Where the field that is being typed in lies in the window. */
export interface FieldFrame {
  top: number
  height: number
}

function focusedField() {
  const focused = document.activeElement
  return focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement ? focused : undefined
}

export const isFieldFocused = () => Boolean(focusedField())

export function measureFocusedField(tell: (frame: FieldFrame) => void) {
  const frame = focusedField()?.getBoundingClientRect()
  if (frame) tell({top: frame.top - screenCorner().top, height: frame.height})
}
