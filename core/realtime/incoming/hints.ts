import dayjs from 'dayjs'
import {call, put, select} from 'typed-redux-saga'
import {isFailure, messageOf, type Refusal} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {refreshConversation} from '#/core/effects/conversation'
import {stored} from '#/core/effects/device'
import {guarded} from '#/core/effects/guarded'
import {EStatusCall} from '#/core/model/call'
import {type Message, MessageParams} from '#/core/model/conversation'
import type {MemberFields} from '#/core/model/member'
import {addLaterThreadIntoStore, updateMessageDetailOptionsCache} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayXmppNotification, type XmppNotification} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'
import {getVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {appState} from '#/platform/appState'
import {nextActive} from '#/platform/nextActive'
import {onePerFacade} from '../line/onePerFacade'
import {activeChat} from './activeChat'
import {askSeldom} from './askSeldom'
import {reloadThreads} from './catchUp'
import {forgetHider} from './commands'
import {inbox} from './inbox'
import {threadWith} from './partners'
import {notify, showCallPermission, showInvitation} from './serviceEvents'
import {profileOf} from './strangers'
import {reloadPhotoOf} from './theirPhoto'
import {together} from './together'
import {takeVirtualDate} from './virtualDates'
import type {Question} from './whoMaySay'

const MAN = '1'

const client = () => VelunoraClient.getInstance()

/** Throws on a refusal, so that it is retried like a missing answer: the service may only be closed. */
function accepted<Reply>(reply: Reply) {
  if (isFailure(reply)) throw new Error(messageOf(reply))
  return reply as Exclude<Reply, Refusal | string | undefined>
}

/** The news that the member has been notified of. The lists can't tell, since they may not be loaded. */
const told = onePerFacade(() => new Set<string>())

/** In milliseconds: older news isn't announced, since a member's app could bring it up again at every start. */
const NEWS_AGE = 3_600_000

function isNews(what: string, time?: string) {
  const isOld = Date.now() - dayjs(time).valueOf() > NEWS_AGE
  if (isOld || told().has(what)) return false
  told().add(what)
  return true
}

/** A banner about another member, with the name and photo that the service has. */
const newsOf = ({uuid, name, thumbnail}: MemberFields, more: XmppNotification): XmppNotification => ({
  id_from: uuid && Number(uuid),
  pseudo_from: name,
  avatar: thumbnail,
  ...more,
})

/** Loading a conversation marks it as read, so only the one on screen is loaded, once the member looks at it. */
function* refreshActiveChat(threadId: number, member: number) {
  if (appState.current() !== 'active') yield* call(nextActive)
  if (activeChat.get() === member) yield* refreshConversation(threadId, member)
}

const hasMoreToRead = (now: Message, before?: Message) => now.unreadMessage > (before?.unreadMessage ?? 0)

/** For a photo, a recording or an ended call: reloads the list, and the conversation if it is on screen. */
function* askForConversation(member: number) {
  const before = yield* threadWith(member)
  yield* reloadThreads()
  const thread = yield* threadWith(member)
  if (!thread) return
  if (activeChat.get() === member) yield* refreshActiveChat(thread.id, member)
  else if (hasMoreToRead(thread, before) && !thread.options?.call_status) {
    const body = thread.subject || 'new_message_body_from_pseudo'
    const news = {type: 'message', body, id_thread: thread.id, options: thread.options}
    yield* put(displayXmppNotification(newsOf(thread.user, news)))
  }
}

/** For a screenshot of one of this member's photos. */
function* askForScreenshots(member: number) {
  if (activeChat.get() === member) return yield* askForConversation(member)
  yield* reloadThreads()
  const thread = yield* threadWith(member)
  // Loading the conversation would mark the unread messages as read. The member sees the notice on opening it.
  if (!thread || thread.unreadMessage) return
  const page = accepted(yield* call([client(), 'getMessageDetail'], thread.id, member, new MessageParams()))
  for (const {from, options = {}} of page.messages) {
    const {ephemeral, ephemeral_captured, read_at} = options
    if (!ephemeral || !ephemeral_captured || sameId(from, member)) continue
    // A screenshot is possible only while the photo is open.
    if (!isNews(`screenshot ${ephemeral}`, dayjs.unix(Number(read_at)).format())) continue
    yield* put(updateMessageDetailOptionsCache(member, {ephemeral, ephemeral_captured}))
    const news = {type: 'ephemeral_capture', body: 'pseudo_made_screenshot', id_thread: thread.id}
    yield* put(displayXmppNotification(newsOf(thread.user, news)))
  }
}

/** The state of the call permission when the service was last asked, by the signed-in member and the partner. */
const agreements = onePerFacade(() => new Map<string, string>())

/** For a request for the permission to call, or the answer to one. */
function* askForCallPermission(member: number) {
  const {audio_call: access} = accepted(yield* call([client(), 'getCanSendMessage'], member))
  const thread = yield* threadWith(member)
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  if (!access || !thread) return
  const {status, request_by, hide_notice: hidden} = access
  const isRequest = status === EStatusCall.pending && sameId(request_by, member) && !hidden?.pending
  const isAnswer = status === EStatusCall.accepted && sameId(request_by, uuid) && !hidden?.accepted
  const pair = `${uuid} ${member}`
  const before = agreements().get(pair)
  const now = `${status} ${request_by}`
  agreements().set(pair, now)
  if (!(isRequest || isAnswer) || before === now) return
  const body = isRequest ? 'call_request' : 'accepted_request'
  yield* put(displayXmppNotification(newsOf(thread.user, {type: 'call_request', sub_type: status, body})))
  yield* showCallPermission(thread.user, status)
}

/** For a new or an accepted invitation. */
function* askForInvitations(member: number) {
  const isMan = (yield* stored('entity')) === MAN
  const invitations = accepted(
    yield* call(() => together('invitations', () => client().getContactRequests(0, isMan ? 1 : 2))),
  )
  const invitation = invitations.find(({from}) => sameId(from?.uuid, member))
  const {contactRequests, highlightedInvitations} = yield* select((state: RootState) => state)
  const held = [...(contactRequests.data ?? []), ...(highlightedInvitations.data ?? [])]
  if (!invitation?.from || held.some(({id}) => sameId(id, invitation.id))) return
  if (!isNews(`invitation ${invitation.id}`, invitation.dateUpdated || invitation.dateCreated)) return

  const sub_type = isMan && Number(invitation.initBy) === 1 ? 'accepted' : 'receipted'
  const {uuid, name, thumbnail} = invitation.from
  const news = {type: 'contact_request', sub_type, body: 'xmpp_description_1_invitation'}
  const more = {...news, id_thread: invitation.threadId, profile_from: {uuid, name, thumbnail}}
  yield* put(displayXmppNotification(newsOf(invitation.from, more)))
  const isShown = yield* showInvitation(invitation, sub_type)
  if (!isShown || !isMan || !invitation.threadId) return
  // Otherwise her first message would be counted twice.
  yield* call([inbox(), 'caughtUp'])
  yield* put(addLaterThreadIntoStore(invitation))
}

/** For a smile, a new photo or a new answer. */
function* askForNotifications(member: number) {
  const {dataNotification} = accepted(yield* call(() => together('notifications', () => client().getNotifications())))
  const {data: held} = yield* select(({notifications}: RootState) => notifications)
  for (const notification of dataNotification) {
    const {id, from, kind, child_kind, desc, isRead, time} = notification
    if (!sameId(from?.uuid, member) || isRead || held.some(other => sameId(other.id, id))) continue
    if (!from || !isNews(`notification ${id}`, time)) continue
    const news = {type: kind, sub_type: child_kind, body: desc || bannerTexts[kind] || kind}
    yield* put(displayXmppNotification(newsOf(from, news)))
    yield* notify(notification)
  }
}

/** For notifications without a text of their own. */
const bannerTexts: Readonly<Record<string, string>> = {
  smile: 'sent_you_a_smile',
  profile_photo_changed: 'has_changed_photo',
  profile_content_changed: 'has_changed_answer_content',
}

function* askForVirtualDates(member: number) {
  if (!ClientConfiguration.getInstance().hasVirtualDates()) return
  const dates = accepted(yield* call([client(), 'getVirtualdate']))
  const {data: held} = yield* select(({virtualdate}: RootState) => virtualdate)
  const thread = yield* threadWith(member)
  if (!Array.isArray(dates) || !thread) return
  yield* put(getVirtualdateSuccess(dates))
  const {name, thumbnail} = thread.user
  for (const date of dates) {
    const before = held?.find(({id}) => sameId(id, date.id))
    const isOpen = date.status === 'created' || date.status === 'accepted'
    const isTheirs = [date.from, date.to].includes(member)
    // An ended date is news only if the phone knew it as open.
    if (!isTheirs || before?.status === date.status || !(before || isOpen)) continue
    if (!isNews(`date ${date.id} ${date.status}`)) continue
    const news = {type: 'virtualdate', body: `virtualdate_${date.status}`, id_thread: thread.id}
    const known = {...date, ...(date.from === member && {pseudoFrom: name, avatarFrom: thumbnail})}
    yield* takeVirtualDate(known, date.updatedAt ?? '', newsOf(thread.user, news))
  }
}

/** For a partner who has revealed or hidden their photo. */
function* askForTheirPhoto(member: number) {
  const profile = yield* reloadPhotoOf(member)
  const thread = yield* threadWith(member)
  if (!thread || !profile?.thumbnail) return
  const body = profile.primaryPhoto?.is_blur ? 'pseudo_blurred_his_photo' : 'pseudo_revealed_his_photo'
  yield* put(displayXmppNotification(newsOf(profile, {type: 'reveal_photo', body, id_thread: thread.id})))
  // The conversation also has a notice about it, and shows the photo.
  if (activeChat.get() === member) yield* refreshActiveChat(thread.id, member)
}

/** For a partner who may have hidden this member, or left. */
function* askForTheirProfile(member: number) {
  const profile = yield* call(profileOf, member)
  if (profile) return
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  yield* forgetHider(Number(uuid), member, (yield* threadWith(member))?.id)
}

function* askForOwnProfile() {
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  yield* put(getMyProfile(Number(uuid)))
}

function* askForSession() {
  yield* put(renewToken())
}

const askings: Readonly<Record<Question, (member: number) => Generator>> = {
  conversation: askForConversation,
  screenshots: askForScreenshots,
  callPermission: askForCallPermission,
  invitations: askForInvitations,
  notifications: askForNotifications,
  virtualDates: askForVirtualDates,
  theirPhoto: askForTheirPhoto,
  theirProfile: askForTheirProfile,
  ownProfile: askForOwnProfile,
  session: askForSession,
}

/**
 * A member's app reports something that only the service can know. So the phone asks the service, and shows its answer.
 */
export const ask = (question: Question, member: number) =>
  guarded(askSeldom, question, member, () => askings[question](member))
