import {useState} from 'react'
import {useUnmountEffect} from './useUnmountEffect'

function createTimer() {
  let running: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(running)
  return {
    stop,
    start(milliseconds: number, run: () => void) {
      stop()
      running = setTimeout(run, milliseconds)
    },
  }
}

/** One timer that ends with its screen. Unlike with `useAfter`, each start calls off the one before. */
export function useTimer() {
  const [timer] = useState(createTimer)
  useUnmountEffect(timer.stop)
  return timer
}
