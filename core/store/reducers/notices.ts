/*
 * Holds what the app tells the member outside the normal screens: modals that take turns, toasts,
 * the membership notice and the errors of the service. The modals of the main and the search
 * screen share the helpers `add` and `activate` but not their state. Errors follow two paths, a
 * plain flag in `CatchErrorReducer` and a code with a text in `SystemErrorReducer`, which may
 * refuse a newer error. `noticesReducers` binds the reducers to their state keys and wraps some of
 * them in `keptAtLogout`.
 */
import {
  BatchLandingMessageTypes,
  CatchErrorTypes,
  DisplayMessageTypes,
  IncognitoTooltipTypes,
  ModalTypes,
  type RestrictedFeature,
  SearchScreenModalTypes,
  SetLastFreeInvitationModalTypes,
  SystemErrorTypes,
} from '#/core/store/actions/notices'
import type {ActionsOf} from '#/core/store/actionsOf'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {popupSlice} from '#/core/store/popupSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/notices')>

/** Shows one modal at a time, while the others wait. The screen that shows them chooses the next. */
export interface ModalState {
  /**
   * Empty while no modal is on screen.
   */
  active: string
  queue: readonly string[]
}

export const initialModalState: ModalState = {active: '', queue: []}
/**
 * This popup state and the next one are used by the reducers in `myProfile`, which return them on
 * closing.
 */
export const initialEmailValidationPopupState = {open: false, content: ''}
export const initialVerifyPhonePopupState = {open: false, isUpdate: false}

function add(state: ModalState, name: string): ModalState {
  // The check for an empty name matters when nothing is on screen: `active` is then '' as well,
  // and the comparison alone would take that for a modal already shown.
  const isKnown = state.queue.includes(name) || (name !== '' && name === state.active)
  return isKnown ? state : {...state, queue: [...state.queue, name]}
}

/**
 * Whatever was active is replaced and does not return to the queue. Activating 'evolve' over
 * 'welcome' with ['comeback', 'evolve'] waiting leaves ['comeback'], and 'welcome' is gone.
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
      // Resets the active modal together with the queue.
      return initialModalState
    default:
      return state
  }
}

/**
 * Has its own action types, so clearing or filling this queue does not touch that of the main
 * screen.
 */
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

/**
 * One flag without a text: a second error before the first is acknowledged changes nothing, and
 * one acknowledgement clears both.
 */
const initialCatchErrorState = {error: false}

export function CatchErrorReducer(state = initialCatchErrorState, action: Action) {
  switch (action.type) {
    case CatchErrorTypes.CATCH_ERROR:
      return {...state, error: true}
    case CatchErrorTypes.ACKNOWLEDGE_ERROR:
      return {...state, error: false}
    default:
      return state
  }
}

interface ApiErrorState {
  error: number
  /** 0 if the last error had no text. */
  message?: string | 0
}

const initialApiErrorState: ApiErrorState = {error: 0}

/** A member who was signed out must still be sent to the sign-in, even if the service closes at the same moment. */
const isSentAway = ({error, message}: ApiErrorState) => error === 401 && message === 'reconnect'

export function SystemErrorReducer(state = initialApiErrorState, action: Action): ApiErrorState {
  if (action.type !== SystemErrorTypes.UPDATE_API_ERROR) return state
  // An action without data gives undefined for both fields, which the next line turns into 0. This
  // is how the error is cleared.
  const {error, message} = action.data ?? {}
  // Only a 503 is held back, and only by a stored 401 with 'reconnect'. After that 401, a 503
  // leaves the state as it is, but a 500 replaces it and an empty update clears it. A 401 with
  // another text gives way to a 503.
  return error === 503 && isSentAway(state) ? state : {...state, error: error || 0, message: message || 0}
}

/**
 * The toast and the membership notice share `type`, so the action that came last decides its
 * meaning.
 */
interface NoticeState {
  message: string
  /** The kind of the toast, or the feature that needs a membership. */
  type: 'success' | 'error' | RestrictedFeature | ''
  limitVisitProfil: boolean
  nonPremiumRestrict: boolean
}

const initialNoticeState: NoticeState = {message: '', type: '', limitVisitProfil: false, nonPremiumRestrict: false}

export function DisplayMessageReducer(state = initialNoticeState, action: Action): NoticeState {
  switch (action.type) {
    case DisplayMessageTypes.SHOW_SUCCESS_MESSAGE:
      return {...state, message: action.message, type: 'success'}
    case DisplayMessageTypes.SHOW_ERROR_MESSAGE:
      return {...state, message: action.message, type: 'error'}
    case DisplayMessageTypes.HIDE_MESSAGE:
      // An empty `message` is what marks the toast as hidden; `type` keeps its last value.
      return {...state, message: ''}
    case DisplayMessageTypes.UPDATE_LIMIT_VISIT_PROFILE:
      return {...state, limitVisitProfil: action.status}
    case DisplayMessageTypes.UPDATE_NON_PREMIUM_RESTRICT:
      // `type` is written on hiding as well as on showing, and `message` is left alone.
      return {...state, nonPremiumRestrict: action.status, type: action.mesType}
    default:
      return state
  }
}

/**
 * The wrapping happens only here, so the exported reducers themselves are the bare ones. Keys have
 * to be read exactly as spelled, `inconigtoTooltip` included.
 */
export const noticesReducers = {
  modal: ModalReducer,
  searchScreenModal: SearchScreenModalReducer,
  highlightInvitationModal: HighlightInvitationModalReducer,
  inconigtoTooltip: IncognitoTooltipReducer,
  lastFreeInvitationModal: LastFreeInvitationModalReducer,
  batchLandingMessage: keptAtLogout(BatchLandingMessageReducer),
  catchError: keptAtLogout(CatchErrorReducer),
  apiError: keptAtLogout(SystemErrorReducer),
  showMessage: DisplayMessageReducer,
}
