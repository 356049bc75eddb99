import {useEffect} from 'react'
import {useSyncedRef} from './useSyncedRef'

/** Calls back every `delay` milliseconds; not at all while the delay is null. */
export function useInterval(callback: () => void, delay: number | null) {
  const latest = useSyncedRef(callback)
  useEffect(() => {
    if (delay === null) return
    const timer = setInterval(() => latest.current(), delay)
    return () => clearInterval(timer)
  }, [latest, delay])
}
