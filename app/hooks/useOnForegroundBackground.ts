import {useEffect, useRef, useState} from 'react'
import {appState} from '#/platform/appState'
import {useSyncedRef} from './useSyncedRef'

/** Calls back when the app enters the foreground and when it leaves it. `visible` is the current state of the app. */
export function useOnForegroundBackground(onForeground?: () => void, onBackground?: () => void) {
  const [visible, setVisible] = useState(appState.current)
  const last = useRef(visible)
  const latest = useSyncedRef({onForeground, onBackground})

  useEffect(
    () =>
      appState.onChange(state => {
        const wasActive = last.current === 'active'
        last.current = state
        if (!wasActive && state === 'active') latest.current.onForeground?.()
        if (wasActive && state !== 'active') latest.current.onBackground?.()
        setVisible(state)
      }),
    [latest],
  )
  return {visible}
}
