import {useEffectEvent, useLayoutEffect} from 'react'
import {report} from '#/core/effects/guarded'
import type {RootState} from '#/core/store/rootReducer'
import {useAppStore} from './store'

interface Request {
  isFetching: boolean
  error?: unknown
}

/** The most common changes, to be passed as `counts` to `useSliceChange`. */
export const hasStarted = (now: Request, before: Request) => now.isFetching && !before.isFetching
export const hasEnded = (now: Request, before: Request) => before.isFetching && !now.isFetching
export const hasSucceeded = (now: Request, before: Request) => hasEnded(now, before) && !now.error
/** For requests that may pass one that hangs: also a success that comes after that of a later request. */
export const hasNewData = (now: {data: unknown}, before: {data: unknown}) =>
  Boolean(now.data) && now.data !== before.data

/** No `Rescue` catches an error outside of drawing. On a phone it would end the app. */
function attempt<Result>(key: string, listener: () => Result) {
  try {
    return listener()
  } catch (fault) {
    report(`of a screen at a change of "${key}"`, fault)
    return undefined
  }
}

/**
 * Calls `onChange` at every change of a slice, also if React renders only once for several changes. `counts` is called
 * at once, and decides whether a change is reported. `onChange` is called after all actions of the same tick, so it
 * sees the complete new state and may dispatch.
 */
export function useSliceChange<Key extends keyof RootState>(
  key: Key,
  onChange: (now: RootState[Key], before: RootState[Key]) => void,
  counts: (now: RootState[Key], before: RootState[Key]) => boolean = () => true,
) {
  const store = useAppStore()
  const tell = useEffectEvent(onChange)
  const isCounted = useEffectEvent(counts)

  // A layout effect runs before the effects in which a screen may send its first request.
  useLayoutEffect(() => {
    let isMounted = true
    let held = store.getState()[key]
    const stop = store.subscribe(() => {
      const before = held
      const now = store.getState()[key]
      held = now
      if (now === before || !attempt(key, () => isCounted(now, before))) return
      queueMicrotask(() => isMounted && attempt(key, () => tell(now, before)))
    })
    return () => {
      isMounted = false
      stop()
    }
  }, [store, key])
}
