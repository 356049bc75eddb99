/*
 * Sends stories and tickets to the service, and loads the stories, the ticket categories and the
 * interviews. Each saga registers its requests with latest, and a request puts the attempt, asks
 * the client, and then puts the actions for the outcome. Failures are treated by what is at stake:
 * a ticket may have arrived even though its answer made no sense, so tickets use unsureFailure,
 * while stories and interviews use quietFailure and the categories spell out their own handlers.
 */
import {catchError, displaySuccess} from '#/core/store/actions/notices'
import {
  getInterviewsAttempt,
  getInterviewsError,
  getInterviewsSuccess,
  getTestimoniesAttempt,
  getTestimoniesError,
  getTestimoniesSuccess,
  InterviewsActionsTypes,
  postTestimoniesAttempt,
  postTestimoniesError,
  postTestimoniesSuccess,
  SubmitTicketActionsTypes,
  submitAnonymousCustomerServiceAttempt,
  submitAnonymousCustomerServiceError,
  submitAnonymousCustomerServiceSuccess,
  submitCustomerServiceAttempt,
  submitCustomerServiceError,
  submitCustomerServiceSuccess,
  TestimoniesActionsTypes,
  TicketCategoriesActionsTypes,
  ticketCategoryAttempt,
  ticketCategoryError,
  ticketCategorySuccess,
} from '#/core/store/actions/support'
import {quietFailure, request, successToast, unsureFailure} from './request'
import {type ActionOf, latest} from './watching'

/**
 * Kept outside the saga and exported, so it can also be run directly, without a GET_TESTIMONIES
 * action passing through the watcher. The action's type is written out because there is no latest
 * around it to infer the type from.
 */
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

/**
 * Both kinds of ticket fail alike. After a refusal the error action and the toast carry the
 * service's text; after an answer that isn't the service's own they say 'perhaps_arrived', so the
 * member doesn't take the ticket for lost.
 */
export function* ticketSaga() {
  yield* latest(
    SubmitTicketActionsTypes.SUBMIT_TICKET,
    request({
      attempt: () => submitCustomerServiceAttempt(true),
      ask: (client, {data}) => client.submitTicket(data),
      success: reply => [submitCustomerServiceSuccess(reply), successToast(reply, 'message_sent')],
      ...unsureFailure(submitCustomerServiceError, 'Error ocured while fetching ticket categories.'),
    }),
  )
  yield* latest(
    SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET,
    request({
      attempt: () => submitAnonymousCustomerServiceAttempt(true),
      ask: (client, {data}) => client.submitAnonymousTicket(data),
      success: reply => [submitAnonymousCustomerServiceSuccess(reply), successToast(reply, 'message_sent')],
      ...unsureFailure(submitAnonymousCustomerServiceError, 'Error ocured while sending message.'),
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
      // With no refusal handler here, a refusal ends in this text too, and the service's
      // 'error_try_again' isn't shown.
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
