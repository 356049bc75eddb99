import {useWindowDimensions} from 'react-native'

/** In points. */
const NARROW = 360

/** On the narrowest phones what stands side by side elsewhere has to make room. */
export const useIsNarrow = () => useWindowDimensions().width < NARROW
