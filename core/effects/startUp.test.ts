/*
 * Follows the start of the app from the data on the device to the requests it sets off, for a
 * usable session, an unusable one and the variant. Several tests fill the storage, dispatch
 * `startUpRN` or `startUpRJ` and compare the steps that `started` picks out of all put actions.
 * Others restart a signed-in phone or hold the profile's reply to see what waits for it. Where the
 * made-up session is restored, the service's collected complaints are emptied at the end of the
 * test.
 */
import type {Action} from 'redux'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import {getHighlightedInvitations} from '#/core/store/actions/invitations'
import {getMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile, getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {getCountries, getLanguagesList, getMeasurementSystem, getOriginsList} from '#/core/store/actions/reference'
import {
  disconnectToRealTime,
  getSignin,
  getSigninXmpp,
  saveSharedInfo,
  startUpRJ,
  startUpRN,
} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {aPhone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

/**
 * These stand in the order in which the start requests them. Tests compare them as a whole or use
 * their number to skip them.
 */
const lists = [getOriginsList(), getLanguagesList(), getCountries(), getMeasurementSystem()]

const steps = [
  ...lists,
  ...[getMyProfile(0), getMyPictures(0), getSigninXmpp(), getMessages(), getMyProfilePreferences()],
  ...[getHighlightedInvitations(), saveSharedInfo({}), getCanExpressPay(), disconnectToRealTime()],
].map(({type}) => type as string)

/**
 * The actions of the start itself, without the answers to its requests. The connection's status is the last of them.
 */
function started(actions: Action[]) {
  const put = actions.filter(({type}) => steps.includes(type))
  const end = put.findIndex(({type}) => type === disconnectToRealTime().type)
  // The first status closes the list. Without one, as when no session is usable, `findIndex` gives
  // -1 and the whole list is returned; `slice(0, 0)` would be empty.
  return end < 0 ? put : put.slice(0, end + 1)
}

/**
 * The token and the puk have exactly the shortest accepted lengths, 40 and 21, so one character
 * less makes the session unusable. The values are texts, as the storage holds them.
 */
const session = {
  token: 't'.repeat(40),
  puk: 'p'.repeat(21),
  uuid: '2001',
  entity: '2',
  premium: 'true',
  emailOk: 'false',
  pushOnlineMessage: '1',
  country: 'Belgique',
  isHijab: 'true',
  phoneNumber: '+32470000000',
}

/** A phone that starts with this data on the device. The service doesn't know the session. */
async function phoneWith(texts: Record<string, string>) {
  const phone = await aPhone()
  for (const [key, text] of Object.entries(texts)) await phone.storage.setItem(key, text)
  return phone
}

test('a member who opens the app again is signed in without a request, and their data is loading', async () => {
  const first = await aPhone()
  const {id, email, password} = first.service.member('amina')
  await first.answersTo(getSignin({username: email, password}))
  // The count includes the sign-in just made. It has to be unchanged after the restart, which
  // shows that the session came from the device.
  const signIns = first.service.requestsTo('POST /api/gate/{{login}}.json').length

  const phone = await first.restart()
  await phone.atRest()
  expect(phone.state.sharedInfo).toMatchObject({uuid: id, entity: 2, premium: true})
  expect(phone.state.monprofil.monprofil?.uuid).toBe(id)
  expect(phone.service.requestsTo('POST /api/gate/{{login}}.json')).toHaveLength(signIns)
})

test('a start from a stored session requests everything in order and restores the summary', async () => {
  const phone = await phoneWith(session)
  const put = started(await phone.answersTo(startUpRN()))
  expect(put).toEqual([
    ...lists,
    getMyProfile(2001),
    getMyPictures(2001),
    getSigninXmpp(),
    getMessages(),
    getMyProfilePreferences(),
    getHighlightedInvitations(2),
    saveSharedInfo({
      uuid: 2001,
      entity: 2,
      emailOk: false,
      requestedValidateEmail: false,
      premium: true,
      pushOnlineMessage: true,
      thumbnail: '',
      country: 'Belgique',
      isHijab: true,
      phoneNumber: '+32470000000',
    }),
    disconnectToRealTime(),
  ])
  phone.service.complaints.length = 0
})

test.each([
  ['nothing', {}],
  ['a token that is too short', {...session, token: 't'.repeat(39)}],
  ['a puk that is too short', {...session, puk: 'p'.repeat(20)}],
])('with %s on the device nobody is signed in: only the lists are requested', async (_what, texts) => {
  const phone = await phoneWith(texts)
  expect(started(await phone.answersTo(startUpRN()))).toEqual(lists)
  expect(phone.state.sharedInfo.uuid).toBeNull()
})

test('values that the device doesn’t have stay open, and the rest of the session is restored', async () => {
  const phone = await phoneWith({token: session.token, puk: session.puk})
  // The token and the puk are enough for a usable session. Without a uuid neither profile nor
  // pictures are requested, `isThread` leaves out the messages, and the missing entity becomes 0
  // through `Number(null)`.
  const put = started(await phone.answersTo(startUpRN({isThread: true}))).slice(lists.length)
  expect(put).toEqual([
    getSigninXmpp(),
    getMyProfilePreferences(),
    getHighlightedInvitations(0),
    saveSharedInfo({
      uuid: null,
      entity: null,
      emailOk: null,
      requestedValidateEmail: false,
      premium: null,
      pushOnlineMessage: null,
      thumbnail: '',
      country: 'France',
      isHijab: false,
    }),
    disconnectToRealTime(),
  ])
  phone.service.complaints.length = 0
})

test('a profile that is already loaded is not requested again', async () => {
  const phone = await phoneWith(session)
  // With the profile in the state before the start, `restore` finds a uuid there and skips the
  // request.
  phone.dispatch(getMyProfileSuccess({uuid: 2001} as never))
  const put = started(await phone.answersTo(startUpRN())).map(({type}) => type)
  expect(put).not.toContain(getMyProfile(2001).type)
  expect(put).toContain(getMessages().type)
  phone.service.complaints.length = 0
})

test('the variant offers payment to members without a membership, and leaves the session to a link', async () => {
  const phone = await phoneWith({...session, premium: 'false'})
  const variantLists = lists.filter(({type}) => type !== getCountries().type)
  // A link stops the variant right after the lists, although the stored session is usable. The
  // second start on the same phone, without the link, goes on to the end.
  expect(started(await phone.answersTo(startUpRJ({isDeeplink: true})))).toEqual(variantLists)
  const put = started(await phone.answersTo(startUpRJ()))
  expect(put.slice(0, 3)).toEqual(variantLists)
  expect(put.slice(-3).map(({type}) => type)).toEqual(
    [saveSharedInfo({}), getCanExpressPay(), disconnectToRealTime()].map(({type}) => type),
  )
  phone.service.complaints.length = 0
})

test('until the member’s own profile has come, nothing that can wait is requested', async () => {
  const phone = await signedIn('amina')
  const profile = phone.service.hold('GET /api/v4/profile/{{uuid}}')
  phone.dispatch(startUpRN())
  await profile.arrived
  await until(() => phone.state.messages.isLoaded && phone.state.monprofil.photos.length)
  const asked = () => phone.service.requests.map(({endpoint}) => endpoint)
  // A set ignores order and repetition, but the comparison fails if even one of the lists or the
  // preferences has been asked for too early.
  expect(new Set(asked())).toEqual(
    new Set(['GET /api/v4/profile/{{uuid}}', 'GET /api/v4/photos/{{uuid}}', 'GET /api/v4/thread/list']),
  )
  profile.release()
  await phone.atRest()
  expect(asked()).toEqual(expect.arrayContaining(['GET /api/v4/preferences', 'GET /api/v4/geonames/origins']))
})
