/*
 * Loads, proposes and changes virtual dates, and writes a notice into the conversation when one
 * has ended. The three requests turn replies into store actions, and `virtualdateSaga` connects
 * them to their action types. A change runs in a fixed order: the list is updated, `addOutcome`
 * adds the notice if the new status is an end, and the toast comes last.
 * `updateVirtualDateWhenBlockPerson` stands apart from this: it talks to the client directly and
 * puts no actions.
 */
import {put, select} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import {MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import {sendMessageAttempt, sendMessageSuccess, sendMessageXmppSuccess} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {
  createVirtualdateAttempt,
  createVirtualdateFail,
  createVirtualdateSuccess,
  getVirtualdateAttempt,
  getVirtualdateFail,
  getVirtualdateSuccess,
  updateVirtualdateAttempt,
  updateVirtualdateFail,
  updateVirtualdateSuccess,
  VirtualdateActionsTypes,
} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {carryOut, request, successToast, usualFailure} from './request'
import {type ActionOf, latest} from './watching'

/** Ends, withdraws or refuses the virtual date with a member who is being blocked. */
export async function updateVirtualDateWhenBlockPerson(uuid: number) {
  if (!ClientConfiguration.getInstance().hasVirtualDates()) return
  const client = VelunoraClient.getInstance()
  const dates = await client.getVirtualdate()
  // A reply that isn't a list, such as an error object, leaves nothing to end.
  if (!Array.isArray(dates)) return

  // The storage holds text, but `includes` and `===` below compare strictly with the numbers in
  // the list.
  const own = Number(await clientStorage().getItem('uuid'))
  const pair = [own, uuid]
  // The list also has dates that are over.
  for (const {id, status, from, to} of dates) {
    // Both ends must belong to the pair, in either direction. For 2001 blocking 3001, a date from
    // 3001 to 2001 passes and one from 2001 to 3002 doesn't. Equal ends are skipped because they
    // would pass both checks with only one member.
    if (from === to || !pair.includes(from) || !pair.includes(to)) continue
    if (status === 'accepted') await client.updateVirtualdate(id, 2)
    // A proposal is withdrawn with -1 by the one who made it and refused with 0 by the one who
    // received it. Dates with other statuses are left alone.
    if (status === 'created') await client.updateVirtualdate(id, from === own ? -1 : 0)
  }
}

const FAILED = 'Error occured while fetching virtual date.'

export const getVirtualdate = request({
  attempt: () => getVirtualdateAttempt(),
  ask: client => client.getVirtualdate(),
  success: dates => getVirtualdateSuccess(dates),
  ...usualFailure(getVirtualdateFail, FAILED),
})

export const createVirtualdate = request({
  attempt: () => createVirtualdateAttempt(),
  ask: (client, {id_to}: ActionOf<typeof VirtualdateActionsTypes.CREATE_VIRTUALDATE>) =>
    client.createVirtualdate(id_to),
  success: reply => [createVirtualdateSuccess(reply), successToast(reply)],
  // Unlike for the list above, no toast is added here; the failure is only recorded in the state.
  refusal: message => createVirtualdateFail(message),
  exception: () => createVirtualdateFail(FAILED),
})

const ends = ['refused', 'autocancel', 'cancel', 'finish']

/** The options of the notice about how a date has ended; undefined while it may still take place. */
function outcomeOf({status = '', from, cancelBy}: VirtualDate): MessageOptions | undefined {
  if (!ends.includes(status)) return undefined
  const outcome = {virtualdate: status, virtualdate_from: from}
  // Only "cancel" names who ended the date; "autocancel" gets the plain outcome.
  return status === 'cancel' ? {...outcome, virtualdate_endedby: cancelBy} : outcome
}

/**
 * If the date has ended, adds a notice to the conversation, because the service sends no message about it. `isRead` says
 * whether the partner knows already.
 */
export function* addOutcome(date: VirtualDate, isRead: boolean) {
  const options = outcomeOf(date)
  if (!options) return
  const {sharedInfo, messages} = yield* select((state: RootState) => state)
  const {id, thread: threadId, from, to, status} = date
  // A cancelled date doesn't use its own subject, so the body falls back to the conversation's
  // last subject.
  const subject = status === 'cancel' ? '' : date.subject
  const isOwn = sameId(from, sharedInfo.uuid)
  // The conversation is found by the other member: the receiver if the date is the member's own
  // proposal, otherwise the proposer. It may be absent, and then the body and the borrowed options
  // are empty.
  const thread = messages.data.find(({user}) => sameId(user.uuid, isOwn ? to : from))
  // With the ids of the last message, the notice would be taken for that message, and not be shown.
  const {uuid, voice_uuid, ...shown} = thread?.options ?? {}
  // With a subject of its own the notice carries just the outcome. Without one it repeats the last
  // message's text and options, and the outcome wins where keys collide. The id is made up on the
  // phone: date 7 and a random 0.5 give 3.5.
  const line = {
    id: id * Math.random(),
    threadId,
    type: MessageType.Text,
    body: subject || thread?.subject || '',
    options: subject ? options : {...shown, ...options},
    datetime: localTime(),
  }
  if (isOwn) {
    const message = new MessageDetail({...line, from, to, isRead})
    // The notice goes through the same two steps as a message the member has sent, and the success
    // ends the sending state that the attempt began.
    yield* put(sendMessageAttempt(true))
    yield* put(sendMessageSuccess(message))
    // A refusal of the member's own proposal is also put as a received message.
    if (status === 'refused') yield* put(sendMessageXmppSuccess({...message, from}))
    return
  }
  // The sender is built from what the date itself holds, without loading a profile. The entity is
  // taken as the opposite of the member's: 1 gives 2, anything else gives 1.
  const partner = new Utilisateur({
    id: from,
    uuid: from,
    username: date.pseudoFrom,
    name: date.pseudoFrom,
    online: 1,
    entity: sharedInfo.entity === 1 ? 2 : 1,
    thumbnail: date.avatarFrom ?? '',
  })
  yield* put(sendMessageXmppSuccess({...line, from: partner, update: date.updatedAt}))
}

/** The service may report a change as done and send an error as its text. */
function toastOf(reply: object) {
  const toast = successToast(reply)
  // "Error: trop tard" becomes the error "trop tard". A reply without a toast passes through as
  // undefined.
  return toast?.message.startsWith('Error') ? displayError(toast.message.replace('Error: ', '')) : toast
}

export const updateVirtualdate = request({
  attempt: () => updateVirtualdateAttempt(),
  ask: (client, {id, status}: ActionOf<typeof VirtualdateActionsTypes.UPDATE_VIRTUALDATE>) =>
    client.updateVirtualdate(id, status),
  *success(reply) {
    // Stored before the check for a date, so a reply without one puts both the success and,
    // through the throw, the failure.
    yield* put(updateVirtualdateSuccess(reply))
    if (!reply.data) throw new Error('The reply holds no date.')
    yield* addOutcome(reply.data, false)
    yield* carryOut(toastOf(reply))
  },
  refusal: message => updateVirtualdateFail(message),
  exception: () => updateVirtualdateFail(FAILED),
})

export function* virtualdateSaga() {
  // These watchers don't block each other, and each has its own type: reloading the list doesn't
  // cancel a change that is still running.
  yield* latest(VirtualdateActionsTypes.GET_VIRTUALDATE, getVirtualdate)
  yield* latest(VirtualdateActionsTypes.CREATE_VIRTUALDATE, createVirtualdate)
  yield* latest(VirtualdateActionsTypes.UPDATE_VIRTUALDATE, updateVirtualdate)
}
