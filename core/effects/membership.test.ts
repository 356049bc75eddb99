/*
 * Runs the membership actions on a signed-in phone against a test service and compares the exact
 * actions that follow, along with the state they leave. It covers the queries for offers, the
 * choice between comparison and offers, leaving and staying, and the card. Failures are mostly
 * described in tables that pair an action with its endpoint and the actions expected after it.
 * Because whole lists are compared, an extra toast or request shows up as a failure. Phones are
 * signed in per test, and steps within a test build on the state left by the ones before.
 */
import {Utilisateur} from '#/core/model/member'
import * as actions from '#/core/store/actions'
import {
  confirmUnsubscribe,
  confirmUnsubscribeAttempt,
  confirmUnsubscribeError,
  getMySubscription,
  getMySubscriptionAttempt,
  getMySubscriptionError,
  getOffers,
  getOffersAttempt,
  getOffersError,
  getPromo,
  getPromoAttempt,
  getPromoError,
  getPromoProduction,
  getPromoProductionAttempt,
  getPromoProductionError,
  showSubscriptionComparison,
  showSubscriptionModal,
  showSubscriptionModalSuccess,
} from '#/core/store/actions/membership'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {NO, testFailures, toldOutcomes, usualOutcomes} from '#/core/testing/failures'
import {type Phone, signedIn} from '#/core/testing/phone'
import type {EndpointName} from '#/service'

// Both errors are stored, but the first must bring no toast, as the empty list says.
test.each([
  ['no_unsubscription_within_24h', []],
  ['error_try_again', [displayError('error_try_again')]],
])('a subscription that cannot be ended: %s', async (error, toasts) => {
  const phone = await signedIn('amina')
  phone.service.failNext('GET /api/email/unsubscribe/{{userid}}/{{puk}}/{{aboid}}/{{cs}}', {error})
  expect(await phone.answersTo(confirmUnsubscribe(2001, 'secret', 1, 'cs'))).toEqual([
    confirmUnsubscribeAttempt(true),
    confirmUnsubscribeError(error),
    ...toasts,
  ])
})

const OFFERS = 'GET /api/v4/offers/list'

/**
 * Cuts each requested address up to and including the app version, leaving the parameters that
 * depend on the action and the storage. Their order matters, since they are compared as one
 * string.
 */
const queries = ({service}: Phone) =>
  service.requestsTo(OFFERS).map(({address}) => address.replace(/.*appversion=2.1.0&?/, ''))

// The third row shows the precedence: '2' is stored and '1' is passed, so variant=1 is sent. The
// last row shows that an empty stored country leaves store_country out altogether.
test.each([
  ['nothing else', {}, undefined, 'type=web&v=2'],
  ['the stored variant', {experiment_variant: '2'}, {deviceOS: 'ios'}, 'type=ios&v=2&variant=2'],
  [
    'its own variant and the country of the store',
    {experiment_variant: '2', countryCodeGoogleAccount: 'FR'},
    {deviceOS: 'android', variant: '1', experiment_id: 'price'},
    'type=android&v=2&variant=1&experiment_id=price&store_country=FR',
  ],
  ['no country where the store tells none', {countryCodeGoogleAccount: ''}, {deviceOS: 'android'}, 'type=android&v=2'],
])('the offers are requested with %s', async (_, stored, params, query) => {
  const phone = await signedIn('youssef')
  // The storage has to be filled before the action is sent, because the saga reads variant and
  // country at the time of the request.
  for (const [key, value] of Object.entries(stored)) await phone.storage.setItem(key, value)
  await phone.answersTo(getOffers(params))
  expect(queries(phone)).toEqual([query])
  expect(phone.state.offers.offers).toContainEqual(expect.objectContaining({id: 213}))
})

/**
 * The code is the offer's id in base64, which is why the test below expects an offer with id 333.
 */
const promoCode = Buffer.from('333').toString('base64')

