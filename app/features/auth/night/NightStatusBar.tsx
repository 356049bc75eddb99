import {useIsFocused} from '@react-navigation/native'
import {StatusBar} from 'react-native'

/** Light signs on the night sky. The screen stays mounted under the white ones that follow, where nobody could read them. */
export const NightStatusBar = () => useIsFocused() && <StatusBar barStyle="light-content" />
