import {all, fork, spawn} from 'typed-redux-saga'
import {
  checkEmailSaga,
  checkGoogleAppleSaga,
  confirmUnsubscribeSaga,
  geolocationSaga,
  suspendAccountSaga,
  unregisterSaga,
} from './account'
import {discoverySaga} from './discovery'
import {ephemeralPictureSaga} from './ephemeralPictures'
import {ageFilterSaga, countryFilterSaga, filterSaga} from './filters'
import {gifsSaga} from './gifs'
import {guarded} from './guarded'
import {contactRequestSaga, highlightedInvitationsSaga} from './invitations'
import {logoutSaga} from './logout'
import {messageSaga} from './messages'
import {monprofilSaga} from './myProfile'
import {notificationSaga} from './notifications'
import {mySubscriptionSaga, offersSaga, subscriptionModalSaga} from './offers'
import {
  changePasswordSaga,
  checkForgotPasswordPhoneEmailSaga,
  renewPasswordSaga,
  requestForgotPasswordPhoneEmailSaga,
  resendSmsCodeForgotPasswordPhoneEmailSaga,
  resetPasswordSaga,
} from './passwords'
import {alloPassSaga, canExpressPaySaga, creditCardPaymentSaga, expressPaymentSaga, paymentIntentSaga} from './payments'
import {
  checkPhoneNumberSaga,
  checkSmsCodeVerifySaga,
  checkUsernameSaga,
  resendSmsCodeVerifySaga,
} from './phoneVerification'
import {profilSaga} from './profiles'
import {productPaymentSaga, restorePaymentIosSaga, validatePurchaseSaga} from './purchases'
import {
  citySaga,
  countrySaga,
  getCountryCodeSaga,
  insultWordsSaga,
  languagesSaga,
  measurementSystemSaga,
  originsSaga,
  regionSaga,
} from './reference'
import {registerSaga} from './registration'
import {renewTokenSaga} from './renewal'
import {myProfilePreferecnesSaga} from './settings'
import {signinSaga} from './signIn'
import {startUpRJSaga, startUpRNSaga} from './startUp'
import {appVersionSaga, checkMaintenanceSaga, statisticSaga} from './statistics'
import {
  bioTranslationSaga,
  campaignLogsSaga,
  chatInspirationSaga,
  firebaseClickEventSaga,
  interviewsSaga,
  testimonySaga,
  ticketCategorySaga,
  ticketSaga,
} from './support'
import {unsavedEditsSaga} from './unsavedEdits'
import {batchSurveySaga, livelessSaga, revertProfileSaga} from './verification'
import {virtualdateSaga} from './virtualDates'

/** What each feature listens to, in the order in which they start. */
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

/** Starts all watchers in one step: an action that is dispatched right after finds every one of them waiting. */
export function* rootSaga(started: readonly (() => Generator)[] = watchers) {
  yield* all(started.map(watcher => (watcher === signinSaga ? spawn(guarded, watcher) : fork(guarded, watcher))))
}
