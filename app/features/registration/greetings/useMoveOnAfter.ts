import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'
import {useSyncedRef} from '#/app/hooks/appHooks'

/**
 * For a screen without a button. The time runs only while the screen is on top, and restarts when the member returns to
 * it.
 */
export function useMoveOnAfter(milliseconds: number, moveOn: () => void) {
  const latest = useSyncedRef(moveOn)
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => latest.current(), milliseconds)
      return () => clearTimeout(timer)
    }, [milliseconds, latest]),
  )
}
