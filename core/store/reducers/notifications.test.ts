/*
 * Runs lists of actions through the store and checks the slices for notifications, the banner
 * event, the target of a push and the counters. The helpers below build short actions, so that a
 * table row reads as a sequence of events and its result. State comes from stateAfter, and
 * rootReducer is called directly where the test needs the state before and after one action.
 * Checks with toBe compare identity: an action without effect has to return the very same object,
 * and a reset has to return the initial one.
 */
import {Utilisateur} from '#/core/model/member'
import type {Notification} from '#/core/model/notification'
import {
  clearDeeplinkPushNotification,
  clearPayloadBatchEvent,
  displayXmppNotification,
  getNotificationsAttempt,
  getNotificationsError,
  getNotificationsSuccess,
  getStatisticAttempt,
  getStatisticError,
  getStatisticSuccess,
  hideXmppNotification,
  readAllNotification,
  readNotification,
  removeNotificationByUuid,
  resetStatistic,
  setDeeplinkPushNotification,
  setPayloadBatchEvent,
  updateStatistic,
} from '#/core/store/actions/notifications'
import {initialState, rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

test('the latest event is stored until the banner has handled it', () => {
  const shown = [displayXmppNotification({type: 'smile'}), displayXmppNotification({type: 'message', body: 'Salut'})]
  expect(stateAfter(...shown).xmppNotification.notification).toEqual({type: 'message', body: 'Salut'})
  expect(stateAfter(...shown, hideXmppNotification()).xmppNotification.notification).toBeNull()
})

/**
 * With the default uuid of 0 the entry has no sender, which is the case that removal by uuid has
 * to survive. The cast allows the few fields that these tests need.
 */
const notification = (id: number | undefined, uuid = 0) =>
  ({id, isRead: false, kind: 'smile', from: uuid ? new Utilisateur({uuid}) : null}) as Notification

/**
 * Without newfeed the reducer takes this as the answer to a request, so it ends the request and
 * sets hasMore.
 */
const page = (...ids: number[]) => getNotificationsSuccess({dataNotification: ids.map(id => notification(id))})

/**
 * The newfeed flag puts the entry in front of the list. Called without an argument, it builds an
 * entry whose id is undefined.
 */
const arrives = (id?: number) => getNotificationsSuccess({dataNotification: [notification(id)], newfeed: true})

const idsOf = (list: Notification[]) => list.map(({id}) => id)

/**
 * No start is given, so none of the held entries is marked to stay and the next page replaces
 * them.
 */
const asksFirst = getNotificationsAttempt(true)

/**
 * Each row of the table below starts from here: entries 1 and 2, with no request running.
 */
const loaded = [asksFirst, page(1, 2)]

// A start of 20 matters here because it isn't zero: both held entries then stay, page(2, 3) loses
// its 2 as a duplicate, and 3 goes behind. For an arrival during a refresh, asksFirst sets staying
// to 0 and arrives(5) raises it to 1, so page(4, 1) replaces 1 and 2 but not 5.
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
  // An arrival isn't the answer to the request, so the refresh is still running after it.
  expect(stateAfter(asksFirst, arrives(5)).notifications.isFetching).toBe(true)
})

test('notifications that the member opens are marked as read at once', () => {
  // The id is a text while the list holds the number 2, so this also checks that ids are compared
  // across both types.
  const opened = {id: '2', fromId: 0, toId: 7, objectId: 0, notificationType: 'smile', subType: 'like'}
  const readOf = (...actions: Parameters<typeof stateAfter>) =>
    stateAfter(...loaded, ...actions).notifications.data.map(({isRead}) => isRead)
  expect(readOf(readNotification(opened))).toEqual([false, true])
  expect(readOf(readAllNotification())).toEqual([true, true])
})

test('the notifications of a hidden member are removed', () => {
  const dataNotification = [notification(1, 11), notification(2, 12), notification(3)]
  // The uuid is given as a text and matches the number 11. Entry 3 has no sender and has to stay.
  const state = stateAfter(getNotificationsSuccess({dataNotification}), removeNotificationByUuid('11'))
  expect(idsOf(state.notifications.data)).toEqual([2, 3])
  // The entry is already gone, so the second removal must not create a new state.
  expect(rootReducer(state, removeNotificationByUuid(11))).toBe(state)
})

