import {NavigationContext} from '@react-navigation/native'
import {act, fireEvent, screen} from '@testing-library/react'
import {AppServicesContext} from '#/app/navigation/appServices'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {getMyPicturesError, getMyPicturesSuccess, getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {getStatisticSuccess, readAllNotification} from '#/core/store/actions/notifications'
import {NotificationBell} from './NotificationBell'
import {TapBarIcon} from './TapBarIcon'

const navigate = jest.fn()
const isFocused = jest.fn()
beforeEach(() => {
  // `mockClear` forgets the recorded calls. The focus needs its own reset, because a return value
  // set in one test would last into the next.
  navigate.mockClear()
  isFocused.mockReturnValue(true)
})

const bell = (onCheckPhotoUser = () => {}) => (
  <NavigationContext value={{navigate, isFocused} as never}>
    <AppServicesContext value={{onCheckPhotoUser, followLink() {}, onPressCheckPayFunction() {}}}>
      <NotificationBell />
    </AppServicesContext>
  </NavigationContext>
)
const ring = () => fireEvent.click(screen.getByLabelText('notification-btn'))

// Covers both sides of the limit of 99, a count given as a string, and two forms of a missing
// count, for which no badge is drawn.
test.each([
  [{notifications: 99}, '99'],
  [{notifications: 100}, '99+'],
  [{notifications: '7'}, '7'],
  [{notifications: false}, ''],
  [{}, ''],
])('with the statistics %j the bell shows "%s"', (statistic, count) => {
  const {container} = renderWithStore(bell(), getStatisticSuccess(statistic as object))
  expect(container.textContent).toBe(count)
})

test('the notifications open once the service has marked them as read', async () => {
  const {store, sent} = renderWithStore(bell(), getStatisticSuccess({notifications: 5}))
  ring()
  expect(sent).toEqual([readAllNotification()])
  expect(navigate).not.toHaveBeenCalled()
  await act(async () => store.dispatch(getStatisticSuccess({notifications: 0})))
  expect(navigate.mock.calls).toEqual([['Notifications']])
  // Nothing is unread now, so this press navigates at once. The second entry in `sent` is the
  // statistics action dispatched above, not another request.
  ring()
  expect([sent.length, navigate.mock.calls.length]).toEqual([2, 2])
})

test('a slow answer to the bell takes nobody away from the next page', async () => {
  const {store} = renderWithStore(bell(), getStatisticSuccess({notifications: 5}))
  ring()
  // The first drop to zero arrives while the screen is out of focus and uses up the pending press.
  // The later change from 1 to 0 happens in focus, yet no press is waiting for it.
  isFocused.mockReturnValue(false)
  await act(async () => store.dispatch(getStatisticSuccess({notifications: 0})))
  isFocused.mockReturnValue(true)
  await act(async () => store.dispatch(getStatisticSuccess({notifications: 1})))
  await act(async () => store.dispatch(getStatisticSuccess({notifications: 0})))
  expect(navigate).not.toHaveBeenCalled()
})

test('a member without a required photo is asked for one, but only once the photos have loaded', async () => {
  const ask = jest.fn()
  const profile = new Utilisateur({uuid: 7, mandatoryPhoto: true})
  // No statistics are loaded, so the count is 0 and each press that passes the photo check
  // navigates directly.
  const {store} = renderWithStore(bell(ask), getMyProfileSuccess(profile))
  ring()
  await act(async () => store.dispatch(getMyPicturesError('no answer')))
  ring()
  expect([ask.mock.calls.length, navigate.mock.calls.length]).toEqual([0, 2])
  // An empty list now comes from a successful load, so it counts as having no photo. The third
  // press calls `ask`, and the calls to `navigate` stay at 2.
  await act(async () => store.dispatch(getMyPicturesSuccess([])))
  ring()
  expect([ask.mock.calls.length, navigate.mock.calls.length]).toEqual([1, 2])
})

test.each([
  ['Messages', {message: 0, messageService: '2'}, 'message-counter'],
  ['Messages', {message: 0, messageService: 0}, null],
  ['Demandes', {contactRequest: 1}, 'contact-request-dot'],
])('the tab %s with %j has the dot %s', (tab, statistic, dot) => {
  const {container} = renderWithStore(<TapBarIcon routerKey={tab} />, getStatisticSuccess(statistic as object))
  const labels = [...container.querySelectorAll('[aria-label]')].map(element => element.getAttribute('aria-label'))
  // The icon's own label, such as 'tab-messages', is filtered out, so only the markers are
  // compared.
  expect(labels.filter(label => label?.match(/dot|counter/))).toEqual(dot ? [dot] : [])
})
