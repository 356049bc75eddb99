/*
 * Reports click events and campaign logs to the service, and sends the member's answers to
 * surveys. The three sagas share one pattern: a watcher hands the action to a `request`, which
 * asks the client and turns the outcome into store actions. For clicks and logs the reply's
 * content is dropped and a refusal goes to the store without a toast, while the survey keeps its
 * reply.
 */
import {
  BatchActionsTypes,
  batchSurveyQuestionAttempt,
  batchSurveyQuestionError,
  batchSurveyQuestionSuccess,
  CampaignLogsActionTypes,
  FirebaseClickEventActionsTypes,
  postCampaignLogsAttempt,
  postCampaignLogsFail,
  postCampaignLogsSuccess,
  sendFirebaseClickEventAttempt,
  sendFirebaseClickEventFail,
  sendFirebaseClickEventSuccess,
} from '#/core/store/actions/campaigns'
import {catchError} from '#/core/store/actions/notices'
import {request, toldFailure} from './request'
import {latest} from './watching'

export function* firebaseClickEventSaga() {
  yield* latest(
    FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT,
    request({
      attempt: () => sendFirebaseClickEventAttempt(),
      ask: (client, {data}) => client.sendFirebaseClickEvent(data),
      success: () => sendFirebaseClickEventSuccess(),
      refusal: message => sendFirebaseClickEventFail(message),
      // Unlike a refusal, an exception also sends the shared `catchError`.
      exception: () => [sendFirebaseClickEventFail('Error while renew password...!!!'), catchError()],
    }),
  )
}

export function* campaignLogsSaga() {
  yield* latest(
    CampaignLogsActionTypes.POST_CAMPAIGN_LOGS,
    request({
      attempt: () => postCampaignLogsAttempt(true),
      ask: (client, {data}) => client.postCampaignLogs(data),
      success: () => postCampaignLogsSuccess(),
      refusal: message => postCampaignLogsFail(message),
      exception: () => [postCampaignLogsFail('Has errors while post campaign logs'), catchError()],
    }),
  )
}

/** The survey of an in-app message. */
export function* batchSurveySaga() {
  yield* latest(
    BatchActionsTypes.BATCH_SURVEY_QUESTION,
    request({
      attempt: () => batchSurveyQuestionAttempt(true),
      ask: (client, {chosen, question}) => client.batchSurveyQuestion(chosen, question),
      // The reply is spread first, so the question and choice from the action win over fields of
      // the same name. The reducer gets them in one record and needs no memory of what was asked.
      success: (reply, {question, chosen}) => batchSurveyQuestionSuccess({...reply, question, chosen}),
      ...toldFailure(batchSurveyQuestionError, 'Has error Batch Survey'),
    }),
  )
}
