import {useIsFocused} from '@react-navigation/native'
import {StatusBar} from 'react-native'

/**
 * Light text in the status bar, for the dark background. Only while focused: the screen stays mounted under white ones,
 * where light text would be invisible.
 */
export const NightStatusBar = () => useIsFocused() && <StatusBar barStyle="light-content" />
