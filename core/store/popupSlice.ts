import type {UnknownAction} from 'redux'
import type {Slice} from './requestSlice'

export interface PopupState {
  open: boolean
}

export const initialPopupState: PopupState = {open: false}

/** Makes the reducer of a popup that knows only whether it is open. A type of `sets` carries the answer as `open`. */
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
