import {useState} from 'react'
import {useDispatch} from 'react-redux'
import {appLink, quorisantAppLink} from '#/app/config/appConstants'
import {setItemStorage} from '#/app/config/helpers/phone/storage'
import {useSliceChange} from '#/app/config/hooks/useSliceChange'
import {checkAppQuorisant} from '#/app/i18n/brand'
import {hideUpdateApp} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {links} from '#/platform/links'
import {UpdateVersionModal} from './UpdateVersionModal'

/** Once the service has asked for a newer version it stays in front of everything: this one is about to stop working. */
export function UpdateNotice() {
  const dispatch = useDispatch()
  const [isWanted, setWanted] = useState(false)

  useSliceChange(
    'signin',
    () => {
      setItemStorage('forceUpdate', device.appVersion())
      setWanted(true)
    },
    (now, before) => now.shouldUpdateApp && !before.shouldUpdateApp,
  )

  function openStore() {
    dispatch(hideUpdateApp())
    links.open(checkAppQuorisant() ? quorisantAppLink : appLink).catch(() => {})
  }

  return <UpdateVersionModal visible={isWanted} onDismiss={() => dispatch(hideUpdateApp())} onAccept={openStore} />
}
