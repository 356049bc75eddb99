import {useSelector, useStore} from 'react-redux'
import type {RootState} from '#/core/store/rootReducer'

export const useAppSelector = useSelector.withTypes<RootState>()

/** For event handlers, which read the current state without rendering the component at each change. */
export const useAppStore = () => useStore<RootState>()
