/*
 * Gathers the long-running sagas of the features into one list and starts each of them through
 * guarded. The list is what counts: a saga that is imported here but not entered in it is not
 * started by rootSaga. The function turns each entry into an effect, and all hands these to the
 * middleware together, so that no watcher has to end before the next one begins. A caller may pass
 * a list of its own, which replaces the default one entirely. Sign-in is started detached from the
 * rest, so its life does not depend on how the other watchers fare.
 */
import {all, fork, spawn} from 'typed-redux-saga'
import {appVersionSaga, checkMaintenanceSaga} from '#/core/effects/appVersion'
import {revertProfileSaga} from '#/core/effects/blocking'
import {callPermissionSaga} from '#/core/effects/calls'
import {batchSurveySaga, campaignLogsSaga, firebaseClickEventSaga} from '#/core/effects/campaigns'
import {
  alloPassSaga,
  canExpressPaySaga,
  creditCardPaymentSaga,
  expressPaymentSaga,
  paymentIntentSaga,
} from '#/core/effects/cardPayments'
import {discoverySaga} from '#/core/effects/discovery'
import {ephemeralPictureSaga} from '#/core/effects/ephemeralPictures'
import {gifsSaga} from '#/core/effects/gifs'
import {contactRequestSaga, highlightedInvitationsSaga} from '#/core/effects/invitations'
import {logoutSaga} from '#/core/effects/logout'
import {confirmUnsubscribeSaga, mySubscriptionSaga, offersSaga, subscriptionModalSaga} from '#/core/effects/membership'
import {chatInspirationSaga, messageSaga} from '#/core/effects/messages'
import {monprofilSaga} from '#/core/effects/myProfile'
import {notificationSaga, statisticSaga} from '#/core/effects/notifications'
import {
  changePasswordSaga,
  checkForgotPasswordPhoneEmailSaga,
  renewPasswordSaga,
  requestForgotPasswordPhoneEmailSaga,
  resendSmsCodeForgotPasswordPhoneEmailSaga,
  resetPasswordSaga,
} from '#/core/effects/passwords'
import {bioTranslationSaga, profilSaga} from '#/core/effects/profiles'
import {productPaymentSaga, restorePaymentIosSaga, validatePurchaseSaga} from '#/core/effects/purchases'
import {
  citySaga,
  countrySaga,
  getCountryCodeSaga,
  insultWordsSaga,
  languagesSaga,
  measurementSystemSaga,
  originsSaga,
  regionSaga,
} from '#/core/effects/reference'
import {registerSaga} from '#/core/effects/registration'
import {renewTokenSaga} from '#/core/effects/renewal'
import {ageFilterSaga, countryFilterSaga, filterSaga} from '#/core/effects/search'
import {checkGoogleAppleSaga} from '#/core/effects/session'
import {myProfilePreferecnesSaga, suspendAccountSaga, unregisterSaga} from '#/core/effects/settings'
import {signinSaga} from '#/core/effects/signIn'
import {checkEmailSaga, checkUsernameSaga, geolocationSaga} from '#/core/effects/signUp'
import {startUpRJSaga, startUpRNSaga} from '#/core/effects/startUp'
import {interviewsSaga, testimonySaga, ticketCategorySaga, ticketSaga} from '#/core/effects/support'
import {unsavedEditsSaga} from '#/core/effects/unsavedEdits'
import {
  checkPhoneNumberSaga,
  checkSmsCodeVerifySaga,
  livelessSaga,
  resendSmsCodeVerifySaga,
} from '#/core/effects/verification'
import {virtualdateSaga} from '#/core/effects/virtualDates'
// Registers the connection for messages with the client, which opens it at its first use.
import '#/core/realtime/line/connection'
import {guarded} from './guarded'

/** The watchers of each feature, in the order in which they start. */
const watchers = [
  testimonySaga,
  interviewsSaga,
  signinSaga,
  profilSaga,
  monprofilSaga,
  unsavedEditsSaga,
  registerSaga,
  countrySaga,
  citySaga,
  notificationSaga,
  contactRequestSaga,
  discoverySaga,
  startUpRJSaga,
  startUpRNSaga,
  regionSaga,
  statisticSaga,
  messageSaga,
  callPermissionSaga,
  myProfilePreferecnesSaga,
  renewPasswordSaga,
  resetPasswordSaga,
  filterSaga,
  ticketCategorySaga,
  ticketSaga,
  changePasswordSaga,
  mySubscriptionSaga,
  renewTokenSaga,
  offersSaga,
  canExpressPaySaga,
  expressPaymentSaga,
  creditCardPaymentSaga,
  subscriptionModalSaga,
  geolocationSaga,
  gifsSaga,
  logoutSaga,
  validatePurchaseSaga,
  ephemeralPictureSaga,
  unregisterSaga,
  appVersionSaga,
  chatInspirationSaga,
  ageFilterSaga,
  alloPassSaga,
  virtualdateSaga,
  checkEmailSaga,
  firebaseClickEventSaga,
  campaignLogsSaga,
  restorePaymentIosSaga,
  confirmUnsubscribeSaga,
  originsSaga,
  languagesSaga,
  checkMaintenanceSaga,
  checkPhoneNumberSaga,
  checkSmsCodeVerifySaga,
  getCountryCodeSaga,
  resendSmsCodeVerifySaga,
  suspendAccountSaga,
  requestForgotPasswordPhoneEmailSaga,
  checkForgotPasswordPhoneEmailSaga,
  resendSmsCodeForgotPasswordPhoneEmailSaga,
  paymentIntentSaga,
  countryFilterSaga,
  measurementSystemSaga,
  bioTranslationSaga,
  checkGoogleAppleSaga,
  insultWordsSaga,
  checkUsernameSaga,
  highlightedInvitationsSaga,
  livelessSaga,
  batchSurveySaga,
  revertProfileSaga,
  productPaymentSaga,
]

/** Starts all watchers synchronously, so an action that is dispatched right afterwards reaches every one of them. */
export function* rootSaga(started: readonly (() => Generator)[] = watchers) {
  // A fork stays attached to its parent: an error that gets past guarded in one forked watcher
  // aborts the root and cancels the other forked ones, and cancelling the root cancels them too. A
  // spawned task has no such tie, so signinSaga keeps running in both cases, and its own error
  // doesn't stop the rest. The comparison is by identity: with [signinSaga, gifsSaga] the first
  // entry is spawned and the second forked, whereas a function that merely wraps signinSaga would
  // be forked. The watcher is passed uncalled, so guarded is what runs it.
  yield* all(started.map(watcher => (watcher === signinSaga ? spawn(guarded, watcher) : fork(guarded, watcher))))
}
