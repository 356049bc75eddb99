/*
 * Runs messages over a simulated bad network and expects no faults, with the seed in the test's
 * name.
 */
import {runBadNetwork} from './testing/badNetwork'

/** `npm run bench` uses a new seed each time. */
const seed = process.env.SEED ?? 'a tunnel near Lyon'

test.each([
  ['1,000 messages over a bad network arrive once and in order', 500, false],
  ['on both devices of each member all messages are there, once and in order', 250, true],
])(`%s (seed: ${seed})`, async (_, count, haveSecond) => {
  const {faults, troubles} = await runBadNetwork(seed, count, haveSecond)
  expect(faults).toEqual([])
  // Without a cut, the run would say nothing about broken connections.
  expect(troubles.cut).toBeGreaterThan(0)
})
