/*
 * Turns actions about the app's version, its maintenance state, ratings and referrers into service
 * requests, and reports each outcome to the store. A watcher pairs an action type with a `request`
 * description: what announces the attempt, how the client is asked, and what to send on success,
 * refusal or exception. Some handlers do more than send actions: the version is compared with the
 * one on the phone, and a good rating can lead to a second request. All the watchers are
 * registered with `outlivesLogout`.
 */
import {call, put, select} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {clientStorage} from '#/core/config/clientConfiguration'
import {
  checkMaintenanceAttempt,
  checkMaintenanceError,
  checkMaintenanceSuccess,
  GetAppVersionActionsTypes,
  getAppVersionAttempt,
  getAppVersionError,
  getAppVersionSuccess,
  MaintenanaceActionsTypes,
  pushAppReferrerAttempt,
  pushAppReferrerError,
  pushAppReferrerSuccess,
  requestAppRatingAttempt,
  requestAppRatingError,
  requestAppRatingSuccess,
} from '#/core/store/actions/appVersion'
import {catchError, displayError, TRY_AGAIN, updateApiError} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {carryOut, errorToast, quietFailure, request, successToast} from './request'
import {type ActionOf, latest} from './watching'

/**
 * Recorded as `apiError.error` when the maintenance check is refused; the next check that succeeds
 * sets it back to 0.
 */
const MAINTENANCE = 503

function* checkMaintenance(asked: ActionOf<typeof MaintenanaceActionsTypes.MAINTENANCE>) {
  // Read before the request starts, so that the success below is judged by the error that stood
  // when the check was asked for. With 503 recorded, a success also sends 0; with 0 recorded, no
  // update goes out.
  const recorded = yield* select(({apiError}: RootState) => apiError.error)
  yield* request({
    attempt: () => checkMaintenanceAttempt(true),
    ask: client => client.checkMaintenance(),
    success: content => [checkMaintenanceSuccess(content), recorded ? updateApiError({error: 0}) : undefined],
    // The refusal always reaches the store, but the member sees its text only if the action asked
    // for that with `showError`.
    refusal: message => [
      checkMaintenanceError(message),
      updateApiError({error: MAINTENANCE}),
      asked.showError ? displayError(message) : undefined,
    ],
    exception: () => [checkMaintenanceError('Error API Maintenance'), catchError()],
  })(asked)
}

export function* checkMaintenanceSaga() {
  yield* latest(MaintenanaceActionsTypes.MAINTENANCE, checkMaintenance, {outlivesLogout: true})
}

/** Keeps the version that the service names, and says whether the phone has seen it before. */
function* noteVersion(version: string) {
  // Compared before the write below, since afterwards the two would be equal. With '1.2' stored
  // and '1.3' answered, `isSync` is false and '1.3' is kept; the same answer next time gives true.
  // If no version was stored, it is false too.
  const isSync = (yield* stored('app_version')) === version
  if (!isSync) yield* call(() => clientStorage().setItem('app_version', version))
  yield* put(getAppVersionSuccess({version, isSync}))
}

/** The number of stars from which a written review goes on to the app store. */
const GOOD_RATING = 4

export function* appVersionSaga() {
  yield* latest(
    GetAppVersionActionsTypes.GET_APP_VERSION,
    request({
      attempt: () => getAppVersionAttempt(true),
      ask: (client, {app}) => client.getAppversion(app),
      // The success handler reads `data.version` without a check of its own, so it depends on this
      // condition.
      accepts: ({data}) => data?.version,
      success: ({data}) => noteVersion(data!.version!),
      ...quietFailure(getAppVersionError, 'Has error while get app version!'),
    }),
    {outlivesLogout: true},
  )

  yield* latest(
    GetAppVersionActionsTypes.REQUEST_APP_RATING,
    request({
      attempt: () => requestAppRatingAttempt(),
      ask: (client, {input}) => client.requestAppRating(input),
      *success(reply, {input}) {
        yield* carryOut([requestAppRatingSuccess(reply), successToast(reply, 'confirm_rating_sent')])
        // A rating of 4 with a review goes on; a 3, or a 5 without a review, ends here.
        if (input.rating < GOOD_RATING || !input.review) return
        // Comes after the success and its toast, so the member's thanks don't wait for this second
        // request. Its result isn't used.
        yield* call([VelunoraClient.getInstance(), 'updateAppReview'], input)
      },
      refusal: message => [requestAppRatingError(message), errorToast(message)],
      exception: () => [
        requestAppRatingError('Error occured while fetching request app rating.'),
        errorToast(TRY_AGAIN),
      ],
    }),
    {outlivesLogout: true},
  )

  yield* latest(
    GetAppVersionActionsTypes.PUSH_APP_REFERRER,
    request({
      attempt: () => pushAppReferrerAttempt(),
      ask: (client, {referrer}) => client.pushAppReferrer(referrer),
      success: reply => pushAppReferrerSuccess(reply),
      refusal: message => pushAppReferrerError(message),
      exception: () => pushAppReferrerError('Error occured while fetching request app referrer.'),
    }),
    {outlivesLogout: true},
  )
}
