import {Utilisateur} from '#/core/model/member'
import type {Notification} from '#/core/model/notification'
import {stateAfter} from '#/core/testing/stateAfter'
import {
  getNotificationsAttempt,
  getNotificationsError,
  getNotificationsSuccess,
  readAllNotification,
  readNotification,
  removeNotificationByUuid,
} from '../actions/notifications'
import {rootReducer} from '../rootReducer'

const notification = (id: number | undefined, uuid = 0) =>
  ({id, isRead: false, kind: 'smile', from: uuid ? new Utilisateur({uuid}) : null}) as Notification

const page = (...ids: number[]) => getNotificationsSuccess({dataNotification: ids.map(id => notification(id))})
const arrives = (id?: number) => getNotificationsSuccess({dataNotification: [notification(id)], newfeed: true})

const idsOf = (list: Notification[]) => list.map(({id}) => id)

const asksFirst = getNotificationsAttempt(true)
const loaded = [asksFirst, page(1, 2)]

test.each([
  ['a next page goes behind, each entry once', [getNotificationsAttempt(true, 20, ''), page(2, 3)], [1, 2, 3]],
  ['an empty page', [getNotificationsAttempt(true, 20, ''), page()], [1, 2]],
  ['a refresh shows the old list until the new one is there', [asksFirst], [1, 2]],
  ['a refresh replaces it', [asksFirst, page(4, 1)], [4, 1]],
  ['a refresh that fails leaves it', [asksFirst, getNotificationsError('no answer')], [1, 2]],
  ['another filter shows nothing of the last one', [getNotificationsAttempt(true, 0, 'report')], []],
  ['one that has just arrived stands first', [arrives(5)], [5, 1, 2]],
  ['one that is there already stays in its place', [arrives(2)], [1, 2]],
  ['two that have no id yet are two', [arrives(), arrives()], [undefined, undefined, 1, 2]],
  ['one that arrives during a refresh is not lost', [asksFirst, arrives(5), page(4, 1)], [5, 4, 1]],
  ['one that the refresh brings as well', [asksFirst, arrives(5), page(5, 4)], [5, 4]],
])('the notifications: %s', (_, actions, ids) => {
  expect(idsOf(stateAfter(...loaded, ...actions).notifications.data)).toEqual(ids)
})

test('only an empty page is the last, and only a page ends the request', () => {
  expect(stateAfter(...loaded).notifications).toMatchObject({isFetching: false, hasMore: true})
  expect(stateAfter(...loaded, getNotificationsAttempt(true, 20, ''), page()).notifications.hasMore).toBe(false)
  expect(stateAfter(asksFirst, arrives(5)).notifications.isFetching).toBe(true)
})

test('what the member has opened is read at once', () => {
  const opened = {id: '2', fromId: 0, toId: 7, objectId: 0, notificationType: 'smile', subType: 'like'}
  const readOf = (...actions: Parameters<typeof stateAfter>) =>
    stateAfter(...loaded, ...actions).notifications.data.map(({isRead}) => isRead)
  expect(readOf(readNotification(opened))).toEqual([false, true])
  expect(readOf(readAllNotification())).toEqual([true, true])
})

test('a hidden member leaves the notifications', () => {
  const dataNotification = [notification(1, 11), notification(2, 12), notification(3)]
  const state = stateAfter(getNotificationsSuccess({dataNotification}), removeNotificationByUuid('11'))
  expect(idsOf(state.notifications.data)).toEqual([2, 3])
  expect(rootReducer(state, removeNotificationByUuid(11))).toBe(state)
})
