/*
 * Sends three unrelated records to the service: a click on a push message, a campaign log and the
 * answer to a survey. Each factory builds one `noStore` request and passes it to `send`, together
 * with the functions that turn a reply or a failure into the caller's result. The factories keep
 * no state of their own, and no call has to come before another.
 */
import {formBody, jsonBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, errorAsData, fieldErrorsMessageFirst, plainRejection, type Reply} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {CampaignLogRecord, PushClickEvent, SurveyAnswer} from '#/core/store/actions/campaigns'

export class FirebaseClickEventFactory extends RequestFactory {
  sendFirebaseClickEvent(event: PushClickEvent) {
    return this.send(ENDPOINTS.FIREBASE_CLICK_EVENT.SEND, {
      signed: true,
      noStore: true,
      body: jsonBody(event),
      success: acknowledgement<object>,
      failure: errorAsData,
    })
  }
}

export class CampaignLogsFactory extends RequestFactory {
  postCampaignLogs(log: CampaignLogRecord) {
    // Unlike the other two requests here, this one isn't marked as `signed`.
    return this.send(ENDPOINTS.CAMPAIGN_LOGS.POST, {
      noStore: true,
      body: jsonBody(log),
      // Unwraps `CONTENT` and passes it on unchecked, so a caller has to narrow the unknown value
      // itself.
      success: ({data}: Reply<{CONTENT: unknown}>) => data.CONTENT,
      failure: plainRejection,
    })
  }
}

export class BatchSurveyQuestionFactory extends RequestFactory {
  /** The survey of an in-app message. It is only stored if the reply has `success`. */
  batchSurveyQuestion(chosen: string, question: string) {
    return this.send(ENDPOINTS.BATCH.BATCH_EVENT_QUESTION, {
      signed: true,
      noStore: true,
      body: formBody({chosen, question}),
      success: acknowledgement<Pick<SurveyAnswer, 'success' | 'message'>>,
      failure: fieldErrorsMessageFirst,
    })
  }
}

export const campaignsOperations = {
  sendFirebaseClickEvent: operation(FirebaseClickEventFactory, 'sendFirebaseClickEvent'),
  postCampaignLogs: operation(CampaignLogsFactory, 'postCampaignLogs'),
  batchSurveyQuestion: operation(BatchSurveyQuestionFactory, 'batchSurveyQuestion'),
}
