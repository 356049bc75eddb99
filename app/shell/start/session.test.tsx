/*
 * Runs the app against a controllable service and phone, and checks what ties a signed-in member
 * to both: the session, pushes, a boost, the update notice and the report of an installation.
 * `openApp` starts the app with a member and stored values, the test then sets the service's next
 * answer or changes the phone's state, and `until` waits for the effect in store, storage or
 * screen. Failures are set before the action that meets them, because `failNext` applies to the
 * coming request.
 */
import {screen} from '@testing-library/react'
import {handleBackgroundMessage} from '#/app/boot/backgroundMessages'
import {getDico} from '#/app/i18n/getDico'
import {openApp, until} from '#/app/testing/renderInApp'
import {selectIsBoosted} from '#/app/ui/boost/boostRules'
import {getSignin, logout, renewToken} from '#/core/store/actions/session'
import {controls as appState} from '#/platform/appState'
import {device} from '#/platform/device'
import {controls as installReferrer} from '#/platform/vendors/installReferrer'
import {push, controls as pushes} from '#/platform/vendors/push'

const RENEWAL = 'GET /api/gate/{{login}}.json'
const NOTIFIER = 'POST /api/v4/notififer'
/**
 * `statisticPoll` renews a session whose stamp is more than 1800 seconds old. A stamp of now
 * leaves the renewal to the test, so that no other request uses up the prepared failure.
 */
const justRenewed = () => ({LAST_RENEW_TOKEN: String(Date.now())})

test('a renewal without an answer keeps the member signed in; a refused one signs them out, and says so', async () => {
  const app = await openApp({as: 'amina', stored: justRenewed()})
  await app.atRest()
  app.service.failNext(RENEWAL, {status: 500})
  app.dispatch(renewToken())
  await until(() => app.state.renewToken.error)
  await app.atRest()
  expect(app.state.sharedInfo.uuid).toBe(2001)

  // Unlike the 500 before, this answer is a refusal, and only now may the stored token go.
  app.service.failNext(RENEWAL, {status: 401, error: 'invalid_token'})
  app.dispatch(renewToken())
  await until(() => app.route() === 'Home')
  await screen.findByText('Votre session a expiré. Merci de vous reconnecter.')
  expect(await app.storage.getItem('token')).toBeNull()
})

test('a renewal that the service treats as fraud leads to the notice about VPNs', async () => {
  const app = await openApp({as: 'amina', stored: justRenewed()})
  await app.atRest()
  const USER = {login: 'Amina', email: 'amina@velunora.test', entity: 2, roles: []}
  const token = await app.storage.getItem('token')
  const puk = await app.storage.getItem('puk')
  app.service.failNext(RENEWAL, {body: {CONTENT: {fraud: true, USER, I18N: {}, token, puk, validityDatetime: ''}}})
  app.dispatch(renewToken())
  await screen.findByText(getDico('you_are_using_vpn_proxy'))
  expect(await app.storage.getItem('token')).toBeNull()
})

test.each(['active', 'background'] as const)('a push reloads the member’s profile, with the app %s', async state => {
  const app = await openApp({as: 'amina', at: ['Discovery']})
  await app.atRest()
  // Changed after the first load, so 9 can reach the store only by a new one.
  app.service.member('amina').boosts = 9
  const message = {data: {notif_type: 'reset_profile'}}
  appState.becomes(state)
  await (state === 'active' ? pushes.arrives(message) : handleBackgroundMessage(message))
  appState.becomes('active')
  await until(() => app.state.monprofil.monprofil.boostNumberRemain === 9)
})

test('a boost that ended while the phone slept has also ended in the app when the member is back', async () => {
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      service.member('amina').boostUntil = Date.now() + 3_600_000
    },
  })
  await until(() => selectIsBoosted(app.state))
  await app.atRest()
  appState.becomes('background')
  // The app was told of an end an hour ahead. The service's record changes while the app is in the
  // background, so the return has to bring the new end.
  app.service.member('amina').boostUntil = Date.now()
  appState.becomes('active')
  await until(() => !selectIsBoosted(app.state))
})

test('the update notice survives a restart, until a newer version runs or the service withdraws it', async () => {
  const title = () => screen.queryByText('Ouvrir', {exact: false})
  // The stored version equals the running one, so the update is still due. With '0.0.0' further
  // down, the running version is newer and the stored entry has to go.
  let app = await openApp({as: 'amina', stored: {...justRenewed(), forceUpdate: device.appVersion()}})
  await until(title)
  app.dispatch(renewToken())
  await until(() => !title())

  app = await openApp({stored: {forceUpdate: '0.0.0'}})
  await until(async () => !(await app.storage.getItem('forceUpdate')))
  await app.atRest()
  expect(title()).toBeNull()
})

test("the phone's address for pushes is sent until the service has confirmed it", async () => {
  // Set in `prepare`, since the first request goes out while the app starts.
  const app = await openApp({as: 'amina', prepare: service => service.failNext(NOTIFIER, {status: 500})})
  const comeBack = () => ['background', 'active'].map(state => appState.becomes(state as 'active'))
  await until(() => app.state.notifier.error)
  expect(await app.storage.getItem('fcmToken')).toBeNull()
  comeBack()
  await until(() => app.storage.getItem('fcmToken'))
  comeBack()
  await app.atRest()
  // One failed request and one confirmed. The second return adds none, as the address is stored by
  // then.
  expect(app.service.requestsTo(NOTIFIER)).toHaveLength(2)
})

test.each(['android', 'ios'] as const)(
  'on %s a member who signs in before the phone has a new push address gets pushes as soon as it has one',
  async os => {
    const app = await openApp({os, as: 'amina'})
    await until(() => app.storage.getItem('fcmToken'))
    const hers = await push.getToken()
    pushes.fails(true)
    await app.answersTo(logout())
    const {email: username, password} = app.service.member('karim')
    await app.answersTo(getSignin({username, password}))
    // The phone reports her address again, though she has left.
    pushes.givesToken(hers)
    await app.atRest()
    // The one request is hers from the start. Her address must not be registered for him, though
    // the phone names it again while he is signed in.
    expect(app.service.requestsTo(NOTIFIER)).toHaveLength(1)

    pushes.fails(false)
    const his = await until(() => app.storage.getItem('fcmToken'))
    expect(his).not.toBe(hers)
    expect(his).toBe(await push.getToken())
    // Skips her request from the start; what is left must be his address, sent once.
    const [, ...sent] = app.service.requestsTo(NOTIFIER).map(({body}) => new URLSearchParams(body).get('token'))
    expect(sent).toEqual([his])
    expect(await pushes.arrives({}, hers)).toBe(false)
  },
)

// The m flag lets ^ and $ match at single lines of a longer body. The iOS pattern has no $,
// because the JSON goes on after its first entry.
test.each([
  ['android', /^RN_android: utm_source=radio$/m],
  ['ios', /^RN_ios: \{"iad-org-name":"Harnwick"/m],
] as const)('%s reports where the installation came from, also before a sign-in', async (os, report) => {
  installReferrer.is('utm_source=radio')
  const app = await openApp({os})
  const {body, status} = await until(() =>
    app.service.requestsTo('POST /api/v3/appInstallReferrer').find(sent => sent.status),
  )
  installReferrer.is('')
  expect([body, status]).toEqual([expect.stringMatching(report), 200])
  expect(await app.storage.getItem('SEO_VNA')).toBeTruthy()
})
