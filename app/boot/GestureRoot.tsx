/** Phones need a root for their gestures, from the library that must be loaded before all others. Browsers don't. */
export {View as GestureRoot} from 'react-native'
