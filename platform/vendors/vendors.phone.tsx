/*
 * Feeds made-up answers from the vendors' packages through the app's own wrappers and checks what
 * the app gets. The packages are Jest mocks: a test queues one-time answers, calls the wrapper,
 * then looks at its result or at what reached the package. Where a package would call back, the
 * test takes the listener from the mock's last call and runs it itself. Some answers and settings
 * stay in place for later tests, so the order of the tests matters when one is added.
 */
import {readFileSync} from 'node:fs'
import path from 'node:path'
import {BatchPush} from '@batch.com/react-native-plugin'
import {appleAuthAndroid as AppleOnAndroid} from '@invertase/react-native-apple-authentication'
import * as Analytics from '@react-native-firebase/analytics'
import * as Messaging from '@react-native-firebase/messaging'
import {GoogleSignin, type SignInResponse, type User} from '@react-native-google-signin/google-signin'
import * as Stripe from '@stripe/stripe-react-native'
import type {PermissionResponse} from 'expo'
import * as AppleOnIphone from 'expo-apple-authentication'
import Constants from 'expo-constants'
import * as Tracking from 'expo-tracking-transparency'
import {openBrowserAsync} from 'expo-web-browser'
import {Linking, NativeModules, Platform} from 'react-native'
import {AccessToken, AuthenticationToken, LoginManager} from 'react-native-fbsdk-next'
import * as Sms from 'react-native-otp-verify'
import {until} from '#/core/testing/until'
import {appState} from '../appState'
import {type CardResult, cardPayment} from '../payments/cardPayment'
import {appleSignIn} from '../signIn/appleSignIn'
import {Cancelled} from '../signIn/cancelled'
import {facebookLogin} from '../signIn/facebookLogin'
import {googleSignIn} from '../signIn/googleSignIn'
import {smsCode} from '../signIn/smsCode'
import {links} from '../web/links'
import {analytics} from './analytics'
import {attribution} from './attribution'
import {deferredLinks} from './deferredLinks'
import {dynamicLinks} from './dynamicLinks'
import {inAppMessages} from './inAppMessages'
import {installReferrer} from './installReferrer'
import {push} from './push'
import {tracking} from './tracking'

/**
 * Read once while the file loads, because the tables below already use it for their expected
 * values. One run therefore covers one system, and the branches of the other need a run of their
 * own.
 */
const ios = Platform.OS === 'ios'

// Listeners are promised texts only: the nested {id: 7} must arrive as the JSON text {"id":7}, and
// a push without data as an empty object, never as undefined.
test.each<[Messaging.RemoteMessage['data'], object]>([
  [
    {tag: 'message', id: '7'},
    {tag: 'message', id: '7'},
  ],
  [{from: {id: 7}}, {from: '{"id":7}'}],
  [undefined, {}],
])('a push with %j reaches every listener as texts', async (data, texts) => {
  const hear = jest.fn(async () => {})
  push.onForegroundMessage(hear)
  push.onOpened(hear)
  push.setBackgroundHandler(hear)
  const {onMessage, onNotificationOpenedApp, setBackgroundMessageHandler} = jest.mocked(Messaging)
  // Each of the three registrations takes the handler as its second argument, hence the index 1.
  // The wrapper has to register a function of its own there, since it converts the data before it
  // calls the listener.
  for (const way of [onMessage, onNotificationOpenedApp, setBackgroundMessageHandler]) {
    await way.mock.lastCall![1]({data})
  }
  expect(hear.mock.calls).toEqual(Array(3).fill([{data: texts}]))
})

// The listener is registered before the first message is read, as both ways then know the same
// message. The second report carries the same messageId, 7, and must be dropped.
test('the push that started the app is followed once, though an iPhone reports it twice', async () => {
  const {getInitialNotification, onNotificationOpenedApp} = jest.mocked(Messaging)
  const message = {messageId: '7', data: {tag: 'message'}}
  getInitialNotification.mockResolvedValueOnce(message)
  const hear = jest.fn()
  push.onOpened(hear)
  expect(await push.getInitialMessage()).toEqual({data: message.data})
  // This clears only the recorded calls. The count at the end is thus of the reading that the
  // second report causes, without the one made just above.
  getInitialNotification.mockClear()
  onNotificationOpenedApp.mock.lastCall![1](message)
  expect(hear).not.toHaveBeenCalled()
  // Reading it removes it. Otherwise it would be there again after a restart of the script.
  expect(getInitialNotification).toHaveBeenCalledTimes(1)
})

