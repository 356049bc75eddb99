/*
 * With fake timers, the test closes the maintenance page four times in a row and then once more
 * after a long wait.
 */
import {pauses} from '#/core/config/pauses'
import {nextStay, noteClosing} from './maintenanceStay'

test('the maintenance page stays longer each time that it returns at once, but not after a new maintenance', () => {
  jest.useFakeTimers()
  const stays = [1, 2, 3, 4].map(() => {
    const stay = nextStay()
    noteClosing()
    return stay
  })
  for (const [index, stay] of stays.slice(1).entries()) expect(stay).toBeGreaterThan(stays[index]! * 1.4)

  // The fake clock also moves Date.now, and at exactly this distance a closing no longer counts as
  // recent.
  jest.advanceTimersByTime(pauses.longestRetry)
  expect(nextStay()).toBeLessThanOrEqual(pauses.retry)
  jest.useRealTimers()
})
