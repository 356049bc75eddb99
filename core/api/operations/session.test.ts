/*
 * Drives sign-in, renewal, sign-out and a few account calls through a client, and checks three
 * things: the requests sent, the results returned and the keys left on the device. The tests share
 * the `given` fixture, which holds the client, the simulated service and the device storage. They
 * also share the configuration singleton, which is put back after each test. Faults and held
 * replies have to be set up before the call they are meant for. Tests that start with
 * `given.signIn` read `requests[0]` as the first call made after it, so that preparation must not
 * appear in the request log.
 */
import {writeKeys} from '#/core/api/deviceKeys'
import {isFailure} from '#/core/api/outcome'
import {testService} from '#/core/api/testing/testService'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {Utilisateur} from '#/core/model/member'

const given = testService()

/**
 * The result of a sign-in when the service answers normally but `buildUtilisateur` throws because
 * the id or the token is empty.
 */
const INVALID = {errors: [{message: 'error_invalid_response_object'}]}

/**
 * Thirteen digits fit `Date.now()` in milliseconds; a time in seconds has only ten and would not
 * match.
 */
const NOW = /^\d{13}$/

const FORM = 'application/x-www-form-urlencoded'

const config = ClientConfiguration.getInstance()

/**
 * Read once while the file loads, before a test changes the settings, so that the hook below has
 * the starting values to put back.
 */
const usual = config.getConfigs()!

// Without this, a changed language or device system would leak into later tests, whose expected
// addresses contain `deviceOS=android&language=fr`.
afterEach(() => config.setConfigs(usual))

/** The keys that a sign-in stores on an empty device. */
const sessionOf = (handle: string) => {
  // The device stores text, so entity 2 is expected as '2' and the premium flag as 'true'. Keys
  // that a sign-in writes as null, such as `sessionRefusedMs`, are left out because they must be
  // absent afterwards.
  const {id, puk, login, email, phone} = given.service.member(handle)
  return {
    login,
    email,
    uuid: String(id),
    premium: 'true',
    puk,
    token: expect.stringMatching(/^\w{40,}$/),
    vdt: expect.any(String),
    entity: '2',
    LAST_RENEW_TOKEN: expect.stringMatching(NOW),
    lastLogin24: expect.stringMatching(NOW),
    pushOnlineMessage: '1',
    language: 'fr',
    phoneNumber: phone,
    lastLogin: expect.any(String),
  }
}

test('a password opens a session', async () => {
  // The first two keys are among those a sign-in clears, while `origins` is one it doesn't touch.
  // The exact comparison of the stored keys below shows both effects.
  await writeKeys(given.storage, {checkonly: 1, paymentAmount: 12, origins: '[]'})
  const member = await given.client.signIn('amina@velunora.test', 'velunora', '2.1.0', 'android')

  // The `@` is escaped as %40 in the path as well as in the form. The token header is empty
  // because a sign-in is not sent as signed.
  expect(given.service.requests).toMatchObject([
    {
      verb: 'POST',
      address: '/main/gate/amina%40velunora.test.json?appversion=2.1.0',
      headers: {'content-type': FORM, 'x-kelvar-token': ''},
      body:
        'login=amina%40velunora.test&password=velunora&validitySeconds=7776000' +
        '&appversion=2.1.0&deviceOS=android&language=fr',
    },
  ])
  expect(await given.storedKeys()).toEqual({...sessionOf('amina'), origins: '[]'})
  const {id, puk} = given.service.member('amina')
  expect(member).toBeInstanceOf(Utilisateur)
  // The member carries the id as a number, whereas the device holds the same id as text.
  expect(member).toMatchObject({
    uuid: id,
    username: 'amina',
    premium: true,
    entity: 2,
    authInformation: {puk, showUpdateApp: false, comeback_from: ''},
  })
})

