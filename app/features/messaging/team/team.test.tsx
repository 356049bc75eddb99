/*
 * Checks the buttons in the team's messages, first as a plain rule from link and system to a kind
 * of action, then on the opened screen. The screen tests sign in as different members, because the
 * offer depends on the member as well as on the system. The last test covers reading and deleting.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {openApp, until} from '#/app/testing/renderInApp'
import {DeeplinkPushNotificationActionsTypes} from '#/core/store/actions/notifications'
import {actionOf} from './buttonRules'

/**
 * Ends in an open `utm_medium`, which each case completes. Only `message` makes it an offer. With
 * `mail` the same link is an ordinary web page.
 */
const campaign = 'https://a.test/s?offerid=MzMy&utm_source=velunora&utm_medium='

// The case with `&x=?` has a second question mark. Such a link isn't searched for an offer, so it
// falls through to `open`.
test.each([
  [`${campaign}message`, 'android', 'offer'],
  [`${campaign}mail`, 'android', 'open'],
  [`${campaign}message&x=?`, 'android', 'open'],
  ['promo-ios', 'ios', 'freeTrial'],
  ['promo-ios', 'android', undefined],
  ['https://a.test/deeplink/phone', 'ios', 'verifyPhone'],
  ['quorisant://main', 'ios', 'open'],
  ['javascript://%0Aalert(1)', 'android', undefined],
  [undefined, 'android', undefined],
])('a button with the link %s on %s leads to: %s', (link, os, kind) =>
  expect(actionOf(link, 'info', os)?.kind).toBe(kind),
)

/**
 * Comes in through the list of conversations, as a member would. It waits for rest, so requests
 * made at opening don't mix with what a test does next.
 */
async function openTeam(as: string, os: 'android' | 'ios' = 'android') {
  const app = await openApp({as, os, at: ['Messages']})
  fireEvent.click(await screen.findByTestId('team-thread'))
  await screen.findAllByTestId('team-message')
  await app.atRest()
  return app
}

test.each([
  ['youssef', 'android', true],
  ['youssef', 'ios', false],
  ['karim', 'android', false],
] as const)('%s on %s has an offer, and a button that leads to it: %s', async (handle, os, hasOffer) => {
  const app = await openTeam(handle, os)
  const button = screen.queryByText(/Voir l’offre|See the offer/)
  expect(Boolean(button)).toBe(hasOffer)
  // The two cases without an offer end here.
  if (!button) return
  fireEvent.click(button)
  const {SET_DEEPLINK_PUSH_NOTIFICATION} = DeeplinkPushNotificationActionsTypes
  // Checks the type of the action only, not the link it carries.
  await until(() => app.actions.some(({type}) => type === SET_DEEPLINK_PUSH_NOTIFICATION))
})

test('the first message is marked as read at opening, and a message whose deletion fails stays', async () => {
  const app = await openTeam('amina')
  await until(() => app.state.messages.serviceMessages[0]?.readedAt)
  // Prepared after the opening, so it meets the deletion that the test starts itself.
  app.service.failNext('DELETE /api/v4/service-messages/{{type}}/{{id}}', {status: 500})
  fireEvent.click(screen.getAllByLabelText('option')[0]!)
  fireEvent.click(await screen.findByText(getDico('delete')))
  await screen.findByText(getDico('error_while_updating_database'))
  // The list shows what the store still holds, so four rows mean that the failed deletion took
  // none away.
  expect(screen.getAllByTestId('team-message')).toHaveLength(4)
})
