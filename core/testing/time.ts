afterEach(() => jest.restoreAllMocks())

/**
 * Every wait of exactly `time` milliseconds is over at once, or after `instead`, until the end of the test. All other
 * timers are real: under a clock of the test's own, the lines to the service would never end.
 */
export function shortenWaits(time: number, instead = 1) {
  const startTimer = setTimeout
  const start = (run: () => void, wait?: number) => startTimer(run, wait === time ? instead : wait)
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(start as typeof setTimeout)
}
