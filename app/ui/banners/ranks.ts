import {useId, useLayoutEffect, useSyncExternalStore} from 'react'

/**
 * Of each kind several can be mounted, oldest first. The newest notifier takes the news, so that nothing is counted or
 * shown twice; the newest outlet lies on top of the others, and draws the banner.
 */
const ranks = {notifiers: [] as string[], outlets: [] as string[]}
const listeners = new Set<() => void>()

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function tell() {
  for (const listener of [...listeners]) listener()
}

export const hasNotifier = () => ranks.notifiers.length > 0

/** Where a component stands among those of its kind. */
export function useRank(kind: keyof typeof ranks) {
  const id = useId()
  const mounted = ranks[kind]
  useLayoutEffect(() => {
    mounted.push(id)
    tell()
    return () => {
      mounted.splice(mounted.indexOf(id), 1)
      tell()
    }
  }, [id, mounted])
  /** For callbacks, which may run before the next draw. */
  const isNewestNow = () => mounted.at(-1) === id
  return {
    isOldest: useSyncExternalStore(subscribe, () => mounted[0] === id),
    isNewest: useSyncExternalStore(subscribe, isNewestNow),
    isNewestNow,
  }
}