test('the offer for a code, a promoted pack and the member’s own pass are found', async () => {
  const phone = await signedIn('karim')
  await phone.storage.setItem('countryCodeGoogleAccount', 'FR')
  // The requests run one after another, with getPromo first, so that queries(phone)[0] is the one
  // made for the code.
  for (const asked of [getPromo({code: promoCode}), getPromoProduction('boost_profile_5'), getMySubscription()]) {
    await phone.answersTo(asked)
  }
  // The code's encoded form is left open; what counts is that it comes first and the stored
  // country last, with nothing in between but the code's own value.
  expect(queries(phone)[0]).toMatch(/^code=.+&store_country=FR$/)
  expect(phone.state.promotion.data).toMatchObject({id: 333})
  expect(phone.state.promotionProduction.data).toMatchObject({id: 'boost_profile_5'})
  expect(phone.state.subscription.subscription).toMatchObject({id: 213})
})

// The expected texts must match those in the sagas letter for letter. Every row ends in the same
// way: attempt, error, then catchError, which the test appends.
test.each([
  {
    asked: getOffers(),
    endpoint: OFFERS,
    told: [getOffersAttempt(true), getOffersError('Error ocured while fethcing Offers information.')],
  },
  {
    asked: getPromo({code: promoCode}),
    endpoint: OFFERS,
    told: [getPromoAttempt(), getPromoError('Error ocured while fethcing promo information.')],
  },
  {
    asked: getPromoProduction('boost_profile_5'),
    endpoint: 'GET /api/v4/appstore/product/{{product_id}}',
    told: [getPromoProductionAttempt(true), getPromoProductionError('Error ocured while fethcing promo information.')],
  },
  {
    asked: getMySubscription(),
    endpoint: 'GET /api/v4/account/all',
    told: [getMySubscriptionAttempt(true), getMySubscriptionError('Error ocured while fetching my subscription.')],
  },
] as const)('$asked.type fails without a toast', async ({asked, endpoint, told}) => {
  const phone = await signedIn('youssef')
  // For getPromo this error must count as the service's own word about the offer, or the state
  // would get TRY_AGAIN instead of the text expected above.
  phone.service.failNext(endpoint, {error: 'promo_not_available'})
  expect(await phone.answersTo(asked)).toEqual([...told, catchError()])
})

describe('a member who asks for a membership', () => {
  const web = {deviceOS: 'web'}
  // A dataPayload marks one particular offer, which is enough to skip the comparison.
  const offered = {...web, dataPayload: 'promo'}

  test('compares the plans first if there are two, unless one particular offer was meant', async () => {
    const phone = await signedIn('youssef')
    // The offers must be in the state first, because the choice between comparison and offers is
    // made from what is already loaded.
    await phone.answersTo(getOffers(web))
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionComparison()])
    expect(phone.state).toMatchObject({subscriptionComparisonModal: {open: true}, subscriptionModal: {open: false}})
    expect(await phone.answersTo(showSubscriptionModal(offered))).toEqual([showSubscriptionModalSuccess(offered)])
    // The modal's state keeps the dataPayload but not the deviceOS that came with it.
    expect(phone.state.subscriptionModal).toEqual({open: true, dataPayload: 'promo'})
  })

  test('sees the offers at once where there is one plan; they are loaded when asked for again', async () => {
    const phone = await signedIn('ines')
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionModalSuccess()])
    // The first call only opened the modal. This one finds it open and still without offers, so it
    // loads them; the third call finds them loaded and just reports success.
    const again = await phone.answersTo(showSubscriptionModal())
    // Only the first three actions are compared, which leaves out whatever the loading itself
    // brings. getOffers carries deviceOS 'web' although no argument was passed.
    expect(again.slice(0, 3)).toEqual([showSubscriptionModalSuccess(), getOffers(web), getOffersAttempt(true)])
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionModalSuccess()])
  })

  test('finds the offers in the comparison', async () => {
    const phone = await signedIn('youssef')
    await phone.answersTo(showSubscriptionComparison())
    expect(phone.state.offers.offers).toHaveLength(3)
    // With three offers loaded, opening the comparison again causes no further action, hence no
    // second request.
    expect(await phone.answersTo(showSubscriptionComparison())).toEqual([])
  })
})

/** Skips the pause before a toast. */
jest.mock('@redux-saga/delay-p', () => ({__esModule: true, default: async () => true}))

const [amina, karim, _youssef] = [2001, 3001, 3002]

const preferences: EndpointName = 'PUT /api/v4/preferences'

