/*
 * Loads `appConstants` anew for each brand, because it settles the brand, sites and links once, as
 * it loads. The variables must therefore be set before the import.
 */
import type {keyValueStore} from '#/platform/storage/keyValueStore'
import {getConfigs} from './environment'

/** The constants in a build for that brand. */
async function constantsOf(brand: string) {
  process.env.EXPO_PUBLIC_BRAND = brand
  for (const kind of ['LIVE', 'TEST'])
    process.env[`EXPO_PUBLIC_${brand.toUpperCase()}_STRIPE_${kind}`] = `${brand} ${kind}`
  // Without this, the second brand's import would return the first brand's constants from the
  // module registry.
  jest.resetModules()
  return import('./appConstants')
}

test('each brand has its own site, offer and store page', async () => {
  const velunora = await constantsOf('velunora')
  const quorisant = await constantsOf('quorisant')
  // These are the Android offers; on iOS they would be 123 and 1123.
  expect([velunora.OFFER_3D_FREE, quorisant.OFFER_3D_FREE]).toEqual(['330', '1330'])
  expect(quorisant.SCHEMA_URL).toBe(quorisant.WEB_URL.PROD)
  expect(quorisant.CONSTANTS.LINK_PRIVACY_QUORISANT).toBe(`${quorisant.SCHEMA_URL}/privacy-policy`)
  expect(velunora.CONSTANTS.LINK_CGU).toBe(`${velunora.SCHEMA_URL}/cgu`)
  expect(velunora.getReferralLink()).toContain('com.harnwick.velunora')
  expect(quorisant.getReferralLink()).toContain('com.harnwick.quorisant')
})

test.each([
  ['prod', 'LIVE'],
  ['preprod', 'LIVE'],
  ['stage', 'TEST'],
  ['local', 'TEST'],
])('in %s mode, cards are charged with the %s key', async (mode, kind) => {
  const {getStripeAPIPublishableKey} = await constantsOf('quorisant')
  // Imported after the reset, to get the same store instance that `appConstants` reads from.
  const {keyValueStore: store} = (await import('#/platform/storage/keyValueStore')) as {
    keyValueStore: typeof keyValueStore
  }
  // The mode is looked up at each call, so it can be stored after the constants have loaded.
  await store.setItem('envSet', JSON.stringify(getConfigs(mode)))
  expect(await getStripeAPIPublishableKey()).toBe(`quorisant ${kind}`)
})
