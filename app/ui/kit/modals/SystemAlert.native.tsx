/*
 * Renders nothing itself: an effect opens a native alert each time `visible` turns true, and
 * turning it false doesn't close one.
 */
import {useEffect, useEffectEvent} from 'react'
import {Alert} from 'react-native'
import type {SystemAlertProps} from './SystemAlert'

/** The phone's own alert. */
export function SystemAlert({visible, title, message, onPress}: SystemAlertProps) {
  const show = useEffectEvent(() => Alert.alert(title, message, [{text: 'OK', onPress}], {cancelable: false}))
  useEffect(() => {
    if (visible) show()
  }, [visible])
  return null
}
