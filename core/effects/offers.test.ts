/*
 * Follows the offers from the request to the store, and the choice between the comparison of the
 * plans and the list of offers. The first tests look at the query that is sent, which combines the
 * parameters of the action with values from the phone's storage. The next ones check where results
 * end up and which actions follow a failure. The last group depends on the order of its steps,
 * because each step changes which modal is open or whether offers are loaded.
 */
import {showSubscriptionComparison} from '#/core/store/actions/modals'
import {catchError} from '#/core/store/actions/notices'
import {
  getOffers,
  getOffersAttempt,
  getOffersError,
  getPromo,
  getPromoAttempt,
  getPromoError,
  getPromoProduction,
  getPromoProductionAttempt,
  getPromoProductionError,
  showSubscriptionModal,
  showSubscriptionModalSuccess,
} from '#/core/store/actions/purchases'
import {getMySubscription, getMySubscriptionAttempt, getMySubscriptionError} from '#/core/store/actions/settings'
import {type Phone, signedIn} from '#/core/testing/phone'

const OFFERS = 'GET /api/v4/offers/list'

/**
 * Cuts off all that comes before the offer's own parameters: an address ending in
 * `appversion=2.1.0&type=web&v=2` becomes `type=web&v=2`.
 */
const queries = ({service}: Phone) =>
  service.requestsTo(OFFERS).map(({address}) => address.replace(/.*appversion=2.1.0&?/, ''))

// In the third row the action's variant 1 wins over the stored 2. Where there is no variant or the
// country is empty, the parameter is missing from the query altogether.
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
])('the offers are asked for with %s', async (_, stored, params, query) => {
  const phone = await signedIn('youssef')
  // Stored before the action is dispatched, because the saga reads the storage while it handles
  // it.
  for (const [key, value] of Object.entries(stored)) await phone.storage.setItem(key, value)
  await phone.answersTo(getOffers(params))
  expect(queries(phone)).toEqual([query])
  expect(phone.state.offers.offers).toContainEqual(expect.objectContaining({id: 213}))
})

/**
 * The code is the offer's id in base64, which is why the test below expects the offer 333.
 */
const promoCode = Buffer.from('333').toString('base64')

test('the offer behind a code, a promoted pack and the own pass are found', async () => {
  const phone = await signedIn('karim')
  await phone.storage.setItem('countryCodeGoogleAccount', 'FR')
  // The promo comes first and each action is awaited, so `queries(phone)[0]` is its request.
  for (const asked of [getPromo({code: promoCode}), getPromoProduction('boost_profile_5'), getMySubscription()]) {
    await phone.answersTo(asked)
  }
  expect(queries(phone)[0]).toMatch(/^code=.+&store_country=FR$/)
  expect(phone.state.promotion.data).toMatchObject({id: 333})
  expect(phone.state.promotionProduction.data).toMatchObject({id: 'boost_profile_5'})
  expect(phone.state.subscription.subscription).toMatchObject({id: 213})
})

// `told` leaves out the closing `catchError`, which the test adds for each row. The promo gets its
// fixed text, not the advice to try again, because the service itself gives the reason.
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
  phone.service.failNext(endpoint, {error: 'promo_not_available'})
  // The whole list is compared, so an additional toast would fail the test.
  expect(await phone.answersTo(asked)).toEqual([...told, catchError()])
})

describe('whoever asks for a membership', () => {
  const web = {deviceOS: 'web'}
  const offered = {...web, dataPayload: 'promo'}

  test('compares the plans first where there are two, unless a certain offer is meant', async () => {
    const phone = await signedIn('youssef')
    // The plans are known only once the offers are loaded; without this step the modal would open
    // directly.
    await phone.answersTo(getOffers(web))
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionComparison()])
    expect(phone.state).toMatchObject({subscriptionComparisonModal: {open: true}, subscriptionModal: {open: false}})
    // The comparison is open by now and the payload names an offer; either is enough to go
    // straight to the offers.
    expect(await phone.answersTo(showSubscriptionModal(offered))).toEqual([showSubscriptionModalSuccess(offered)])
    expect(phone.state.subscriptionModal).toEqual({open: true, dataPayload: 'promo'})
  })

  test('sees the offers at once where there is one plan; they are loaded when asked for again', async () => {
    const phone = await signedIn('ines')
    // The first opening doesn't load anything, although there are no offers yet.
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionModalSuccess()])
    const again = await phone.answersTo(showSubscriptionModal())
    // Only the first three actions are compared, since the result of the load comes after them.
    expect(again.slice(0, 3)).toEqual([showSubscriptionModalSuccess(), getOffers(web), getOffersAttempt(true)])
    // The offers have arrived in the meantime, so nothing is loaded again.
    expect(await phone.answersTo(showSubscriptionModal())).toEqual([showSubscriptionModalSuccess()])
  })

  test('finds the offers in the comparison', async () => {
    const phone = await signedIn('youssef')
    await phone.answersTo(showSubscriptionComparison())
    expect(phone.state.offers.offers).toHaveLength(3)
    // The first opening loaded three offers, so the second has nothing to add.
    expect(await phone.answersTo(showSubscriptionComparison())).toEqual([])
  })
})
