import {useEffect} from 'react'
import {useSyncedRef} from './useSyncedRef'

/**
 * Runs the callback once, after `delay` milliseconds. Does nothing while the delay is null. A new `subject` restarts
 * it.
 */
export function useTimeout(callback: () => void, delay: number | null, subject?: unknown) {
  const latest = useSyncedRef(callback)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject gets the whole time.
  useEffect(() => {
    if (delay === null) return
    const timer = setTimeout(() => latest.current(), delay)
    return () => clearTimeout(timer)
  }, [latest, delay, subject])
}
