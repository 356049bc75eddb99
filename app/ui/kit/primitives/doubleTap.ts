import type {GestureResponderEvent} from 'react-native'
import {deviceState} from '#/platform/simulation'

/** In milliseconds. Nobody reacts within this time to what the first tap did. */
const TOO_SOON = 350
/** In points. The second tap of a finger lands no further away, but a quick tap on the next row of a list does. */
const SAME_PLACE = 24

/**
 * For development builds only. Journeys press more quickly than people, and look before they press, so all their taps
 * count. A test of double taps starts the app `byHand`.
 */
const everyTapCounts = deviceState('taps.allCount', false)

interface Hit {
  control: unknown
  label: string
}

let last: (Hit & {x: number; y: number; time: number}) | undefined

/** Says whether a tap follows another one too closely to be meant for the control that it hits. */
function isStray({nativeEvent, timeStamp}: GestureResponderEvent, hit: Hit) {
  const {pageX: x, pageY: y, timestamp: time = timeStamp, detail: clicks}: Partial<Touched> = nativeEvent
  // Keyboards, screen readers and tests press without a place or, in a browser, without a click of the mouse.
  if (x === undefined || y === undefined || clicks === 0 || everyTapCounts.get()) return false
  const isSecond =
    last &&
    time - last.time < TOO_SOON &&
    // A list that moves at the first choice can bring the same row under the tap on the next one.
    (hit.control === last.control || Math.hypot(x - last.x, y - last.y) < SAME_PLACE)
  const isOther = hit.control !== last?.control || hit.label !== last?.label
  if (isSecond && isOther) return true
  // An ignored tap doesn't count here: whoever taps quickly all the time would get nowhere.
  last = {...hit, x, y, time}
  return false
}

type Touched = GestureResponderEvent['nativeEvent'] & {detail: number}
type Press = (event: GestureResponderEvent) => void

/**
 * People tap twice. If the first tap changes what stands under the finger, the second one hits what nobody has chosen:
 * another control, or the same one with another label. The returned handler ignores such a tap. The times are the
 * events' own, because a busy page handles the second tap late.
 *
 * React may keep a button, such as "continue", for the next question. Then the question needs a `key`.
 *
 * Controls with the same `series` count as one, whatever their labels. It is for those that are meant to be pressed
 * quickly one after the other, such as "skip" from page to page, or the rows of a wheel that turn under the finger. A
 * control whose `series` changes counts as another: this does the same as a `key`, but keeps the keyboard's focus.
 */
export const ifMeant =
  (press: Press, labelOf = () => '', series?: string): Press =>
  event => {
    // A key press in a browser comes as the browser's own event, which has no `nativeEvent`.
    if (!event?.nativeEvent) return press(event)
    if (!isStray(event, {control: series ?? event.currentTarget, label: series ?? labelOf()})) press(event)
  }
