import {useId, useLayoutEffect, useSyncExternalStore} from 'react'
import {listeners} from '#/platform/listeners'

/**
 * Several notifiers and outlets can be mounted, listed here from oldest to newest. The newest notifier takes the news,
 * so that nothing is counted or shown twice. The newest outlet lies above the others, and draws the banner.
 */
const ranks = {notifiers: [] as string[], outlets: [] as string[]}
const changes = listeners<[]>()

export const hasNotifier = () => ranks.notifiers.length > 0

/** Whether a component is the oldest or the newest of its kind. */
export function useRank(kind: keyof typeof ranks) {
  const id = useId()
  const mounted = ranks[kind]
  useLayoutEffect(() => {
    mounted.push(id)
    changes.tell()
    return () => {
      mounted.splice(mounted.indexOf(id), 1)
      changes.tell()
    }
  }, [id, mounted])
  /** For callbacks, which may run before the next render. */
  const isNewestNow = () => mounted.at(-1) === id
  return {
    isOldest: useSyncExternalStore(changes.add, () => mounted[0] === id),
    isNewest: useSyncExternalStore(changes.add, isNewestNow),
    isNewestNow,
  }
}
