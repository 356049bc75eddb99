/*
 * Runs the benches whose keys stand on the command line, or the whole table if there are none, one
 * after another. Each hands back figures with their limits, which become printed lines and, at the
 * end, an exit code of 0 or 1.
 */
import {benchModels} from '#/core/model/bench'
import {benchBadNetwork} from '#/core/realtime/bench'
import {benchStore} from '#/core/store/bench'
import {benchConversation} from '#/e2e/bench/conversation'
import {benchFeed} from '#/e2e/bench/feed'
import {benchFields} from '#/e2e/bench/fields'
import {benchRestless} from '#/e2e/bench/restless'
import {benchScreens} from '#/e2e/bench/screens'
import {benchStart} from '#/e2e/bench/start'
import {benchService} from '#/service/bench'

interface Result {
  name: string
  ms: number
  /**
   * The highest figure that still passes: with a limit of 50, 50 is "ok" and 51 is "SLOW".
   */
  limit: number
  unit?: string
}

const benches: Record<string, () => Result[] | Promise<Result[]>> = {
  models: benchModels,
  store: benchStore,
  service: benchService,
  start: benchStart,
  screens: benchScreens,
  fields: benchFields,
  conversation: benchConversation,
  feed: benchFeed,
  network: benchBadNetwork,
  restless: benchRestless,
}

/** Measures what members and tests would feel, and fails when something has become too slow. */
async function bench(wanted: string[]) {
  let isSlow = false
  for (const key of wanted.length ? wanted : Object.keys(benches)) {
    // A key is checked only when its turn comes, so benches named before a wrong one have already
    // run.
    if (!benches[key]) throw new Error(`There is no bench "${key}", but these: ${Object.keys(benches).join(', ')}`)
    for (const {name, ms, limit, unit = 'ms'} of await benches[key]()) {
      isSlow ||= ms > limit
      console.log(
        `${ms > limit ? 'SLOW' : 'ok  '}  ${ms.toFixed(2).padStart(8)} ${unit.padEnd(2)} of ${String(limit).padStart(5)}  ${name}`,
      )
    }
  }
  process.exit(isSlow ? 1 : 0)
}

bench(process.argv.slice(2))
