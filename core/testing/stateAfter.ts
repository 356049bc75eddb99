import type {Action} from 'redux'
import {initialState, type RootState, rootReducer} from '#/core/store/rootReducer'

/** The store's state after these actions. */
export const stateAfter = (...actions: Action[]) => actions.reduce<RootState>(rootReducer, initialState)
