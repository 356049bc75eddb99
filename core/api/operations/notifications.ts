/*
 * Lists a member's notices, marks them as read and fetches the counters. Every request is signed
 * and sent with `noStore`. Replies to the two reading calls go through `model`, which builds the
 * app's own objects, while the marking calls just pass on the service's confirmation. Failures
 * come back as data.
 */
import {emptyBody, formBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, type Confirmation, errorAsData, guardedErrorAsData, model} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildStatisticFromJson} from '#/core/model/account'
import {buildNotificationFromJson} from '#/core/model/notification'
import {isSet, readEach, type Wire} from '#/core/model/record'
import type {NotificationFilter, NotificationPage, ReadNotice} from '#/core/store/actions/notifications'

export class NotificationFactory extends RequestFactory {
  getNotifications(start = 0, filter: NotificationFilter = '', nonread = false) {
    const {NOTIFICATIONS} = ENDPOINTS.USER_NOTIFICATIONS
    // The page size and the time limit belong to the endpoint's definition, so callers choose just
    // the start, the filter and whether to see unread notices alone.
    const {size, timelimit} = NOTIFICATIONS
    // `configNotification` is missing if the reply has no `VISIBILITY`. A caller can thus tell
    // "not said" from a `visibleSmile` of false.
    return this.send(NOTIFICATIONS, {
      query: {start, size, timelimit, filter, timeStamp: Date.now(), format: 'v4', nonread},
      signed: true,
      noStore: true,
      success: model(
        ({CONTENT}: {CONTENT: {NOTIFICATIONS: unknown; VISIBILITY?: {smile?: unknown}}}): NotificationPage => ({
          dataNotification: readEach(CONTENT.NOTIFICATIONS, buildNotificationFromJson),
          ...(CONTENT.VISIBILITY && {configNotification: {visibleSmile: isSet(CONTENT.VISIBILITY.smile)}}),
        }),
      ),
      failure: guardedErrorAsData,
    })
  }

  /**
   * All fields are optional. Those left undefined don't appear in the form, so passing just `id`
   * and `fromId` sends `from_id` alone; a missing `id` becomes 0 in the address.
   */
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

export class StatisticFactory extends RequestFactory {
  /** The counts of the tabs and the bell. `frontend` is 2 on Android, 3 on iOS. */
  getStatistic(frontend?: number) {
    // An unknown system becomes `undefined`, which drops `deviceos` from the address: the query
    // then ends with `frontend=3` and the time.
    return this.send(ENDPOINTS.PROFIL.STAR_TIME, {
      query: {frontend, timeStamp: Date.now(), deviceos: this.config.getConfigs()?.deviceOS || undefined},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: Wire}) => buildStatisticFromJson(CONTENT)),
      failure: errorAsData,
    })
  }
}

export const notificationsOperations = {
  getNotifications: operation(NotificationFactory, 'getNotifications'),
  readNotification: operation(NotificationFactory, 'readNotification'),
  readAllNotification: operation(NotificationFactory, 'readAllNotification'),
  getStatistic: operation(StatisticFactory, 'getStatistic'),
}
