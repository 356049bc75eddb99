import {createContext, useContext, useLayoutEffect, useRef, useState} from 'react'
import {Platform} from 'react-native'
import {phoneWindow} from '../../../../window'

const Host = jest.requireActual('@react-native/jest-preset/jest/mocks/Modal').default

/** The window, or the dialog around this one, with what it shows over itself. */
const Below = createContext(phoneWindow)

/**
 * An iPhone refuses a dialog whose window already shows something. React Native doesn't try again, so the dialog stays
 * invisible until it is mounted anew, even if the window is free by then. The app does that, but the member has waited:
 * a test allows the error only where nothing could have prevented it.
 */
export default function Modal({visible = true, onShow, ...props}) {
  const below = useContext(Below)
  const [own] = useState({shows: undefined})
  const [isRefused, refuse] = useState(false)
  const report = useRef(onShow)
  report.current = onShow

  useLayoutEffect(() => {
    if (!visible) return
    if (below.shows && Platform.OS === 'ios') {
      console.error('An iPhone refused a dialog, because something else was still open')
      refuse(true)
      return () => refuse(false)
    }
    below.shows = own
    const showing = setTimeout(() => report.current?.())
    return () => {
      clearTimeout(showing)
      below.shows = undefined
    }
  }, [visible, below, own])

  if (isRefused) return null
  return (
    <Below.Provider value={own}>
      <Host {...props} visible={visible} />
    </Below.Provider>
  )
}
