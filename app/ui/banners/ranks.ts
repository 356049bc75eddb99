import {useId, useLayoutEffect, useSyncExternalStore} from 'react'
import {listeners} from '#/platform/listeners'

/**
 * Of each kind several can be mounted, oldest first. The newest notifier takes the news, so that nothing is counted or
 * shown twice; the newest outlet lies on top of the others, and draws the banner.
 */
const ranks = {notifiers: [] as string[], outlets: [] as string[]}
const changes = listeners<[]>()

export const hasNotifier = () => ranks.notifiers.length > 0

/** Where a component stands among those of its kind. */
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
  /** For callbacks, which may run before the next draw. */
  const isNewestNow = () => mounted.at(-1) === id
  return {
    isOldest: useSyncExternalStore(changes.add, () => mounted[0] === id),
    isNewest: useSyncExternalStore(changes.add, isNewestNow),
    isNewestNow,
  }
}
