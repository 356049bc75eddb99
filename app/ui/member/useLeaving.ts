import {useEffect, useEffectEvent} from 'react'
import {useIsReporting} from './ReportForm'

/**
 * Calls `leave` once the member whom the screen is about is gone, but never while a report is being written: otherwise
 * they could escape it.
 */
export function useLeaving(isGone: boolean, leave: () => void) {
  const isReporting = useIsReporting()
  const isDue = isGone && !isReporting
  const onDue = useEffectEvent(leave)
  useEffect(() => {
    if (isDue) onDue()
  }, [isDue])
}
