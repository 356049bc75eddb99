/** Phones need a root view from the gesture library, which must be loaded before all others. Browsers need none. */
export {View as GestureRoot} from 'react-native'
