import {useEffect} from 'react'
import {useSyncedRef} from './useSyncedRef'

/** Runs the callback when the screen closes. */
export function useUnmountEffect(callback: () => void) {
  const latest = useSyncedRef(callback)
  useEffect(() => () => latest.current(), [latest])
}
