import {runBadNetwork} from './testing/badNetwork'

/** Fails if a message is lost, duplicated or out of order, or a member is signed out. */
export async function benchBadNetwork(seed = String(Date.now())) {
  const {ms, faults} = await runBadNetwork(seed, 500)
  if (faults.length) throw new Error(`With the seed ${seed}: ${faults[0]}`)
  return [{name: `1,000 messages over a bad network, seed ${seed}`, ms, limit: 60_000}]
}
