import {type KeyboardEvent, type KeyboardEventName, Platform, Keyboard as System} from 'react-native'
import type {Keyboard, KeyboardFrame, KeyboardMove} from './keyboard'

const ios = Platform.OS === 'ios'

const frameOf = ({screenY, height}: {screenY: number; height: number}): KeyboardFrame => ({top: screenY, height})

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
  dismiss: () => System.dismiss(),
}