test('a member cancels the membership without a toast, and is thanked for staying', async () => {
  const phone = await signedIn('amina')
  // The two actions are the attempt and the success; a toast would be a third.
  expect(await phone.answersTo(actions.unsubscribe('', 3))).toHaveLength(2)
  // The membership must really be ending here, or the cancelling below would have nothing to undo.
  expect(phone.member.subscription?.leaving).toBeDefined()
  const stay = await phone.answersTo(actions.cancelUnsubscribe(''))
  // The toast comes after the success action, so it is the last one.
  expect(stay.at(-1)).toEqual(displaySuccess('cancel_unsubscript_successful'))
  const better = await phone.answersTo(actions.postUnsubPromotion())
  expect(better.at(-1)).toEqual(displaySuccess('your_subscription_always_active'))
})

test('the card is kept for the next payment', async () => {
  const phone = await signedIn('amina')
  // Attempt and success again, without a toast.
  expect(await phone.answersTo(actions.setPaymentInfo(1))).toHaveLength(2)
  await phone.answersTo(actions.getPaymentInfo())
  expect(phone.state.paymentInfo.data).toMatchObject({uuid: amina, value: true})
  // The answer to the change and the one to the later query must agree, though they are kept in
  // separate parts of the state.
  expect(phone.state.paymentInfoUpdated.data).toEqual(phone.state.paymentInfo.data)
})

/**
 * Used for a refusal and for a missing answer alike: the blocklist shows the same fixed text in
 * both cases.
 */
const notListed = actions.blocklistError('Error occured while fetching Myprofile blocklist')

/**
 * The payment info likewise doesn't pass on the reason for a refusal.
 */
const noCard = actions.getPaymentInfoFail('Error occured while fetching payment info data')

// Each row lists what follows a refusal and what follows no answer at all; the spread helpers fill
// in both for the common patterns. The row for unsubscribe spells them out because they differ: a
// refusal passes on the service's message alone, while a missing answer gives a fixed error and
// catchError.
testFailures('amina', [
  {
    asked: actions.putMyProfilePreferences({onlyPict: true}),
    endpoint: preferences,
    ...toldOutcomes(actions.putMyProfilePreferencesError, 'Error occured while updating Myprofile Info'),
  },
  {
    asked: actions.updateUserLanguage('de'),
    endpoint: preferences,
    ...toldOutcomes(actions.updateUserLanguageError, 'Error occured while updating Myprofile Info'),
  },
  {
    asked: actions.getBlocklist(),
    endpoint: 'GET /api/v4/users/bans',
    refused: [notListed, catchError()],
    unanswered: [notListed, catchError()],
  },
  {
    asked: actions.blockPerson(karim),
    endpoint: 'POST /api/v4/blacklist/ban/{{uuid}}',
    ...toldOutcomes(actions.blockPersonError, 'Error occured while block this person'),
  },
  {
    asked: actions.removeBlocklist({profil: new Utilisateur({uuid: karim}), time: new Date()}),
    endpoint: 'DELETE /api/v4/users/bans',
    ...toldOutcomes(actions.removeBlocklistError, 'Error occured while remove Myprofile blocklist'),
  },
  {
    asked: actions.updateProfileAsPerField({email: 'a@b.test', password: ''}),
    endpoint: 'POST /api/v4/account/email',
    ...toldOutcomes(actions.updateProfileAsPerFieldError, 'Error occured while updating new Email address'),
  },
  {
    asked: actions.unsubscribe(''),
    endpoint: 'POST /api/v4/account/unsub',
    refused: [actions.unsubscribeError(NO)],
    unanswered: [actions.unsubscribeError('error_service_unavailable'), catchError()],
  },
  {
    asked: actions.cancelUnsubscribe(''),
    endpoint: 'POST /api/v4/account/cancel-unsub',
    ...usualOutcomes(actions.cancelUnsubscribeFail, 'Error occured while cancel unsubscribe my account'),
  },
  {
    asked: actions.postUnsubPromotion(),
    endpoint: 'POST /api/v4/payment/unsub-promotion',
    ...usualOutcomes(actions.postUnsubPromotionFail, 'Error occured while cancel unsubscribe my account'),
  },
  {
    asked: actions.getPaymentInfo(),
    endpoint: 'GET /api/v3/payment-info',
    refused: [noCard, catchError()],
    unanswered: [noCard, catchError()],
  },
])
