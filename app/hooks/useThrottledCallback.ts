import {useCallback, useRef} from 'react'
import {elapsed} from '#/core/config/elapsed'
import {useSyncedRef} from './useSyncedRef'
import {useUnmountEffect} from './useUnmountEffect'

/**
 * For buttons that navigate or send. In a burst of taps the first acts at once, and the last at the end of the wait,
 * unless the screen has closed by then.
 */
export function useThrottledCallback<Arguments extends unknown[]>(
  callback: (...args: Arguments) => void,
  wait: number,
) {
  const latest = useSyncedRef(callback)
  const {current: throttle} = useRef<{lastRun: number; pending?: ReturnType<typeof setTimeout>}>({lastRun: 0})
  useUnmountEffect(() => clearTimeout(throttle.pending))

  return useCallback(
    (...args: Arguments) => {
      const run = () => {
        throttle.lastRun = Date.now()
        latest.current(...args)
      }
      clearTimeout(throttle.pending)
      const left = wait - elapsed(throttle.lastRun)
      if (left > 0) throttle.pending = setTimeout(run, left)
      else run()
    },
    [latest, throttle, wait],
  )
}
