/*
 * Checks that leaving the app removes a member's traces from store, device, connection and stored
 * files, whether or not the service cooperates. aminaAtHome prepares a phone in use, a logout or
 * clearUserData ends that, and the remains are compared with nobodys, the state of an unused
 * store. Further tests hold answers or device reads across the departure, to show that nothing
 * late reaches the emptied phone or the next member. Requests are counted too, since after the
 * token is gone none may go out without a session.
 */
import {fillForm} from '#/core/store/actions/forms'
import {getContactRequests} from '#/core/store/actions/invitations'
import {getMessages, resetMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {getNotifications} from '#/core/store/actions/notifications'
import {
  clearUserData,
  getDeeplinkSignin,
  getSignin,
  logout,
  logoutSuccess,
  renewToken,
} from '#/core/store/actions/session'
import {getMyProfilePreferences, putMyProfilePreferences} from '#/core/store/actions/settings'
import {signedIn} from '#/core/testing/phone'
import {stateAfter} from '#/core/testing/stateAfter'
import {until} from '#/core/testing/until'
import {storedFile} from '#/platform/photos/pictures'
import type {EndpointName} from '#/service'
import {requestLogout} from './departures'

/**
 * The reset actions in the exact order in which they are put; the test compares the whole
 * sequence, so a new reset must be added at its place. A logout puts LOGOUT_SUCCESS after them.
 */
const resets = `
  CLEAR_DATA_CHECK_PHONE_NUMBER RESET_DISCOVERY RESET_MESSAGES RESET_SHARED_INFO RESET_MESSAGE_DETAIL_CACHE
  RESET_MYPROFILE RESET_STATISTIC CLEAR_DATA_SIGN_IN RESET_NOTIFICATIONS RESET_PROFILE RESET_HIGHLIGHTED_INVITATIONS
  SET_IS_HIGHLIGHT_INVITATION_DISPLAYED RESET_VISITED_USER_LIST CLEAR_MODAL_QUEUE CLEAR_MODAL_QUEUE_SEARCH_SCREEN
  CLEAR_PRELOAD_PROFILE RESET_PAYMENT_INTENT RESET_PAYMENT_INTENT_PRODUCTION CLEAR_IAP_SUBSCRIPTION
`
  .trim()
  .split(/\s+/)

/** The store before anybody has used it, except that an emptied list of threads differs from the initial one. */
const nobodys = stateAfter(resetMessages())

const SIGN_OUT = 'GET /api/v4/gate/logout'

const RENEWAL = 'GET /api/gate/{{login}}.json'

/** Amina has used the app for a while: a half-filled form, data on the device, an open connection to the service. */
async function aminaAtHome() {
  const phone = await signedIn('amina')
  phone.dispatch(fillForm('settings', {email: 'amina@velunora.test'}))
  // Unlike the entries that follow, this one is expected to outlast the member's departure.
  await phone.storage.setItem('origins', '[]')
  await phone.storage.setItem('visitedProfiles', '[3001]')
  await phone.storage.setItem('latitude', '45.76')
  await phone.storage.setItem('longitude', '4.84')
  await phone.storage.setItem('last_statistic', '{}')
  // Unsent texts are stored under keys that end in an id, so clearing a fixed list of names would
  // miss them.
  await phone.storage.setItem('unsentMessage.17', '{"body":"a secret"}')
  await phone.storage.setItem('unsentTicket.2001', '{"body":"a secret"}')
  await phone.storage.setItem('unsentReport.2001', '{"description":"a secret"}')
  return phone
}

test.each([
  ['a logout', logout(), [...resets, 'LOGOUT_SUCCESS'], 1],
  ['a sign-out on this phone only', clearUserData(), resets, 0],
])('%s leaves nothing of the member behind', async (_what, leaving, order, signOuts) => {
  const phone = await aminaAtHome()
  // A file kept by the app outside the store and the device storage. Its address must stop working
  // when the member leaves, which the last check tries by fetching it.
  const photo = storedFile(new Blob(['a photo'])).uri
  const put = await phone.answersTo(leaving)

  expect(put.map(({type}) => type)).toEqual(order)
  // Sets logoutSuccess to false on both ways out, because a logout raises that flag and the unused
  // store doesn't have it.
  expect({...phone.state, logoutSuccess: false}).toEqual(nobodys)
  expect((await phone.storage.getAllKeys()).sort()).toEqual(['language', 'origins'])
  expect(phone.client.getXmppClient()?.status).toBeUndefined()
  // A logout tells the service once; signing out on this phone alone makes no such request.
  expect(phone.service.requestsTo(SIGN_OUT)).toHaveLength(signOuts)
  await expect(fetch(photo)).rejects.toThrow()
})

test.each([
  ['refuses', {error: 'error_try_again'}],
  ['cannot be reached', {drop: 'request'}],
  ['is closed', {status: 503}],
] as const)('a logout goes through though the service %s', async (_what, fault) => {
  const phone = await aminaAtHome()
  phone.service.failNext(SIGN_OUT, fault)
  // Just the last action is compared: whatever the failed request puts before it, the logout still
  // has to finish.
  expect((await phone.answersTo(logout())).at(-1)).toEqual(logoutSuccess())
  expect(await phone.storage.getItem('token')).toBeNull()
})

test.each([
  ['signed out', logout()],
  ['was signed out on this phone', clearUserData()],
])('a late answer to a member who %s changes nothing', async (_what, leaving) => {
  const phone = await aminaAtHome()
  // A renewal is a telling late answer, because it concerns the session itself and could bring a
  // token back to the device.
  const renewal = phone.service.hold(RENEWAL)
  phone.dispatch(renewToken())
  await renewal.arrived
  phone.dispatch(leaving)
  // Waits until the member is gone from both the store and the device. Released earlier, the
  // renewal would be an ordinary answer and not a late one.
  await until(async () => !phone.state.sharedInfo.uuid && !(await phone.storage.getItem('token')))
  renewal.release()
  await phone.atRest()
  // The service may already refuse requests of the old session.
  phone.service.complaints.length = 0

  expect({...phone.state, logoutSuccess: false}).toEqual(nobodys)
  expect((await phone.storage.getAllKeys()).sort()).toEqual(['language', 'origins'])
})

test('while the service is slow to end the session, nothing is requested without one', async () => {
  const phone = await aminaAtHome()
  const ending = phone.service.hold(SIGN_OUT)
  phone.dispatch(logout())
  // Comes true while the sign-out is still held, which shows that the token is deleted without
  // waiting for the service.
  await until(async () => !(await phone.storage.getItem('token')))
  phone.dispatch(getNotifications())
  // The load has to end in an error on the phone itself, and the sign-out stays the one request
  // that the service has seen.
  await until(() => phone.state.notifications.error)
  ending.release()
  await phone.atRest()
  expect(phone.service.requests.map(({endpoint}) => endpoint)).toEqual([SIGN_OUT])
})

test('a request that the logout overtakes is not sent without a session either', async () => {
  const phone = await aminaAtHome()
  // Stands in until the promise below hands over its resolve function, which happens at once when
  // the promise is created.
  let read = (_token: null) => {}
  // Holds back the next read of the device and no other. The request has to be made directly after
  // this, so that it is the one left waiting for its token.
  jest.spyOn(phone.storage, 'getItem').mockReturnValueOnce(
    new Promise(resolve => {
      read = resolve
    }),
  )
  const asked = phone.client.getAppversion('Velunora')
  await phone.answersTo(logout())
  // The waiting read now finds no token, as it would after the logout. The request must fail with
  // 401 on the phone, without reaching the service.
  read(null)
  await expect(asked).rejects.toMatchObject({response: {status: 401}})
  expect(phone.service.requests.map(({endpoint}) => endpoint)).toEqual([SIGN_OUT])
})

test('the next member doesn’t receive the answers to the previous member’s requests', async () => {
  const phone = await aminaAtHome()
  // Each key is the endpoint that its action calls. They are held and sent from the same object,
  // so a wrong pair would leave the test waiting for an arrival.
  const requests = {
    [RENEWAL]: renewToken(),
    'GET /api/v4/profile/{{uuid}}': getMyProfile(phone.member.id),
    'GET /api/v4/photos/{{uuid}}': getMyPictures(phone.member.id),
    'GET /api/v4/thread/list': getMessages(),
    'GET /api/v4/invitation/list': getContactRequests(0, 2),
    'GET /api/v4/notification': getNotifications(),
    'GET /api/v4/preferences': getMyProfilePreferences(),
    'PUT /api/v4/preferences': putMyProfilePreferences({onlyPict: true}),
  }
  const held = (Object.keys(requests) as EndpointName[]).map(endpoint => phone.service.hold(endpoint, {isOld: true}))
  for (const request of Object.values(requests)) phone.dispatch(request)
  await Promise.all(held.map(({arrived}) => arrived))
  const {id: uuid, puk: secret, name} = phone.service.member('karim')
  // Karim signs in while Amina's eight requests are unanswered, with no logout in between.
  await phone.answersTo(getDeeplinkSignin({uuid, secret}))
  // Taken after the sign-in, so the differences found later come from the released answers.
  const before = phone.state
  for (const {release} of held) release()
  await phone.atRest()

  const slices = ['renewToken', 'monprofil', 'contactRequests', 'notifications', 'preference', 'sharedInfo'] as const
  // Compares the slices by identity, so even an answer that wrote equal values into a new object
  // would be noticed. Conversations are checked by their contents below instead.
  expect(slices.filter(slice => phone.state[slice] !== before[slice])).toEqual([])
  expect(phone.state.sharedInfo.name).toBe(name)
  // Only Amina has a conversation with him.
  expect(phone.state.messages.data.map(({user}) => user.uuid)).not.toContain(uuid)
  // A late renewal or profile must not have replaced the new member's credentials on the device
  // either.
  expect(await phone.storage.multiGet(['uuid', 'puk'])).toEqual([String(uuid), secret])
})

test('after a logout the next member signs in on the same phone', async () => {
  const phone = await aminaAtHome()
  await phone.answersTo(logout())
  const {id, email, password} = phone.service.member('karim')
  await phone.answersTo(getSignin({username: email, password}))
  expect(phone.state.sharedInfo.uuid).toBe(id)
  // The half-filled settings form of the previous member must not be offered to the next one.
  expect(phone.state.form).toEqual({})
})

test('a forced logout ends the session and deletes the member’s data, even without an answer', async () => {
  const phone = await aminaAtHome()
  // Called directly and not through the store, so it ends the session at the service while
  // clearing the data is left to clearUserData below.
  await requestLogout()
  expect(phone.service.requestsTo(SIGN_OUT)).toHaveLength(1)
  phone.service.failNext(SIGN_OUT, {drop: 'request'})
  // The request is dropped, and the call still has to resolve, or the test would stop here.
  await requestLogout()
  await phone.answersTo(clearUserData())
  // No flag is evened out this time: without a LOGOUT_SUCCESS the state must equal the unused
  // store entirely.
  expect(phone.state).toEqual(nobodys)
  // By now the phone has no member and no token, and the call must still report true.
  expect(await requestLogout()).toBe(true)
})

test('a logout goes through though the device cannot be read', async () => {
  const phone = await aminaAtHome()
  const reported = jest.spyOn(console, 'error').mockImplementation(() => {})
  // From here on each getItem fails, not just the next one, so the logout can't rely on reading
  // anything that way.
  jest.spyOn(phone.storage, 'getItem').mockRejectedValue(new Error('The device store fails'))
  expect((await phone.answersTo(logout())).at(-1)).toEqual(logoutSuccess())
  // Read with multiGet, because getItem is still made to fail. The token must be gone even though
  // it couldn't be read.
  expect(await phone.storage.multiGet(['token'])).toEqual([null])
  reported.mockRestore()
})
