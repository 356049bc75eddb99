/*
 * Holds the request states for campaign reports, survey answers and Firebase click events. Each
 * follows the attempt, success and failure actions of its request through requestSlice; only the
 * report's success is handled by hand.
 */
import {
  BatchActionsTypes,
  CampaignLogsActionTypes,
  FirebaseClickEventActionsTypes,
  type SurveyAnswer,
} from '#/core/store/actions/campaigns'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/campaigns')>

const initialCampaignLogs = {isFetching: false, data: null, error: ''}

/**
 * isFetching is taken from the attempt action instead of being set to true:
 * postCampaignLogsAttempt(false) leaves it false. The success is caught before it gets here, since
 * this reducer would replace the null in data with undefined.
 */
const campaignLogsRequest = requestSlice({
  initial: initialCampaignLogs,
  attempt: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_ATTEMPT,
  success: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_SUCCESS,
  failure: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_FAIL,
  attemptFlagFromAction: true,
})

/** The service answers a report without content, so the empty result is kept. */
export const CampaignLogsRedurcer = (state = initialCampaignLogs, action: Action) =>
  action.type === CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_SUCCESS
    ? {...state, isFetching: false, error: ''}
    : campaignLogsRequest(state, action)

/**
 * The only request here with a clear action, so an answer can be dropped before the next question.
 */
export const BatchSurveyQuestionReducer = requestSlice<RequestState<SurveyAnswer>>({
  attempt: BatchActionsTypes.BATCH_SURVEY_QUESTION_ATTEMPT,
  success: BatchActionsTypes.BATCH_SURVEY_QUESTION_SUCCESS,
  failure: BatchActionsTypes.BATCH_SURVEY_QUESTION_FAIL,
  clear: BatchActionsTypes.CLEAR_BATCH_SURVEY_QUESTION,
})

export const FirebaseClickEventReducer = requestSlice({
  attempt: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_ATTEMPT,
  success: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_SUCCESS,
  failure: FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT_FAIL,
})

export const campaignsReducers = {
  campaignLogs: CampaignLogsRedurcer,
  batchSurvey: BatchSurveyQuestionReducer,
  firebaseClickEvent: FirebaseClickEventReducer,
}
