import {useWindowDimensions} from 'react-native'

/** In points. */
const SHORT = 700
const TINY = 660

/** True on the lowest screens, where a page leaves out or shrinks what only decorates it. */
export const useIsShort = () => useWindowDimensions().height < SHORT

/** True where even a small picture would push out of sight what a page is about. */
export const useIsTiny = () => useWindowDimensions().height < TINY
