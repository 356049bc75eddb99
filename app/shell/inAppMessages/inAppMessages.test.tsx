/*
 * Runs the whole app with a signed-in member, presses message buttons through the vendor's
 * controls, and checks where the app ends up: the route, a modal in the store or a dialog. A
 * pressed value passes through `deepLinkState`, and some steps follow on timers, so the tests wait
 * for a state instead of reading it at once. The last test needs no app: it calls
 * `updateBatchInfo` directly and reads the recorded changes.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {setDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {controls as messages} from '#/platform/vendors/inAppMessages'
import {links} from '#/platform/web/links'
import {updateBatchInfo} from './batchInfo'

/**
 * Waits for the member's profile, and then for the app to come to rest, so that no late step of
 * the start moves the route during a test.
 */
async function open(as: string) {
  const app = await openApp({as})
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  return app
}

test('the buttons of in-app messages lead to screens, packs and surveys', async () => {
  const app = await open('karim')
  const routes = {
    messagesList: 'Messages',
    invitationsList: 'Demandes',
    editProfile: 'EditMyProfile',
    notificationsList: 'Notifications',
    AddPhoto: 'BlurPhoto',
  }
  for (const [value, route] of Object.entries(routes)) {
    messages.isClicked(value)
    // Also waits until the value is cleared. Otherwise the next press could overwrite one that is
    // still being handled.
    await until(() => app.route() === route && !app.state.deepLinkState.data)
  }
  const openLink = jest.spyOn(links, 'open').mockResolvedValue()
  // Splits into the question "app_review" and the answer "yes". The link opens only after the
  // dialog is closed, hence the order of the steps below.
  messages.isClicked('app_review/yes')
  await screen.findByText(/C’est noté/)
  fireEvent.click(within(screen.getByRole('dialog')).getByLabelText('icon-back'))
  expect(openLink).toHaveBeenCalledWith(expect.stringContaining('play.google.com'))
  messages.isClicked('backProfilePaywall')
  await until(() => app.state.buyBackModal.open)
})

test('the button "searchScreen" of a message over the feed opens the search criteria, which stay open', async () => {
  const app = await open('karim')
  messages.shows()
  messages.isClicked('searchScreen')
  await until(() => app.route() === 'SearchFilter')
  await app.atRest()
  expect([app.route(), app.state.deepLinkState.data]).toEqual(['SearchFilter', null])
})

test('a free trial opens once the message that covers the app has closed', async () => {
  const app = await open('youssef')
  messages.shows()
  // 333 ends in 3, so it isn't a sale code, and `fetchPromo` asks for the promotion "MzMz", which
  // is "333" in base64.
  app.dispatch(setDeeplinkPushNotification('subscription/333'))
  await until(() => app.state.promotion.data)
  await app.atRest()
  // The promotion has arrived by now, but the message still holds it back.
  expect(app.route()).toBe('Search')
  messages.closes()
  await until(() => app.route() === 'Offer3DaysFree')
})

test('the attributes for in-app messages are sent in production only', async () => {
  const member = {uuid: 7, name: 'Amina', entity: 2, birthdate: '1995-04-02', incognitoExpiredDate: '01-02-2999'}
  await keyValueStore.setItem('envSet', '{"mode":"stage"}')
  await updateBatchInfo(member)
  expect(messages.changes).toEqual([])
  await keyValueStore.removeItem('envSet')
  await updateBatchInfo({...member, superInvitationRemain: 2, boostDate: '2026-01-02 10:00:00'})
  expect(messages.changes[0]?.set).toEqual({
    firstname: 'Amina',
    gender: 'Female',
    birthdate: new Date('1995-04-02T00:00:00Z'),
    Boost_active: false,
    Incognito_active: true,
    Super_invit_active: true,
    Back_button_active: false,
    Boost_date: new Date('2026-01-02T10:00:00Z'),
  })
})
