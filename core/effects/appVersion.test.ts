/*
 * Checks what the app does about a closed service, a new app version, ratings and the install
 * source, as a signed-in member sees it. A test dispatches an action on the phone and compares the
 * actions that follow, or looks at the state and at the requests that reached the simulated
 * service. The table at the end covers failures, with a refusal by the service kept apart from a
 * page that is no usable reply.
 */
import {
  checkMaintenanceAction,
  checkMaintenanceAttempt,
  checkMaintenanceError,
  checkMaintenanceSuccess,
  getAppVersion,
  getAppVersionAttempt,
  getAppVersionError,
  getAppVersionSuccess,
  pushAppReferrer,
  pushAppReferrerAttempt,
  pushAppReferrerError,
  requestAppRating,
  requestAppRatingAttempt,
  requestAppRatingError,
  requestAppRatingSuccess,
} from '#/core/store/actions/appVersion'
import {catchError, displayError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {logoutSuccess} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'

const VERSION = 'GET /api/v3/appVersion'

describe('a closed service', () => {
  const CHECK = 'GET /api/v4/check-maintenance'
  const attempt = checkMaintenanceAttempt(true)
  const open = checkMaintenanceSuccess({MAINTENANCE: false})
  const closed = checkMaintenanceError('message_maintenance')
  // The body of a successful request: the service is reached and says itself that it is closed,
  // unlike a request that fails.
  const isClosed = {body: {CONTENT: {MAINTENANCE: true}}}

  test('is shown in place of any other error, and no longer once it is open again', async () => {
    const phone = await signedIn('amina')
    // An error is already in the state, so the test shows that 503 takes its place.
    phone.dispatch(updateApiError({error: 400, message: 'bad_token'}))
    phone.service.failNext(CHECK, isClosed)
    expect(await phone.answersTo(checkMaintenanceAction(true))).toEqual([
      attempt,
      closed,
      updateApiError({error: 503}),
      displayError('message_maintenance'),
    ])
    // The fault applied to one request only, so the service is open from here on. The first check
    // finds the 503 in the state and resets it to 0. The second finds nothing to reset and must
    // not put another `updateApiError`.
    expect(await phone.answersTo(checkMaintenanceAction(false))).toEqual([attempt, open, updateApiError({error: 0})])
    expect(await phone.answersTo(checkMaintenanceAction(false))).toEqual([attempt, open])
  })

  test('doesn’t hide that the member was signed out', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(updateApiError({error: 401, message: 'reconnect'}))
    phone.service.failNext(CHECK, isClosed)
    await phone.answersTo(checkMaintenanceAction(false))
    // The state is compared and not the actions, because what counts is that 401 with its message
    // is still there after the check. If 503 replaced it, the reason for the sign-out would be
    // lost.
    expect(phone.state.apiError).toEqual({error: 401, message: 'reconnect'})
  })

  // A dropped request says nothing about maintenance, so neither the 503 nor the maintenance
  // message may appear, even with `true` as the argument. What remains is an ordinary failure with
  // `catchError`.
  test('is not assumed when the connection is lost', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext(CHECK, {drop: 'request'})
    expect(await phone.answersTo(checkMaintenanceAction(true))).toEqual([
      attempt,
      checkMaintenanceError('Error API Maintenance'),
      catchError(),
    ])
  })
})

// The same phone has to ask twice, since the second answer depends on what the first one left
// behind: `isSync` goes from false to true although the version is the same.
test('a new version of the app is reported as new only once', async () => {
  const phone = await signedIn('amina')
  const version = '2.0.32'
  const told = (isSync: boolean) => [getAppVersionAttempt(true), getAppVersionSuccess({version, isSync})]
  expect(await phone.answersTo(getAppVersion('Velunora'))).toEqual(told(false))
  expect(await phone.answersTo(getAppVersion('Velunora'))).toEqual(told(true))
})

/**
 * A complete rating that the rows below change in one or two fields. Unchanged, it has 5 stars and
 * a review.
 */
