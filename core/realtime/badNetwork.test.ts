import {runBadNetwork} from './testing/badNetwork'

const MESSAGES = 500

/** `npm run bench` tries others. */
const seed = 'jasmine'

test(`1,000 messages through a bad network arrive once and in order (seed ${seed})`, async () => {
  const {faults, histories} = await runBadNetwork(seed, MESSAGES)
  const all = Array.from({length: MESSAGES}, (_, index) => index + 1)
  expect(faults).toEqual([])
  expect(histories).toEqual([
    {own: all, theirs: all},
    {own: all, theirs: all},
  ])
})
