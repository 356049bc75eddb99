/*
 * Drives the poll with a fake clock and records what it dispatches instead of running it. `store`
 * sets up the member and the age of the session, `poll` starts the polling, and each test then
 * moves the clock or changes the storage and compares the recorded actions.
 */
import type {Action} from 'redux'
import {deviceType} from '#/app/config/appConstants'
import {getStatistic} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {statisticPoll} from './statisticPoll'

const ask = getStatistic(true, deviceType)
const MINUTE = 60_000

beforeEach(() => jest.useFakeTimers({now: 10_000 * MINUTE}))
afterEach(() => jest.useRealTimers())

const store = (values: Record<string, string>) =>
  Promise.all(Object.entries(values).map(([key, text]) => keyValueStore.setItem(key, text)))

async function poll() {
  const sent: Action[] = []
  const polling = statisticPoll(action => {
    sent.push(action)
    return action
  })
  polling.start()
  // Lets the storage reads of the first tick finish without reaching the interval.
  await jest.advanceTimersByTimeAsync(0)
  return {sent, ...polling}
}

test('the counters are requested about every minute, and an old session is renewed', async () => {
  await store({token: 'a', uuid: '7', LAST_RENEW_TOKEN: String(Date.now() - 30 * MINUTE)})
  const {sent, start, stop} = await poll()
  expect(sent).toEqual([ask])
  // Returning to the app this soon requests nothing new.
  start()
  await jest.advanceTimersByTimeAsync(30_000)
  expect(sent).toEqual([ask])
  await jest.advanceTimersByTimeAsync(90_000)
  // The renewal stamp is exactly 1800 seconds old at first, which isn't yet over the limit. The
  // ticks at 30 and 90 seconds come only 30 after the last request and are skipped; those at 60
  // and 120 request, and renew each time because nothing updates the stamp here.
  expect(sent).toEqual([ask, ask, renewToken(), ask, renewToken()])
  stop()
})

test('nothing is requested after a sign-out', async () => {
  await store({token: 'a', uuid: '7', LAST_RENEW_TOKEN: String(Date.now())})
  const {sent} = await poll()
  await keyValueStore.removeItem('token')
  await jest.advanceTimersByTimeAsync(5 * MINUTE)
  expect(sent).toEqual([ask])
  expect(jest.getTimerCount()).toBe(0)
})

test('the counters of the next member on the phone are requested at once', async () => {
  await store({token: 'a', uuid: '7', LAST_RENEW_TOKEN: String(Date.now())})
  const {sent, start, stop} = await poll()
  await store({token: 'b', uuid: '8'})
  start()
  await jest.advanceTimersByTimeAsync(0)
  expect(sent).toEqual([ask, ask])
  stop()
})

test('correcting a clock that was ahead delays neither the counters nor the renewal', async () => {
  await store({token: 'a', uuid: '7', LAST_RENEW_TOKEN: String(Date.now())})
  const {sent, start, stop} = await poll()
  // Both last times now lie 60 days ahead. Plain subtraction would give a negative age and hold
  // everything back for as long.
  jest.setSystemTime(Date.now() - 60 * 24 * 60 * MINUTE)
  start()
  await jest.advanceTimersByTimeAsync(0)
  expect(sent).toEqual([ask, ask, renewToken()])
  stop()
})
