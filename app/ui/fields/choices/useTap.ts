import {useCallback} from 'react'
import {useSyncedRef} from '#/app/config/hooks/useSyncedRef'

/** A handler that stays the same function, so that a choice draws two rows again and not all. */
export function useTap<Tapped>(handle: (tapped: Tapped) => void) {
  const latest = useSyncedRef(handle)
  return useCallback((tapped: Tapped) => latest.current(tapped), [latest])
}
