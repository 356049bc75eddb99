/*
 * Handles voice calls between two members, from dialling to hanging up. A device first posts to
 * `/api/v3/calls`, which places a new call or joins the ringing one and adds a line: the member,
 * the device and a media connection whose id is the `sessionId`. Later requests about sound send
 * that id back, and `ownLine` uses it to find the line again. Through its line the device
 * publishes its own sound, listens to the partner's, renegotiates and leaves, while `world.calls`
 * keeps the state of the call itself.
 */
import {type Description, MediaConnection} from '../media/connection'
import type {Line, Call as PhoneCall} from '../world/calls'
import type {LiveMember} from '../world/state'
import {type Call, type Fields, misuse, post, put, Refusal} from './kit'

/** The call ended before the device knew. That is no mistake of the client's. */
const tooLate = () => new Refusal('error_try_again', 410)

const described = (body: Fields): Description => {
  const description = body.within('sessionDescription')
  return {type: description.text('type'), sdp: description.text('sdp')}
}

/** Why the call can't be connected, as one of the codes that the client knows. */
function hindrance({world, me}: Call, partner: LiveMember) {
  // The order decides what the caller learns: a block is reported before anyone's being busy, and
  // the caller's own call before the partner's. A falsy result means that nothing is in the way.
  const thread = world.conversations.between(me.id, partner.id)
  if (world.contacts.areBlocked(partner, me) || thread?.calls.blockedBy.includes(partner.id)) return {is_blocking: true}
  if (world.calls.current(me.id)) return {busy: true, is_me: true}
  return world.calls.current(partner.id) && {busy: true, is_me: false}
}

/** The call that a device is about to take part in: a new one to `toId`, else the one that rings. */
function callFor({world, me, body}: Call, partner?: LiveMember) {
  const uuid = body.text('uuid')
  if (!partner) {
    const ringing = world.calls.current(me.id)
    // Without a uuid the member's current call is taken as it is; with one it must be that very
    // call, or else the device is too late.
    if (ringing && (!uuid || ringing.uuid === uuid)) return ringing
    throw tooLate()
  }
  const thread = world.conversations.between(me.id, partner.id)
  // A missing thread fails here too, since undefined is not "accepted". `place` below therefore
  // gets a real thread.
  if (thread?.calls.status !== 'accepted' || world.conversations.obstacle(me, partner)) {
    throw new Refusal('invalid_profile', 403, `${me.handle} and ${partner.handle} have not agreed to call each other`)
  }
  return world.calls.place({from: me.id, to: partner.id, uuid, thread})
}

function ownCall({world, me, slots}: Call<'callId'>) {
  const call = world.calls.find(Number(slots.callId), me)
  if (!call) throw misuse(`no own call ${slots.callId}`, 404)
  return call
}

/** The call of the path and this device's part in it. */
function ownLine(request: Call<'callId'>) {
  const call = ownCall(request)
  const session = request.body.text('sessionId')
  // Both must match, so the session id of the partner's line in the same call is no use here.
  const line = call.lines.find(({media, member}) => media.id === session && member === request.me.id)
  if (!line) throw misuse(`no own session ${session} in the call`, 404)
  return {call, line}
}

function partnerSound({lines}: PhoneCall, {member}: Line, session: string, name: string) {
  // The reverse of `ownLine`: the session must belong to the other member. A second device of the
  // same member doesn't count as the partner.
  const partner = lines.find(line => line.media.id === session && line.member !== member)
  const sound = partner?.media.sound(name)
  if (!sound) throw misuse(`the partner sends no "${name}"`, 404)
  return sound
}

export const calls = [
  post(
    '/api/v3/calls',
    {json: ['toId?', 'kind', 'uuid?', 'sessionDescription', 'resourceId']},
    async (request: Call) => {
      const {world, me, body, at} = request
      if (body.text('kind') !== 'voice')
        throw new Refusal('error_try_again', 400, `a call of kind "${body.text('kind')}"`)
      const partner = body.has('toId') ? world.member(body.text('toId')) : undefined
      const device = body.text('resourceId')
      // Has to run before `hindrance`, which reports the caller as busy if they have a current
      // call.
      if (partner) world.calls.forgetDevice(me.id, device)
      const obstacle = partner && hindrance(request, partner)
      // An obstacle is an ordinary answer, and no call is placed.
      if (obstacle) return {data: obstacle}

      const call = callFor(request, partner)
      const media = new MediaConnection(new URL(at('/')).hostname)
      // The line is added before the `await`, so the call already knows this device while the
      // answer is being worked out.
      call.lines.push({member: me.id, device, media})
      const sessionDescription = await media.answer(described(body))
      return {data: {sessionId: media.id, callId: call.id, sessionDescription}}
    },
  ),

  post(
    '/api/v3/calls/{{callId}}/tracks',
    {json: ['sessionId', 'callId', 'sessionDescription', 'tracks', 'resourceId']},
    async request => {
      const {call, line} = ownLine(request)
      if (call.isOver) throw tooLate()
      const offer = described(request.body)
      const list = request.body.within('tracks')
      const tracks = list.names().map(index => list.within(index))

      // Publishing requires that all tracks are local. A single one from elsewhere sends the whole
      // list down the listening path, where each track must be found at the partner's.
      if (tracks.every(track => track.text('location') === 'local')) {
        const own = tracks.map(track => ({mid: track.text('mid'), trackName: track.text('trackName')}))
        const sessionDescription = await line.media.publish(offer, own)
        // Comes after `publish` has finished, because a partner who asks for a track that isn't
        // there gets the 404 of `partnerSound`.
        request.world.calls.announce(call, line)
        return {data: {sessionDescription, tracks: own}}
      }
      const heard = tracks.map(track => partnerSound(call, line, track.text('sessionId'), track.text('trackName')))
      // The mids are matched to the requested tracks by position, so `heard` must keep their
      // order. If the description that comes back is an offer, the client is told to renegotiate
      // at once, and its reply arrives at the renegotiate route.
      const {sessionDescription, mids} = await line.media.listen(offer, heard)
      return {
        data: {
          sessionDescription,
          tracks: mids.map((mid, index) => ({mid, trackName: tracks[index]?.text('trackName')})),
          requiresImmediateRenegotiation: sessionDescription.type === 'offer',
        },
      }
    },
  ),

  put('/api/v3/calls/{{callId}}/accept', {json: ['identify', 'resourceId']}, request => {
    const call = ownCall(request)
    const {world, me, body} = request
    // Every post to `/api/v3/calls` adds a line, so one device may have several in the same call.
    // The latest one counts.
    const line = call.lines.findLast(({member, device}) => member === me.id && device === body.text('resourceId'))
    const isTaken = line && world.calls.accept(call, line, body.text('identify'))
    // The client takes an empty answer for a refusal.
    return isTaken ? {success: true} : new Response(null)
  }),

  put('/api/v3/calls/{{callId}}/renegotiate', {json: ['sessionId', 'callId', 'sessionDescription']}, async request => {
    const {call, line} = ownLine(request)
    if (call.isOver) throw tooLate()
    await line.media.settle(described(request.body))
    return {success: true}
  }),

  put(
    '/api/v3/calls/{{callId}}/end',
    {json: ['sessionId', 'callId', 'action', 'sessionDescription', 'tracks', 'force', 'uuid']},
    request => {
      const {call, line} = ownLine(request)
      // Unlike tracks and renegotiation, leaving isn't turned away here when the call is over, so
      // a member who hangs up second gets no "too late".
      request.world.calls.leave(call, line, request.body.text('action'))
      return {data: {requiresImmediateRenegotiation: false}}
    },
  ),
]
