/** iOS can't open a second dialog over an open one, but the app can draw over its whole window. */
export {FullWindowOverlay as AboveDialogs} from 'react-native-screens'