test.each<[SignInResponse, string]>([
  [{type: 'success', data: {idToken: 'token'} as User}, 'token'],
  [{type: 'success', data: {idToken: null} as User}, 'Google gave no token'],
  [{type: 'cancelled', data: null}, 'The member cancelled'],
])('the answer %j from Google gives "%s"', async (answer, outcome) => {
  jest.mocked(GoogleSignin.signIn).mockResolvedValueOnce(answer)
  // A rejection is turned into the shape of a success, so that one column of the table can hold
  // either a token or the text of an error. A null token has to end as an error, not as a sign-in
  // without a token.
  const {idToken} = await googleSignIn.signIn().catch(error => ({idToken: error.message}))
  expect(idToken).toBe(outcome)
})

test('closing Apple’s page counts as cancelling, and a failure is reported as one', async () => {
  // The answers are used up in the order in which they are queued: first the cancelling, then the
  // lost network. An iPhone marks the cancelling by the error's code, Android by its message, so
  // the wrapper has to know both forms.
  const ask = ios
    ? jest.mocked(AppleOnIphone.signInAsync).mockRejectedValueOnce({code: 'ERR_REQUEST_CANCELED'})
    : jest.mocked(AppleOnAndroid.signIn).mockRejectedValueOnce(new Error(AppleOnAndroid.Error.SIGNIN_CANCELLED))
  ask.mockRejectedValueOnce(new Error('No network'))
  // The method is called without its object, so it must not rely on "this".
  const signIn = ios ? appleSignIn.request : appleSignIn.signInWeb
  await expect(signIn()).rejects.toThrow(Cancelled)
  await expect(signIn()).rejects.toThrow('No network')
})

/**
 * The cast stands in for the fields that the tests don't use. "granted" follows from the status,
 * so the two can't contradict each other.
 */
const leave = (status: string) => ({status, granted: status === 'granted', canAskAgain: false}) as PermissionResponse

// Only an iPhone without tracking gets the limited sign-in and its identity token. Android keeps
// the full one in both rows.
test.each([
  ['granted', 'enabled', 'access'],
  ['denied', ios ? 'limited' : 'enabled', ios ? 'identity' : 'access'],
])(
  'where tracking is %s, the sign-in with Facebook is %s and gives the %s token',
  async (status, kind, accessToken) => {
    const permissions = ['public_profile']
    const logIn = jest.mocked(LoginManager.logInWithPermissions)
    // Nothing is queued yet, so the mock's default answer applies: a cancelled sign-in, which must
    // leave no token behind.
    expect(await facebookLogin.logIn(permissions)).toEqual({isCancelled: true})
    expect(await facebookLogin.currentToken()).toBeNull()

    jest.mocked(Tracking.getTrackingPermissionsAsync).mockResolvedValueOnce(leave(status))
    logIn.mockResolvedValueOnce({isCancelled: false, grantedPermissions: permissions})
    const identity = {authenticationToken: 'identity', nonce: '', graphDomain: ''}
    // Both tokens are on offer in each row, so the one returned shows which the wrapper chose.
    // This answer isn't a one-time one and stays for the tests that follow.
    jest.mocked(AuthenticationToken.getAuthenticationTokenIOS).mockResolvedValue(identity)
    jest
      .mocked(AccessToken.getCurrentAccessToken)
      .mockResolvedValueOnce({accessToken: 'access', permissions} as AccessToken)
    await facebookLogin.logIn([...permissions, 'email'])
    expect(logIn).toHaveBeenLastCalledWith([...permissions, 'email'], kind)
    // The permissions are those that were granted, not those asked for: "email" was requested
    // above but is absent here.
    expect(await facebookLogin.currentToken()).toEqual({accessToken, permissions})
  },
)

// The first answer is "undetermined" while the app is inactive, so the request waits for the app
// to become active and asks again. The second answer is the mock's default, "granted".
test('the question about tracking is asked again once the question that suppressed it has closed', async () => {
  jest.mocked(Tracking.requestTrackingPermissionsAsync).mockResolvedValueOnce(leave('undetermined'))
  jest.spyOn(appState, 'current').mockReturnValueOnce('inactive')
  const onChange = jest.spyOn(appState, 'onChange')
  const answer = tracking.request()
  // The request subscribes only after its first answer has arrived, so the listener doesn't exist
  // yet when request() returns and has to be waited for.
  const hear = await until(() => onChange.mock.lastCall?.[0])
  hear('active')
  expect(await answer).toBe('granted')
})

