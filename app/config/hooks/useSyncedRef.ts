import {useRef} from 'react'

/** Holds the value of the latest render, for listeners and timers that outlive the render that made them. */
export function useSyncedRef<Value>(value: Value): {readonly current: Value} {
  const ref = useRef(value)
  ref.current = value
  return ref
}
