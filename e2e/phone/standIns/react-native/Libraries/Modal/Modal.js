import {createContext, useContext, useLayoutEffect, useState} from 'react'
import {Platform} from 'react-native'

const Host = jest.requireActual('@react-native/jest-preset/jest/mocks/Modal').default

/** The window, or the dialog around this one, with what it shows over itself. */
const Below = createContext({shows: undefined})

/**
 * An iPhone refuses a dialog whose window already shows one. React Native doesn't try again, so the dialog stays
 * invisible until it is mounted anew.
 */
export default function Modal({visible = true, ...props}) {
  const below = useContext(Below)
  const [own] = useState({shows: undefined})
  const [isRefused, refuse] = useState(false)

  useLayoutEffect(() => {
    if (!visible || Platform.OS !== 'ios') return
    if (below.shows) {
      console.error('An iPhone refused a dialog, because another one was still open')
      refuse(true)
      return () => refuse(false)
    }
    below.shows = own
    return () => {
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
