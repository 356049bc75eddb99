import {runBadNetwork} from './testing/badNetwork'

/** `npm run bench` takes another one each time. */
const seed = process.env.SEED ?? 'a tunnel near Lyon'

test(`1,000 messages over a bad network arrive once and in order on both devices of each member (seed: ${seed})`, async () => {
  const {faults, troubles} = await runBadNetwork(seed, 500)
  expect(faults).toEqual([])
  expect(troubles.cut).toBeGreaterThan(0)
})