// The first host matches despite its capital. The second merely begins with a known host, so the
// whole host must be compared. The third has the host in a mail address, which is no page at all.
test.each([
  ['https://Web.example.org/cgu', !ios],
  ['https://web.example.org.elsewhere.test/', false],
  ['mailto:help@web.example.org', false],
])('the link %s is opened in a named browser, so that it cannot return to the app: %s', async (url, isNamed) => {
  // The wrapper reads the hosts at each call, so setting them here is early enough. They stay set
  // for the rest of the file.
  Constants.expoConfig!.extra!.linkHosts = ['web.example.org']
  const [bySystem, byBrowser] = [jest.mocked(Linking.openURL).mockClear(), jest.mocked(openBrowserAsync).mockClear()]
  await links.open(url)
  expect(byBrowser.mock.calls).toEqual(isNamed ? [[url, {browserPackage: 'org.example.browser'}]] : [])
  expect(bySystem.mock.calls).toEqual(isNamed ? [] : [[url]])
})

const intent = (status: `${Stripe.PaymentIntent.Status}`) => ({paymentIntent: {status} as Stripe.PaymentIntent.Result})
const failed = 'Failed' as Stripe.ConfirmPaymentError
/**
 * What the app keeps of a declined card. Stripe's answer in the table below has a message and a
 * stripeErrorCode besides, and the comparison fails if either comes through.
 */
const declined = {code: failed, type: 'card_error', declineCode: 'insufficient_funds', localizedMessage: 'Non'} as const

// A payment still processing counts as success. An intent that is unfinished or cancelled becomes
// an error, although Stripe reports none. If Stripe gives no localized message, the plain one
// takes its place.
test.each<[string, Stripe.ConfirmPaymentResult, CardResult]>([
  ['paid', intent('Succeeded'), {}],
  ['on its way', intent('Processing'), {}],
  ['unfinished', intent('RequiresAction'), {error: {code: 'Failed', type: 'payment_not_completed'}}],
  ['given up', intent('Canceled'), {error: {code: 'Canceled', type: 'payment_not_completed'}}],
  ['declined', {error: {...declined, message: 'No', stripeErrorCode: 'card_declined'}}, {error: declined}],
  [
    'incomplete',
    {error: {code: failed, message: 'Incomplete'}},
    {error: {code: 'Failed', localizedMessage: 'Incomplete'}},
  ],
])('a card payment that is %s is reported as such', async (_, answer, result) => {
  jest.mocked(Stripe.confirmPayment).mockResolvedValueOnce(answer)
  expect(await cardPayment.confirmPayment('secret', {country: 'FR'})).toEqual(result)
})

// An intent that needs another payment method is still open, since it can yet be paid. A failed
// look-up says nothing about the payment and must not pass for "cancelled".
test.each([
  [intent('Succeeded'), 'paid'],
  [intent('Canceled'), 'cancelled'],
  [intent('RequiresPaymentMethod'), 'open'],
  [{error: {code: 'Unknown' as Stripe.RetrievePaymentIntentError, message: 'Offline'}}, 'unknown'],
] as const)('after the answer %j an intent is %s', async (answer, state) => {
  jest.mocked(Stripe.retrievePaymentIntent).mockResolvedValueOnce(answer)
  expect(await cardPayment.stateOf('pi_1_secret_2')).toBe(state)
})

// "pi" begins the secret of a payment, "seti" that of a card being set up. For both, a failed
// connection must resolve to a state instead of rejecting.
test.each(['pi', 'seti'])('without a network the state of an intent "%s_…" is unknown', async kind => {
  const nobody = btoa('http://127.0.0.1:9/')
  expect(await cardPayment.stateOf(`${kind}_1_secret_${nobody}`)).toBe('unknown')
})

