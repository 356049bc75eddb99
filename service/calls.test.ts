/*
 * Tests what becomes of a call from karim to amina. Each test starts a service of its own, changes
 * its world directly and then posts the call as karim. If one of them can't talk now, the answer
 * says so under `data`; a call that should not have been sent gets an error status and a
 * complaint.
 */
import type {LocalService} from './index'
import {aService, signIn, stopServices} from './testing'

afterEach(stopServices)

const AMINA = 2001

/**
 * Relies on a conversation between the two that exists from the start.
 */
const threadOf = (service: LocalService) => service.world.conversations.between(AMINA, service.member('karim').id)!

/** Puts the member into a call with somebody else. */
function occupy(service: LocalService, handle: string) {
  // The other side is rachid, so both karim and amina can be made busy.
  const {id} = service.member(handle)
  service.world.calls.place({from: service.member('rachid').id, to: id, uuid: '', thread: threadOf(service)})
}

test.each<[string, object, (service: LocalService) => unknown]>([
  [
    'who blocks them',
    {is_blocking: true},
    ({world}) => world.contacts.block(world.member('amina'), world.member('karim')),
  ],
  ['who takes no calls', {is_blocking: true}, service => threadOf(service).calls.blockedBy.push(AMINA)],
  ['who is in another call', {busy: true, is_me: false}, service => occupy(service, 'amina')],
  ['while in another call themselves', {busy: true, is_me: true}, service => occupy(service, 'karim')],
])('a member is not put through to somebody %s', async (_, answer, arrange) => {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  arrange(service)
  // The description is empty, yet the expected answers name the obstacle: it counts before the
  // offer does.
  const json = {toId: AMINA, kind: 'voice', uuid: 'u1', sessionDescription: {}, resourceId: 'ios-1-v2'}
  expect((await karim.post('/api/v3/calls', {json})).body).toEqual({data: answer})
})

test('a call needs an agreement between the two members, and an offer of sound', async () => {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  const sessionDescription = {type: 'offer', sdp: 'v=0'}
  const json = {toId: AMINA, kind: 'voice', uuid: 'u1', sessionDescription, resourceId: 'ios-1-v2'}
  expect((await karim.post('/api/v3/calls', {json})).status).toBe(400)
  // The request stays the same but now gets 403 instead of 400, so the agreement is checked before
  // the offer.
  threadOf(service).calls.status = 'rejected'
  expect((await karim.post('/api/v3/calls', {json})).status).toBe(403)
  expect(service.complaints).toEqual([
    expect.stringContaining('no offer of sound'),
    expect.stringContaining('karim and amina have not agreed to call each other'),
  ])
})
