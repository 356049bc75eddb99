import {useEffect} from 'react'
import {useSyncedRef} from './useSyncedRef'

/** Runs the callback every `delay` milliseconds. Does nothing while the delay is null. */
export function useInterval(callback: () => void, delay: number | null) {
  const latest = useSyncedRef(callback)
  useEffect(() => {
    if (delay === null) return
    const timer = setInterval(() => latest.current(), delay)
    return () => clearInterval(timer)
  }, [latest, delay])
}
