/*
 * Starts the app as a build without any vendor key and proves that it gets along without the
 * packages. Their modules are replaced by ones that throw and the list of vendors is emptied, both
 * before the phone starts. Then each kit is asked for something and must reject with its own
 * message, and the sign-in buttons must show the same to a visitor.
 */
import Constants from 'expo-constants'
import {packagesWithoutKey} from '#/plugins/vendors'
import {press, see, signIn, startPhone} from './phone'

// As on a phone, where a package without its native part throws while it loads.
const loaded: string[] = []
// jest.doMock is not hoisted, unlike jest.mock, so it can run in a loop with names worked out at
// run time. It affects only modules loaded afterwards.
for (const name of packagesWithoutKey({})) {
  jest.doMock(name, () => {
    // Noted before the throw, so that an attempt to load shows up even if the app catches the
    // error.
    loaded.push(name)
    throw new Error(`${name} is not linked`)
  })
}
Constants.expoConfig!.extra = {vendors: []}
// Keeps the reports out of the output and records them for the check below.
jest.spyOn(console, 'info').mockImplementation(() => {})

startPhone()

test('a build without any key starts, signs a member in, and reports the missing kits', async () => {
  await signIn('amina')
  expect(console.info).toHaveBeenCalledWith(expect.stringMatching(/^Firebase is not part of this build/))

  const asked = {
    Firebase: (await import('#/platform/vendors/push')).push.getToken,
    Batch: (await import('#/platform/vendors/inAppMessages')).inAppMessages.installationId,
    'Google Sign-In': (await import('#/platform/signIn/googleSignIn')).googleSignIn.signIn,
    'Facebook Login': async () => (await import('#/platform/signIn/facebookLogin')).facebookLogin.logIn([]),
    // Wrapped in a function, so that nothing is asked before the loop and a rejection meets the
    // expectation that waits for it.
    Stripe: async () =>
      (await import('#/platform/payments/cardPayment')).cardPayment.init({publishableKey: 'pk_test_a'}),
  }
  for (const [vendor, ask] of Object.entries(asked)) {
    await expect(ask()).rejects.toThrow(`${vendor} is not part of this build`)
  }
  // Checked last: the messages must have come without a single attempt to load one of the
  // packages.
  expect(loaded).toEqual([])
})

test.each(['Google', 'Facebook'])('the button for %s reports its missing kit too', async vendor => {
  await press('login-button')
  await press(new RegExp(vendor))
  await see(new RegExp(`^${vendor} .* is not part of this build`))
})
