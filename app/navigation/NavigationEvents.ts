/*
 * Ties a screen's focus and blur events to two optional callbacks for as long as the component is
 * mounted.
 */
import type {NavigationProp, ParamListBase} from '@react-navigation/native'
import {useEffect} from 'react'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'

interface NavigationEventsProps {
  /**
   * Without it nothing is subscribed, and neither callback runs.
   */
  navigation?: Pick<NavigationProp<ParamListBase>, 'addListener'>
  onDidFocus?: () => void
  onDidBlur?: () => void
}

/** Calls back each time a screen gets the focus or loses it. Draws nothing. */
export function NavigationEvents({navigation, ...handlers}: NavigationEventsProps) {
  const latest = useSyncedRef(handlers)
  // `handlers` is a new object on each render, so as a dependency it would subscribe again every
  // time.
  useEffect(() => {
    const stopFocus = navigation?.addListener('focus', () => latest.current.onDidFocus?.())
    const stopBlur = navigation?.addListener('blur', () => latest.current.onDidBlur?.())
    return () => {
      stopFocus?.()
      stopBlur?.()
    }
  }, [navigation, latest])
  return null
}
