/*
 * Checks how `confirmed` behaves at its limits: when the look-up itself is too slow, when the
 * service may still be working on the request, and when a request can't be looked up. The tests
 * sign a member in, make the service hold or lose answers, dispatch an action, and then read the
 * errors and the requests that arrived.
 */
import {sendProfileReaction} from '#/core/store/actions/invitations'
import {updateMyProfil} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {submitCustomerService} from '#/core/store/actions/support'
import {CHANGE, KARIM, OWN_PROFILE, ownProfile, TIMED_OUT, tellsFailure} from '#/core/testing/lostAnswers'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {controls as network} from '#/platform/network'
import {lookUp} from './lostAnswers'

afterEach(() => jest.restoreAllMocks())

test('a look-up that takes too long ends with an error, and the next attempt looks again before it sends', async () => {
  const patience = jest.replaceProperty(lookUp, 'patience', 20)
  const phone = await signedIn('amina')
  phone.service.failNext(CHANGE, {drop: 'answer'})
  // The held profile outlasts the 20 ms of patience, so `lostReply` finds nothing and the attempt
  // stays in `uncertain` for the next press.
  const {release} = phone.service.hold(OWN_PROFILE)
  const boost = updateMyProfil(phone.member.id, {account: {mise_avant: 1}})
  phone.dispatch(boost)
  await until(() => phone.state.updatedProfil.error)
  release()
  patience.restore()
  await phone.answersTo(boost)
  expect(phone.service.requestsTo(CHANGE)).toHaveLength(1)
  expect(ownProfile(phone).boost).toBe(1)
})

test('a boost is not sent again while the service may still be working on the first, which took too long', async () => {
  // Taken before the spy is set, since the mock would otherwise call itself.
  const {now} = Date
  let passed = 0
  jest.spyOn(Date, 'now').mockImplementation(() => now() + passed)
  const phone = await signedIn('amina')
  const boost = updateMyProfil(phone.member.id, {account: {mise_avant: 1}})
  const held = phone.service.hold(CHANGE, {...TIMED_OUT, drop: undefined})
  phone.dispatch(boost)
  await held.arrived
  // The wait for the answer becomes 29 s, more than `LONG_WAIT_MS`, so `mayStillHappen` holds
  // until about 29 + 29 = 58 s after sending. The press at 29 s therefore fails without a request,
  // and the one at 60 s sends the second.
  passed = 29_000
  held.release()
  await phone.atRest()
  const presses = async () => [
    (await phone.answersTo(boost)).some(tellsFailure),
    phone.service.requestsTo(CHANGE).length,
  ]
  expect(await presses()).toEqual([true, 1])
  passed = 60_000
  expect(await presses()).toEqual([false, 2])
})

const ticket = new FormData()
for (const [name, value] of Object.entries({
  category: '7',
  app: 'app',
  device: 'app',
  body: 'Bonjour',
  subject: 'Pass',
}))
  ticket.append(name, value)

test.each([
  ['a message to the support', submitCustomerService(ticket), 'POST /api/v4/tickets'],
  [
    'a reaction to an answer',
    sendProfileReaction({uuid: KARIM, reactionType: 'like', answerId: 3}),
    'POST /api/v4/reaction/{{uuid}}/{{type}}',
  ],
] as const)('%s can’t be looked up: it may have arrived, unless the phone is offline', async (_, asked, endpoint) => {
  const phone = await signedIn('amina')
  phone.service.failAlways(endpoint, {drop: 'answer'})
  expect(await phone.answersTo(asked)).toContainEqual(displayError('perhaps_arrived'))
  // The service still drops its answers, so only the state of the network makes the difference
  // between the two errors.
  network.goesOff()
  expect(await phone.answersTo(asked)).toContainEqual(displayError('error_invalid_response_object'))
  network.comesBack()
})
