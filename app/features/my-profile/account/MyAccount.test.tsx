/*
 * Tests the member's own account tab in the running app: links that lead on from it, the offer of
 * a subscription, and what happens when the profile can't be loaded. Each test opens the app as a
 * certain member. A check that something is absent comes after a wait, as it could otherwise pass
 * before the screen is complete.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {drawDown} from '#/app/testing/drawDown'
import {openApp, until} from '#/app/testing/renderInApp'
import {hideBuyBoostModal} from '#/core/store/actions/membership'
import {setDeeplinkPushNotification} from '#/core/store/actions/notifications'
import type {Hold} from '#/service/http/faults'

test.each([
  ['edit-profile', 'EditMyProfile'],
  ['edit-pays-filter', 'EditMyDesires'],
])('a link to the tab with "%s" opens %s', async (hash, route) => {
  const app = await openApp({as: 'amina', at: ['MyAccountTab', {hash}]})
  await until(() => app.route() === route)
})

test('each kind of link opens the sheet that sells boosts once', async () => {
  const app = await openApp({as: 'youssef', at: ['MyAccountTab', {showBoost: true}]})
  // Waits for the sheet and hides it again, so the next call can succeed only through a new
  // opening.
  async function closeSheet() {
    await until(() => app.state.buyBoostModal.open)
    app.dispatch(hideBuyBoostModal())
  }
  await closeSheet()
  // The same link with the same parameter, which has to work a second time.
  await app.navigate('MyAccountTab', {showBoost: true})
  await closeSheet()
  app.dispatch(setDeeplinkPushNotification('boostProfile'))
  await closeSheet()

  // Coming back to the account without a new link must leave the sheet closed.
  await app.navigate('BlurPhoto')
  fireEvent.click(await screen.findByText('Annuler'))
  await until(() => app.route() === 'MyAccount')
  await app.atRest()
  expect(app.state.buyBoostModal.open).toBe(false)
})

test('a member without a subscription has no badge, and is offered one', async () => {
  const app = await openApp({as: 'sarah', at: ['MyAccount']})
  await screen.findByText(/avec le mode Incognito/)
  expect(screen.queryByLabelText('subscription-badge')).toBeNull()
  fireEvent.click(screen.getByText('Je m’abonne'))
  await until(() => app.route() === 'ChoosePlanSubscription')
})

test('a man who subscribes while the plans load gets the choice between the two', async () => {
  let held: Hold | undefined
  const app = await openApp({
    as: 'youssef',
    at: ['MyAccount'],
    prepare(service) {
      held = service.hold('GET /api/v4/payment/can')
    },
  })
  // The press has to fall into the time while the request is pending, so the test waits until it
  // has arrived, and releases it only after the press.
  await held!.arrived
  fireEvent.click(await screen.findByText('Je m’abonne'))
  held!.release()
  // Waits for a change of the screen first, so that a wrong destination fails at the next line
  // with its name.
  await until(() => app.route() !== 'MyAccount')
  expect(app.route()).toBe('ChoosePlanSubscription')
})

test('a woman with a pass is not offered a subscription', async () => {
  const app = await openApp({as: 'amina', at: ['MyAccount']})
  await screen.findByLabelText('subscription-badge')
  await app.atRest()
  expect(screen.queryByText('Je m’abonne')).toBeNull()
})

test('a subscriber is not offered another subscription, and the badge shows what is left', async () => {
  await openApp({as: 'karim', at: ['MyAccount']})
  fireEvent.click(await screen.findByLabelText('subscription-badge'))
  const benefits = within(await screen.findByRole('dialog'))
  expect(benefits.getByText('Super invitations prioritaires').parentElement?.textContent).toMatch(/reste 3$/)
  expect(screen.queryByText('Je m’abonne')).toBeNull()
})

test('a profile that failed to load can be requested again', async () => {
  const app = await openApp({
    as: 'amina',
    prepare: service => service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 500}),
  })
  await app.navigate('MyAccount')
  await app.atRest()
  const retry = (await screen.findAllByLabelText('Réessayer')).at(-1)!
  // The service must answer again before the press, or the new request would fail as well.
  app.service.recover()
  fireEvent.click(retry)
  await screen.findByText(/^Amina, \d+ ans$/)
})

test('a failed pull is reported, and the profile stays', async () => {
  const app = await openApp({as: 'amina', at: ['MyAccount']})
  const name = await screen.findByText(/^Amina, \d+ ans$/)
  await app.atRest()
  app.service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 500})
  drawDown(name)
  expect((await screen.findByLabelText('xmpp-message')).textContent).toMatch(/réessayer/)
  // The very element found before the pull is still in the document, so the profile was neither
  // replaced nor mounted anew.
  expect(name.isConnected).toBe(true)
})
