/*
 * Lets two members settle whether they may call each other. The state is the `calls` object of
 * their common thread: `agreement` fetches it, refusing if there is no thread or something stands
 * between the two, and `change` writes a new state into it and tells of the news. A question moves
 * the status to pending, from where it's accepted, rejected or withdrawn; blocking sets it to
 * deactivated.
 */
import type {CallPermission} from '../world/state'
import {type Call, misuse, post, put, Refusal} from './kit'

/** The agreement on calls between the signed-in member and the member that the path names. */
function agreement({world, me, slots}: Call<'toUserId'>) {
  const partner = world.member(slots.toUserId)
  const thread = world.conversations.between(me.id, partner.id)
  if (!thread || world.conversations.obstacle(me, partner)) throw new Refusal('invalid_profile', 403)
  return {partner, calls: thread.calls}
}

/** Changes the agreement; either member then sees the notice of the new state, even if an earlier one was closed. */
function change(call: Call<'toUserId'>, changes: Partial<CallPermission>, news: string) {
  const {partner, calls} = agreement(call)
  // Writes into the thread's own object, so the change lasts beyond this request.
  Object.assign(calls, {hidden: {}, ...changes})
  call.world.calls.tellPermission(call.me.id, partner.id, news)
  return {success: true}
}

/** The notices that a member can close. A notice's index is its code. */
const notices = ['pending', 'accepted', 'refused', '', 'deactivated', 'reactivated']

export const callPermission = [
  post('/api/v4/call/verify/{{toUserId}}', {json: ['state', 'times?']}, call => {
    const {partner, calls} = agreement(call)
    const {status, requestBy} = calls
    const [isMine, isTheirs] = [requestBy === call.me.id, requestBy === partner.id]
    const state = call.body.text('state')
    // State 0 asks, 1 accepts and 3 withdraws. A rejection leaves `requestBy` alone, so if A asked
    // and B refused, A can't ask again but B can.
    if (state === '0' && (status === 'none' || (status === 'rejected' && !isMine))) {
      return change(call, {status: 'pending', requestBy: call.me.id}, 'pending')
    }
    if (state === '1' && status === 'pending' && isTheirs) {
      // Only `times` equal to 1 limits the permission to one call.
      return change(call, {status: 'accepted', isForOnce: call.body.number('times') === 1}, 'accepted')
    }
    if (state === '3' && status === 'pending' && isMine) return change(call, {status: 'none', requestBy: 0}, 'cancel')
    throw new Refusal('error_try_again', 400, `state ${state} while the agreement is "${status}"`)
  }),

  put('/api/v4/call/hide-notice/{{toUserId}}', {json: ['type']}, call => {
    const {partner, calls} = agreement(call)
    // A missing type becomes index -1, which finds nothing and ends in the same refusal as a
    // number past the list.
    const notice = notices[call.body.number('type') ?? -1]
    if (!notice) throw misuse(`no notice ${call.body.text('type')}`)
    // Closing the partner's question refuses it.
    if (notice === 'pending' && calls.status === 'pending' && calls.requestBy === partner.id) {
      return change(call, {status: 'rejected'}, 'rejected')
    }
    // Kept per member, so closing a notice doesn't hide it from the partner.
    calls.hidden[call.me.id] = [...(calls.hidden[call.me.id] ?? []), notice]
    return {success: true}
  }),

  put('/api/v4/call/access/{{toUserId}}', {json: ['block']}, call => {
    const others = agreement(call).calls.blockedBy.filter(id => id !== call.me.id)
    if (call.body.flag('block')) {
      return change(call, {status: 'deactivated', blockedBy: [...others, call.me.id]}, 'deactivated')
    }
    // Each member lifts only their own block. If A and B both blocked, A's release leaves [B] and
    // the status deactivated; B's release then empties the list and gives accepted.
    const status = others.length > 0 ? 'deactivated' : 'accepted'
    return change(call, {status, blockedBy: others, reactivatedBy: call.me.id}, 'reactivated')
  }),

  post('/api/v4/call/feedback/{{toUserId}}', {json: ['feeling', 'call_id', 'call_time', 'experience?']}, () => ({
    success: true,
  })),
]
