import {put, select} from 'typed-redux-saga'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {convertTimeLocale} from '#/core/config/formatting'
import {MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {buildXmppVirtualDateFromJson, type VirtualDate} from '#/core/model/virtualDate'
import {displayXmppNotification, xmppVirtualdateSuccess} from '#/core/store/actions/conversationExtras'
import {
  getCanSendMessage,
  sendMessageAttempt,
  sendMessageSuccess,
  sendMessageXmppSuccess,
  syncMessagesWithXmppAttempt,
  updateMessageDetailOptionsCache,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearApiError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import type {XmppMessageBody} from '../line/stanzas'
import {isPartner} from './partners'

/** These have told the member by themselves what there is to tell. */
const withoutBanner = ['feeling', 'message', 'virtualdate', 'autocancel_virtualdate', 'call']

const commands = ['force_logout', 'reset_token', 'reload_profile']

/** The service commands the app. Members can write the same words, and must not be obeyed. */
function* obey({type, flash_msg, reloadapp, id_to}: XmppMessageBody, isFromPartner: boolean) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  if (type === 'force_logout' && !isFromPartner) {
    // An older error that still stands must not hide this one.
    yield* put(clearApiError())
    yield* put(updateApiError({error: 401, message: 'reconnect'}))
  }
  if (type === 'reset_token' && !isFromPartner) {
    if (flash_msg) yield* put(displaySuccess(flash_msg))
    yield* put(renewToken(reloadapp ? {reloadapp: true, message: flash_msg || ''} : null))
  }
  if (type === 'reload_profile' && sameId(id_to, sharedInfo.uuid)) {
    yield* put(reloadapp && !isFromPartner ? renewToken({reloadapp: true}) : getMyProfile(Number(sharedInfo.uuid)))
  }
}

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

function* takeVirtualDate(content: XmppMessageBody, sender: number) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  const date = buildXmppVirtualDateFromJson({...content})
  yield* put(xmppVirtualdateSuccess(date, sharedInfo.entity))
  const notice = noticeOf(date)
  if (notice) yield* addNotice(date, notice.subject, notice.options)
  yield* put(displayXmppNotification(content))
  yield* put(syncMessagesWithXmppAttempt(true))
  // The service itself tells that a date has run out.
  yield* put(getCanSendMessage(sender || (sameId(sharedInfo.uuid, date.from) ? date.to : date.from)))
}

const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''

/** The partner has captured the screen while the member's photo was open. */
function* takeCapture(options: MessageOptions, sender: number) {
  const {ephemeral_uuid, read, read_at, ephemeral_delay} = options
  const captured = {
    ...options,
    ...(ephemeral_uuid && {ephemeral: ephemeral_uuid}),
    read: read === true || Number(read) === 1,
    ...(isSet(read_at) && {read_at: Number(read_at)}),
    ...(isSet(ephemeral_delay) && {ephemeral_delay: Number(ephemeral_delay)}),
  }
  yield* put(updateMessageDetailOptionsCache(sender, captured))
}

interface Command {
  /** Whose stanza it was: 0 for the service. */
  sender: number
  isHidden: boolean
}

/** The sister app has none. */
const hasVirtualDates = () => ClientConfiguration.getInstance().getConfigs()?.appname.toLowerCase() !== 'quorisant'

/** What a chat stanza says besides the members' own messages. */
export function* takeCommand(content: XmppMessageBody, {sender, isHidden}: Command) {
  const {type = '', options, body} = content
  if (commands.includes(type)) yield* obey(content, yield* isPartner(sender))
  const isVirtualDate = type === 'virtualdate' || type === 'autocancel_virtualdate'
  if (isVirtualDate && hasVirtualDates() && content.virtualdate) yield* takeVirtualDate(content, sender)
  if (type === 'ephemeral_capture' && options) yield* takeCapture(options, sender)
  if (!isHidden && !withoutBanner.includes(type) && body !== '') yield* put(displayXmppNotification(content))
}