// Jest can't run the Kotlin code, so its text is searched. Each look-up, one for payments and one
// for setups, must be the first statement of a try block. An update of the package that changes
// this fails here.
test('the card package catches the errors of its look-ups on Android, where they would end the app', () => {
  const android = path.join(path.dirname(require.resolve('@stripe/stripe-react-native/package.json')), 'android')
  const source = readFileSync(path.join(android, 'src/main/java/com/reactnativestripesdk/StripeSdkModule.kt'), 'utf8')
  expect(source.match(/try \{\s+val \w+ = stripe\.retrieve(Payment|Setup)IntentSynchronous/g)).toHaveLength(2)
})

// The second message ends in a hash that begins with five digits. Only the 4821 before it is a
// code, so 12345 must not be heard.
test.each([
  ['<#> Votre code Quorisant : 0481\nFA+9qCX9VSu', ['0481']],
  ['Code 4821. 12345+qCX9V', ['4821']],
  ['Bienvenue ! 12345+qCX9V', []],
  ['Timeout Error.', []],
])('the text message %j has the codes %j', (message, codes) => {
  const heard: string[] = []
  const stop = smsCode.onCode(code => heard.push(code))
  // On an iPhone there may be no listener to call, hence the question marks, and nothing may be
  // heard.
  jest.mocked(Sms.addListener).mock.lastCall?.[0](message)
  stop()
  expect(heard).toEqual(ios ? [] : codes)
})

// A link that started the app wins over the referrer of the installation. A link with a "link"
// parameter is replaced by the address inside it. Without any link, a referrer with a known
// parameter becomes a query, and any other gives nothing.
test.each([
  ['https://web.example.org/?id_user=7', 'utm_source=ad', 'https://web.example.org/?id_user=7'],
  ['https://links.example.org/?link=https%3A%2F%2Fweb%2F%3Fid_user%3D7&apn=x', '', 'https://web/?id_user=7'],
  [null, 'id_user=7', '?id_user=7'],
  [null, 'unknown', undefined],
])('a start by the link %s, after an installation through "%s", gives the link %s', async (url, referrer, target) => {
  jest.mocked(Linking.getInitialURL).mockResolvedValueOnce(url)
  jest.spyOn(installReferrer, 'get').mockResolvedValue(referrer)
  expect((await dynamicLinks.getInitialLink())?.url).toBe(target)
})

// Both calls start before either has an answer. The second waits for the first one's result and
// reuses it; if it asked Batch itself, it would find the link already taken.
test('the link of the push that started an iPhone’s app reaches every caller, though Batch gives it once', async () => {
  const url = 'velunora://boost-profile'
  jest.mocked(Linking.getInitialURL).mockResolvedValueOnce(null).mockResolvedValueOnce(null)
  jest.mocked(BatchPush.getInitialURL).mockResolvedValueOnce(url)
  expect(await Promise.all([links.getInitialUrl(), links.getInitialUrl()])).toEqual(ios ? [url, url] : [null, null])
})

test('a link from before the installation reaches the listeners like any other', () => {
  const hear = jest.fn()
  const stop = dynamicLinks.onLink(hear)
  // Only the first link may be heard, as the listener has been removed by the time of the second.
  deferredLinks.tell('quorisant://home?id_user=7')
  stop()
  deferredLinks.tell('quorisant://home')
  expect(hear.mock.calls).toEqual([[{url: 'quorisant://home?id_user=7'}]])
})

test('a push over the open app has no banner but the app’s own', () => {
  inAppMessages.setFonts('', '')
  expect(BatchPush.setShowForegroundNotification).toHaveBeenCalledWith(false)
})

test('every change of a member reaches the in-app messages', async () => {
  await inAppMessages.editMember({
    identifier: '2001',
    set: {gender: 'Female', birthdate: new Date(5)},
    remove: ['city'],
  })
  // One call must carry all the edits, the settings before the removals. Dates travel as
  // milliseconds, so new Date(5) becomes 5.
  expect(NativeModules.RNBatch.profile_saveEditor).toHaveBeenLastCalledWith([
    {type: 'setAttribute', key: 'gender', value: 'Female'},
    {type: 'setDateAttribute', key: 'birthdate', value: 5},
    {type: 'removeAttribute', key: 'city'},
  ])
})

test('a purchase is attributed with its revenue, once', async () => {
  attribution.track({token: 'abc123', parameters: {sku: '41'}, revenue: 9.99, currency: 'EUR', transactionId: '7'})
  // The transaction's id becomes the deduplication id, by which Adjust recognises a repeated
  // purchase. The parameters travel as a flat list of names and values in turn.
  expect(NativeModules.Adjust.trackEvent).toHaveBeenLastCalledWith(
    expect.objectContaining({
      eventToken: 'abc123',
      revenue: 9.99,
      deduplicationId: '7',
      callbackParameters: ['sku', '41'],
    }),
  )
  expect(await attribution.getAttribution()).toEqual({})
})

test('an event that the kit refuses only warns the developer', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementationOnce(() => {})
  // The kit throws at once instead of rejecting. The wrapper must catch that too, so that logEvent
  // below still resolves.
  jest.mocked(Analytics.logEvent).mockImplementationOnce(() => {
    throw new Error('The name is reserved')
  })
  await analytics.logEvent('first_open')
  expect(warn).toHaveBeenCalledWith('Firebase: The name is reserved')
})
