import {benchModels} from '#/core/model/bench'
import {benchBadNetwork} from '#/core/realtime/bench'
import {benchStore} from '#/core/store/bench'
import {benchStart} from '#/e2e/bench'
import {benchConversation} from '#/e2e/conversationBench'
import {benchFeed} from '#/e2e/feedBench'
import {benchFields} from '#/e2e/fieldsBench'
import {benchService} from '#/service/bench'

/** Measures what members and tests would feel, and fails when something has become too slow. */
async function bench() {
  const results: {name: string; ms: number; limit: number; unit?: string}[] = [
    ...benchModels(),
    ...benchStore(),
    ...(await benchService()),
    ...(await benchStart()),
    ...(await benchFields()),
    ...(await benchConversation()),
    ...(await benchFeed()),
    ...(await benchBadNetwork()),
  ]
  for (const {name, ms, limit, unit = 'ms'} of results) {
    console.log(
      `${ms > limit ? 'SLOW' : 'ok  '}  ${ms.toFixed(2).padStart(8)} ${unit.padEnd(2)} of ${String(limit).padStart(5)}  ${name}`,
    )
  }
  process.exit(results.some(({ms, limit}) => ms > limit) ? 1 : 0)
}

bench()
