/*
 * Checks the daily limit on opened profiles against the storage of a test device. The tests write
 * the score, the visited list and the start of the period as texts, call the limiter, and then
 * look at its answer or at what it has stored.
 */
import {writeKeys} from '#/core/api/deviceKeys'
import {testDevice} from '#/core/api/testing/testDevice'
import {isLimitVisit, updateVisit} from './visitLimiter'

const {storage} = testDevice()

const HOUR = 60 * 60 * 1000
const ten = JSON.stringify(['1', '2', '3', '4', '5', '6', '7', '8', '9', '10'])
const hoursAgo = (hours: number) => String(Date.now() - hours * HOUR)

// The rows sit on both sides of the limits: a score of 0.59 is still low and 0.6 is not, ten
// visits close and nine don't, 23 hours are within the period and 24 are past it. A missing score
// or an unreadable list leaves profiles open.
test.each([
  ['ten profiles today', {profileScore: '0.59', visitedProfiles: ten, lastLogin24: hoursAgo(23)}, true],
  ['an empty profile', {profileScore: '0', visitedProfiles: ten, lastLogin24: hoursAgo(1)}, true],
  ['a profile filled in well enough', {profileScore: '0.6', visitedProfiles: ten, lastLogin24: hoursAgo(23)}, false],
  ['ten profiles yesterday', {profileScore: '0.59', visitedProfiles: ten, lastLogin24: hoursAgo(24)}, false],
  ['a clock that was ahead', {profileScore: '0.59', visitedProfiles: ten, lastLogin24: hoursAgo(-1)}, false],
  [
    'nine profiles',
    {profileScore: '0.1', visitedProfiles: '["1","2","3","4","5","6","7","8","9"]', lastLogin24: hoursAgo(1)},
    false,
  ],
  ['an unknown score', {visitedProfiles: ten, lastLogin24: hoursAgo(1)}, false],
  ['an unreadable list', {profileScore: '0.1', visitedProfiles: '[1,', lastLogin24: hoursAgo(1)}, false],
])('whether another profile may be opened after %s', async (_, keys, closed) => {
  await writeKeys(storage, keys)
  expect(await isLimitVisit()).toBe(closed)
})

test('simultaneous visits all count, each member once', async () => {
  await writeKeys(storage, {profileScore: '0.2', lastLogin24: hoursAgo(1)})
  // The four calls start together. Unless they took turns, several would read the same list and
  // the last write would drop the other visits. The 7 and the '7' become the same text, so they
  // count once.
  await Promise.all([updateVisit(7), updateVisit('8'), updateVisit('7'), updateVisit(9)])
  expect(await storage.getItem('visitedProfiles')).toBe('["7","8","9"]')
})

test('a visit after the end of the day starts a new list', async () => {
  await writeKeys(storage, {profileScore: '0.2', visitedProfiles: ten, lastLogin24: hoursAgo(25)})
  await updateVisit(7)
  expect(await storage.getItem('visitedProfiles')).toBe('["7"]')
  expect(Number(await storage.getItem('lastLogin24'))).toBeGreaterThan(Date.now() - HOUR)
})

test('a profile that was completed clears the visits', async () => {
  await writeKeys(storage, {profileScore: '0.8', visitedProfiles: ten, lastLogin24: hoursAgo(1)})
  await updateVisit(7)
  expect(await storage.getItem('visitedProfiles')).toBe('[]')
})
