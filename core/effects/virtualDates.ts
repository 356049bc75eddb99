import {put, select} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import {MessageDetail, type MessageOptions} from '#/core/model/conversation'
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
import {stored} from './device'
import {carryOut, request, successToast, usualFailure} from './request'
import {type ActionOf, latest} from './watching'

/** Ends, withdraws or refuses the virtual date with a member who is being blocked. Quorisant has no virtual dates. */
export async function updateVirtualDateWhenBlockPerson(uuid: number) {
  if (ClientConfiguration.getInstance().getConfigs()?.appname?.toLowerCase() === 'quorisant') return
  const client = VelunoraClient.getInstance()
  const dates = await client.getVirtualdate()
  if (!Array.isArray(dates) || !dates.length) return

  const own = Number(await clientStorage().getItem('uuid'))
  const pair = [own, uuid]
  // The list also has dates that are over.
  for (const {id, status, from, to} of dates) {
    if (from === to || !pair.includes(from) || !pair.includes(to)) continue
    if (status === 'accepted') await client.updateVirtualdate(id, 2)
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
  refusal: message => createVirtualdateFail(message),
  exception: () => createVirtualdateFail(FAILED),
})

/** The options of the notice about how a date has ended; undefined while it may still take place. */
function outcomeOf({status, from, cancelBy}: VirtualDate): MessageOptions | undefined {
  if (status === 'cancel') return {virtualdate: status, virtualdate_from: from, virtualdate_endedby: cancelBy}
  if (status === 'refused' || status === 'finish') return {virtualdate: status, virtualdate_from: from}
  return undefined
}

/** The service sends no message when a member ends a date, so the notice in the conversation is made here. */
function* addOutcomeLine(date: VirtualDate, outcome: MessageOptions) {
  const isOwn = sameId(date.from, yield* stored('uuid'))
  const entity = yield* stored('entity')
  const threads = yield* select(({messages}: RootState) => messages.data)
  const partner = isOwn ? date.to : date.from
  const thread = threads.find(({user}) => sameId(user?.uuid, partner))
  // With the ids of the last message, the notice would be taken for that message, and not be shown.
  const {uuid, voice_uuid, ...shown} = thread?.options ?? {}
  const line = {
    id: date.id * Math.random(),
    threadId: date.thread,
    body: thread?.subject ?? '',
    options: {...shown, ...outcome},
    datetime: localTime(),
  }
  if (isOwn) {
    yield* put(sendMessageAttempt(true))
    yield* put(sendMessageSuccess(new MessageDetail({...line, from: date.from, to: date.to, isRead: false})))
    return
  }
  const from = new Utilisateur({
    id: date.from,
    uuid: date.from,
    username: date.pseudoFrom,
    name: date.pseudoFrom,
    online: 1,
    entity: entity === '1' ? 2 : 1,
    thumbnail: date.avatarFrom ?? '',
  })
  yield* put(sendMessageXmppSuccess({...line, from, update: date.updatedAt}))
}

/** The service may report a change as done and send an error as its text. */
function toastOf(reply: object) {
  const toast = successToast(reply)
  return toast?.message.startsWith('Error') ? displayError(toast.message.replace('Error: ', '')) : toast
}

export const updateVirtualdate = request({
  attempt: () => updateVirtualdateAttempt(),
  ask: (client, {id, status}: ActionOf<typeof VirtualdateActionsTypes.UPDATE_VIRTUALDATE>) =>
    client.updateVirtualdate(id, status),
  *success(reply) {
    yield* put(updateVirtualdateSuccess(reply))
    if (!reply.data) throw new Error('The reply holds no date.')
    const outcome = outcomeOf(reply.data)
    if (outcome) yield* addOutcomeLine(reply.data, outcome)
    yield* carryOut(toastOf(reply))
  },
  refusal: message => updateVirtualdateFail(message),
  exception: () => updateVirtualdateFail(FAILED),
})

export function* virtualdateSaga() {
  yield* latest(VirtualdateActionsTypes.GET_VIRTUALDATE, getVirtualdate)
  yield* latest(VirtualdateActionsTypes.CREATE_VIRTUALDATE, createVirtualdate)
  yield* latest(VirtualdateActionsTypes.UPDATE_VIRTUALDATE, updateVirtualdate)
}
