import type {UnknownAction} from 'redux'
import type {Slice} from './requestSlice'

export interface PopupState {
  open: boolean
}

export const initialPopupState: PopupState = {open: false}

/**
 * Creates the reducer of a popup that can only be open or closed. Actions of the types in `sets` contain the new state
 * as `open`.
 */
export function popupSlice({
  opens = [],
  closes = [],
  sets = [],
}: {
  opens?: readonly string[]
  closes?: readonly string[]
  sets?: readonly string[]
}): Slice<PopupState> {
  return (state = initialPopupState, action) => {
    if (opens.includes(action.type)) return {...state, open: true}
    if (closes.includes(action.type)) return {...state, open: false}
    if (sets.includes(action.type)) return {...state, open: Boolean((action as UnknownAction).open)}
    return state
  }
}
