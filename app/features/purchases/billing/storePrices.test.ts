/*
 * Checks how store prices are merged into packs and passes. The suite run for both platforms
 * fetches its products through the connection opened before each test, while the last test passes
 * a literal product straight in. The platform must be posed before pricing, because `priceOffers`
 * reads `device.os` on each call to pick the iOS or Android rules.
 */
import {device, poseAs} from '#/platform/device'
import {type StoreProduct, storeBilling} from '#/platform/payments/storeBilling'
import {getDataObjectProductionIAP, priceCatalogue, priceOffers} from './storePrices'

/** Intl separates the price from its currency with special spaces. */
const plain = (text = '') => text.replace(/\s/g, ' ')

describe.each(['android', 'ios'] as const)('%s', os => {
  beforeEach(async () => {
    poseAs({os, languages: ['fr-FR']})
    await storeBilling.connect()
  })

  test('packs are listed by what is in them, with the price of a unit', async () => {
    const entries = [
      {id: 'super_invitation_5', name: '5 super invitations', number: 5},
      {id: 'boost_profile_2', name: '2 boosts', number: 2},
      {id: 'boost_of_long_ago', name: 'Not on sale', number: 1},
    ]
    const catalogue = priceCatalogue(entries, await storeBilling.getProducts(entries.map(({id}) => id)))
    // The four groups exist even when empty, and an entry without a store product is dropped.
    expect(Object.entries(catalogue).map(([group, items]) => [group, items.length])).toEqual([
      ['back_profile', 0],
      ['boost_profile', 1],
      ['incognito', 0],
      ['super_invitation', 1],
    ])
    // This id isn't in the catalogue: the lookup matches only its kind and returns the first pack
    // of that group.
    const pack = getDataObjectProductionIAP('super_invitation_20', catalogue)
    expect(pack).toMatchObject({id: 'super_invitation_5', currency: 'EUR', count: 5})
    expect(Number(pack?.price)).toBe(4.99)
    expect(pack?.unitPrice).toBeCloseTo(0.998)
    // 4.99 / 5 = 0.998 is cut to 0.99, not rounded to 1.
    expect(plain(pack?.localizedUnitPrice)).toBe('0,99 €')
  })

  test('offers take their prices from the store, and one that it does not sell stays as it is', async () => {
    const offers = [{id: 216, title: 'Six months'}, {id: 211}, {id: 999}]
    const [half, week, unknown] = priceOffers(offers, await storeBilling.getSubscriptions(['216', '211', '999']))
    expect(half).toMatchObject({id: '216', title: 'Six months', price: 59.99, periodNumber: 6, periodicity: 'month'})
    // An iPhone cuts the price of a month to the cent, an Android phone rounds it.
    expect(plain(half?.localizedPricePerPeriod)).toBe(device.os === 'ios' ? '9,99 €' : '10 €')
    expect(week).toMatchObject({price: 7.99, pricePerPeriod: 7.99, periodNumber: 1, periodicity: 'week'})
    // Without a matching product, the very same offer object is returned.
    expect(unknown).toBe(offers[2])
  })
})

// Days are divided by 7: 14 days give 2 weeks, and 3.99 / 2 = 1.995 is cut to 1.99.
test.each([
  [7, 1, 3.99],
  [14, 2, 1.99],
])('an iPhone’s pass of %s days is shown by the week', (numberOfUnits, periodNumber, pricePerPeriod) => {
  poseAs({os: 'ios'})
  const pass: StoreProduct = {
    productId: '211',
    price: '3.99',
    currency: 'EUR',
    subscriptionPeriod: {unit: 'DAY', numberOfUnits},
  }
  expect(priceOffers([{id: 211}], [pass])).toMatchObject([{periodNumber, periodicity: 'week', pricePerPeriod}])
})
