import {useEffect} from 'react'
import {appControl} from '#/platform/appControl'

/** The root component when the app is started without a screen. */
export function AppFake() {
  useEffect(() => appControl.hideSplash(), [])
  return null
}
