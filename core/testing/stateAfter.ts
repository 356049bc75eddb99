import type {Action} from 'redux'
import {initialState, type RootState, rootReducer} from '#/core/store/rootReducer'

/** What the store holds when these actions have gone through it, for tests. */
export const stateAfter = (...actions: Action[]) => actions.reduce<RootState>(rootReducer, initialState)
