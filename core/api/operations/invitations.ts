import {ENDPOINTS} from '#/core/config/endpoints'
import {buildContactRequestsFromJson} from '#/core/model/invitation'
import {buildNotificationFromJson} from '#/core/model/notification'
import type {Wire} from '#/core/model/record'
import type {ReferenceLists} from '#/core/model/reference'
import type {InvitationAnswer, InvitationFilter} from '#/core/store/actions/invitations'
import type {NotificationFilter, NotificationPage, ReadNotice} from '#/core/store/actions/notifications'
import type {Id} from '#/core/store/collections'
import {emptyBody, formBody, jsonBody} from '../body'
import {readReferenceLists} from '../deviceKeys'
import {operation} from '../operation'
import {
  acknowledgement,
  type Confirmation,
  contentAsResult,
  errorAsData,
  guardedErrorAsData,
  model,
  replyAsResult,
} from '../outcome'
import {RequestFactory} from '../request'

export class NotificationFactory extends RequestFactory {
  getNotifications(start = 0, filter: NotificationFilter = '', nonread = false) {
    const {NOTIFICATIONS} = ENDPOINTS.USER_NOTIFICATIONS
    const {size, timelimit} = NOTIFICATIONS
    return this.send(NOTIFICATIONS, {
      query: {start, size, timelimit, filter, timeStamp: Date.now(), format: 'v4', nonread},
      signed: true,
      noStore: true,
      success: model(
        ({CONTENT}: {CONTENT: {NOTIFICATIONS: Wire[]; VISIBILITY?: {smile?: boolean | number}}}): NotificationPage => ({
          dataNotification: CONTENT.NOTIFICATIONS.map(buildNotificationFromJson),
          ...(CONTENT.VISIBILITY && {configNotification: {visibleSmile: CONTENT.VISIBILITY.smile}}),
        }),
      ),
      failure: guardedErrorAsData,
    })
  }

  readNotification({id, fromId, toId, objectId, notificationType, subType}: Partial<ReadNotice>) {
    return this.send(ENDPOINTS.USER_NOTIFICATIONS.READ_NOTIFICATION, {
      path: {id: id || 0},
      signed: true,
      noStore: true,
      body: formBody({from_id: fromId, to_id: toId, object_id: objectId, type: notificationType, sub_type: subType}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  readAllNotification() {
    return this.send(ENDPOINTS.USER_NOTIFICATIONS.READ_ALL_NOTIFICATION, {
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

/** Women and men have lists of their own, though they share an address by now. */
const listFor = (entity?: Id) =>
  Number(entity) === 2 ? ENDPOINTS.DESTIN.REQUESTS_WOMAN : ENDPOINTS.DESTIN.REQUESTS_MAN

const invitationsWith = (lists: ReferenceLists) =>
  model(({CONTENT}: {CONTENT: {REQUESTS?: Wire[]}}) => buildContactRequestsFromJson(CONTENT.REQUESTS ?? [], lists))

export class ContactRequestFactory extends RequestFactory {
  /** `refused` gives the refused ones instead, always from the first. */
  async getContactRequests(start = 0, entity?: Id, refused = false, filter: InvitationFilter = '') {
    const {REFUSED_QUERY_SIZE, REFUSED_QUERY_STATUS, REQUESTS_QUERY_SIZE} = ENDPOINTS.DESTIN
    const lists = await readReferenceLists(this.storage)
    const timeStamp = Date.now()
    return this.send(listFor(entity), {
      query: refused
        ? {start: 0, size: REFUSED_QUERY_SIZE, status: REFUSED_QUERY_STATUS, timeStamp}
        : {start, size: REQUESTS_QUERY_SIZE, timeStamp, filter},
      signed: true,
      noStore: true,
      success: invitationsWith(lists),
      failure: guardedErrorAsData,
    })
  }

  updateContactRequest(id: Id, status: InvitationAnswer) {
    return this.send(ENDPOINTS.CONTACT.ACCEPT_REQUEST, {
      path: {id, status},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: contentAsResult<{isSet?: boolean; threadId?: number}>,
      failure: errorAsData,
    })
  }
}

export class HighlightedInvitationsFactory extends RequestFactory {
  /** The invitations that the member has not seen yet. */
  async getHighlightedInvitations(entity?: Id, size = 30) {
    const lists = await readReferenceLists(this.storage)
    return this.send(listFor(entity), {
      query: {start: 0, size, timeStamp: Date.now(), unread: true},
      signed: true,
      noStore: true,
      success: invitationsWith(lists),
      failure: guardedErrorAsData,
    })
  }

  updateReadHighlightedInvitations() {
    return this.send(ENDPOINTS.DESTIN.READ_HIGHLIGHTED_INVITATIONS, {
      signed: true,
      noStore: true,
      body: jsonBody({}),
      success: replyAsResult<Confirmation>,
      failure: guardedErrorAsData,
    })
  }
}

export const invitationsOperations = {
  getNotifications: operation(NotificationFactory, 'getNotifications'),
  readNotification: operation(NotificationFactory, 'readNotification'),
  readAllNotification: operation(NotificationFactory, 'readAllNotification'),
  getContactRequests: operation(ContactRequestFactory, 'getContactRequests'),
  updateContactRequest: operation(ContactRequestFactory, 'updateContactRequest'),
  getHighlightedInvitations: operation(HighlightedInvitationsFactory, 'getHighlightedInvitations'),
  updateReadHighlightedInvitations: operation(HighlightedInvitationsFactory, 'updateReadHighlightedInvitations'),
}
