import {useEffect} from 'react'
import {appControl} from '#/platform/appControl'

/** The root of a start without a screen. */
export function AppFake() {
  useEffect(() => appControl.hideSplash(), [])
  return null
}
