import {put, select} from 'typed-redux-saga'
import {stored} from '#/core/effects/device'
import {buildContactRequestFromJson} from '#/core/model/invitation'
import {Utilisateur} from '#/core/model/member'
import {buildNotificationFromJson} from '#/core/model/notification'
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
import type {ServiceEvent} from './event'
import type {Heard} from './gate'
import {introduceEvent} from './introductions'
import {isHidden, isShutOut} from './partners'

const MAN = '1'

/** These stay in the list of notifications. */
const notified = [
  ...['photo', 'virtualdate', 'smile', 'report'],
  ...['profile_photo_changed', 'profile_content_changed', 'text'],
]

/** The service counts in UTC. */
const utcNow = () => new Date().toISOString().slice(0, 19).replace('T', ' ')

function* showCallState({profile_from, sub_type}: ServiceEvent) {
  if (!profile_from) return
  const from = new Utilisateur({uuid: profile_from.uuid, name: profile_from.name})
  yield* put(sendMessageXmppSuccess({from, update: localTime(), callState: {status: sub_type}}, true))
}

function* notify(event: ServiceEvent) {
  const notification = {...event, isread: false, time: utcNow(), FROM: event.profile_from ?? null}
  yield* put(updateStatistic('notifications', true))
  yield* put(getNotificationsSuccess({dataNotification: [buildNotificationFromJson(notification)], newfeed: true}))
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

/** The conversation that the invitation opens for a man, and whose turn it is there. */
function* openConversation(event: ServiceEvent, invitation: Wire) {
  const {sub_type, requested_contact, woman_message} = event
  const isAnswer = requested_contact === 'accepted' && sub_type === 'receipted'
  const isRead = sub_type === 'accepted' || (isAnswer && !woman_message && !invitation.isSuper)
  const isNotReply = (sub_type === 'receipted' && requested_contact !== 'accepted') || Boolean(woman_message)
  const thread = {...invitation, threadIsRead: isRead ? 1 : 0, isNotReply}
  yield* put(addLaterThreadIntoStore(buildContactRequestFromJson(thread)))
}

function* takeInvitation(event: ServiceEvent) {
  const entity = yield* stored('entity')
  if (!event.profile_from) {
    yield* put(getContactRequests(0, Number(entity)))
    yield* put(getHighlightedInvitations(Number(entity)))
    return
  }
  const isMan = entity === MAN
  const {filter} = yield* select(({contactRequests}: RootState) => contactRequests)
  const {sub_type = ''} = event
  const isListed = isMan ? ['accepted', 'receipted'].includes(sub_type) : !filter || filter === sub_type
  if (!isListed) return

  const invitation = invitationOf(event, isMan)
  const built = buildContactRequestFromJson(invitation)
  yield* put(getContactRequestsSuccess([built], filter, true))
  yield* put(getHighlightedInvitationsSuccess([built], true))
  if (isMan && event.id_thread) yield* openConversation(event, invitation)
}

/** It may change what the open conversation allows. */
function* takeCallRequest(event: ServiceEvent) {
  yield* showCallState(event)
  const {data} = yield* select(({messageDetail}: RootState) => messageDetail)
  // A conversation that was opened from the device has loaded no page.
  const isOpen = [activeChat.get(), data?.you?.uuid].some(partner => sameId(partner, event.id_from))
  if (isOpen) yield* put(getCanSendMessage(Number(event.id_from)))
}

/** News about other members. An old invitation is in the lists by now. */
export function* takeEvent(told: ServiceEvent, {speaker, isLate}: Heard) {
  const {type, sub_type, profile_from, id_from} = told
  const {sharedInfo} = yield* select((state: RootState) => state)
  if (speaker !== 'service' && (yield* isShutOut(speaker))) return
  if ((yield* isHidden(profile_from?.uuid ?? id_from)) && sharedInfo.uuid)
    yield* put(getMyProfile(Number(sharedInfo.uuid)))

  if (type === 'visit' || (type === 'smile' && !sub_type) || (type === 'contact_request' && isLate)) return
  const event = speaker === 'service' ? told : yield* introduceEvent(told, speaker)
  if (!event) return
  yield* put(displayXmppNotification(event))
  if (type === 'call_request') yield* takeCallRequest(event)
  if (type === 'contact_request') yield* takeInvitation(event)
  if (notified.includes(type)) yield* notify(event)
}
