afterEach(() => jest.restoreAllMocks())

/**
 * Until the end of the test, every timer of exactly `time` milliseconds ends at once, or after `instead`. All other
 * timers are real: with fake timers, the connections to the service would never end.
 */
export function shortenWaits(time: number, instead = 1) {
  const startTimer = setTimeout
  const start = (run: () => void, wait?: number) => startTimer(run, wait === time ? instead : wait)
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(start as typeof setTimeout)
}
