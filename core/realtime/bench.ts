import {runBadNetwork} from './testing/badNetwork'

const MESSAGES = 500
const LIMIT_MS = 60_000

/** How long two members need for 1,000 messages through a bad network. A fault ends the bench. */
export async function benchBadNetwork(seed: string) {
  const {faults, histories, seconds} = await runBadNetwork(seed, MESSAGES)
  const isWhole = histories.every(({own, theirs}) => own.length === MESSAGES && theirs.length === MESSAGES)
  if (faults.length || !isWhole) throw new Error(`Bad network, seed ${seed}: ${faults[0] ?? 'messages are missing'}`)
  return [{name: `1,000 messages through a bad network (seed ${seed})`, ms: seconds * 1000, limit: LIMIT_MS}]
}
