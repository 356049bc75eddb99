import {useEffect, useRef} from 'react'

/**
 * The value of the previous render. Not for following requests: React may draw once for several changes of the store,
 * and `useRequestOutcome` sees them all.
 */
export function usePrevious<Value>(value: Value) {
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  return previous.current
}
