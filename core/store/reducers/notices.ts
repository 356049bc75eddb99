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

export function SystemErrorReducer(state = initialApiErrorState, action: Action): ApiErrorState {
  return action.type === SystemErrorTypes.UPDATE_API_ERROR
    ? {...state, error: action.data?.error || 0, message: action.data?.message || 0}
    : state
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
