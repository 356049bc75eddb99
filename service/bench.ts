/*
 * Measures the local service in two ways: how long its slowest reply takes under a steady load,
 * and how long a start takes. One signed-in member sends the same mix of reads in five rounds to a
 * single service, which is stopped before the starts are timed. Both results are the best run,
 * returned with the limit that belongs to it.
 */
import {startService} from './index'
import {signIn} from './testing'

const PER_SECOND = 200

const reads = [
  ['/api/v4/users/recommend', {start: 0, size: 10}],
  ['/api/v4/notification', {start: 0, size: 20, timelimit: 0, filter: '', format: 'v4', nonread: 'true'}],
  ['/api/v4/invitation/list', {start: 0, size: 20, filter: ''}],
  ['/api/v4/account/statistic', {frontend: 3}],
  ['/api/v4/profile/2001', {v: 2}],
] as const

type Member = Awaited<ReturnType<typeof signIn>>

/** Sends evenly spaced requests for a second. Returns how long the slowest reply took. */
async function slowestReply(member: Member) {
  const start = performance.now()
  const times: Promise<number>[] = []
  for (let sent = 0; sent < PER_SECOND; sent += 1) {
    // Counted from the start of the round, so that delays of the timer don't add up: request 50 is
    // due after 250 ms. A request that is already late goes out at once.
    const wait = start + (sent * 1000) / PER_SECOND - performance.now()
    if (wait > 0) await new Promise(resolve => setTimeout(resolve, wait))
    const [path, query] = reads[sent % reads.length]!
    const begun = performance.now()
    // Not awaited here, so a slow reply doesn't hold back the requests after it.
    times.push(member.get(path, {query}).then(() => performance.now() - begun))
  }
  return Math.max(...(await Promise.all(times)))
}

/** Best of several rounds, since the first one still compiles and other programs want the processor too. */
export async function benchService() {
  const service = await startService({log: () => {}})
  const amina = await signIn(service, 'amina')
  const rounds: number[] = []
  for (let round = 0; round < 5; round += 1) rounds.push(await slowestReply(amina))
  await service.stop()

  const starts: number[] = []
  for (let count = 0; count < 20; count += 1) {
    const begun = performance.now()
    const another = await startService()
    starts.push(performance.now() - begun)
    await another.stop()
  }
  return [
    {name: `local service: slowest of ${PER_SECOND} replies in a second`, ms: Math.min(...rounds), limit: 50},
    {name: 'local service: one start', ms: Math.min(...starts), limit: 20},
  ]
}
