/*
 * Keeps the member's unread counters, and the request states of testimonies, interviews, campaign
 * logs, survey answers and click events. `StatisticReducer` handles updates of single counters
 * itself and hands the rest to a slice from `requestSlice`, which loads, fails and resets the
 * counters as a whole. An update passes through `counted`, and through `withConversation` if it is
 * about messages; both return the object they got when nothing changes, and the reducer relies on
 * that to keep its state. `isReadingAll` links a request to read all notifications with the update
 * that follows it.
 */
import type {Statistic} from '#/core/model/account'
import type {Interview, Testimony} from '#/core/model/support'
import {InterviewsActionsTypes} from '../actions/conversationExtras'
import {NotificationActionsTypes} from '../actions/notifications'
import {
  BatchActionsTypes,
  CampaignLogsActionTypes,
  FirebaseClickEventActionsTypes,
  GetStatisticActionsTypes,
  type SurveyAnswer,
  TestimoniesActionsTypes,
  type updateStatistic,
} from '../actions/statistics'
import type {ActionsOf} from '../actionsOf'
import {sameId} from '../collections'
import {type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/statistics')> | ActionsOf<typeof import('../actions/notifications')>

interface StatisticState {
  isFetching: boolean
  error: string
  statistic?: Statistic
  /** The service was told that all notifications are read, and has not said yes yet. */
  isReadingAll?: boolean
}

const initialStatisticState: StatisticState = {isFetching: false, error: ''}

/**
 * Loads the counters into `statistic`. A failure names nothing to leave there, so the last known
 * counters stay visible beside the error.
 */
const statisticRequest = requestSlice({
  initial: initialStatisticState,
  attempt: GetStatisticActionsTypes.GET_STATISTIC_ATTEMPT,
  success: GetStatisticActionsTypes.GET_STATISTIC_SUCCESS,
  failure: GetStatisticActionsTypes.GET_STATISTIC_FAIL,
  clear: GetStatisticActionsTypes.RESET_STATISTIC,
  resultIn: 'statistic',
})

type Update = ReturnType<typeof updateStatistic>

/** The service's messages are told only when they are read. */
const hasCome = ({key, increase}: Update) => increase ?? key !== 'messageService'

/** Unread conversations: each counts once, however much comes in it, and goes once, however often it is opened. */
function withConversation(statistic: Statistic, threadId: Update['threadId'], isUnread: boolean): Statistic {
  // The list of ids may be missing; then no conversation is known as unread and an update that
  // counts down changes nothing.
  const {threadIds = []} = statistic
  // Stops when the conversation already is in the wanted state: with [70, 71], a new message in 71
  // or the opening of 99 changes nothing. `sameId` lets the text '70' match the number 70.
  if (threadIds.some(id => sameId(id, threadId)) === isUnread) return statistic
  const message = Number(statistic.message) || 0
  if (isUnread) {
    // Adding 72 to a count of 2 gives 3 and [70, 71, 72]. Without a thread id just the count
    // rises, so such a message can't be recognised later and a second one counts again.
    return {...statistic, message: message + 1, threadIds: threadId ? [...threadIds, Number(threadId)] : threadIds}
  }
  // The lower bound keeps the count from going below 0 if it is smaller than the number of listed
  // ids.
  return {...statistic, message: Math.max(0, message - 1), threadIds: threadIds.filter(id => !sameId(id, threadId))}
}

/**
 * Works out one counter's new value from the update. Messages take their own way, because they are
 * counted by conversation and need `threadIds` kept in step.
 */
function counted(statistic: Statistic, update: Update, areAllRead: boolean): Statistic {
  const {key, threadId} = update
  if (key === 'message') return withConversation(statistic, threadId, hasCome(update))
  // A counter that is missing or isn't a number is taken as 0, and one given as a text is turned
  // into a number, so that `+ 1` adds and doesn't join texts.
  const count = Number((statistic as Record<string, unknown>)[key]) || 0
  // Invitations are counted down only when none is left to answer.
  const left = areAllRead || key === 'contactRequest' ? 0 : Math.max(0, count - 1)
  // With 5 notifications: one more gives 6, one read gives 4, all read gives 0. With 3
  // invitations, a downward update gives 0 at once.
  const now = hasCome(update) ? count + 1 : left
  // Returning the same object is the sign for `StatisticReducer` that nothing has changed.
  return now === count ? statistic : {...statistic, [key]: now}
}

export function StatisticReducer(state = initialStatisticState, action: Action): StatisticState {
  switch (action.type) {
    // Both end in the same update: only the request tells how many notifications it is about.
    case NotificationActionsTypes.READ_ALL_NOTIFICATION:
      return {...state, isReadingAll: true}
    case NotificationActionsTypes.READ_NOTIFICATION:
      // A request to read a single one cancels the mark, so the next update takes away 1 and not
      // everything. This also covers a refused request to read all, after which the mark is still
      // set.
      return state.isReadingAll ? {...state, isReadingAll: false} : state
    case GetStatisticActionsTypes.UPDATE_STATISTIC: {
      const {statistic = {}, isReadingAll = false} = state
      // The mark is used up by a downward update of the notifications alone. A new notification,
      // or an update of another counter, leaves it set for the update that is still to come.
      const areAllRead = isReadingAll && action.key === 'notifications' && !hasCome(action)
      const counters = counted(statistic, action, areAllRead)
      // If the count was 0 already, `counters` is unchanged but the mark must still be removed;
      // otherwise a later reading of one notification would set the counter to 0.
      return counters === statistic && !areAllRead
        ? state
        : {...state, statistic: counters, isReadingAll: isReadingAll && !areAllRead}
    }
    default:
      return statisticRequest(state, action)
  }
}

/**
 * The list is taken from the action's `testimony` field.
 */
export const GetTestimonyReducer = requestSlice<RequestState<Testimony[]>>({
  attempt: TestimoniesActionsTypes.GET_TESTIMONIES_ATTEMPT,
  success: TestimoniesActionsTypes.GET_TESTIMONIES_SUCCESS,
  failure: TestimoniesActionsTypes.GET_TESTIMONIES_FAIL,
  resultFrom: 'testimony',
})

export const PostTestimonyReducer = requestSlice({
  attempt: TestimoniesActionsTypes.POST_TESTIMONIES_ATTEMPT,
  success: TestimoniesActionsTypes.POST_TESTIMONIES_SUCCESS,
  failure: TestimoniesActionsTypes.POST_TESTIMONIES_FAIL,
})

/**
 * `interviews` is an empty array from the start, so it can be listed before the first answer.
 */
export const initialHomePageState = {isFetching: false, interviews: [] as Interview[], error: ''}

export const InterviewsReducer = requestSlice({
  initial: initialHomePageState,
  attempt: InterviewsActionsTypes.GET_INTERVIEWS_ATTEMPT,
  success: InterviewsActionsTypes.GET_INTERVIEWS_SUCCESS,
  failure: InterviewsActionsTypes.GET_INTERVIEWS_FAIL,
  resultFrom: 'interviews',
  resultIn: 'interviews',
})

/**
 * Shared by the slice below and its wrapper, so that both start from the same object with an empty
 * `data`.
 */
const initialCampaignLogs = {isFetching: false, data: null, error: ''}

const campaignLogsRequest = requestSlice({
  initial: initialCampaignLogs,
  attempt: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_ATTEMPT,
  success: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_SUCCESS,
  failure: CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_FAIL,
  attemptFlagFromAction: true,
})

/** The service says nothing to a report: no result takes the place of the empty one. */
export const CampaignLogsRedurcer = (state = initialCampaignLogs, action: Action) =>
  action.type === CampaignLogsActionTypes.POST_CAMPAIGN_LOGS_SUCCESS
    ? {...state, isFetching: false, error: ''}
    : campaignLogsRequest(state, action)

/**
 * Holds the answer to one survey question until the clear action removes it.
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

/**
 * The keys are the names in the state and don't always follow the reducers: the interviews are
 * found under `home`.
 */
export const statisticReducers = {
  statistic: StatisticReducer,
  getTestimony: GetTestimonyReducer,
  postTestimony: PostTestimonyReducer,
  home: InterviewsReducer,
  campaignLogs: CampaignLogsRedurcer,
  batchSurvey: BatchSurveyQuestionReducer,
  firebaseClickEvent: FirebaseClickEventReducer,
}
