/*
 * Drives the notification screen inside the whole app with a test service, and checks what a press
 * on a row, the filter, the retry button and the menu lead to. The service's world is prepared
 * before the app opens. The tests then wait for a text, a route or a recorded request, because the
 * effects of a press arrive later.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import type {Service} from '#/service'

const LIST = 'GET /api/v4/notification'
const READ = 'PUT /api/v4/notification/{{id}}'

/**
 * Waits until a row exists, so it can be called right after the app has opened.
 */
const firstRow = async () => within((await screen.findAllByTestId('notification'))[0]!)
const pressFirstRow = async () => fireEvent.click((await firstRow()).getAllByRole('button')[0]!)

/**
 * The member who opens the app is also the recipient, so the notice lands in their own list.
 */
const openWith = (as: string, notice: Omit<Parameters<Service['world']['notices']['add']>[0], 'to'>) =>
  openApp({as, at: ['Notifications'], prepare: service => void service.world.notices.add({to: as, ...notice})})

test.each([
  ['amina', {from: 'mehdi', type: 'visit'}, /Mehdi a consulté/, /^Profile$/],
  ['sarah', {from: 'mehdi', type: 'visit'}, /Meh\.\.\. a consulté/, /^Profile$/],
  ['youssef', {from: 'sarah', type: 'visit'}, /Sar\.\.\. a consulté/, /Subscription$/],
  ['youssef', {type: 'photo', subType: 'refused', refuseReason: 'Trop floue'}, /Velunora.*Trop floue/, /^MyAccount$/],
])('%s taps %j', async (as, notice, text, route) => {
  const app = await openWith(as, notice)
  expect((await screen.findAllByTestId('notification'))[0]!.textContent).toMatch(text)
  await app.atRest()
  await pressFirstRow()
  await until(() => route.test(app.route() ?? ''))
  // The press must also mark the notification as read, with exactly one request.
  await until(() => app.service.requestsTo(READ).length === 1)
})

test('an empty list says so, a filter reloads the list, and a failed list can be requested again', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['Notifications'],
    prepare: ({world}) => void world.notices.all.splice(0),
  })
  await screen.findByText('Vous avez 0 notification')
  // The empty answer must not start a second load, though the list is blank again after it.
  expect(app.service.requestsTo(LIST)).toHaveLength(1)

  app.service.world.notices.add({to: 'amina', from: 'mehdi', type: 'smile', subType: 'clap', text: 'La mer'})
  // Set before the filter is chosen, so that the filtered load is the one that fails.
  app.service.failNext(LIST, {status: 500})
  fireEvent.click(screen.getByLabelText('filter-btn'))
  fireEvent.click(await screen.findByText('Réactions'))
  await until(() => app.state.notifications.error)
  fireEvent.click(await screen.findByText('Réessayer'))
  await screen.findByText('La mer')
  // The last request is the retry, which passes no filter itself. This proves that the chosen one
  // was kept in the store.
  expect(app.service.requestsTo(LIST).at(-1)!.address).toContain('filter=reaction')
})

test('the menu opens the conversation, and blocks the sender', async () => {
  const app = await openWith('amina', {from: 'mehdi', type: 'profile_photo_changed'})
  const menu = (await firstRow()).getByLabelText('option')
  fireEvent.click(menu)
  fireEvent.click(await screen.findByText('Message'))
  await until(() => app.route() === 'Chat')

  await app.navigate('Notifications')
  // The element found before the chat opened is pressed again, which works only while its row
  // stays mounted.
  fireEvent.click(menu)
  fireEvent.click(await screen.findByText('Bloquer'))
  await until(() => app.service.member('amina').blocked.length === 1)
  await app.atRest()
  fireEvent.click(menu)
  const again = await screen.findByText('Bloquer')
  // The blocked sender's row stays in the list, with the option disabled.
  expect(again.closest('[aria-disabled="true"]')).not.toBeNull()
})
