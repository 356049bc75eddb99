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

/** A timer that stops when its screen closes. Unlike with `useAfter`, each start cancels the previous one. */
export function useTimer() {
  const [timer] = useState(createTimer)
  useUnmountEffect(timer.stop)
  return timer
}
