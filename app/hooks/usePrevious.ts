import {useEffect, useRef} from 'react'

/**
 * The value of the previous render. Don't use it to follow requests: React may render once for several changes of the
 * store. `useRequestOutcome` sees all of them.
 */
export function usePrevious<Value>(value: Value) {
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  return previous.current
}