test('the target of a push is stored until a screen has opened it', () => {
  const pushed = [setDeeplinkPushNotification('AddPhoto'), setPayloadBatchEvent({deeplink: 'Paywall'})]
  expect(stateAfter(...pushed).deepLinkState).toMatchObject({
    data: 'AddPhoto',
    payloadBatchEvent: {deeplink: 'Paywall'},
  })
  // The two values are cleared separately: this action leaves the target in data, while clearing
  // the target resets both.
  const reacted = stateAfter(...pushed, clearPayloadBatchEvent()).deepLinkState
  expect(reacted).toMatchObject({data: 'AddPhoto', payloadBatchEvent: null})
  expect(stateAfter(...pushed, clearDeeplinkPushNotification()).deepLinkState).toBe(initialState.deepLinkState)
})

/**
 * The two unread messages correspond to the two thread ids, since conversations are counted.
 */
const counters = {contactRequest: 3, message: 2, messageService: 1, notifications: 5, threadIds: [70, 71]}

const known = getStatisticSuccess(counters)

const opens = updateStatistic('message', false, 70)

/**
 * The same update follows the reading of one notification and of all. The action sent before it
 * decides whether 5 becomes 4 or 0.
 */
const oneRead = updateStatistic('notifications', false)

const notice = {id: 1, fromId: 0, toId: 7, objectId: 0, notificationType: 'smile', subType: 'like'}

// The expected objects name just the counters of interest, but toMatchObject compares an array in
// full, so threadIds must agree in length and order. In the row with another one after all are
// read, the count goes from 5 to 0, then 1, 2 and back to 1: the first oneRead uses up the mark
// for all, so the last one lowers the count by one.
test.each([
  ['a conversation that is opened again and again goes once', [opens, opens, opens], {message: 1, threadIds: [71]}],
  ['a conversation that was read before', [updateStatistic('message', false, 99)], counters],
  ['the same conversation, named by a text', [updateStatistic('message', false, '70')], {message: 1}],
  ['more in an unread conversation', [updateStatistic('message', true, 71)], counters],
  ['a message in another one', [updateStatistic('message', true, 72)], {message: 3, threadIds: [70, 71, 72]}],
  ['unread again', [opens, updateStatistic('message', true, 70)], {message: 2, threadIds: [71, 70]}],
  ['an accepted invitation without its conversation', [updateStatistic('message', true)], {message: 3}],
  ['an invitation', [updateStatistic('contactRequest', true)], {contactRequest: 4}],
  ['an invitation, as the banner says it', [updateStatistic('contactRequest')], {contactRequest: 4}],
  ['no invitation is left to answer', [updateStatistic('contactRequest', false)], {contactRequest: 0}],
  ['a message of the service, seen', [updateStatistic('messageService')], {messageService: 0}],
  [
    'more seen than counted',
    [updateStatistic('messageService'), updateStatistic('messageService')],
    {messageService: 0},
  ],
  ['a notification', [updateStatistic('notifications', true)], {notifications: 6}],
  ['one notification is read', [readNotification(notice), oneRead], {notifications: 4}],
  ['all are read', [readAllNotification(), oneRead], {notifications: 0}],
  [
    'all are read, then another one',
    [
      readAllNotification(),
      oneRead,
      updateStatistic('notifications', true),
      updateStatistic('notifications', true),
      oneRead,
    ],
    {notifications: 1},
  ],
  [
    'the service refused to read all, then one is',
    [readAllNotification(), readNotification(notice), oneRead],
    {notifications: 4},
  ],
])('the counters: %s', (_, actions, expected) => {
  expect(stateAfter(known, ...actions).statistic.statistic).toMatchObject(expected)
})

test('the counters are kept while they are reloaded, and after a failure', () => {
  const {statistic} = stateAfter(known, getStatisticAttempt(true), getStatisticError('no answer'))
  expect(statistic).toMatchObject({isFetching: false, error: 'no answer', statistic: counters})
  expect(stateAfter(known, resetStatistic()).statistic).toBe(initialState.statistic)
  // Before the first answer there are no counters at all, which differs from counters that are
  // zero.
  expect(initialState.statistic.statistic).toBeUndefined()
})

test('an update that changes no counter returns the same state', () => {
  const state = stateAfter(known)
  expect(rootReducer(state, updateStatistic('message', false, 99))).toBe(state)
  // Lowering a counter that isn't loaded yet must not create an empty set of counters.
  expect(rootReducer(initialState, oneRead)).toBe(initialState)
})
