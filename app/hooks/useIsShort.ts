import {useWindowDimensions} from 'react-native'

/** In points. */
const SHORT = 700

/** True on the lowest screens, where a page leaves out or shrinks what only decorates it. */
export const useIsShort = () => useWindowDimensions().height < SHORT
