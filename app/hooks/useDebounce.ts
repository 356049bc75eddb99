import {useEffect, useState} from 'react'

/** The value, once it has stayed the same for `delay` milliseconds. Until then it is the previous one. */
export function useDebounce<Value>(value: Value, delay: number) {
  const [settled, setSettled] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay)
    return () => clearTimeout(timer)
  }, [value, delay])
  return settled
}
