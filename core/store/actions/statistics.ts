/*
 * Builds the actions for the member's counters, the testimonies, the campaign that brought a
 * member, the answer to an in-app survey and the opening of a push. The requests follow one
 * pattern: ask, attempt, then success or failure. Two further actions concern the counters without
 * being requests: `updateStatistic` names one key, `resetStatistic` names none. The creators hold
 * no state; apart from `hasMoreToLoad` and a fixed `isFetching`, they pass on what they are given.
 */
import type {Statistic} from '#/core/model/account'
import type {Testimony} from '#/core/model/support'
import type {Id} from '../collections'

export const GetStatisticActionsTypes = {
  GET_STATISTIC: 'GET_STATISTIC',
  GET_STATISTIC_ATTEMPT: 'GET_STATISTIC_ATTEMPT',
  GET_STATISTIC_SUCCESS: 'GET_STATISTIC_SUCCESS',
  GET_STATISTIC_FAIL: 'GET_STATISTIC_FAIL',
  UPDATE_STATISTIC: 'UPDATE_STATISTIC',
  RESET_STATISTIC: 'RESET_STATISTIC',
} as const

/** Unless forced, nothing is asked while the real-time channel keeps the counters. `deviceType` is a `WEBAPP_TYPE`. */
export const getStatistic = (forceRequest?: boolean, deviceType?: number, keepField?: unknown) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC, forceRequest, deviceType, keepField}) as const
export const getStatisticAttempt = (isFetching: boolean) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_ATTEMPT, isFetching}) as const
/**
 * `keepField` goes in with `getStatistic` and comes out here, but nothing links the two: the code
 * that answers the request must pass the value on, or it is `undefined`. As it is the third
 * argument there, using it alone means `getStatistic(undefined, undefined, field)`.
 */
export const getStatisticSuccess = (data: Statistic, keepField?: unknown) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_SUCCESS, data, keepField}) as const
export const getStatisticError = (error: string) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_FAIL, error}) as const

/**
 * `updateStatistic('view')` leaves `increase` undefined, which means that a view has come, while
 * `false` means that it was read. A reader testing `!increase` would mix up the two, so compare
 * with `false`. For 'messageService' both mean reading.
 */
export type Counter =
  'contactRequest' | 'message' | 'messageService' | 'notifications' | 'view' | 'viewTotal' | 'smile' | 'smileTotal'

/**
 * Something has come (`increase`) or was read. Without `increase` it has come, except for the service's messages:
 * of those only the reading is told here. `threadId` is the conversation that a "message" belongs to.
 */
export const updateStatistic = (key: Counter, increase?: boolean, threadId?: Id) =>
  ({type: GetStatisticActionsTypes.UPDATE_STATISTIC, key, increase, threadId}) as const
export const resetStatistic = () => ({type: GetStatisticActionsTypes.RESET_STATISTIC}) as const

/**
 * `support.ts` in this folder defines the same strings and the same creators. Actions built by
 * either are alike to a reader, so a change to a string or a field here has to be made there too.
 */
export const TestimoniesActionsTypes = {
  GET_TESTIMONIES: 'GET_TESTIMONIES',
  GET_TESTIMONIES_ATTEMPT: 'GET_TESTIMONIES_ATTEMPT',
  GET_TESTIMONIES_SUCCESS: 'GET_TESTIMONIES_SUCCESS',
  GET_TESTIMONIES_FAIL: 'GET_TESTIMONIES_FAIL',
  POST_TESTIMONIES: 'POST_TESTIMONIES',
  POST_TESTIMONIES_ATTEMPT: 'POST_TESTIMONIES_ATTEMPT',
  POST_TESTIMONIES_SUCCESS: 'POST_TESTIMONIES_SUCCESS',
  POST_TESTIMONIES_FAIL: 'POST_TESTIMONIES_FAIL',
} as const

export const getTestimonies = (page?: number) => ({type: TestimoniesActionsTypes.GET_TESTIMONIES, page}) as const
export const getTestimoniesAttempt = (isFetching: boolean) =>
  ({type: TestimoniesActionsTypes.GET_TESTIMONIES_ATTEMPT, isFetching}) as const
/**
 * `hasMoreToLoad` is derived from this page only: 10 entries give `true`, 0 give `false`. A short
 * last page still gives `true`, so the end is known only after one more request that returns an
 * empty list.
 */
export const getTestimoniesSuccess = (testimony: Testimony[]) =>
  ({type: TestimoniesActionsTypes.GET_TESTIMONIES_SUCCESS, testimony, hasMoreToLoad: testimony.length > 0}) as const
export const getTestimoniesError = (error: string) =>
  ({type: TestimoniesActionsTypes.GET_TESTIMONIES_FAIL, error}) as const

