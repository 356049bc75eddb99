import {useRef} from 'react'
import {useSyncedRef} from '#/app/hooks/appHooks'

/** In milliseconds after the last key. */
const IDLE = 2000

/** Tells the partner once when the member begins to type, and once when they stop, even after they have left the screen. */
export function useTypingSignal(onTyping: (isTyping: boolean) => void) {
  const tell = useSyncedRef(onTyping)
  const typingIdleTimer = useRef<ReturnType<typeof setTimeout>>(undefined)

  /** After this, the next key counts as the beginning of a new text. */
  function reset() {
    clearTimeout(typingIdleTimer.current)
    typingIdleTimer.current = undefined
  }

  function onKey() {
    if (!typingIdleTimer.current) onTyping(true)
    reset()
    typingIdleTimer.current = setTimeout(() => {
      reset()
      tell.current(false)
    }, IDLE)
  }

  return {onKey, reset}
}
