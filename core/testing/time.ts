afterEach(() => jest.restoreAllMocks())

/**
 * Every wait of exactly `time` milliseconds is over at once, until the end of the test. All other timers are real:
 * under a clock of the test's own, the lines to the service would never end.
 */
export function shortenWaits(time: number) {
  const startTimer = setTimeout
  const start = (run: () => void, wait?: number) => startTimer(run, wait === time ? 1 : wait)
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(start as typeof setTimeout)
}
