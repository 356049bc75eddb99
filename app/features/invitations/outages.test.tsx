/*
 * Breaks the service in the ways listed in OUTAGES and checks that the invitation screens tell the
 * member, lose nothing and work again afterwards. Lists are broken together and retried on their
 * own screens. Actions go through isToldInEachOutage, which gets the endpoints concerned and the
 * press that calls them. Most tests start from an app at rest, so that the requests of the start
 * don't meet the fault.
 */
import {fireEvent, screen} from '@testing-library/react'
import {breakDown, isToldInEachOutage, OUTAGES} from '#/app/testing/outages'
import {openApp, renderInApp, until} from '#/app/testing/renderInApp'
import {pressFirst} from '#/app/testing/screenOnTop'
import {Utilisateur} from '#/core/model/member'
import {emptyLists} from '#/service/testing'
import {SendInvitationModal} from './sending/SendInvitationModal'

/** Karim isn't in contact with her yet. */
const DJAMILA = 2018

/**
 * Listed together with the sending endpoints, so that the profile can't be looked up during the
 * outage either.
 */
const PROFILE = 'GET /api/v4/profile/{{uuid}}'

/**
 * Waits for the member's own profile first, so that the rest which follows is that of an app whose
 * profile is in the store.
 */
async function openAtRest(as: string) {
  const app = await openApp({as, prepare: emptyLists})
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  return app
}

test.each(OUTAGES)('with %s no list is shown as empty, and each can be requested again', async (_name, fault) => {
  const app = await openAtRest('amina')
  breakDown(app.service, ['GET /api/v4/invitation/list', 'GET /api/v4/notification'], fault)
  // The invitations tab comes first, because it also loads the refusals.
  for (const [index, route] of (['Demandes', 'RefusedInvitation', 'Notifications'] as const).entries()) {
    await app.navigate(route)
    // Screens visited earlier stay in the document, so their messages add up: 1, then 2, then 3.
    // The pattern has a small r and doesn't match the 'Réessayer' buttons.
    await until(() => screen.queryAllByText(/réessayer/).length === index + 1)
  }

  app.service.recover()
  // The buttons are collected once, before the first press, so a message that disappears doesn't
  // disturb the loop.
  for (const retry of screen.getAllByText('Réessayer')) fireEvent.click(retry)
  await screen.findAllByTestId('notification')
  await screen.findAllByLabelText('Réda')
  await until(() => !screen.queryAllByText(/réessayer/).length)
})

test('a failed answer is reported, and the invitation stays', async () => {
  const app = await openAtRest('amina')
  await app.navigate('Demandes')
  const rows = (await screen.findAllByTestId('invitation')).length
  // An answer that was carried out is looked up.
  const failures = OUTAGES.filter(([, fault]) => !fault.drop)
  const answering = ['PUT /api/v4/invitation/state/{{id}}/{{status}}'] as const
  await isToldInEachOutage(app, answering, () => pressFirst('refuse'), failures)
  // One row fewer would mean that the refusal was shown as done although the service had failed.
  expect(screen.getAllByTestId('invitation')).toHaveLength(rows)
})

test('the bell reports a failure to open the notifications', async () => {
  const app = await openAtRest('amina')
  await isToldInEachOutage(app, ['PUT /api/v4/notification/all'], () => pressFirst('notification-btn'))
  // After the outages the same bell must work at once, without a restart of the app.
  await pressFirst('notification-btn')
  await until(() => app.route() === 'Notifications')
})

test('a failed super invitation is reported, and its message can be sent again', async () => {
  const app = await openAtRest('karim')
  await app.navigate('SendSuperInvitation', {profile: {uuid: DJAMILA, name: 'Djamila'}})
  const message = await screen.findByLabelText<HTMLTextAreaElement>('invitation-message')
  fireEvent.change(message, {target: {value: 'Salam'}})
  await isToldInEachOutage(app, ['POST /api/v4/invitation/super', PROFILE], () => pressFirst('send'))
  // The member stays on the screen with the text still in the field, which is what makes a second
  // attempt possible.
  expect([app.route(), message.value]).toEqual(['SendSuperInvitation', 'Salam'])
})

test.each([
  ['karim', 'POST /api/v4/invitation/classic'],
  ['amina', 'POST /api/v4/reaction/{{uuid}}/{{type}}'],
] as const)('a first message of %s that failed is never reported as sent', async (as, endpoint) => {
  // Her message goes through the reaction endpoint and his through the invitation one, each with
  // its own recipient.
  const isFemale = as === 'amina'
  const profile = new Utilisateur({uuid: isFemale ? 3002 : DJAMILA})
  const app = await renderInApp(<SendInvitationModal visible onDismiss={() => {}} {...{profile, isFemale}} />, {as})
  fireEvent.change(await screen.findByLabelText('invitation-message'), {target: {value: 'Salam'}})
  await isToldInEachOutage(app, [endpoint, PROFILE], async () => {
    // The button can still be disabled from the previous attempt, and a press would then be lost.
    await until(() => screen.getByLabelText('send').getAttribute('aria-disabled') !== 'true')
    await pressFirst('send')
  })
  expect(screen.queryByText(/a été envoyé/)).toBeNull()
  // getBy throws if nothing matches, so this line is itself the check that the text was kept.
  screen.getByDisplayValue('Salam')
})
