/*
 * Applies a partner's step in a date to the store, then has the messages synced and asks whether
 * the member can write to the partner.
 */
import {put, select} from 'typed-redux-saga'
import {addOutcome} from '#/core/effects/virtualDates'
import type {VirtualDate} from '#/core/model/virtualDate'
import {getCanSendMessage, syncMessagesWithXmppAttempt} from '#/core/store/actions/messages'
import {displayXmppNotification, type XmppNotification} from '#/core/store/actions/notifications'
import {xmppVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'

/** Handles what the partner has done with a date. `update` is the time, by the member's clock. */
export function* takeVirtualDate(date: VirtualDate, update: string, news?: XmppNotification) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  yield* put(xmppVirtualdateSuccess(date, sharedInfo.entity))
  // A finished date adds no outcome here; every other status does, stamped with the member's
  // clock.
  if (date.status !== 'finish') yield* addOutcome({...date, updatedAt: update}, true)
  if (news) yield* put(displayXmppNotification(news))
  yield* put(syncMessagesWithXmppAttempt(true))
  // Picks the other person: with `from` 5 and `to` 9, member 5 asks about 9, and member 9 about 5.
  yield* put(getCanSendMessage(sameId(date.from, sharedInfo.uuid) ? date.to : date.from))
}
