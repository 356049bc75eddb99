import {useEffect} from 'react'
import {useSyncedRef} from './useSyncedRef'

/** Calls back once, after `delay` milliseconds; not at all while the delay is null. A new `subject` starts it anew. */
export function useTimeout(callback: () => void, delay: number | null, subject?: unknown) {
  const latest = useSyncedRef(callback)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject gets the whole time.
  useEffect(() => {
    if (delay === null) return
    const timer = setTimeout(() => latest.current(), delay)
    return () => clearTimeout(timer)
  }, [latest, delay, subject])
}
