import {useMemo} from 'react'
import {useAppStore} from '#/app/config/hooks/store'
import {type AppServices, useAppServices} from '#/app/navigation/appServices'
import {followLink} from '#/app/navigation/webPaths'
import {usePhotoRequirement} from './usePhotoRequirement'

/** What every screen gets from `useAppServices`. */
export function useLentServices(): AppServices {
  const store = useAppStore()
  const defaults = useAppServices()
  const onCheckPhotoUser = usePhotoRequirement()
  return useMemo(
    () => ({...defaults, onCheckPhotoUser, followLink: address => followLink(address, store.getState())}),
    [defaults, onCheckPhotoUser, store],
  )
}
