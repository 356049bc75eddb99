/*
 * Checks the rules for rows at their limits, with the clock frozen so that "today" and the 24
 * hours for reporting don't depend on when the tests run.
 */
import {getDayOfWeek, getDico} from '#/app/helpers/appUtils'
import {MessageDetail} from '#/core/model/conversation'
import {hasOptions, isReportable, separatorOf, shortened, virtualDateNotice} from './rowRules'

/**
 * Months count from zero, so this is Thursday 25 December 2025, 18:00 local time.
 */
const NOW = new Date(2025, 11, 25, 18)
/**
 * The tables are built before `beforeAll` freezes the clock, so they must derive times from `NOW`,
 * not from `Date.now()`.
 */
const seconds = NOW.getTime() / 1000

beforeAll(() => jest.useFakeTimers({now: NOW}))
afterAll(() => jest.useRealTimers())

// The 19th is six days ago and still gets a weekday; the 18th is seven days ago and gets the full
// date. Sunday is 0 in dayjs but 7 here.
test.each([
  ['', '2025-12-24 14:05:00', ''],
  ['time', '2025-12-25 14:05:00', '14:05'],
  ['today', '2025-12-25 14:05:00', getDico('today')],
  ['yesterday', '2025-12-24 23:59:00', getDayOfWeek(3)],
  ['date', '2025-12-21 14:05:00', getDayOfWeek(7)],
  ['date', '2025-12-19 00:01:00', getDayOfWeek(5)],
  ['date', '2025-12-18 23:59:00', '23:59 - 18/12/2025'],
] as const)('the separator "%s" above a message of %s', (meta, datetime, text) => {
  expect(separatorOf(meta, datetime)).toBe(text)
})

// The expected pair is first `hasOptions`, then `isReportable`. An unknown time becomes NaN, and
// NaN < 86,400 is false.
test.each([
  ['a text', {}, true, false],
  ['a voice message', {voice_uuid: '1'}, true, true],
  ['an unseen photo, with texts for marks', {ephemeral: '1', read: '0' as never, read_at: '0'}, false, false],
  ['a photo seen nearly a day ago', {ephemeral: '1', read_at: seconds - 86_399}, true, true],
  ['a photo seen a day ago', {ephemeral: '1', read_at: seconds - 86_400}, true, false],
  ['a photo seen at an unknown time', {ephemeral: '1', read: true}, true, false],
  ['a call', {call_status: 'ended'}, false, false],
])('whether %s has options and can be reported', (_, options, ...expected) => {
  const message = new MessageDetail({type: 1, options})
  expect([hasOptions(message), isReportable(message)]).toEqual(expected)
})

test.each([
  [{virtualdate: 'cancel', virtualdate_endedby: 2}, 'ended_message_by_user_on_other'],
  [{virtualdate: 'cancel', virtualdate_endedby: 1}, 'ended_message_by_user'],
  [{virtualdate: 'refused', virtualdate_from: 2}, 'declined_message_on_who_declined'],
  [{virtualdate: 'autocancel', virtualdate_from: 1}, 'missed_message_on_who_invited'],
])('the notice about the end of a virtual date with member 2, %j, is %s', (options, key) => {
  expect(virtualDateNotice(options, 2).key).toBe(`dico.virtualdate_${key}`)
})

test('a long quote is never cut in the middle of an emoji', () => {
  // An emoji takes two UTF-16 units, so cutting by units could split one. Here 47 emojis and three
  // dots make 50.
  expect(shortened('😍'.repeat(60))).toBe(`${'😍'.repeat(47)}...`)
  expect(shortened('a'.repeat(50))).toBe('a'.repeat(50))
})
