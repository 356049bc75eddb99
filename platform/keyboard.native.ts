import {Dimensions, type KeyboardEvent, type KeyboardEventName, Platform, Keyboard as System} from 'react-native'
import type {Keyboard, KeyboardFrame, KeyboardMove} from './keyboard'

const ios = Platform.OS === 'ios'

/** Android leaves the navigation bar out of the keyboard's height, though the app reaches under both. */
const frameOf = ({screenY: top, height}: {screenY: number; height: number}): KeyboardFrame => ({
  top,
  height: ios ? height : Math.max(height, Dimensions.get('screen').height - top),
})

/** Android reports only where the keyboard ends. It comes from below. */
function moveOf({startCoordinates, endCoordinates}: KeyboardEvent): KeyboardMove {
  const end = frameOf(endCoordinates)
  return {start: startCoordinates ? frameOf(startCoordinates) : {...end, top: end.top + end.height}, end}
}

function on(event: KeyboardEventName, hear: (move: KeyboardMove) => void) {
  const subscription = System.addListener(event, report => hear(moveOf(report)))
  return () => subscription.remove()
}

export const keyboard: Keyboard = {
  onShow: hear => on(ios ? 'keyboardWillShow' : 'keyboardDidShow', hear),
  onHide: hear => on(ios ? 'keyboardWillHide' : 'keyboardDidHide', () => hear()),
  onMove: hear => (ios ? on('keyboardWillChangeFrame', hear) : () => {}),
  height() {
    const shown = System.isVisible() && System.metrics()
    return shown ? frameOf(shown).height : 0
  },
  dismiss: () => System.dismiss(),
}