const rating = {
  rating: 5,
  review: 'Très bien',
  appVersion: '2.1.0',
  appName: 'Velunora',
  deviceOS: 'android',
  deviceOSVersion: '15',
  dateInstallAppVersion: '2026-01-02 10:00:00',
  deviceModel: 'X',
  deviceUUID: 'Y',
}

// The rows pin the limit at 4 stars together with a review that isn't empty. With 4 stars and no
// text, or with 3 stars and a text, nothing goes on.
test.each([
  ['good and in words', {rating: 4}, 1],
  ['good without a word', {rating: 4, review: ''}, 0],
  ['not good', {rating: 3}, 0],
])('only a good rating with a review goes on to the app store: %s', async (_, changes, sent) => {
  const phone = await signedIn('amina')
  const success = {message: 'confirm_rating_sent'}
  expect(await phone.answersTo(requestAppRating({...rating, ...changes}))).toEqual([
    requestAppRatingAttempt(),
    requestAppRatingSuccess({success}),
    displaySuccess(success.message),
  ])
  // The actions above are the same in the three rows, so the member gets the same thanks either
  // way. The difference shows only in whether this second request was sent.
  expect(phone.service.requestsTo('PUT /api/rating.json')).toHaveLength(sent)
})

test('the request for the app’s install source completes even if the member logs out in the meantime', async () => {
  const phone = await signedIn('amina')
  const held = phone.service.hold('POST /api/v3/appInstallReferrer')
  phone.dispatch(pushAppReferrer('utm_source=a'))
  // Waiting for the arrival makes sure that the logout falls in the middle of the request. Without
  // it, the logout could come before anything was sent.
  await held.arrived
  phone.dispatch(logoutSuccess())
  held.release()
  await phone.atRest()
  // If the logout broke off the work, `isFetching` would stay true and the data would be missing,
  // so both are checked.
  expect(phone.state.appReferrer).toMatchObject({isFetching: false, data: {success: true}})
})

/**
 * The service answers with an error code of its own. `page` below is the other kind of failure:
 * the status is 200, but the content is a text in place of the expected reply.
 */
const refused = {error: 'error_try_again'}

const page = {page: 'Welcome', status: 200}

const noVersion = getAppVersionError('Has error while get app version!')

// The features differ in how openly they fail. The version check uses one fixed error and adds
// `catchError` only after a refusal. The rating shows a toast in both cases. The install source
// stays silent, as the member never asked for it. After a refusal, the rating and the install
// source pass on the service's code, and after a page they use a fixed text.
test.each([
  {asked: getAppVersion('Velunora'), endpoint: VERSION, fault: page, told: [getAppVersionAttempt(true), noVersion]},
  {
    asked: getAppVersion('Velunora'),
    endpoint: VERSION,
    fault: refused,
    told: [getAppVersionAttempt(true), noVersion, catchError()],
  },
  {
    asked: requestAppRating(rating),
    endpoint: 'POST /api/rating.json',
    fault: refused,
    told: [requestAppRatingAttempt(), requestAppRatingError('error_try_again'), displayError('error_try_again')],
  },
  {
    asked: requestAppRating(rating),
    endpoint: 'POST /api/rating.json',
    fault: page,
    told: [
      requestAppRatingAttempt(),
      requestAppRatingError('Error occured while fetching request app rating.'),
      displayError('error_try_again'),
    ],
  },
  {
    asked: pushAppReferrer('utm_source=a'),
    endpoint: 'POST /api/v3/appInstallReferrer',
    fault: refused,
    told: [pushAppReferrerAttempt(), pushAppReferrerError('error_try_again')],
  },
  {
    asked: pushAppReferrer('utm_source=a'),
    endpoint: 'POST /api/v3/appInstallReferrer',
    fault: page,
    told: [pushAppReferrerAttempt(), pushAppReferrerError('Error occured while fetching request app referrer.')],
  },
] as const)('$asked.type fails on $fault', async ({asked, endpoint, fault, told}) => {
  // A new phone for each row keeps an earlier fault or stored value from changing the result.
  const phone = await signedIn('amina')
  phone.service.failNext(endpoint, fault)
  expect(await phone.answersTo(asked)).toEqual(told)
})
