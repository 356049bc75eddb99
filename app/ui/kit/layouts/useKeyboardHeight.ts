import {useEffect, useState} from 'react'
import {useWindowDimensions} from 'react-native'
import {keyboard} from '#/platform/keyboard'

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(keyboard.height)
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

export const useIsTyping = () => useKeyboardHeight() > 0

/** Below this a page's head and foot leave too little between them. */
const LOWEST_PAGE = 360

/** Whether the keyboard leaves a page so little room that its foot has to give way. */
export function useIsCramped() {
  const covered = useKeyboardHeight()
  const {height} = useWindowDimensions()
  return covered > 0 && height - covered < LOWEST_PAGE
}
