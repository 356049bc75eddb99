import {useEffect, useState} from 'react'
import {appState} from '#/platform/appState'
import {isHeadless} from '#/platform/vendors/push.native'
import {App} from './App'
import {AppFake} from './AppFake'

/** A push can start the app without a screen. Nothing is rendered then until the member opens the app. */
export function HeadlessCheck() {
  const [isHidden, setHidden] = useState<boolean>()

  useEffect(() => {
    isHeadless().then(answer => setHidden(known => known ?? (answer && appState.current() === 'background')))
    return appState.onChange(state => {
      if (state !== 'background') setHidden(false)
    })
  }, [])

  if (isHidden === undefined) return null
  return isHidden ? <AppFake /> : <App />
}
