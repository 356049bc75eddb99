import {put, select} from 'typed-redux-saga'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import {
  getCanSendMessage,
  sendMessageAttempt,
  sendMessageSuccess,
  sendMessageXmppSuccess,
  syncMessagesWithXmppAttempt,
} from '#/core/store/actions/messages'
import {displayXmppNotification, type XmppNotification} from '#/core/store/actions/notifications'
import {xmppVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {threadWith} from './partners'

/** The notice in the conversation about a date that doesn't take place. */
function noticeOf({status, from, cancelBy, subject = ''}: VirtualDate) {
  if (status === 'refused' || status === 'autocancel') {
    return {subject, options: {virtualdate: status, virtualdate_from: from}}
  }
  if (status !== 'cancel') return undefined
  return {subject: '', options: {virtualdate: status, virtualdate_from: from, virtualdate_endedby: cancelBy}}
}

function* addNotice(date: VirtualDate, subject: string, notice: MessageOptions, update: string) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  const isOwn = sameId(sharedInfo.uuid, date.from)
  const partner = isOwn ? date.to : date.from
  const thread = yield* threadWith(partner)
  // With the ids of the last message, the notice would be taken for that message, and not be shown.
  const {uuid, voice_uuid, ...shown} = thread?.options ?? {}
  const line = {
    threadId: date.thread,
    type: MessageType.Text,
    options: subject ? notice : {...shown, ...notice},
    body: subject || thread?.subject || '',
    datetime: localTime(),
  }
  if (isOwn) {
    const message = new MessageDetail({...line, id: date.from, from: date.from, to: date.to, isRead: true})
    yield* put(sendMessageAttempt(true))
    yield* put(sendMessageSuccess(message))
    if (date.status === 'refused') yield* put(sendMessageXmppSuccess({...message, from: date.from}))
    return
  }
  const from = new Utilisateur({
    uuid: partner,
    id: partner,
    username: date.pseudoFrom,
    name: date.pseudoFrom,
    online: 1,
    entity: sharedInfo.entity === 1 ? 2 : 1,
    thumbnail: date.avatarFrom ?? '',
  })
  yield* put(sendMessageXmppSuccess({...line, id: date.id * Math.random(), from, update}))
}

/** The sister app has none. */
export const hasVirtualDates = () =>
  ClientConfiguration.getInstance().getConfigs()?.appname.toLowerCase() !== 'quorisant'

/** Handles what the partner has done with a date. `update` is the time, by the member's clock. */
export function* takeVirtualDate(date: VirtualDate, update: string, news?: XmppNotification) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  yield* put(xmppVirtualdateSuccess(date, sharedInfo.entity))
  const notice = noticeOf(date)
  if (notice) yield* addNotice(date, notice.subject, notice.options, update)
  if (news) yield* put(displayXmppNotification(news))
  yield* put(syncMessagesWithXmppAttempt(true))
  yield* put(getCanSendMessage(sameId(date.from, sharedInfo.uuid) ? date.to : date.from))
}
