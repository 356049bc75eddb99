/*
 * Keeps the state of the support screens: whether the customer service is open and under which
 * name, the ticket categories, the sending of tickets, testimonies and interviews. The first is a
 * plain switch without a request; the others follow a request from its attempt to success or
 * failure and are built by `requestSlice`. `supportReducers` gives them their keys in the state.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {Interview, Testimony, TicketCategory} from '#/core/model/support'
import {
  CheckServiceClientOpenActionsTypes,
  InterviewsActionsTypes,
  SubmitTicketActionsTypes,
  TestimoniesActionsTypes,
  TicketCategoriesActionsTypes,
} from '#/core/store/actions/support'
import type {ActionsOf} from '#/core/store/actionsOf'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/support')>

const initialServiceClientState = {open: false, nameService: ''}

/**
 * Opening and closing both arrive as one action that carries the new value in `open`; the clear
 * action goes back to the shared initial object.
 */
export function CheckServiceClientOpenReducer(state = initialServiceClientState, action: Action) {
  switch (action.type) {
    case CheckServiceClientOpenActionsTypes.CHECK_SERVICE_CLIENT_OPEN:
      // A missing name becomes an empty text, so a name from an earlier action doesn't stay and
      // the field is always a text.
      return {...state, open: action.open, nameService: action.nameService || ''}
    case CheckServiceClientOpenActionsTypes.CLEAR_CHECK_SERVICE_CLIENT_OPEN:
      return initialServiceClientState
    default:
      return state
  }
}

/**
 * `categories` is an empty array before the first answer and null after a failure, so a reader can
 * tell the two apart but has to handle null. The next success fills it again.
 */
export const TicketCategoryReducer = requestSlice({
  initial: {isFetching: false, categories: [] as TicketCategory[] | null, error: ''},
  attempt: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ATTEMPT,
  success: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_SUCCESS,
  failure: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ERROR,
  resultFrom: 'ticketCategories',
  resultIn: 'categories',
  failureLeaves: null,
})

/** A ticket from a member, or from a visitor who isn't signed in. */
export const TicketReducer = requestSlice<RequestState<Confirmation>>({
  attempt: [SubmitTicketActionsTypes.SUBMIT_TICKET_ATTEMPT, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ATTEMPT],
  success: [SubmitTicketActionsTypes.SUBMIT_TICKET_SUCCESS, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_SUCCESS],
  failure: [SubmitTicketActionsTypes.SUBMIT_TICKET_ERROR, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ERROR],
})

/**
 * The answer is read from the action's `testimony` field and, as no `resultIn` is given, isn't
 * stored under a name of its own.
 */
export const GetTestimonyReducer = requestSlice<RequestState<Testimony[]>>({
  attempt: TestimoniesActionsTypes.GET_TESTIMONIES_ATTEMPT,
  success: TestimoniesActionsTypes.GET_TESTIMONIES_SUCCESS,
  failure: TestimoniesActionsTypes.GET_TESTIMONIES_FAIL,
  resultFrom: 'testimony',
})

/**
 * Sending a testimony has its own slice, so its loading flag and error don't disturb the list that
 * is being shown.
 */
export const PostTestimonyReducer = requestSlice({
  attempt: TestimoniesActionsTypes.POST_TESTIMONIES_ATTEMPT,
  success: TestimoniesActionsTypes.POST_TESTIMONIES_SUCCESS,
  failure: TestimoniesActionsTypes.POST_TESTIMONIES_FAIL,
})

/**
 * The empty array lets a screen list the interviews before they have arrived.
 */
export const initialHomePageState = {isFetching: false, interviews: [] as Interview[], error: ''}

/**
 * `resultFrom` names the field in the action and `resultIn` the one in the state; here both are
 * `interviews`, which matches the initial state above.
 */
export const InterviewsReducer = requestSlice({
  initial: initialHomePageState,
  attempt: InterviewsActionsTypes.GET_INTERVIEWS_ATTEMPT,
  success: InterviewsActionsTypes.GET_INTERVIEWS_SUCCESS,
  failure: InterviewsActionsTypes.GET_INTERVIEWS_FAIL,
  resultFrom: 'interviews',
  resultIn: 'interviews',
})

/**
 * `checkServiceClientOpen` alone goes through `keptAtLogout`. The interviews are stored under
 * `home`.
 */
export const supportReducers = {
  checkServiceClientOpen: keptAtLogout(CheckServiceClientOpenReducer),
  ticketCategory: TicketCategoryReducer,
  ticket: TicketReducer,
  getTestimony: GetTestimonyReducer,
  postTestimony: PostTestimonyReducer,
  home: InterviewsReducer,
}
