/*
 * Runs the purchase operations against a test service that keeps members and their counters. After
 * real calls, failNext replaces the next reply of one route, which shows how odd, empty, refused
 * and lost replies reach the caller.
 */
import {refusal} from '#/core/api/outcome'
import {successOf} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

const boosts = {packageName: 'com.velunora', token: 'token', orderId: 'GPA.1', productId: 'boost_profile_5'}

/**
 * The product type is in the object but not in the request, since validateIapProduct picks its
 * fields by name.
 */
const priced = {productAmount: 9.99, productCurrency: 'EUR', productType: 'boost' as const}

test('packs are listed by kind, and add to the member’s counters', async () => {
  const {client} = given
  const {id} = await given.signIn('youssef')
  const {products} = await successOf(client.getAllProductions())
  expect(products?.boost_profile?.map(({number}) => number)).toEqual([2, 5, 10])
  await client.validateIapProduct('android', {...priced, ...boosts})
  expect(await client.getMyProfile(id)).toMatchObject({boostNumberRemain: 5, premium: false})
  // Kinds sent as false or null must come back as empty lists, while the boost packs must pass
  // through the builder a second time unchanged.
  const one = {products: {back_profile: false, incognito: null, boost_profile: products?.boost_profile}}
  given.service.failNext('GET /api/v4/appstore/products', {body: one})
  expect(await client.getAllProductions()).toEqual({products: {...one.products, back_profile: [], incognito: []}})
  given.service.failNext('GET /api/v4/appstore/products', {status: 204})
  expect(await client.getAllProductions()).toEqual(refusal())
})

test('the App Store’s account identifier is sent; a refusal is returned unchanged', async () => {
  await given.signIn('amina')
  expect(await given.client.sendAppleUuid('0b5c')).toEqual({success: true})
  expect(given.service.requests[0]?.body).toBe('apple_uuid=0b5c')
  given.service.failNext('POST /api/v4/appstore/apple-uuid', {error: 'no'})
  expect(await given.client.sendAppleUuid('0b5c')).toMatchObject({status: 400, data: {errors: [{message: 'no'}]}})
  // With no response at all, the failure function has nothing to return, hence undefined and not a
  // rejection.
  given.service.failNext('POST /api/v4/appstore/apple-uuid', {drop: 'request'})
  expect(await given.client.sendAppleUuid('0b5c')).toBeUndefined()
})
