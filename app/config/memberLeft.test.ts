/*
 * Fills the query cache, the list service, a form and the device's storage for a signed-in member,
 * lets that member leave in three ways, and expects the same emptiness after each.
 */
import {fillForm} from '#/core/store/actions/forms'
import {clearUserData, getDeeplinkSignin, logout} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import type {LocalService} from '#/service/index'
import {ListUserService} from './ListUserService'
import {queryClient} from './queryClient'

function karimsLink(service: LocalService) {
  const {id: uuid, puk: secret} = service.member('karim')
  return getDeeplinkSignin({uuid, secret})
}

// Each row holds a function and not a finished action, because a link needs the service of the
// phone that the test signs in first.
test.each([
  ['a sign-out', () => logout()],
  ['a sign-out on this phone only', () => clearUserData()],
  ['a link that signs somebody else in', karimsLink],
])('after %s the caches, the forms and the device hold no data of the member', async (_way, leaving) => {
  const phone = await signedIn('amina')
  queryClient.setQueryData(['profile', 3001], {name: 'Rachid'})
  ListUserService.setNavigateInfo({index: 4, uuid: 3001, list: 'SEARCH'})
  phone.dispatch(fillForm('settings', {email: 'amina@velunora.test'}))
  await phone.storage.setItem('latitude', '48.85')
  // This one must survive: leaving removes the latitude but keeps the note about the tour.
  await phone.storage.setItem('appTourDisplayed', 'true')

  await phone.answersTo(leaving(phone.service))

  expect(queryClient.getQueryCache().getAll()).toEqual([])
  expect(ListUserService.getUuid()).toBe(0)
  expect(phone.state.form).toEqual({})
  expect(await phone.storage.multiGet(['latitude', 'appTourDisplayed'])).toEqual([null, 'true'])
})
