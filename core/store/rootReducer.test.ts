import {Utilisateur} from '#/core/model/member'
import {
  addModalQueue,
  displayError,
  setIsHighlightInvitationDisplayed,
  updateApiError,
} from '#/core/store/actions/notices'
import {getCountriesSuccess} from '#/core/store/actions/reference'
import {
  clearUserData,
  getDeeplinkSigninSuccess,
  getSigninSuccess,
  logoutSuccess,
  saveSharedInfo,
  updateSharedInfo,
} from '#/core/store/actions/session'
import {stateAfter} from '#/core/testing/stateAfter'
import {fillForm} from './actions/forms'
import {initialState, rootReducer} from './rootReducer'

const storeKeys = `
  form getTestimony postTestimony home signin notifier profil preloadProfile monprofil registration countries cities
  notifications contactRequests updateContactRequests refusedContactRequests refusedMessages unsentMessages discovery xmppNotification
  regions
  statistic messages deleteMessages messageDetail cache messageSent preference renewPassword resetPassword
  blockPerson unblockPerson reportMessage reportVoiceMessage filter updatedProfil reportedUser ticketCategory ticket
  subscription deletedAccount uploadProfilPicture updateAvatar renewToken requestedContact showGallery offers
  canExpressPay expressPayment creditCardPayment blacklist updatedEmail updatedPasswd updatedReferences cancelledSub
  cancelledUnsub showMessage subscriptionModal deletedPicture promotion geolocation gifs gifsById deletedServiceMsg
  readServiceMsg validatePurchaseIOS validatePurchaseAndroid catchError ephemeralPicture takenScreenshot
  unregistered appVersion ephemeralCanSend getInspirationMessage setInspirationMessage ageFilter postAgeFilter
  alloCheckCode allopass updatedFirstname updatedEmailConfirm sentValidateEmail apiError virtualdate
  createdVirtualdate updatedVirtualdate logoutSuccess xmppCancel emailValidationPopup checkEmail appRating voices
  firebaseClickEvent campaignLogs appReferrer restorePaymentIos sharedInfo paymentInfo paymentInfoUpdated
  confirmUnsubscribe origins languages checkMaintenance checkPhoneNumberVerify checkSmsCodeVerify countryCodeFromIP
  resendSmsCodeVerify suspendAccount seenMessage requestForgotPasswordPhoneEmail checkForgotPasswordPhoneEmail
  resendSmsForgotPassword verifyPhonePopup stripePayment confirmPaymentStripe contactServicePopup countryFilter
  measurementSystem bioTranslation displayModalGetMoreInvitation updateUserLanguage checkLocationSignup
  checkGoogleApple oAuthVerificationPopup setDefaultProfilPicture photoReveal currentIAPInfo checkServiceClientOpen
  insultWords unsubPromotion checkUsername recommendUsers nearOnlineUsers reverseMatchUsers recentRegisteredUsers
  listProfilQuestion postProfilAnswer sendProfileReaction iapProductVerification likeProfile deepLinkState modal
  visitedUserList reportProfileContent highlightedInvitations highlightInvitationModal buyBackModal
  buySuperInvitationModal buyBoostModal sendSuperInvitation searchScreenModal inconigtoTooltip buyIncognitoModeModal
  allProductions iapProduct iapSubscription batchLandingMessage postLiveless batchSurvey lastFreeInvitationModal
  profileRevert receivedRevert applyWinnerOffer iapPromotionSubscription iapPromotionProduction
  stripePaymentProduction promotionProduction stripePaymentAlternativeBilling subscriptionComparisonModal
  appliedPromoCode currentCall localTrack remoteTrack paidPurchases savedSearch
`

test('the store has exactly the keys that the client reads', () => {
  expect(Object.keys(initialState).sort()).toEqual(storeKeys.trim().split(/\s+/).sort())
})

test('an action that no slice knows gives the same state back', () => {
  const state = stateAfter(displayError('error_try_again'))
  expect(rootReducer(state, {type: 'NOBODY_KNOWS'})).toBe(state)
})

const amina = new Utilisateur({uuid: 1001})
const leila = new Utilisateur({uuid: 1002})
const countries = [{id: 'FR', name: 'France'}]

/** What Amina leaves behind: words of hers, a modal that waits for her, and lists that anybody may use. */
const aminaWasHere = [
  getSigninSuccess(amina),
  saveSharedInfo({uuid: 1001, email: 'amina@example.org'}),
  fillForm('LoginForm', {password: 'secret'}),
  addModalQueue('evolve'),
  setIsHighlightInvitationDisplayed(true),
  getCountriesSuccess(countries),
  updateApiError({error: 503}),
]

describe('the next member finds nothing of the last one', () => {
  test.each([
    ['after a logout', logoutSuccess()],
    ['after a sign-out on this phone only', clearUserData()],
    ['when a link signs another member in', getDeeplinkSigninSuccess(leila)],
  ])('%s', (_, leaving) => {
    const {countries: kept, apiError, ...others} = stateAfter(...aminaWasHere, leaving)
    const {countries: _list, apiError: _error, ...untouched} = stateAfter(leaving)
    expect(others).toEqual(untouched)
    expect(kept.data).toBe(countries)
    expect(apiError.error).toBe(503)
  })

  test('but signing in again takes nothing from the same member', () => {
    const state = stateAfter(...aminaWasHere, getSigninSuccess(amina))
    expect(state.sharedInfo.email).toBe('amina@example.org')
    expect(state.modal.queue).toEqual(['evolve'])
  })
})

test('a summary that lacks a field leaves it as it was', () => {
  const state = stateAfter(...aminaWasHere, updateSharedInfo({email: undefined, premium: true}))
  expect(state.sharedInfo).toMatchObject({email: 'amina@example.org', premium: true, country: 'France'})
})
