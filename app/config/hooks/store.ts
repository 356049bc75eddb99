import {useSelector, useStore} from 'react-redux'
import type {RootState} from '#/core/store/rootReducer'

export const useAppSelector = useSelector.withTypes<RootState>()

/** For handlers, which want the state at the moment of the press and no redraw before. */
export const useAppStore = () => useStore<RootState>()