// The configured language counts only if the device system is known. In the second row `deviceOS`
// is undefined, so 'nl' is passed over and the stored 'de' is sent.
test.each([
  [{deviceOS: 'ios', language: 'nl'}, 'nl'],
  [{deviceOS: undefined, language: 'nl'}, 'de'],
])('with the settings %j a password is sent in the language "%s"', async (configs, language) => {
  await writeKeys(given.storage, {language: 'de'})
  config.setConfigs(configs)
  await given.client.signIn('amina', 'velunora')
  // The whole body is compared, which also shows that the omitted version and device system leave
  // no empty fields behind.
  expect(given.service.requests[0]?.body).toBe(
    `login=amina&password=velunora&validitySeconds=7776000&language=${language}`,
  )
})

const user = {uuid: 7, login: 'lina', email: 'lina@example.org', roles: ['member']}

/**
 * A reply that is complete enough to open a session, though it names no entity and no active
 * language. The tests below remove or replace single parts of it.
 */
const session = {USER: user, I18N: {}, puk: 'the-puk', token: 'the-token', validityDatetime: '2031-01-01 00:00:00'}

test('a sign-in keeps no data of the previous member', async () => {
  await writeKeys(given.storage, {login: 'amina', phoneNumber: '+33612345678', lastLogin: 'yesterday', vdt: 'then'})
  // Takes the login out of the reply, so that the stored 'amina' has to be overwritten with an
  // empty text instead of staying beside the new member's token.
  const {login: _, ...nameless} = user
  const reply = {...session, USER: nameless, validityDatetime: undefined}
  given.service.failNext('POST /api/gate/{{login}}.json', {body: {CONTENT: reply}})
  // Without an entity, `Number(undefined)` gives NaN and the member gets 1. The missing language
  // stays undefined on the member, although the device stores 'en'.
  expect(await given.client.signIn('lina', 'velunora')).toMatchObject({entity: 1, language: undefined})
  expect(await given.storedKeys()).toMatchObject({
    login: '',
    phoneNumber: '',
    lastLogin: '',
    vdt: '',
    entity: '1',
    language: 'en',
  })
})

/**
 * Serves both as the content of a flagged reply and as the result that callers get for it.
 */
const FRAUD = {fraud: true}

/**
 * An HTML page instead of the service's JSON. A password sign-in reports it as a fraud, while a
 * link sign-in hands its text to the caller.
 */
const guardPage = {page: '<h1>Access denied</h1>', status: 403}

const byPassword = {
  endpoint: 'POST /api/gate/{{login}}.json',
  // Wrapped in a function because the table is built before the tests run; the sign-in may start
  // only once the fault is in place.
  enter: () => given.client.signIn('lina', 'velunora'),
} as const

const byLink = {
  endpoint: 'GET /api/deeplink/{{userid}}/{{puk}}.json',
  enter: () => given.client.deeplinkSignIn(7, 'the-puk'),
} as const

// Each row names the fault, the way in, what the service answers and what the caller gets. The id
// 0 and the empty token are both falsy, so they count as missing.
test.each([
  ['flagged', byPassword, {body: {CONTENT: FRAUD}}, FRAUD],
  ['turned away', byPassword, guardPage, FRAUD],
  ['refused', byPassword, {error: 'no', status: 403}, {errors: [{message: 'no'}]}],
  ['answered without a member', byPassword, {body: {CONTENT: {...session, USER: {...user, uuid: 0}}}}, INVALID],
  ['answered without a token', byPassword, {body: {CONTENT: {...session, token: ''}}}, INVALID],
  ['flagged', byLink, {body: {CONTENT: FRAUD}}, FRAUD],
  ['turned away', byLink, guardPage, guardPage.page],
])('a sign-in that is %s changes nothing (%j)', async (_, {endpoint, enter}, fault, result) => {
  await writeKeys(given.storage, {token: 'old', login: 'old'})
  given.service.failNext(endpoint, fault)
  expect(await enter()).toEqual(result)
  // An exact comparison: a single key written before the reply was checked would show up here.
  expect(await given.storedKeys()).toEqual({token: 'old', login: 'old'})
})

