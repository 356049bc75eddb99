/*
 * Turns the system's keyboard events into frames with an upper edge and a height. On iOS it
 * listens to the events sent before a movement, on Android to those sent after it, where onMove
 * never calls its listener.
 */
import {Dimensions, type KeyboardEventName, Platform, Keyboard as System} from 'react-native'
import type {Keyboard, KeyboardFrame} from './keyboard'

const ios = Platform.OS === 'ios'

/** Android leaves the navigation bar out of the keyboard's height, though the app reaches under both. */
const frameOf = ({screenY: top, height}: {screenY: number; height: number}): KeyboardFrame => ({
  top,
  height: ios ? height : Math.max(height, Dimensions.get('screen').height - top),
})

function on(event: KeyboardEventName, hear: (frame: KeyboardFrame) => void) {
  const subscription = System.addListener(event, ({endCoordinates}) => hear(frameOf(endCoordinates)))
  return () => subscription.remove()
}

export const keyboard: Keyboard = {
  onShow: hear => on(ios ? 'keyboardWillShow' : 'keyboardDidShow', hear),
  onHide: hear => on(ios ? 'keyboardWillHide' : 'keyboardDidHide', () => hear()),
  onMove: hear => (ios ? on('keyboardWillChangeFrame', hear) : () => {}),
  height() {
    const shown = System.isVisible() && System.metrics()
    // Corrected like the events: on an Android screen 900 high with the keyboard's top at 600, a
    // reported 252 becomes 300.
    return shown ? frameOf(shown).height : 0
  },
  dismiss: () => System.dismiss(),
}
