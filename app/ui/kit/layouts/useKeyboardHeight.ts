import {useEffect, useState} from 'react'
import {useWindowDimensions} from 'react-native'
import {keyboard} from '#/platform/keyboard'

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [covered, setHeight] = useState(keyboard.height)
  useEffect(() => {
    const stops = [
      keyboard.onShow(({height}) => setHeight(height)),
      keyboard.onMove(({height}) => setHeight(shown => (shown ? height : 0))),
      keyboard.onHide(() => setHeight(0)),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])
  return covered
}

export const useIsTyping = () => useKeyboardHeight() > 0

/** Below this height a page's head and foot leave too little space between them. */
const LOWEST_PAGE = 360

/** Whether the keyboard leaves a page so little space that its foot has to scroll. */
export function useIsCramped() {
  const covered = useKeyboardHeight()
  const {height} = useWindowDimensions()
  return covered > 0 && height - covered < LOWEST_PAGE
}
