/*
 * Checks how threads are grouped under titles and how their times are shortened, against a fixed
 * `now`, so that the results don't depend on the day of the run.
 */
import dayjs from 'dayjs'
import {getDico} from '#/app/helpers/appUtils'
import type {Message} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {getData, isSection, keyOf, shortTime} from './threadRules'

/** A Tuesday. */
const now = dayjs('2026-03-10 10:00:00')

const thread = (id: number, hoursAgo: number, isSuper = false): Message => ({
  id,
  update: now.subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss'),
  unreadMessage: 0,
  isSuper,
  isNotInteract: isSuper,
  isNotReply: false,
  user: new Utilisateur({uuid: id}),
})

test.each([
  ['super invitations', true, 'super_invitation_request_title'],
  ['Super Likes', false, 'super_like_request_title'],
] as const)('%s come first, and the others are grouped by age', (_, isWoman, title) => {
  // The second thread with id 1 and the one with an empty `update` must both disappear from the
  // result.
  const threads = [thread(1, 23), thread(2, 24, true), thread(3, 25), thread(1, 26), {...thread(4, 0), update: ''}]
  const entries = getData(
    [...threads, thread(5, 191), thread(6, 191, true), thread(7, 192), thread(8, 1)],
    isWoman,
    getDico,
    +now,
  )
  // Age goes by hours: 23 is today, 25 yesterday, 191 still within the third group and 192, eight
  // full days, beyond it. Thread 8 gets a second "today" because the given order is kept.
  expect(entries.map(entry => (isSection(entry) ? entry.title : entry.id))).toEqual([
    ...[getDico(title), 2, 6],
    ...[getDico('today'), 1, getDico('yesterday'), 3, getDico('last_connection_+7_day_ago'), 5],
    ...[`${getDico('ago')} ${getDico('last_connection_more_than_week_ago')}`, 7, getDico('today'), 8],
  ])
  // The repeated "today" must still get a key of its own.
  expect(new Set(entries.map(keyOf)).size).toBe(entries.length)
})

// Here calendar days count: six days back still gives a weekday, seven gives a date, and so does
// tomorrow.
test.each([
  ['2026-03-10 00:01:00', '00:01'],
  ['2026-03-09 23:59:00', getDico('monday')],
  ['2026-03-08 12:00:00', getDico('sunday')],
  ['2026-03-04 00:00:00', getDico('wednesday')],
  ['2026-03-03 23:00:00', '03/03'],
  ['2026-03-11 09:00:00', '11/03'],
])('%s is shown as %s', (time, expected) => expect(shortTime(time, now)).toBe(expected))
