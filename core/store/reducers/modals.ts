/*
 * Keeps which modal is on screen and which names wait, once for the main screen and once for the
 * search screen. Both reducers react to their own action types but call the same helpers, `add`
 * and `activate`, so the two states stay separate under one set of rules. Smaller flags get their
 * own reducers, some of them built with `popupSlice`. `modalReducers` gathers them all under their
 * state keys.
 */
import {
  BatchLandingMessageTypes,
  IncognitoTooltipTypes,
  ModalTypes,
  SearchScreenModalTypes,
  SetLastFreeInvitationModalTypes,
} from '../actions/modals'
import type {ActionsOf} from '../actionsOf'
import {keptAtLogout} from '../keptAtLogout'
import {popupSlice} from '../popupSlice'

type Action = ActionsOf<typeof import('../actions/modals')>

/** One modal on screen at a time, the others wait their turn. The screen that shows them picks the next. */
export interface ModalState {
  active: string
  queue: readonly string[]
}

export const initialModalState: ModalState = {active: '', queue: []}
export const initialEmailValidationPopupState = {open: false, content: ''}
export const initialVerifyPhonePopupState = {open: false, isUpdate: false}

function add(state: ModalState, name: string): ModalState {
  // A name is refused while it waits or is on screen. An empty `active` means no modal, so it does
  // not count as a match. A refused name gets the same object back, so a comparison by reference
  // sees no change.
  const isKnown = state.queue.includes(name) || (name !== '' && name === state.active)
  return isKnown ? state : {...state, queue: [...state.queue, name]}
}

/**
 * The modal that was active is dropped, not queued again: 'welcome' active with ['evolve',
 * 'comeback'] becomes 'comeback' active with ['evolve']. An empty name closes the modal.
 */
const activate = (state: ModalState, name: string): ModalState => ({
  ...state,
  active: name,
  queue: state.queue.filter(waiting => waiting !== name),
})

export function ModalReducer(state = initialModalState, action: Action): ModalState {
  switch (action.type) {
    case ModalTypes.ADD_MODAL_QUEUE:
      return add(state, action.name)
    case ModalTypes.SET_ACTIVE_MODAL:
      return activate(state, action.name)
    case ModalTypes.CLEAR_MODAL_QUEUE:
      // This also takes the active modal off the screen.
      return initialModalState
    default:
      return state
  }
}

export function SearchScreenModalReducer(state = initialModalState, action: Action): ModalState {
  switch (action.type) {
    case SearchScreenModalTypes.ADD_MODAL_QUEUE_SEARCH_SCREEN:
      return add(state, action.name)
    case SearchScreenModalTypes.SET_ACTIVE_MODAL_SEARCH_SCREEN:
      return activate(state, action.name)
    case SearchScreenModalTypes.CLEAR_MODAL_QUEUE_SEARCH_SCREEN:
      return initialModalState
    default:
      return state
  }
}

const initialHighlightInvitationState = {displayed: false}

export function HighlightInvitationModalReducer(state = initialHighlightInvitationState, action: Action) {
  return action.type === ModalTypes.SET_IS_HIGHLIGHT_INVITATION_DISPLAYED ? {displayed: action.displayed} : state
}

export const IncognitoTooltipReducer = popupSlice({sets: [IncognitoTooltipTypes.DISPLAY_INCOGNITO_TOOLTIP]})

export const LastFreeInvitationModalReducer = popupSlice({
  sets: [SetLastFreeInvitationModalTypes.SET_LAST_FREE_INVITATION_MODAL],
})

export const BatchLandingMessageReducer = popupSlice({
  sets: [BatchLandingMessageTypes.SET_BATCH_LANDING_MESSAGE_SHOW],
})

export const modalReducers = {
  modal: ModalReducer,
  searchScreenModal: SearchScreenModalReducer,
  highlightInvitationModal: HighlightInvitationModalReducer,
  inconigtoTooltip: IncognitoTooltipReducer,
  lastFreeInvitationModal: LastFreeInvitationModalReducer,
  batchLandingMessage: keptAtLogout(BatchLandingMessageReducer),
}
