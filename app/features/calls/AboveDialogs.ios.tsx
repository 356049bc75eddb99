/** iOS presents no second dialog beside an open one, but lets the app draw over its whole window. */
export {FullWindowOverlay as AboveDialogs} from 'react-native-screens'
