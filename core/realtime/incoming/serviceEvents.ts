import {put, select} from 'typed-redux-saga'
import {stored} from '#/core/effects/device'
import {buildContactRequestFromJson} from '#/core/model/invitation'
import {type ContactRequest, Utilisateur} from '#/core/model/member'
import {buildNotificationFromJson, type Notification} from '#/core/model/notification'
import type {Wire} from '#/core/model/record'
import {
  getContactRequests,
  getContactRequestsSuccess,
  getHighlightedInvitations,
  getHighlightedInvitationsSuccess,
} from '#/core/store/actions/invitations'
import {addLaterThreadIntoStore, getCanSendMessage, sendMessageXmppSuccess} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayXmppNotification, getNotificationsSuccess, updateStatistic} from '#/core/store/actions/notifications'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {activeChat} from './activeChat'
import {type ServiceEvent, stays} from './eventContent'
import type {Heard} from './gate'
import {isHidden} from './partners'
import {followPhotoOf} from './theirPhoto'

const MAN = '1'

/** The service counts in UTC. */
const utcNow = () => new Date().toISOString().slice(0, 19).replace('T', ' ')

/** Adds a notification to the list, and increases the count. A new photo is shown in the list of conversations too. */
export function* notify(notification: Notification) {
  const member = Number(notification.from?.uuid)
  if (notification.kind === 'profile_photo_changed' && member) yield* followPhotoOf(member)
  yield* put(updateStatistic('notifications', true))
  yield* put(getNotificationsSuccess({dataNotification: [notification], newfeed: true}))
}

/** Shows a new state of the call permission, which may also change the open conversation. */
export function* showCallPermission({uuid, name}: {uuid?: number; name?: string}, status?: string) {
  const from = new Utilisateur({uuid, name})
  yield* put(sendMessageXmppSuccess({from, update: localTime(), callState: {status}}, true))
  const {data} = yield* select(({messageDetail}: RootState) => messageDetail)
  // A conversation that was opened from the cache has loaded no page.
  if ([activeChat.get(), data?.you?.uuid].some(partner => sameId(partner, uuid))) {
    yield* put(getCanSendMessage(Number(uuid)))
  }
}

/**
 * Adds an invitation, or the answer to one, to the lists that show it for this member. Returns whether there is one.
 */
export function* showInvitation(invitation: ContactRequest, sub_type = '') {
  const isMan = (yield* stored('entity')) === MAN
  const {filter} = yield* select(({contactRequests}: RootState) => contactRequests)
  const isListed = isMan ? ['accepted', 'receipted'].includes(sub_type) : !filter || filter === sub_type
  if (!isListed) return false
  yield* put(getContactRequestsSuccess([invitation], filter, true))
  yield* put(getHighlightedInvitationsSuccess([invitation], true))
  return true
}

function invitationOf(event: ServiceEvent, isMan: boolean): Wire {
  const {contact_request_id, contact_message, profile_from, sub_type, id_thread} = event
  return {
    ...event,
    id: contact_request_id,
    message: contact_message,
    threadIsReadByRecipient: isMan,
    threadIsRead: false,
    dateCreated: utcNow(),
    dateUpdated: utcNow(),
    USER: profile_from,
    isSuper: Boolean(Number(event.super)),
    ...(sub_type && {initBy: sub_type === 'accepted' ? 1 : 2}),
    ...(id_thread && {thread_id: Number(id_thread)}),
  }
}

/** Opens the conversation that comes with the invitation for a man, and sets whether it is read and answered. */
function* openConversation(event: ServiceEvent, invitation: Wire) {
  const {sub_type, requested_contact, woman_message} = event
  // With an answer the service repeats the words of the earlier invitation.
  const words = woman_message || invitation.isSuper || (requested_contact !== 'accepted' && event.contact_message)
  const isRead = sub_type === 'accepted' || !words
  const isNotReply = (sub_type === 'receipted' && requested_contact !== 'accepted') || Boolean(woman_message)
  const thread = {...invitation, threadIsRead: isRead ? 1 : 0, isNotReply}
  yield* put(addLaterThreadIntoStore(buildContactRequestFromJson(thread)))
  if (!isRead) yield* put(updateStatistic('message', true, Number(event.id_thread)))
}

function* takeInvitation(event: ServiceEvent) {
  const entity = yield* stored('entity')
  if (!event.profile_from) {
    yield* put(getContactRequests(0, Number(entity)))
    yield* put(getHighlightedInvitations(Number(entity)))
    return
  }
  const isMan = entity === MAN
  const invitation = invitationOf(event, isMan)
  const isShown = yield* showInvitation(buildContactRequestFromJson(invitation), event.sub_type)
  if (isShown && isMan && event.id_thread) yield* openConversation(event, invitation)
}

/** Handles an event about other members. An invitation that the server had stored is already in the lists. */
export function* takeEvent(event: ServiceEvent, {isLate}: Heard) {
  const {type, kind, sub_type, profile_from, id_from} = event
  const {sharedInfo} = yield* select((state: RootState) => state)
  if ((yield* isHidden(profile_from?.uuid ?? id_from)) && sharedInfo.uuid)
    yield* put(getMyProfile(Number(sharedInfo.uuid)))

  if (kind === 'visit' || (kind === 'smile' && !sub_type) || (kind === 'contact_request' && isLate)) return
  yield* put(displayXmppNotification(event))
  if (kind === 'call_request' && profile_from) yield* showCallPermission(profile_from, sub_type)
  if (kind === 'contact_request') yield* takeInvitation(event)
  if (kind && stays[kind]) {
    const notification = {...event, type, isread: false, time: utcNow(), FROM: profile_from ?? null}
    yield* notify(buildNotificationFromJson(notification))
  }
}
