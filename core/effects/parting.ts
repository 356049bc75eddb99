import type {Action} from 'redux'
import {call, put, select} from 'typed-redux-saga'
import {countDepartures} from '#/core/api/deviceKeys'
import {type Confirmation, isFailure, isGone, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {activeChat} from '#/core/realtime/incoming/activeChat'
import {removeBlockByUuid} from '#/core/store/actions/blocking'
import {
  getDiscoveryGetUsers,
  getNearOnlineUsers,
  getRecentRegisteredUsers,
  getRecommendUsers,
  getReverseMatchUsers,
  removeUserFromDiscovery,
} from '#/core/store/actions/discovery'
import {
  getContactRequests,
  getContactRequestsRefused,
  getHighlightedInvitations,
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {deleteMessagesSuccess, getCanSendMessage, updateReplyMessage} from '#/core/store/actions/messages'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import {profilIsBack, profilMayBeBack} from '#/core/store/actions/profiles'
import {type Id, sameId} from '#/core/store/collections'
import {hasShutOut} from '#/core/store/reducers/blocking'
import {initialDiscoveryPageState, initialListUser} from '#/core/store/reducers/discovery'
import type {RootState} from '#/core/store/rootReducer'
import type {Unclear} from './lostAnswers'
import {type Client, carryOut} from './request'

function* leaveLists(uuid: number) {
  yield* put(removeContactRequest(uuid))
  yield* put(removeRefusedContactRequest(uuid))
  yield* put(removeHighlightedInvitation(uuid))
  yield* put(removeUserFromDiscovery(uuid))
}

/** What the member may do in a conversation has changed. By now another one may be open, whose permissions must stay. */
export function* reloadPermissions(uuid: Id) {
  const open = activeChat.get()
  if (!open || sameId(open, uuid)) yield* put(getCanSendMessage(uuid))
}

/**
 * After the member has blocked or reported somebody: the conversation stays, but the other member's events are ignored.
 */
export function* shutOut(uuid: number) {
  yield* reloadPermissions(uuid)
  yield* leaveLists(uuid)
  yield* put(updateReplyMessage(0, uuid, false))
}

/** Asks the service whether the signed-in member has blocked the given one. Throws if it gives no answer. */
export async function isBlocked(client: Client, uuid: number) {
  const profil = await client.getProfil({uuid, preload: true})
  if (!profil) throw new Error('The reply holds no member.')
  return Boolean(profil.isBlocked)
}

/** Tells the member that their report has arrived. */
export const REPORTED = 'abuse_reported'

/** Whether the service refuses a report because it has an earlier one. */
const isKnown = (reply: unknown) => messageOf(reply, '').endsWith('already_reported')

/**
 * The reply to a report that may also ask for a block. Only a `success` proves the block: an earlier report, for which
 * the service refuses this one, may have blocked nobody. Without that proof the member is blocked by a request of its
 * own, and the report counts as failed if that can't be confirmed either.
 */
export async function withBlock(client: Client, sending: Promise<Confirmation | Unclear>, toBlock?: Id) {
  const departures = countDepartures()
  const reply = await sending
  const isSettled = isFailure(reply) ? !isKnown(reply) : reply.success
  if (!toBlock || isSettled) return reply
  const isOut = () => isBlocked(client, Number(toBlock))
  if (await isOut().catch(() => false)) return {}
  // By now somebody else may have signed in, who would block the member instead.
  if (departures !== countDepartures()) return reply
  const block = await client.blockPerson(toBlock)
  // Whoever has deleted the connection meanwhile has no profile any more that could prove the block.
  return isFailure(block) && (await isOut().catch(isGone)) ? {} : block
}

/**
 * The second sending of a report whose answer was lost. A report can't be looked up, but it does no harm twice. The
 * service may refuse it because it has the first.
 */
export async function sentAgain(sending: Promise<Confirmation | Unclear>) {
  const reply = await sending
  return isKnown(reply) ? {success: {message: REPORTED}} : reply
}

/** After one of the two has deleted the connection or closed the account: removes everything about the other member. */
export function* forgetPartner(uuid: number, threadId?: number) {
  yield* put(removeNotificationByUuid(uuid))
  yield* leaveLists(uuid)
  yield* put(removeBlockByUuid(uuid))
  if (threadId) yield* put(deleteMessagesSuccess([{uuid: String(uuid), id: String(threadId)}], {success: true}))
}

/** A list that was requested before somebody was shut out may still contain them. */
export function* withoutShutOut<Entry>(list: readonly Entry[], memberOf: (entry: Entry) => unknown) {
  const state = yield* select((state: RootState) => state)
  for (const uuid of state.closedAccounts)
    if (list.some(entry => sameId(memberOf(entry), uuid))) yield* put(profilMayBeBack(uuid))
  return list.filter(entry => !hasShutOut(state, memberOf(entry)))
}

/** All pages that a list has loaded, as one. */
const allPages = <Criteria extends {start: number; size: number}>(criteria: Criteria) => ({
  ...criteria,
  start: 0,
  size: criteria.start + criteria.size,
})

/**
 * Requests the lists again that the member has seen: only the service knows the place of a member in them. Lists that
 * the feed walks through keep their other members, so that it doesn't start again.
 */
function listsAnew(state: RootState): (Action | undefined)[] {
  const {contactRequests, refusedContactRequests, highlightedInvitations, sharedInfo, discovery} = state
  const entity = Number(sharedInfo.entity)
  const lists = [
    [state.recommendUsers, getRecommendUsers],
    [state.nearOnlineUsers, getNearOnlineUsers],
    [state.reverseMatchUsers, getReverseMatchUsers],
    [state.recentRegisteredUsers, getRecentRegisteredUsers],
  ] as const
  return [
    contactRequests.data ? getContactRequests(0, entity, contactRequests.filter) : undefined,
    refusedContactRequests.data ? getContactRequestsRefused(0, entity) : undefined,
    highlightedInvitations.data ? getHighlightedInvitations(entity) : undefined,
    discovery === initialDiscoveryPageState || discovery.isFetching
      ? undefined
      : getDiscoveryGetUsers(allPages(discovery.criteria)),
    ...lists.map(([list, request]) =>
      list === initialListUser ? undefined : request(allPages((list.asked ?? list).criteria), list.asked?.initial),
    ),
  ]
}

/** After the member has unblocked somebody, who then returns to every list they were in. */
export function* letBackIn(uuid: number) {
  yield* put(updateReplyMessage(0, uuid, true, true))
  yield* carryOut(listsAnew(yield* select((state: RootState) => state)))
}

/** Asks the service whether a closed account is open again. Without an answer, the next list or banner asks again. */
export function* lookForReturn({uuid}: ReturnType<typeof profilMayBeBack>) {
  if (!(yield* select(({closedAccounts}: RootState) => closedAccounts)).includes(uuid)) return
  const isOut = yield* call(() => isBlocked(VelunoraClient.getInstance(), uuid).catch(() => true))
  if (isOut) return
  yield* put(profilIsBack(uuid))
  yield* letBackIn(uuid)
}
