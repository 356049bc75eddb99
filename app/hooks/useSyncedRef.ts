import {useRef} from 'react'

/** A ref with the value of the latest render, for listeners and timers that were created in an earlier one. */
export function useSyncedRef<Value>(value: Value): {readonly current: Value} {
  const ref = useRef(value)
  ref.current = value
  return ref
}
