import {useEffect, useState} from 'react'
import {keyboard} from '#/platform/keyboard'

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0)
  useEffect(() => {
    const stops = [
      keyboard.onShow(({end}) => setHeight(end.height)),
      keyboard.onMove(({end}) => setHeight(shown => (shown ? end.height : 0))),
      keyboard.onHide(() => setHeight(0)),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])
  return height
}
