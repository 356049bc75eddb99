/*
 * Pins down the pure rules behind the notification rows with tables of cases: the wording, the
 * places of the banners, the offer to write, and the start of the next page. No app or service is
 * opened for them.
 */
import type {Notification} from '#/core/model/notification'
import {hasBannerAbove, isContactCapable, nextStart, wordsOf} from './notificationRules'

// The case 'nothing_but_ghost' fixes the order of two checks in wordsOf: it contains both words,
// and the ghost must win. The cases with {} match neither a pair nor a kind alone.
test.each([
  ['smile', 'love', {subject: 'love_your_content', isQuoted: true}],
  ['smile', 'wink', {subject: 'send_you_a_smile', isQuoted: true, hasSmile: true}],
  ['photo', 'refused', {verdict: 'photo_refused'}],
  ['photo', 'pending', {}],
  ['virtualdate', 'refused', {subject: 'missed_invitation_notification'}],
  ['virtualdate_refused', 'any', {subject: 'refused_invitation_notification'}],
  ['report', 'nothing_reporter', {subject: 'report_processed_nothing'}],
  ['report', 'nothing_but_ghost', {subject: 'account_disabled_for_report_notification'}],
  ['report', 'warning_recipient', {subject: 'report_warning_my_account'}],
  ['report', '', {}],
  ['unheard_of', '', {}],
])('a notification of the kind "%s" and sub-kind "%s" is worded by %j', (kind, child_kind, words) => {
  expect(wordsOf({kind, child_kind})).toEqual(words)
})

// A list of 3 has a place 2, but banners need more than 3 rows. In a list of 27 the last place is
// 26, and 26 % 12 is 2.
test.each([
  [3, []],
  [4, [2]],
  [27, [2, 14, 26]],
])('in a list of %i notifications, banners are above the places %j', (count, places) => {
  expect([...Array(count).keys()].filter(place => hasBannerAbove(place, count))).toEqual(places)
})

test.each([
  [{kind: 'visit', requestedContact: 'not-allow'}, true],
  [{kind: 'visit', threadId: 7}, false],
  [{kind: 'smile', child_kind: 'clap'}, false],
  [{kind: 'smile', child_kind: 'clap', threadId: 7}, true],
  [{kind: 'profile_photo_changed', threadId: 7}, true],
])('a notification with %j offers to write to the sender: %s', (fields, isCapable) => {
  // The fields come last and override the defaults, which alone would give false. So each true is
  // caused by the case's own fields.
  const notification = {child_kind: '', threadId: 0, requestedContact: 'ignore', ...fields} as Notification
  expect(isContactCapable(notification)).toBe(isCapable)
})

test.each([
  ['all loaded ones are still there', 20, 0, 20],
  ['five were removed', 15, 0, 15],
  ['the screen was opened again', 20, undefined, 20],
  ['the last page brought nothing new', 20, 20, 40],
])('when %s, the next page begins after the loaded notifications', (_, count, last, next) => {
  // The ids start at 1, because an id of 0 isn't counted: 21 rows give 20.
  const held = Array.from({length: count}, (_, place) => ({id: place + 1}))
  // The first one has just arrived, and has no id yet.
  expect(nextStart([{id: 0}, ...held], last)).toBe(next)
})
