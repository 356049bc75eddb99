/*
 * Tests the counters of unread items, and the small slices for campaign logs and click events,
 * through the whole root reducer. Most counter cases start from one loaded set of counters, apply
 * a list of actions and compare the result. Some tests compare with `toBe`, because the reducer
 * promises to return the same object when nothing changes.
 */
import {stateAfter} from '#/core/testing/stateAfter'
import {readAllNotification, readNotification} from '../actions/notifications'
import {
  getStatisticAttempt,
  getStatisticError,
  getStatisticSuccess,
  postCampaignLogsAttempt,
  postCampaignLogsFail,
  postCampaignLogsSuccess,
  resetStatistic,
  sendFirebaseClickEventSuccess,
  updateStatistic,
} from '../actions/statistics'
import {initialState, rootReducer} from '../rootReducer'

/**
 * `message` agrees with the two ids in `threadIds`: these conversations are the unread ones that
 * it counts.
 */
const counters = {contactRequest: 3, message: 2, messageService: 1, notifications: 5, threadIds: [70, 71]}
const known = getStatisticSuccess(counters)

/**
 * Conversation 70 is among the unread ones, so the first of these updates counts down and a
 * repeated one finds nothing to remove.
 */
const opens = updateStatistic('message', false, 70)
/**
 * The same update follows both the reading of one notification and the reading of all; the action
 * before it decides between 4 and 0.
 */
const oneRead = updateStatistic('notifications', false)
const notice = {id: 1, fromId: 0, toId: 7, objectId: 0, notificationType: 'smile', subType: 'like'}

// Each row has a name, the actions and the expected counters. In the row "unread again", 70 is
// removed and then added at the end, which gives [71, 70]. In "all are read, then another one", 5
// falls to 0, two new ones make 2, and the last update takes away just one, because the first
// `oneRead` has used up the mark.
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
  // `toMatchObject` checks the named counters alone, but an array in it has to match in full, so
  // `threadIds` is compared with its order and length.
  expect(stateAfter(known, ...actions).statistic.statistic).toMatchObject(expected)
})

test('the counters stay in sight while they are asked for, and after a failure', () => {
  const {statistic} = stateAfter(known, getStatisticAttempt(true), getStatisticError('no answer'))
  expect(statistic).toMatchObject({isFetching: false, error: 'no answer', statistic: counters})
  // A reset gives back the initial object itself, in which no counters exist yet.
  expect(stateAfter(known, resetStatistic()).statistic).toBe(initialState.statistic)
  expect(initialState.statistic.statistic).toBeUndefined()
})

test('what changes no counter changes nothing', () => {
  const state = stateAfter(known)
  // Conversation 99 isn't unread, so the root state stays the same object and nothing that depends
  // on it has to be computed again.
  expect(rootReducer(state, updateStatistic('message', false, 99))).toBe(state)
  // Without loaded counters a missing one counts as 0 and can't fall, so no empty `statistic` is
  // created either.
  expect(rootReducer(initialState, oneRead)).toBe(initialState)
})

test('a report that the service answers with nothing has no result', () => {
  // The failure comes first to show that the success removes its error, while `data` stays null
  // and doesn't become undefined.
  expect(stateAfter(postCampaignLogsFail('no answer'), postCampaignLogsSuccess()).campaignLogs).toEqual({
    isFetching: false,
    data: null,
    error: '',
  })
  // The flag in the attempt action decides here, so an attempt with false shows no loading.
  expect(stateAfter(postCampaignLogsAttempt(false)).campaignLogs.isFetching).toBe(false)
  // This slice has no such exception: a success without a result leaves `data` undefined.
  expect(stateAfter(sendFirebaseClickEventSuccess()).firebaseClickEvent.data).toBeUndefined()
})
