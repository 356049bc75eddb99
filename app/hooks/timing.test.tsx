/*
 * These tests drive the small hooks for time and app events with Jest's fake clock, so no test
 * really waits. Each one renders a hook, moves the clock or a platform control, and reads what the
 * callbacks recorded in a local array or counter. The controls of the app state and the back
 * button stand in for the phone, and most tests also unmount the hook to check that nothing fires
 * afterwards.
 */
import {act, renderHook} from '@testing-library/react'
import {controls as app} from '#/platform/appState'
import {controls as backButton} from '#/platform/backButton'
import {useDebounce} from './useDebounce'
import {useDisableHardwareBackPress} from './useDisableHardwareBackPress'
import {useInterval} from './useInterval'
import {useOnForegroundBackground} from './useOnForegroundBackground'
import {usePrevious} from './usePrevious'
import {useThrottledCallback} from './useThrottledCallback'
import {useTimeout} from './useTimeout'
import {useTimer} from './useTimer'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * Timers may set React state, so the clock moves inside `act`: the hook has rendered again before
 * the next assertion.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds))

test('in a burst of taps the first acts at once, and the last at the end of the wait', () => {
  const taps: string[] = []
  const {result, rerender, unmount} = renderHook(
    ({screen}) => useThrottledCallback((tap: number) => taps.push(`${screen} ${tap}`), 500),
    {initialProps: {screen: 'first'}},
  )
  for (const tap of [1, 2, 3]) result.current(tap)
  expect(taps).toEqual(['first 1'])
  rerender({screen: 'second'})
  // One millisecond short of the wait. The render in between changes the callback, and the delayed
  // tap must use the new one: "second 3".
  pass(499)
  expect(taps).toHaveLength(1)
  pass(1)
  expect(taps).toEqual(['first 1', 'second 3'])

  // A full wait after the delayed tap, so tap 4 acts at once. Tap 5 is still pending at the
  // unmount and gets lost.
  pass(500)
  result.current(4)
  result.current(5)
  unmount()
  pass(500)
  expect(taps).toEqual(['first 1', 'second 3', 'second 4'])
})

test('a tap acts at once after the clock was set back', () => {
  let taps = 0
  const {result} = renderHook(() => useThrottledCallback(() => taps++, 500))
  result.current()
  // An hour back. A plain "now minus last tap" would be negative here, and would block taps until
  // the clock caught up.
  jest.setSystemTime(Date.now() - 3_600_000)
  result.current()
  expect(taps).toBe(2)
})

test('a debounced text changes once the typing pauses', () => {
  const {result, rerender} = renderHook(({typed}) => [useDebounce(typed, 500), usePrevious(typed)], {
    initialProps: {typed: ''},
  })
  // Each text comes 300 ms after the one before, which restarts the 500 ms. At the end only 300 ms
  // have passed since "ami", so 200 more settle it.
  for (const typed of ['a', 'am', 'ami']) {
    rerender({typed})
    pass(300)
  }
  expect(result.current).toEqual(['', 'am'])
  pass(200)
  // Only the first value is compared, because the render that settles the text also moves
  // `usePrevious` on to "ami".
  expect(result.current[0]).toBe('ami')
})

test('an interval stops when its delay is null', () => {
  let count = 0
  const {rerender} = renderHook(({delay}) => useInterval(() => count++, delay), {
    initialProps: {delay: 1000 as number | null},
  })
  pass(3000)
  rerender({delay: null})
  pass(3000)
  expect(count).toBe(3)
})

test('a screen is notified once when the app leaves the foreground, and once when it returns', () => {
  const heard: string[] = []
  const {result, unmount} = renderHook(() =>
    useOnForegroundBackground(
      () => heard.push('front'),
      () => heard.push('back'),
    ),
  )
  // Only steps from or to "active" count: "inactive" gives back, the next two give nothing,
  // "active" gives front, and the last "background" gives back.
  for (const state of ['inactive', 'background', 'inactive', 'active', 'background'] as const) {
    act(() => app.becomes(state))
  }
  expect(heard).toEqual(['back', 'front', 'back'])
  expect(result.current.visible).toBe('background')
  unmount()
  app.becomes('active')
  expect(heard).toHaveLength(3)
})

test('the back button only runs the callback while the screen is open', () => {
  let presses = 0
  const {unmount} = renderHook(() => useDisableHardwareBackPress(() => presses++))
  // `press` returns whether a handler took the press. The array is evaluated from left to right,
  // so `presses` is read after it.
  expect([backButton.press(), presses]).toEqual([true, 1])
  unmount()
  expect([backButton.press(), presses]).toEqual([false, 1])
})

test('a timeout restarts for a new subject, runs once, and needs a delay', () => {
  const ended: string[] = []
  const {rerender} = renderHook(({subject, delay}) => useTimeout(() => ended.push(subject), delay, subject), {
    initialProps: {subject: 'first', delay: 1000 as number | null},
  })
  pass(900)
  rerender({subject: 'second', delay: 1000})
  // 1800 ms in all, but only 900 since the subject changed, so neither timeout has ended.
  pass(900)
  expect(ended).toEqual([])
  pass(3000)
  rerender({subject: 'third', delay: null})
  pass(3000)
  expect(ended).toEqual(['second'])
})

test('starting a timer again cancels its previous start, and closing the screen cancels both', () => {
  const ran: string[] = []
  const {result, unmount} = renderHook(useTimer)
  for (const name of ['replaced', 'kept']) result.current.start(500, () => ran.push(name))
  pass(500)
  result.current.start(500, () => ran.push('too late'))
  unmount()
  pass(500)
  expect(ran).toEqual(['kept'])
})
