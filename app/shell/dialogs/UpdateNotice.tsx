import {useEffect, useState} from 'react'
import {useDispatch} from 'react-redux'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {versionCompare} from '#/app/helpers/phone/versionCompare'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {useInterruption} from '#/app/navigation/interrupt'
import {hideUpdateApp} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {openStorePage} from './storePage'
import {UpdateVersionModal} from './UpdateVersionModal'

/**
 * Covers the app, also after a restart, once the service has required a newer version. It closes when that version is
 * installed, or when the service no longer requires it. A call is never covered.
 */
export function UpdateNotice() {
  const dispatch = useDispatch()
  const [isWanted, setWanted] = useState(false)

  function demand() {
    setItemStorage('forceUpdate', device.appVersion())
    setWanted(true)
  }

  useEffect(() => {
    getItemStorage('forceUpdate').then(refused => {
      if (!refused) return
      if (versionCompare(device.appVersion(), refused) === 1) removeItemStorage('forceUpdate')
      else setWanted(true)
    })
  }, [])

  useSliceChange('signin', demand, (now, before) => now.shouldUpdateApp && !before.shouldUpdateApp)
  useSliceChange(
    'renewToken',
    ({data}) => {
      if (data?.showUpdateApp) return demand()
      removeItemStorage('forceUpdate')
      setWanted(false)
    },
    (now, before) => hasSucceeded(now, before) && Boolean(now.data) && !now.data?.fraud,
  )

  function openStore() {
    dispatch(hideUpdateApp())
    openStorePage()
  }

  const isShown = useInterruption(isWanted)
  return <UpdateVersionModal visible={isShown} onDismiss={() => dispatch(hideUpdateApp())} onAccept={openStore} />
}