export const postTestimonies = (params: Readonly<Record<string, string>>) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES, params}) as const
export const postTestimoniesAttempt = (isFetching: boolean) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_ATTEMPT, isFetching}) as const
/**
 * `isFetching: false` comes with the outcome here and in the failure, so a reader can end the
 * loading without a separate attempt action.
 */
export const postTestimoniesSuccess = () =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_SUCCESS, isFetching: false}) as const
export const postTestimoniesError = (error: string) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_FAIL, error, isFetching: false}) as const

export const CampaignLogsActionTypes = {
  POST_CAMPAIGN_LOGS: 'POST_CAMPAIGN_LOGS',
  POST_CAMPAIGN_LOGS_ATTEMPT: 'POST_CAMPAIGN_LOGS_ATTEMPT',
  POST_CAMPAIGN_LOGS_SUCCESS: 'POST_CAMPAIGN_LOGS_SUCCESS',
  POST_CAMPAIGN_LOGS_FAIL: 'POST_CAMPAIGN_LOGS_FAIL',
} as const

/** Which campaign has brought a new member. */
export interface CampaignLogRecord {
  /**
   * Values must be strings; a number has to be converted before it is put in.
   */
  data: Readonly<Record<string, string>>
  uuid: number
}

export const postCampaignLogs = (data: CampaignLogRecord) =>
  ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS, data}) as const
export const postCampaignLogsAttempt = (isFetching: boolean) =>
  ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_ATTEMPT, isFetching}) as const
export const postCampaignLogsSuccess = () => ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_SUCCESS}) as const
export const postCampaignLogsFail = (error: string) =>
  ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_FAIL, error}) as const

/** The survey of an in-app message. */
export const BatchActionsTypes = {
  BATCH_SURVEY_QUESTION: 'BATCH_SURVEY_QUESTION',
  BATCH_SURVEY_QUESTION_ATTEMPT: 'BATCH_SURVEY_QUESTION_ATTEMPT',
  BATCH_SURVEY_QUESTION_SUCCESS: 'BATCH_SURVEY_QUESTION_SUCCESS',
  BATCH_SURVEY_QUESTION_FAIL: 'BATCH_SURVEY_QUESTION_FAIL',
  CLEAR_BATCH_SURVEY_QUESTION: 'CLEAR_BATCH_SURVEY_QUESTION',
} as const

export interface SurveyAnswer {
  question: string
  /** "yes" or "no" */
  chosen: string
  success?: unknown
  message?: string
}

/**
 * The answer comes first and the question second. Both are strings, so swapped arguments still
 * compile.
 */
export const batchSurveyQuestion = (chosen: string, question: string) =>
  ({type: BatchActionsTypes.BATCH_SURVEY_QUESTION, chosen, question}) as const
export const batchSurveyQuestionAttempt = (isFetching: boolean) =>
  ({type: BatchActionsTypes.BATCH_SURVEY_QUESTION_ATTEMPT, isFetching}) as const
export const batchSurveyQuestionSuccess = (data: SurveyAnswer) =>
  ({type: BatchActionsTypes.BATCH_SURVEY_QUESTION_SUCCESS, data}) as const
export const batchSurveyQuestionError = (error: string) =>
  ({type: BatchActionsTypes.BATCH_SURVEY_QUESTION_FAIL, error}) as const
export const clearBatchSurveyQuestion = () => ({type: BatchActionsTypes.CLEAR_BATCH_SURVEY_QUESTION}) as const

export const FirebaseClickEventActionsTypes = {
  SEND_FIREBASE_CLICK_EVENT: 'SEND_FIREBASE_CLICK_EVENT',
  SEND_FIREBASE_CLICK_EVENT_ATTEMPT: 'SEND_FIREBASE_CLICK_EVENT_ATTEMPT',
  SEND_FIREBASE_CLICK_EVENT_SUCCESS: 'SEND_FIREBASE_CLICK_EVENT_SUCCESS',
  SEND_FIREBASE_CLICK_EVENT_FAIL: 'SEND_FIREBASE_CLICK_EVENT_FAIL',
} as const

/** On which phone, and by whom, a push was opened. */
export interface PushClickEvent {
  velunora: {
    platform: string
    device: string
    os_version: string
    app_version: string
    /**
     * Text, although `CampaignLogRecord` has its `uuid` as a number; a numeric id must be
     * converted first.
     */
    user_id: string
    user_gender: string
    premium: boolean
  }
  /** The data of the push. */
  payload: {threadId: number} & Readonly<Record<string, unknown>>
}

/**
 * `payload.threadId` is required by the type, so a push without a conversation doesn't fit until
 * the caller supplies a number.
 */
export const sendFirebaseClickEvent = (data: PushClickEvent) =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT, data}) as const
export const sendFirebaseClickEventAttempt = () =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_ATTEMPT}) as const
export const sendFirebaseClickEventSuccess = () =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_SUCCESS}) as const
export const sendFirebaseClickEventFail = (error: string) =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_FAIL, error}) as const
