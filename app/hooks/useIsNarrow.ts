import {useWindowDimensions} from 'react-native'

/** In points. */
const NARROW = 360

/** True on the narrowest phones, where elements have no space side by side. */
export const useIsNarrow = () => useWindowDimensions().width < NARROW
