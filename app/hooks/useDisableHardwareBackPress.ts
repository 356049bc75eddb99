import {NavigationContext} from '@react-navigation/native'
import {useContext, useEffect} from 'react'
import {backButton} from '#/platform/backButton'
import {useSyncedRef} from './useSyncedRef'

/** Prevents Android's back button from leaving the screen. A press runs the callback, if there is one. */
export function useDisableHardwareBackPress(callback?: () => void) {
  const latest = useSyncedRef(callback)
  const navigation = useContext(NavigationContext)
  useEffect(
    () =>
      backButton.add(() => {
        // Screens stay mounted beneath the screens opened from them, which handle the back button themselves.
        if (navigation && !navigation.isFocused()) return false
        latest.current?.()
        return true
      }),
    [latest, navigation],
  )
}
