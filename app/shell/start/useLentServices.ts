/*
 * Builds one object of shared functions and keeps its identity until one of its parts changes.
 */
import {useMemo} from 'react'
import {useAppStore} from '#/app/hooks/store'
import type {AppServices} from '#/app/navigation/appServices'
import {followLink} from '#/app/navigation/webPaths'
import {usePhotoRequirement} from './usePhotoRequirement'

/** The functions that every screen gets from `useAppServices`. */
export function useLentServices(onPressCheckPayFunction: AppServices['onPressCheckPayFunction']): AppServices {
  const store = useAppStore()
  const onCheckPhotoUser = usePhotoRequirement()
  // `followLink` reads the state when it is called, so it sees current values without a new object
  // for each store change.
  return useMemo(
    () => ({onPressCheckPayFunction, onCheckPhotoUser, followLink: address => followLink(address, store.getState())}),
    [onPressCheckPayFunction, onCheckPhotoUser, store],
  )
}
