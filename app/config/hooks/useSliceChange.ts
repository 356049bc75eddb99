import {useEffectEvent, useLayoutEffect} from 'react'
import type {RootState} from '#/core/store/rootReducer'
import {useAppStore} from './store'

interface Request {
  isFetching: boolean
  error?: unknown
}

/** The changes that most screens wait for, as `counts` of `useSliceChange`. */
export const hasStarted = (now: Request, before: Request) => now.isFetching && !before.isFetching
export const hasEnded = (now: Request, before: Request) => before.isFetching && !now.isFetching
export const hasSucceeded = (now: Request, before: Request) => hasEnded(now, before) && !now.error

/**
 * Tells every change of a slice, also those that come and go between two draws.
 * `counts` judges a change at once; `onChange` hears of it when the actions of the moment are through,
 * so that it finds the whole store up to date and may dispatch.
 */
export function useSliceChange<Key extends keyof RootState>(
  key: Key,
  onChange: (now: RootState[Key], before: RootState[Key]) => void,
  counts: (now: RootState[Key], before: RootState[Key]) => boolean = () => true,
) {
  const store = useAppStore()
  const tell = useEffectEvent(onChange)
  const isCounted = useEffectEvent(counts)

  // A layout effect, because a screen may send its first request in its own effect.
  useLayoutEffect(() => {
    let isMounted = true
    let held = store.getState()[key]
    const stop = store.subscribe(() => {
      const before = held
      const now = store.getState()[key]
      held = now
      if (now !== before && isCounted(now, before)) queueMicrotask(() => isMounted && tell(now, before))
    })
    return () => {
      isMounted = false
      stop()
    }
  }, [store, key])
}