test('a link reopens a suspended account', async () => {
  const amina = given.service.member('amina')
  // Changed directly at the service, so that the link has an account to reopen. The service
  // reports the former state back as `comeback_from`.
  amina.closed = 'suspended'
  const member = await given.client.deeplinkSignIn(amina.id, amina.puk, true)
  expect(given.service.requests[0]).toMatchObject({
    verb: 'GET',
    address: `/main/deeplink/${amina.id}/${amina.puk}.json?appversion=2.1.0&t=reactivate&deviceOS=android`,
    headers: {'content-type': 'application/json'},
  })
  expect(member).toMatchObject({uuid: amina.id, authInformation: {comeback_from: 'suspended'}})
  // A link stores the same keys as a password, since both go through the same code once the reply
  // arrives.
  expect(await given.storedKeys()).toEqual(sessionOf('amina'))
})

test('a member signs in with a social account', async () => {
  const check = await given.client.checkGoogleApple({token: 'amina@velunora.test', android: true})
  // Besides failing the test early, this narrows the type so that `user` can be read below.
  if (isFailure(check) || !check.user) throw new Error('The account is not known.')
  const {user, authid} = check
  // The second step takes all its arguments from the first: id and puk go into the path, `authid`
  // into the query.
  expect(await given.client.deeplinkSignInGoogleApple(user.id, user.puk, authid!)).toMatchObject({username: 'amina'})
  // An array has to match in length too, so exactly two requests were sent. As the payload has no
  // type, the first address ends in 'google'.
  expect(given.service.requests).toMatchObject([
    {
      verb: 'POST',
      address: '/core/authentication/google?appversion=2.1.0',
      headers: {'cache-control': 'no-store', 'x-kelvar-token': ''},
      body: 'token=amina%40velunora.test&android=true',
    },
    {
      address: `/main/deeplink/${user.id}/${user.puk}.json?authid=${authid}&appversion=2.1.0&deviceOS=android&language=fr`,
    },
  ])
  expect(await given.storedKeys()).toEqual(sessionOf('amina'))
})

test('a signed-in member verifies the account with a social account', async () => {
  await given.signIn('amina')
  // The type ends up in the address and not in the body. Nested data is flattened with brackets,
  // so the second number becomes `details[origin][1]=7`, in escaped form.
  const payload = {type: 'apple', token: 'amina@velunora.test', details: {firstname: 'Amina', origin: [3, 7]}}
  expect(await given.client.checkGoogleApple(payload, true)).toEqual({success: {message: 'account_verified_success'}})
  expect(given.service.requests[0]).toMatchObject({
    address: '/core/authentication/apple?appversion=2.1.0',
    headers: {'x-kelvar-token': await given.storage.getItem('token')},
    body:
      'token=amina%40velunora.test&details%5Bfirstname%5D=Amina' +
      '&details%5Borigin%5D%5B0%5D=3&details%5Borigin%5D%5B1%5D=7',
  })
})

test('a renewal replaces the token', async () => {
  const {id, puk} = await given.signIn('amina')
  const old = await given.storage.getItem('token')
  const content = await given.client.renewToken()

  expect(given.service.requests[0]).toMatchObject({verb: 'GET', headers: {'x-kelvar-token': old}})
  expect(given.service.requests[0]?.address).toMatch(
    /^\/main\/gate\/amina\.json\?appversion=2\.1\.0&timeStamp=\d{13}&deviceOS=android&language=fr$/,
  )
  // A renewal doesn't write these four keys, and `given.signIn` leaves them out as well, so they
  // are taken out of the expected set.
  const {lastLogin24: _, pushOnlineMessage: __, phoneNumber: ___, lastLogin: ____, ...renewed} = sessionOf('amina')
  expect(await given.storedKeys()).toEqual({...renewed, uuid: String(id), puk, token: content.token})
  expect(content.token).not.toBe(old)
})

