import {useCallback, useRef} from 'react'
import {useUnmountEffect} from './useUnmountEffect'

/** Returns a function that runs a callback after a number of milliseconds, unless the screen has closed by then. */
export function useAfter() {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>()).current
  useUnmountEffect(() => timers.forEach(clearTimeout))
  return useCallback(
    (milliseconds: number, run: () => void) => {
      const timer = setTimeout(() => {
        timers.delete(timer)
        run()
      }, milliseconds)
      timers.add(timer)
    },
    [timers],
  )
}
