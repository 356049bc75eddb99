/*
 * Watches for the actions that ask for the member's counters, a maintenance check, the app
 * version, an app rating or an app referrer, and sends the matching request. The callbacks given
 * to request turn the start, the answer, a refusal and an exception into store actions. Two
 * answers lead to more work: a version is compared with the one on the device, and a good rating
 * with words goes on to a second call. The counters are the one request here that isn't registered
 * to outlive a logout.
 */
import {call, put, select} from 'typed-redux-saga'
import {isExplained, refusal} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {getXmppStatus} from '#/core/realtime/line/connection'
import {catchError, displayError, TRY_AGAIN, updateApiError} from '#/core/store/actions/notices'
import {
  checkMaintenanceAttempt,
  checkMaintenanceError,
  checkMaintenanceSuccess,
  MaintenanaceActionsTypes,
} from '#/core/store/actions/registration'
import {
  GetAppVersionActionsTypes,
  getAppVersionAttempt,
  getAppVersionError,
  getAppVersionSuccess,
  pushAppReferrerAttempt,
  pushAppReferrerError,
  pushAppReferrerSuccess,
  requestAppRatingAttempt,
  requestAppRatingError,
  requestAppRatingSuccess,
} from '#/core/store/actions/session'
import {
  GetStatisticActionsTypes,
  getStatisticAttempt,
  getStatisticError,
  getStatisticSuccess,
} from '#/core/store/actions/statistics'
import type {RootState} from '#/core/store/rootReducer'
import {deviceStore, stored} from './device'
import {apiError, carryOut, errorToast, quietFailure, request, successToast} from './request'
import {type ActionOf, latest} from './watching'

type GetStatistic = ActionOf<typeof GetStatisticActionsTypes.GET_STATISTIC>

const loadStatistic = request({
  attempt: () => getStatisticAttempt(true),
  ask: (client, {deviceType}: GetStatistic) => client.getStatistic(deviceType),
  success: (statistic, {keepField}) => getStatisticSuccess(statistic, keepField),
  // Nobody has asked for the counters: a lost connection is no news.
  refusal: message => [getStatisticError(message), isExplained(refusal(message)) ? displayError(message) : undefined],
  exception: failure => [
    getStatisticError('Error ocured while fetching Statistics information of My Profile.'),
    apiError(failure),
  ],
})

/** While the real-time session is open, its events keep the counters. */
function* loadStatisticIfDue(action: GetStatistic) {
  // With the session 'online' and no forceRequest the action ends here, without even an attempt
  // action, so the store doesn't show a load that won't come.
  if (action.forceRequest || getXmppStatus() !== 'online') yield* loadStatistic(action)
}

export function* statisticSaga() {
  yield* latest(GetStatisticActionsTypes.GET_STATISTIC, loadStatisticIfDue)
}

const MAINTENANCE = 503

function* checkMaintenance(asked: ActionOf<typeof MaintenanaceActionsTypes.MAINTENANCE>) {
  // Read before the request starts. A recorded 503 is truthy, so a successful check resets it to
  // 0; when it is already 0, no update is put.
  const recorded = yield* select(({apiError}: RootState) => apiError.error)
  yield* request({
    attempt: () => checkMaintenanceAttempt(true),
    ask: client => client.checkMaintenance(),
    success: content => [checkMaintenanceSuccess(content), recorded ? updateApiError({error: 0}) : undefined],
    // A refusal is what counts as maintenance: the 503 is put even when showError is false and no
    // message goes with it.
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
  // The comparison must come before the write, or isSync would be true each time. With '2.0.0'
  // stored and '2.1.0' named, isSync is false and '2.1.0' is stored; the next answer of '2.1.0'
  // gives true and writes nothing.
  const isSync = (yield* stored('app_version')) === version
  if (!isSync) yield* call(() => deviceStore().setItem('app_version', version))
  yield* put(getAppVersionSuccess({version, isSync}))
}

/** The stars from which a review in words goes on to the app store. */
const GOOD_RATING = 4

export function* appVersionSaga() {
  yield* latest(
    GetAppVersionActionsTypes.GET_APP_VERSION,
    request({
      attempt: () => getAppVersionAttempt(true),
      ask: (client, {app}) => client.getAppversion(app),
      // Falsy for an answer without data or with an empty version; the non-null assertions in
      // success rely on this check.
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
      // The success action and the message come first, so a low rating gets them as well.
      *success(reply, {input}) {
        yield* carryOut([requestAppRatingSuccess(reply), successToast(reply)])
        // A rating of 3 stops here whatever was written, and so does a 5 without words; a 4 with a
        // review goes on.
        if (input.rating < GOOD_RATING || !input.review) return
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