// The language depends on the device system here too, so clearing one setting removes two query
// fields.
test('without a known device system, a renewal sends no language either', async () => {
  await given.signIn('amina')
  config.setConfigs({deviceOS: undefined})
  await given.client.renewToken('amina')
  expect(given.service.requests[0]?.address).toMatch(/\?appversion=2\.1\.0&timeStamp=\d+$/)
})

test('a renewal that is answered after the sign-out stores nothing', async () => {
  await given.signIn('amina')
  const held = given.service.hold('GET /api/gate/{{login}}.json')
  const renewal = given.client.renewToken()
  // The session is noted before the request is sent. Waiting for its arrival makes sure that the
  // keys are removed after that, and not before.
  await held.arrived
  // Emptying the storage plays the part of the sign-out while the answer is still held back.
  await given.storage.multiRemove(await given.storage.getAllKeys())
  held.release()
  await renewal
  expect(await given.storedKeys()).toEqual({})
})

// The last column is a part of the error message. In the second row `roles` is missing, so the
// call of `roles.includes` throws, and the message of that error contains 'includes'.
test.each([
  ['refused', {error: 'invalid_token', status: 401}, '401'],
  ['answered without rights', {body: {CONTENT: {...session, USER: {uuid: 7, entity: 2}}}}, 'includes'],
  ['answered without the kind of member', {body: {CONTENT: session}}, 'renews no session'],
])('a renewal that is %s rejects and changes nothing', async (_, fault, message) => {
  await given.signIn('amina')
  const before = await given.storedKeys()
  given.service.failNext('GET /api/gate/{{login}}.json', fault)
  await expect(given.client.renewToken()).rejects.toThrow(message)
  expect(await given.storedKeys()).toEqual(before)
})

test('a sign-out ends the current session, whichever member is passed', async () => {
  const {id, puk} = await given.signIn('amina')
  // Read before the sign-out, to ask the service afterwards whether it still knows this pair of
  // puk and token.
  const token = (await given.storage.getItem('token'))!
  expect(await given.client.signout(id)).toEqual({success: true})
  expect(given.service.requests[0]).toMatchObject({verb: 'GET', address: '/core/gate/logout?appversion=2.1.0'})
  expect(given.service.world.memberOf(puk, token)).toBeUndefined()
})

test('a phone registers for pushes', async () => {
  await given.signIn('amina')
  const sounds = {pushAlert: true, pushBadge: true, pushSound: true}
  const phone = {deviceModel: 'iPhone14,7', deviceOsVersion: '18.5'}
  // `as const` keeps 'ios' as a literal type instead of widening it to string.
  const app = {token: 'a:b', deviceOs: 'ios', appVersion: '2.1.0', appName: 'Velunora'} as const
  // The fields are sent in the order of the spreads, which the exact body below relies on.
  expect(await given.client.updateNotifier({...app, ...sounds, ...phone})).toEqual({success: true})
  expect(given.service.requests[0]?.body).toBe(
    'token=a%3Ab&deviceOs=ios&appVersion=2.1.0&appName=Velunora&pushAlert=true&pushBadge=true&pushSound=true' +
      '&deviceModel=iPhone14%2C7&deviceOsVersion=18.5',
  )
})

test('a new e-mail address is confirmed by its link', async () => {
  const amina = given.service.member('amina')
  // Nobody is signed in here: the id and the puk in the link identify the member. The plus sign
  // has to arrive as %2B.
  await given.client.updateEmailConfirm(amina.id, amina.puk, 'a+b@c.de')
  expect(given.service.requests[0]).toMatchObject({
    verb: 'GET',
    address: `/main/email/update/${amina.id}/${amina.puk}/a%2Bb%40c.de?appversion=2.1.0`,
  })
  expect(amina.email).toBe('a+b@c.de')
})
