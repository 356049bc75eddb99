/*
 * Tables of cases for the feed's pure rules: which promotion or member comes next, what counts as
 * a member's number, and when a boost is for sale or how long it still runs.
 */
import {selectMayBuyBoost, timeLeft} from '#/app/ui/boost/boostRules'
import type {RootState} from '#/core/store/rootReducer'
import {type FeedPromoKind, getNextFeedPromo} from './promoRules'
import {memberNumber, nextIndex} from './walkRules'

const all: FeedPromoKind[] = ['boost', 'incognito', 'superInvitation']

// The kinds form a ring. One that is no longer available still marks its place: after incognito,
// with only boost and superInvitation left, superInvitation follows.
test.each<[FeedPromoKind[], FeedPromoKind | '', string]>([
  [all, '', 'boost'],
  [all, 'boost', 'incognito'],
  [all, 'superInvitation', 'boost'],
  [['boost', 'superInvitation'], 'incognito', 'superInvitation'],
  [['incognito'], 'incognito', 'incognito'],
  [[], 'boost', ''],
])('with %j available, the promotion after "%s" is "%s"', (available, last, next) => {
  expect(getNextFeedPromo(available, last)).toBe(next)
})

// The uuid outweighs the index. If member 2 has left [1, 2, 3], index 1 already holds the next
// one, 3. If member 1 has left, member 2 is now at 0 and the next is again at 1.
test.each([
  ['in the middle', [1, 2, 3], {index: 1, uuid: 2}, 2],
  ['before the first', [1, 2, 3], {index: -1, uuid: 3}, 0],
  ['before the first, who is shown already', [1, 2, 3], {index: -1, uuid: 1}, 1],
  ['before the only one', [1], {index: -1, uuid: 1}, 0],
  ['when the shown member has left the list', [1, 3], {index: 1, uuid: 2}, 1],
  ['when one before has left it', [2, 3], {index: 1, uuid: 2}, 1],
])('the next member %s', (_where, uuids, cursor, next) => {
  const entries = uuids.map(uuid => ({uuid}))
  expect(nextIndex(entries, cursor)).toBe(next)
})

test('only digits are accepted as a member’s number', () => {
  expect([2003, '2003', '1/../../logout', '', undefined].map(memberNumber)).toEqual([2003, 2003, 0, 0, 0])
})

test.each([
  ['profile not loaded', {}, false],
  ['no boost left', {uuid: 1}, true],
  ['a boost left', {uuid: 1, boostNumberRemain: 1}, false],
  ['a running boost', {uuid: 1, boost: 1, boostRemain: 5}, false],
] as const)('whether a boost is for sale: %s', (_, profile, isForSale) => {
  expect(selectMayBuyBoost({monprofil: {monprofil: profile}} as RootState)).toBe(isForSale)
})

test('the remaining time of a boost is rounded up to whole minutes', () => {
  // 5341 seconds are 89 minutes and 1 second, hence 01:30, while 5340 are exactly 89 minutes,
  // hence 01:29.
  expect([86_399, 5400, 5341, 5340, 59].map(timeLeft)).toEqual(['24:00', '01:30', '01:30', '01:29', '00:01'])
})
