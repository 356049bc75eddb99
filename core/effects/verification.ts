import {put, select} from 'typed-redux-saga'
import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  RevertProfileActionTypes,
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
  revertProfileAttempt,
  revertProfileFail,
  revertProfileSuccess,
} from '#/core/store/actions/invitations'
import {deleteMessagesSuccess} from '#/core/store/actions/messages'
import {
  getMyProfile,
  LivelessActionsTypes,
  postLivelessAttempt,
  postLivelessError,
  postLivelessSuccess,
} from '#/core/store/actions/myProfile'
import {displaySuccess} from '#/core/store/actions/notices'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import {removeBlockByUuid} from '#/core/store/actions/settings'
import {
  BatchActionsTypes,
  batchSurveyQuestionAttempt,
  batchSurveyQuestionError,
  batchSurveyQuestionSuccess,
} from '#/core/store/actions/statistics'
import type {RootState} from '#/core/store/rootReducer'
import {errorToast, request, successToast, toldFailure} from './request'
import {latest} from './watching'

/** The face that stands behind the profile. */
export function* livelessSaga() {
  yield* latest(
    LivelessActionsTypes.POST_LIVELESS,
    request({
      attempt: () => postLivelessAttempt(true),
      ask: (client, {data}) => client.postLiveless(data),
      success: reply => [postLivelessSuccess(reply), successToast(reply)],
      refusal: message => [postLivelessError(message), errorToast(message)],
      exception: () => postLivelessError('Error in loading liveless...!!!'),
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
      accepts: ({success}) => success,
      success: (reply, {question, chosen}) => batchSurveyQuestionSuccess({...reply, question, chosen}),
      ...toldFailure(batchSurveyQuestionError, 'Has error Batch Survey'),
    }),
  )
}

/** A member hides another one, who then is nowhere to be seen any more. */
export function* revertProfileSaga() {
  yield* latest(
    RevertProfileActionTypes.REVERT_PROFILE,
    request({
      attempt: () => revertProfileAttempt(),
      ask: (client, {uuid}) => client.revertProfile(Number(uuid)),
      *success(reply, {uuid, threadId}) {
        const own = Number(yield* select(({sharedInfo}: RootState) => sharedInfo.uuid))
        yield* put(revertProfileSuccess({result: reply, uuid, threadId}))
        if (own) yield* put(getMyProfile(own))
        yield* put(removeNotificationByUuid(uuid))
        yield* put(removeContactRequest(uuid))
        yield* put(removeRefusedContactRequest(uuid))
        yield* put(removeBlockByUuid(uuid))
        yield* put(removeUserFromDiscovery(uuid))
        yield* put(removeHighlightedInvitation(uuid))
        if (threadId) yield* put(deleteMessagesSuccess([{uuid: String(uuid), id: String(threadId)}], {success: true}))
        if (reply.message) yield* put(displaySuccess(reply.message))
      },
      ...toldFailure(revertProfileFail, 'Error occured while revert profile'),
    }),
  )
}
