/*
 * Builds the actions for interviews, ticket categories, tickets and testimonies, and a note that
 * another app is in front. The lists and tickets go through ask, attempt, and success or failure;
 * the note is merely set and cleared, with no attempt or outcome. Tickets exist twice, for members
 * and for visitors who aren't signed in, with separate types for each step. Nothing is sent or
 * stored by the creators themselves.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {Interview, Testimony, TicketCategory} from '#/core/model/support'

export const InterviewsActionsTypes = {
  GET_INTERVIEWS: 'GET_INTERVIEWS',
  GET_INTERVIEWS_ATTEMPT: 'GET_INTERVIEWS_ATTEMPT',
  GET_INTERVIEWS_SUCCESS: 'GET_INTERVIEWS_SUCCESS',
  GET_INTERVIEWS_FAIL: 'GET_INTERVIEWS_FAIL',
} as const

/**
 * The page is required here, whereas `getTestimonies` may be called without one.
 */
export const getInterviews = (page: number) => ({type: InterviewsActionsTypes.GET_INTERVIEWS, page}) as const
export const getInterviewsAttempt = (isFetching: boolean) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_ATTEMPT, isFetching}) as const
/**
 * The action holds the very array it is given, not a copy, so the caller mustn't change it
 * afterwards. Unlike the testimonies, it has no `hasMoreToLoad`; a reader has to look at the
 * length of `interviews`.
 */
export const getInterviewsSuccess = (interviews: Interview[]) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_SUCCESS, interviews}) as const
export const getInterviewsError = (error: string) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_FAIL, error}) as const

export const CheckServiceClientOpenActionsTypes = {
  CHECK_SERVICE_CLIENT_OPEN: 'CHECK_SERVICE_CLIENT_OPEN',
  CLEAR_CHECK_SERVICE_CLIENT_OPEN: 'CLEAR_CHECK_SERVICE_CLIENT_OPEN',
} as const

/**
 * Another app is in front: the camera, the photo library or the store. Coming back from it doesn't count as a return to
 * the app.
 */
export const checkServiceClientOpen = (open: boolean, nameService?: string) =>
  ({type: CheckServiceClientOpenActionsTypes.CHECK_SERVICE_CLIENT_OPEN, open, nameService}) as const
/**
 * Not the same as `checkServiceClientOpen(false)`: that one still carries `open` and perhaps a
 * name, this one carries nothing but its type.
 */
export const clearCheckServiceClientOpen = () =>
  ({type: CheckServiceClientOpenActionsTypes.CLEAR_CHECK_SERVICE_CLIENT_OPEN}) as const

export const TicketCategoriesActionsTypes = {
  GET_TICKET_CATEGORIES: 'GET_TICKET_CATEGORIES',
  GET_TICKET_CATEGORIES_ATTEMPT: 'GET_TICKET_CATEGORIES_ATTEMPT',
  GET_TICKET_CATEGORIES_SUCCESS: 'GET_TICKET_CATEGORIES_SUCCESS',
  GET_TICKET_CATEGORIES_ERROR: 'GET_TICKET_CATEGORIES_ERROR',
} as const

export const getTicketCategories = () => ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES}) as const
export const ticketCategoryAttempt = (isFetching: boolean) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ATTEMPT, isFetching}) as const
export const ticketCategorySuccess = (ticketCategories: TicketCategory[]) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_SUCCESS, ticketCategories}) as const
export const ticketCategoryError = (error: string) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ERROR, error}) as const

/**
 * The member's and the visitor's ticket share no string, so the progress of one can't be taken for
 * that of the other. A change to the steps must be made to both sets.
 */
export const SubmitTicketActionsTypes = {
  SUBMIT_TICKET: 'SUBMIT_TICKET',
  SUBMIT_TICKET_ATTEMPT: 'SUBMIT_TICKET_ATTEMPT',
  SUBMIT_TICKET_SUCCESS: 'SUBMIT_TICKET_SUCCESS',
  SUBMIT_TICKET_ERROR: 'SUBMIT_TICKET_ERROR',
  SUBMIT_ANONYMOUS_TICKET: 'SUBMIT_ANONYMOUS_TICKET',
  SUBMIT_ANONYMOUS_TICKET_ATTEMPT: 'SUBMIT_ANONYMOUS_TICKET_ATTEMPT',
  SUBMIT_ANONYMOUS_TICKET_SUCCESS: 'SUBMIT_ANONYMOUS_TICKET_SUCCESS',
  SUBMIT_ANONYMOUS_TICKET_ERROR: 'SUBMIT_ANONYMOUS_TICKET_ERROR',
} as const

/** `data` is the form data that the screen has built. */
export const submitCustomerService = (data: FormData) => ({type: SubmitTicketActionsTypes.SUBMIT_TICKET, data}) as const
export const submitCustomerServiceAttempt = (isFetching: boolean) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_ATTEMPT, isFetching}) as const
/**
 * `data` is the service's reply, not the form data, though both actions use the same field name;
 * only `type` tells a reader which it holds.
 */
export const submitCustomerServiceSuccess = (data: Confirmation) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_SUCCESS, data}) as const
export const submitCustomerServiceError = (error: string) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_ERROR, error}) as const

/** From a visitor who isn't signed in. */
export const submitAnonymousCustomerService = (data: FormData) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET, data}) as const
export const submitAnonymousCustomerServiceAttempt = (isFetching: boolean) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ATTEMPT, isFetching}) as const
export const submitAnonymousCustomerServiceSuccess = (data: Confirmation) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_SUCCESS, data}) as const
export const submitAnonymousCustomerServiceError = (error: string) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ERROR, error}) as const

/**
 * Same strings and creators as in `statistics.ts`, so actions from either are handled alike.
 * Importing both maps into one module needs an alias, since the names are equal too.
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
 * Computed from the length: a list of 3 gives `hasMoreToLoad: true`, an empty one `false`. An
 * empty list must therefore be passed on as a success, or the flag never becomes `false`.
 */
export const getTestimoniesSuccess = (testimony: Testimony[]) =>
  ({type: TestimoniesActionsTypes.GET_TESTIMONIES_SUCCESS, testimony, hasMoreToLoad: testimony.length > 0}) as const
export const getTestimoniesError = (error: string) =>
  ({type: TestimoniesActionsTypes.GET_TESTIMONIES_FAIL, error}) as const

export const postTestimonies = (params: Readonly<Record<string, string>>) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES, params}) as const
export const postTestimoniesAttempt = (isFetching: boolean) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_ATTEMPT, isFetching}) as const
export const postTestimoniesSuccess = () =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_SUCCESS, isFetching: false}) as const
/**
 * Both the text and `isFetching: false` are in this one action, so ending the loading doesn't
 * depend on a further `postTestimoniesAttempt(false)`.
 */
export const postTestimoniesError = (error: string) =>
  ({type: TestimoniesActionsTypes.POST_TESTIMONIES_FAIL, error, isFetching: false}) as const
