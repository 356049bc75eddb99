/**
 * Builds the actions for three separate reports to the service: the campaign behind a new member,
 * the answer to an in-app survey, and the opening of a push. Each report has a request that
 * carries the whole record, then an attempt and a success or failure that tell how sending went.
 * The three share no types, so a reducer can follow each without regard to the others.
 */
export const CampaignLogsActionTypes = {
  POST_CAMPAIGN_LOGS: 'POST_CAMPAIGN_LOGS',
  POST_CAMPAIGN_LOGS_ATTEMPT: 'POST_CAMPAIGN_LOGS_ATTEMPT',
  POST_CAMPAIGN_LOGS_SUCCESS: 'POST_CAMPAIGN_LOGS_SUCCESS',
  POST_CAMPAIGN_LOGS_FAIL: 'POST_CAMPAIGN_LOGS_FAIL',
} as const

/** The campaign that brought a new member. */
export interface CampaignLogRecord {
  /**
   * Under the usual compiler settings a missing key is typed as string here but reads as
   * undefined, so check a value before using it.
   */
  data: Readonly<Record<string, string>>
  uuid: number
}

export const postCampaignLogs = (data: CampaignLogRecord) =>
  ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS, data}) as const
export const postCampaignLogsAttempt = (isFetching: boolean) =>
  ({type: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_ATTEMPT, isFetching}) as const
/**
 * Carries nothing back: a reducer learns only that the record was accepted.
 */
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

/**
 * Holds the question and the choice together with the outcome, so the success action can be read
 * without the request that led to it.
 */
export interface SurveyAnswer {
  question: string
  /** "yes" or "no" */
  chosen: string
  success?: unknown
  message?: string
}

/**
 * Both arguments are strings, so the compiler won't notice a swap: the choice comes first, as in
 * `batchSurveyQuestion('yes', question)`.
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

/** The phone and the member that opened a push. */
export interface PushClickEvent {
  /**
   * These fields are all required, and `premium` is the one that isn't text: a numeric member id
   * has to be turned into a string first.
   */
  velunora: {
    platform: string
    device: string
    os_version: string
    app_version: string
    user_id: string
    user_gender: string
    premium: boolean
  }
  /** The data of the push. */
  payload: {threadId: number} & Readonly<Record<string, unknown>>
}

export const sendFirebaseClickEvent = (data: PushClickEvent) =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT, data}) as const
/**
 * Has no `isFetching` flag, unlike the two attempts above, so a reducer has to take the start of
 * sending from the type itself.
 */
export const sendFirebaseClickEventAttempt = () =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_ATTEMPT}) as const
export const sendFirebaseClickEventSuccess = () =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_SUCCESS}) as const
export const sendFirebaseClickEventFail = (error: string) =>
  ({type: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_FAIL, error}) as const
