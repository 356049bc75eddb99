/*
 * Checks, against a fixed clock, which time line a message gets.
 */
import {getMessageTimeMeta} from './conversation'

// Months count from 0, so this is 25 December at 18:00 local time.
beforeAll(() => jest.useFakeTimers({now: new Date(2025, 11, 25, 18)}))
afterAll(() => jest.useRealTimers())

// Two rows sit on either side of the limit: 60 seconds give no line, 61 do.
test.each([
  ['2025-12-25 10:00:00', undefined, 'time'],
  ['2025-12-24 10:00:00', undefined, 'yesterday'],
  ['2025-12-22 10:00:00', undefined, 'date'],
  ['2025-12-25 10:01:00', '2025-12-25 10:00:00', ''],
  ['2025-12-25 10:01:01', '2025-12-25 10:00:00', 'time'],
  ['2025-12-25 10:00:00', '2025-12-24 10:00:00', 'today'],
  ['2025-12-24 10:00:00', '2025-12-24 09:00:00', ''],
  ['2025-12-24 10:00:00', '2025-12-23 10:00:00', 'yesterday'],
  ['2025-12-22 10:00:00', '2025-12-22 09:00:00', ''],
  ['2025-12-22 10:00:00', '2025-12-21 10:00:00', 'date'],
])('the time line above a message of %s that follows one of %s is "%s"', (datetime, before, meta) => {
  // Newest first, so the earlier message lands at index 1.
  const messages = [datetime, before].flatMap(time => (time ? [{datetime: time}] : []))
  expect(getMessageTimeMeta(messages, messages[0]!, 0)).toBe(meta)
})
