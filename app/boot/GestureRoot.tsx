/** Phones need a root view from the gesture library. Browsers need none. */
export {View as GestureRoot} from 'react-native'
