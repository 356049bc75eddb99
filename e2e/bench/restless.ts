import {spawnSync} from 'node:child_process'
import {root} from './production'

/** For each of the journey's phones. */
const STEPS = 1000

/** The restless finger's journey, long and from a new seed, which it prints. */
export function benchRestless() {
  const SEED = process.env.SEED ?? Date.now().toString(36)
  const {status} = spawnSync(process.execPath, [require.resolve('jest/bin/jest'), 'e2e/restless.journey.ts'], {
    cwd: root,
    stdio: 'inherit',
    env: {...process.env, SEED, STEPS: String(STEPS)},
  })
  return [{name: `runs of a restless finger that met a fault (SEED=${SEED})`, ms: status ? 1 : 0, limit: 0, unit: ''}]
}
