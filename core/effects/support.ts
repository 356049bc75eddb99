import {
  ChatInspirationActionsTypes,
  getInspirationMsgAttempt,
  getInspirationMsgSuccess,
  getInterviewsAttempt,
  getInterviewsError,
  getInterviewsSuccess,
  InterviewsActionsTypes,
  setInspirationMsgAttempt,
  setInspirationMsgSuccess,
} from '#/core/store/actions/conversationExtras'
import {
  BioTranslationActionTypes,
  getBioTranslationAttempt,
  getBioTranslationFail,
  getBioTranslationSuccess,
} from '#/core/store/actions/memberProfile'
import {catchError, displaySuccess} from '#/core/store/actions/notices'
import {
  SubmitTicketActionsTypes,
  submitAnonymousCustomerServiceAttempt,
  submitAnonymousCustomerServiceError,
  submitAnonymousCustomerServiceSuccess,
  submitCustomerServiceAttempt,
  submitCustomerServiceError,
  submitCustomerServiceSuccess,
  TicketCategoriesActionsTypes,
  ticketCategoryAttempt,
  ticketCategoryError,
  ticketCategorySuccess,
} from '#/core/store/actions/settings'
import {
  CampaignLogsActionTypes,
  FirebaseClickEventActionsTypes,
  getTestimoniesAttempt,
  getTestimoniesError,
  getTestimoniesSuccess,
  postCampaignLogsAttempt,
  postCampaignLogsFail,
  postCampaignLogsSuccess,
  postTestimoniesAttempt,
  postTestimoniesError,
  postTestimoniesSuccess,
  sendFirebaseClickEventAttempt,
  sendFirebaseClickEventFail,
  sendFirebaseClickEventSuccess,
  TestimoniesActionsTypes,
} from '#/core/store/actions/statistics'
import {quietFailure, request, successToast, toldFailure} from './request'
import {type ActionOf, latest} from './watching'

export const getTestimony = request({
  attempt: () => getTestimoniesAttempt(true),
  ask: (client, {page}: ActionOf<typeof TestimoniesActionsTypes.GET_TESTIMONIES>) => client.getTestimonies(page),
  success: testimonies => getTestimoniesSuccess(testimonies),
  ...quietFailure(getTestimoniesError, 'Error in loading Testimonies...!!!'),
})

export function* testimonySaga() {
  yield* latest(TestimoniesActionsTypes.GET_TESTIMONIES, getTestimony)
  yield* latest(
    TestimoniesActionsTypes.POST_TESTIMONIES,
    request({
      attempt: () => postTestimoniesAttempt(true),
      ask: (client, {params}) => client.postTestimonies(params),
      success: () => [postTestimoniesSuccess(), displaySuccess('sent_testimonies_success')],
      ...quietFailure(postTestimoniesError, 'Error in posting Testimonies...!!!'),
    }),
  )
}

export function* ticketSaga() {
  yield* latest(
    SubmitTicketActionsTypes.SUBMIT_TICKET,
    request({
      attempt: () => submitCustomerServiceAttempt(true),
      ask: (client, {data}) => client.submitTicket(data),
      accepts: reply => reply.success,
      success: reply => [submitCustomerServiceSuccess(reply), successToast(reply)],
      ...toldFailure(submitCustomerServiceError, 'Error ocured while fetching ticket categories.'),
    }),
  )
  yield* latest(
    SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET,
    request({
      attempt: () => submitAnonymousCustomerServiceAttempt(true),
      ask: (client, {data}) => client.submitAnonymousTicket(data),
      accepts: reply => reply.success,
      success: reply => [submitAnonymousCustomerServiceSuccess(reply), successToast(reply)],
      ...toldFailure(submitAnonymousCustomerServiceError, 'Error ocured while sending message.'),
    }),
  )
}

export function* ticketCategorySaga() {
  yield* latest(
    TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES,
    request({
      attempt: () => ticketCategoryAttempt(true),
      ask: client => client.getTicketCategories(),
      success: categories => ticketCategorySuccess(categories),
      nothing: () => ticketCategoryError('Has error while fetching ticket categories.'),
      exception: () => [ticketCategoryError('Error ocured while fetching ticket categories.'), catchError()],
    }),
  )
}

export function* interviewsSaga() {
  yield* latest(
    InterviewsActionsTypes.GET_INTERVIEWS,
    request({
      attempt: () => getInterviewsAttempt(true),
      ask: client => client.getInterviews(),
      success: interviews => getInterviewsSuccess(interviews),
      ...quietFailure(getInterviewsError, 'Error occured while fething interview(s) information.'),
    }),
  )
}

/** Suggestions are an extra: a refusal is not told, and the next conversation asks again. */
export function* chatInspirationSaga() {
  yield* latest(
    ChatInspirationActionsTypes.GET_INSPIRATION_MSG,
    request({
      attempt: () => getInspirationMsgAttempt(),
      ask: client => client.getInspirations(),
      success: messages => getInspirationMsgSuccess(messages),
      refusal: () => undefined,
      exception: () => catchError(),
    }),
  )
  yield* latest(
    ChatInspirationActionsTypes.SET_INSPIRATION_MSG,
    request({
      attempt: () => setInspirationMsgAttempt(),
      ask: (client, {id}) => client.setInspiration(id),
      success: reply => setInspirationMsgSuccess(reply),
      refusal: () => undefined,
      exception: () => catchError(),
    }),
  )
}

export function* bioTranslationSaga() {
  yield* latest(
    BioTranslationActionTypes.GET_BIO_TRANSLATION,
    request({
      attempt: () => getBioTranslationAttempt(),
      ask: (client, {uuid}) => client.getTranslation(uuid),
      accepts: reply => reply.success && reply.translation,
      success: (reply, {uuid}) => getBioTranslationSuccess(reply, uuid),
      ...toldFailure(getBioTranslationFail, 'Get bio translate fail'),
    }),
  )
}

export function* firebaseClickEventSaga() {
  yield* latest(
    FirebaseClickEventActionsTypes.SEND_FIREBASE_CLICK_EVENT,
    request({
      attempt: () => sendFirebaseClickEventAttempt(),
      ask: (client, {data}) => client.sendFirebaseClickEvent(data),
      success: () => sendFirebaseClickEventSuccess(),
      refusal: message => sendFirebaseClickEventFail(message),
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
