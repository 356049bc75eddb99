import {fork, put, select} from 'typed-redux-saga'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {convertTimeLocale} from '#/core/config/formatting'
import {forgetPartner} from '#/core/effects/parting'
import {MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import {addReceivedRevert} from '#/core/store/actions/blocking'
import {
  getCanSendMessage,
  getMessages,
  sendMessageAttempt,
  sendMessageSuccess,
  sendMessageXmppSuccess,
  syncMessagesWithXmppAttempt,
  updateMessageDetailOptionsCache,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearApiError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'
import {xmppVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {askSeldom} from './askSeldom'
import type {ReceivedChat} from './gate'
import {renewSession} from './renewSession'
import type {Said, Words} from './said'

/** How a date that doesn't take place is told in the conversation. */
function noticeOf({status, from, cancelBy, subject = ''}: VirtualDate) {
  if (status === 'refused' || status === 'autocancel') {
    return {subject, options: {virtualdate: status, virtualdate_from: from}}
  }
  if (status !== 'cancel') return undefined
  return {subject: '', options: {virtualdate: status, virtualdate_from: from, virtualdate_endedby: cancelBy}}
}

function* addNotice(date: VirtualDate, subject: string, notice: MessageOptions) {
  const {sharedInfo, messages} = yield* select((state: RootState) => state)
  const isOwn = sameId(sharedInfo.uuid, date.from)
  const partner = isOwn ? date.to : date.from
  const thread = messages.data.find(({user}) => sameId(user?.uuid, partner))
  // With the name of the last message the notice would be taken for that one, and not be shown.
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
  const update = convertTimeLocale(date.updatedAt)
  yield* put(sendMessageXmppSuccess({...line, id: date.id * Math.random(), from, update}))
}

/** The partner's name and photo are the service's, and so is their conversation; the date says only who proposed it. */
function withPartner(date: VirtualDate, {partner, who, threadId: thread}: ReceivedChat): VirtualDate {
  const {name, thumbnail} = who
  if (!name) return {...date, thread}
  const told = date.from === partner ? {pseudoFrom: name, avatarFrom: thumbnail} : {pseudoTo: name}
  return {...date, thread, ...told}
}

/** The sister app has none. */
const hasVirtualDates = () => ClientConfiguration.getInstance().getConfigs()?.appname.toLowerCase() !== 'quorisant'

function* takeVirtualDate(told: VirtualDate, chat: ReceivedChat) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  const date = chat.speaker === 'service' ? told : withPartner(told, chat)
  yield* put(xmppVirtualdateSuccess(date, sharedInfo.entity))
  const notice = noticeOf(date)
  if (notice) yield* addNotice(date, notice.subject, notice.options)
  if (chat.news) yield* put(displayXmppNotification(chat.news))
  yield* put(syncMessagesWithXmppAttempt(true))
  yield* put(getCanSendMessage(date.from === chat.self ? date.to : date.from))
}

/** Only the service can tell whether the session still holds, and which conversations there are. */
const askAbout = {
  session: renewSession,
  conversations: () => askSeldom(getMessages()),
}

/** What a chat stanza says besides the members' own messages. */
export function* obey(said: Exclude<Said, Words>, chat: ReceivedChat) {
  switch (said.type) {
    case 'force_logout':
      // An older error that still stands must not hide this one.
      yield* put(clearApiError())
      yield* put(updateApiError({error: 401, message: 'reconnect'}))
      return
    case 'reset_token':
      if (said.notice) yield* put(displaySuccess(said.notice))
      yield* put(renewToken(said.isReload ? {reloadapp: true, message: said.notice} : null))
      return
    case 'reload_profile':
      if (said.isReload) yield* put(renewToken({reloadapp: true}))
      else if (chat.speaker === 'service') yield* put(getMyProfile(chat.self))
      else yield* fork(askSeldom, getMyProfile(chat.self))
      return
    case 'ask_service':
      yield* fork(askAbout[said.about])
      return
    case 'invisible_profile':
      yield* fork(askSeldom, getMyProfile(chat.self))
      yield* put(addReceivedRevert([said.hider]))
      yield* forgetPartner(said.hider, said.threadId)
      return
    case 'virtualdate':
      if (hasVirtualDates()) yield* takeVirtualDate(said.date, chat)
      return
    case 'ephemeral_capture':
      yield* put(updateMessageDetailOptionsCache(chat.partner, said.options))
      return
  }
}
