import {device} from './device'
import {listeners, type Unsubscribe} from './listeners'
import {simulate} from './simulation'

/** Where the keyboard lies: its upper edge on the screen, and its height. */
export interface KeyboardFrame {
  top: number
  height: number
}

export interface Keyboard {
  /** Called before the keyboard moves on iOS, and after it on Android. */
  onShow(hear: (frame: KeyboardFrame) => void): Unsubscribe
  onHide(hear: () => void): Unsubscribe
  /** iOS only: any movement, and a change of size while shown. */
  onMove(hear: (frame: KeyboardFrame) => void): Unsubscribe
  /** How much of the window it covers now. */
  height(): number
  dismiss(): void
}

const shows = listeners<[KeyboardFrame]>()
const hides = listeners()
const moves = listeners<[KeyboardFrame]>()
let height = 0

function moveTo(next: number) {
  const frame = {top: device.windowHeight() - next, height: next || height}
  const wasShown = height > 0
  height = next
  if (next && !wasShown) shows.tell(frame)
  if (!next && wasShown) hides.tell()
  if (device.os === 'ios') moves.tell(frame)
}

/**
 * A browser keeps the focused field above its keyboard by itself. If the app heard of that keyboard, the field would
 * move twice. So only the simulated one is reported.
 */
export const keyboard: Keyboard = {
  onShow: shows.add,
  onHide: hides.add,
  onMove: moves.add,
  height: () => height,
  dismiss() {
    const focused = globalThis.document?.activeElement
    // A button keeps its focus, or the next Tab would begin at the page's top.
    if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur()
    if (height) moveTo(0)
  },
}

export const controls = simulate('keyboard', {
  shows: (withHeight = 300) => moveTo(withHeight),
  hides: () => moveTo(0),
})
