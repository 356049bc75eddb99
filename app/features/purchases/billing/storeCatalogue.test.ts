/*
 * Loads what the service sells, has the simulated store price it, and reads the result from the
 * phone's state. `shop` prepares a signed-in member and a connected store for each test.
 */
import {getMyProfile} from '#/core/store/actions/myProfile'
import {signedIn} from '#/core/testing/phone'
import {storeBilling} from '#/platform/payments/storeBilling'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {remoteConfig} from '#/platform/vendors/remoteConfig'
import {storeCatalogue} from './storeCatalogue'

const OFFERS = 'GET /api/v4/offers/list'

async function shop(handle: string) {
  const phone = await signedIn(handle)
  // The profile is loaded first, so the catalogue finds the member in the state.
  await phone.answersTo(getMyProfile(phone.member.id))
  await storeBilling.connect()
  // `getState` reads the phone's state anew at each call, so the catalogue sees what its own
  // actions have changed.
  return {phone, catalogue: storeCatalogue({dispatch: phone.dispatch, getState: () => phone.state})}
}

afterEach(() => device.storeBilling.fails(false))

test('what the service sells gets the prices of the member’s store', async () => {
  const {phone, catalogue} = await shop('youssef')
  catalogue.loadPacks()
  await catalogue.loadOffers()
  await phone.atRest()
  await catalogue.pricePacks(phone.state.allProductions.data!)
  await catalogue.pricePasses(phone.state.offers.offers)
  expect(phone.state.iapProduct.data?.boost_profile.map(({price}) => price)).toEqual([4.99, 9.99, 16.99])
  expect(phone.state.iapSubscription.data?.map(({price}) => price)).toEqual([19.99, 39.99, 59.99])

  // The store fails after prices were loaded once: the error is noted, and the earlier prices
  // stay.
  device.storeBilling.fails(true)
  await catalogue.pricePasses(phone.state.offers.offers)
  expect(phone.state.iapSubscription).toMatchObject({error: 'An error occured', data: expect.any(Array)})
})

test.each([
  ['youssef', 1],
  ['karim', 0],
])('%s is asked how to pay %s times', async (handle, times) => {
  const {phone, catalogue} = await shop(handle)
  catalogue.askHowToPay()
  await phone.atRest()
  expect(phone.service.requestsTo('GET /api/v4/payment/can')).toHaveLength(times)
})

test('a member keeps seeing the offers of the experiment’s first answer', async () => {
  const {phone, catalogue} = await shop('youssef')
  const askedWith = async (live: string) => {
    device.remoteConfig.offers({plans: live})
    await remoteConfig.fetchAndActivate()
    await catalogue.loadOffers('plans')
    await phone.atRest()
    return new URL(phone.service.requestsTo(OFFERS).at(-1)!.address, 'http://service').searchParams.get('variant')
  }
  // The second answer, "0", is live by then, but the request still carries the "2" that was kept
  // from the first.
  expect([await askedWith('2'), await askedWith('0')]).toEqual(['2', '2'])
  // Loading without an experiment drops the kept variant.
  await catalogue.loadOffers()
  expect(await keyValueStore.getItem('plans_variant')).toBeNull()
})
