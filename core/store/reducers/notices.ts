import {CatchErrorTypes, DisplayMessageTypes, type RestrictedFeature, SystemErrorTypes} from '../actions/notices'
import type {ActionsOf} from '../actionsOf'
import {keptAtLogout} from '../keptAtLogout'

type Action = ActionsOf<typeof import('../actions/notices')>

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
  /** 0 when the last error came without a text. */
  message?: string | 0
}

const initialApiErrorState: ApiErrorState = {error: 0}

/** Who was signed out must still be led to the sign-in, also when the service closes in the same moment. */
const isSentAway = ({error, message}: ApiErrorState) => error === 401 && message === 'reconnect'

export function SystemErrorReducer(state = initialApiErrorState, action: Action): ApiErrorState {
  if (action.type !== SystemErrorTypes.UPDATE_API_ERROR) return state
  const {error, message} = action.data ?? {}
  return error === 503 && isSentAway(state) ? state : {...state, error: error || 0, message: message || 0}
}

interface NoticeState {
  message: string
  /** The kind of the toast, or what the member without premium was stopped at. */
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
      return {...state, message: ''}
    case DisplayMessageTypes.UPDATE_LIMIT_VISIT_PROFILE:
      return {...state, limitVisitProfil: action.status}
    case DisplayMessageTypes.UPDATE_NON_PREMIUM_RESTRICT:
      return {...state, nonPremiumRestrict: action.status, type: action.mesType}
    default:
      return state
  }
}

export const noticeReducers = {
  catchError: keptAtLogout(CatchErrorReducer),
  apiError: keptAtLogout(SystemErrorReducer),
  showMessage: DisplayMessageReducer,
}
