import {keyValueStore} from './storage/keyValueStore'

const KEY = 'ownRestart'

let answer: Promise<boolean> | undefined

async function takeNote() {
  const isNoted = Boolean(await keyValueStore.getItem(KEY).catch(() => null))
  if (isNoted) await keyValueStore.removeItem(KEY).catch(() => {})
  return isNoted
}

/**
 * Whether the app has restarted itself. The system then still names the link or push that had opened the app, which has
 * followed it already.
 */
export const ownRestart = {
  /** To be called just before the restart. */
  note: () => keyValueStore.setItem(KEY, 'true').catch(() => {}),
  happened() {
    answer ??= takeNote()
    return answer
  },
}
