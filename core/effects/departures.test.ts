/*
 * Checks that a sign-out whose requests went unanswered is noted on the device and sent again
 * until both are answered. The tests plan a fault for the logout request, sign out, then give the
 * phone a reason to repeat it: a restart, a pause or the return of the network. Two things show
 * the result: which member the service still finds under the old session, and which notes are left
 * in the phone's storage. The session must be read before the sign-out, because the service is
 * asked about it afterwards.
 */
import {pauses} from '#/core/config/pauses'
import {getSignin, logout} from '#/core/store/actions/session'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {controls as network} from '#/platform/network'
import {push, controls as pushes} from '#/platform/vendors/push'
import {deleteOldPushAddress} from './oldPushAddress'

const SIGN_OUT = 'GET /api/v4/gate/logout'

/**
 * The order matters: owner() spreads this pair into memberOf, puk first and token second.
 */
const sessionOf = async (phone: Phone) => (await phone.storage.multiGet(['puk', 'token'])) as [string, string]

const owner = (phone: Phone, session: [string, string]) => phone.service.world.memberOf(...session)?.name

/**
 * requestLogout stores a note under this prefix plus the time, and end() removes it once signout
 * has returned.
 */
const notes = async ({storage}: Phone) => (await storage.getAllKeys()).filter(key => key.startsWith('endedSession.'))

async function signIn(phone: Phone, handle: string) {
  const {email, password} = phone.service.member(handle)
  await phone.answersTo(getSignin({username: email, password}))
  return sessionOf(phone)
}

afterEach(() => {
  // The switch belongs to the shared push module, so a test that leaves it on would make the next
  // one fail.
  pushes.fails(false)
  jest.restoreAllMocks()
})

test.each([
  ['could not be reached', {drop: 'request'}],
  ['was closed', {status: 503}],
  ['failed', {status: 500}],
  ['was hidden behind the page of a hotel', {status: 200, page: '<html>Welcome</html>'}],
] as const)('a sign-out while the service %s is repeated at the next start', async (_what, fault) => {
  const phone = await signedIn('amina')
  const session = await sessionOf(phone)
  phone.service.failNext(SIGN_OUT, fault)
  await phone.answersTo(logout())
  // The failed request leaves exactly one note, and the service still knows the session; both are
  // needed for the repeat to prove anything.
  expect([owner(phone, session), await notes(phone)]).toEqual([phone.member.name, [expect.anything()]])

  const next = await phone.restart()
  await next.atRest()
  expect([owner(next, session), await notes(next)]).toEqual([undefined, []])
})

test('a sign-out while the service was closed is repeated automatically while the app stays open', async () => {
  jest.replaceProperty(pauses, 'retry', 5)
  const phone = await signedIn('amina')
  const session = await sessionOf(phone)
  // One failure meets the sign-out itself and two meet the repeats, so a single repeat is not
  // enough.
  for (const _try of [1, 2, 3]) phone.service.failNext(SIGN_OUT, {status: 503})
  await phone.answersTo(logout())
  await until(async () => !(await notes(phone)).length)
  expect(owner(phone, session)).toBeUndefined()
})

test('a sign-out without a network is repeated when it is back, and not again once it was answered', async () => {
  const phone = await signedIn('amina')
  const session = await sessionOf(phone)
  phone.service.failNext(SIGN_OUT, {drop: 'request'})
  await phone.answersTo(logout())
  const inVain = phone.service.hold(SIGN_OUT, {drop: 'request'})
  network.comesBack()
  // Without this wait, the second return of the network could come before the repeat is under way.
  await inVain.arrived
  // The connection breaks once more, and is back before the phone has given up.
  network.comesBack()
  // No third return is reported after this, so the phone must ask again without a further signal.
  inVain.release()
  await until(async () => !(await notes(phone)).length)
  expect(owner(phone, session)).toBeUndefined()

  await signIn(phone, 'karim')
  // A refusal is an answer as well, so no note may stay behind.
  phone.service.failNext(SIGN_OUT, {status: 401, error: 'invalid_token'})
  await phone.answersTo(logout())
  expect(await notes(phone)).toEqual([])
})

test('the repeated sign-out ends no newer session, no matter which member has signed in since', async () => {
  let phone: Phone = await signedIn('amina')
  const first = await sessionOf(phone)
  phone.service.failNext(SIGN_OUT, {drop: 'request'})
  await phone.answersTo(logout())

  const second = await signIn(phone, 'amina')
  const asked = () => phone.service.requestsTo(SIGN_OUT).length
  // Counted after the sign-out, so that only requests sent by the restarted phone make a
  // difference.
  const before = asked()
  phone = await phone.restart()
  await phone.atRest()
  // The stored puk equals the current one, so endSessions skips the note and sends nothing.
  expect([asked() - before, owner(phone, second)]).toEqual([0, phone.service.member('amina').name])

  phone.service.failNext(SIGN_OUT, {drop: 'request'})
  await phone.answersTo(logout())
  const third = await signIn(phone, 'karim')
  phone = await phone.restart()
  await phone.atRest()
  // With karim signed in, the puk differs from the one in amina's notes, so her sessions are ended
  // while his goes on.
  expect([first, second, third].map(session => owner(phone, session))).toEqual([
    undefined,
    undefined,
    phone.service.member('karim').name,
  ])
})

test('the push address is deleted with the session, also when the push service answers only later', async () => {
  let phone: Phone = await signedIn('amina')
  const hers = await push.getToken()
  pushes.fails(true)
  await phone.answersTo(logout())
  // The rejection shows that the deletion is still owed after the sign-out.
  await expect(deleteOldPushAddress()).rejects.toThrow('does not answer')

  pushes.fails(false)
  phone = await phone.restart()
  await phone.atRest()
  const next = await push.getToken()
  expect(next).not.toBe(hers)
  // Nothing is owed any more, so a further call must leave the new address alone.
  await deleteOldPushAddress()
  expect(await push.getToken()).toBe(next)
})
