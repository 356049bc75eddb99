import {useEffect, useEffectEvent} from 'react'
import {useDispatch} from 'react-redux'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {selectIsBoosted} from '#/app/ui/boost/boostRules'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearCheckServiceClientOpen} from '#/core/store/actions/support'
import {appControl} from '#/platform/appControl'
import {type AppStateName, appState} from '#/platform/appState'
import {useReloadApp} from './useSessionChanges'

const OUTSIDE_APP_MS = 1000
const RELOAD_MS = 10_000

const ignore = () => {}

/** Whether a push requested this while the app was in the background. Reading it also clears it. */
async function isAsked(key: DeviceKey) {
  if ((await getItemStorage(key)) !== 'true') return false
  removeItemStorage(key)
  return true
}

/** Updates the app when it returns to the foreground. */
export function useReturnToForeground(onReturn: () => void) {
  const dispatch = useDispatch()
  const store = useAppStore()
  const after = useAfter()
  const reloadApp = useReloadApp()

  const comeBack = useEffectEvent(async () => {
    const {checkServiceClientOpen, sharedInfo} = store.getState()
    appControl.setBadge(0).catch(ignore)
    onReturn()
    // The member returns from the camera or the store, which had covered the app.
    if (checkServiceClientOpen.open) after(OUTSIDE_APP_MS, () => dispatch(clearCheckServiceClientOpen()))
    // A boost may have ended in the meantime.
    const isOutdated = selectIsBoosted(store.getState())
    if (sharedInfo.uuid && ((await isAsked('shouldFetchMyProfile')) || isOutdated))
      dispatch(getMyProfile(sharedInfo.uuid))
    if (await isAsked('shouldReloadApp')) reloadApp(RELOAD_MS)
  })

  useEffect(() => {
    let last: AppStateName = appState.current()
    return appState.onChange(state => {
      const wasAway = last !== 'active'
      last = state
      setItemStorage('RN_APP_STATE', state)
      if (wasAway && state === 'active') comeBack()
    })
  }, [])
}
