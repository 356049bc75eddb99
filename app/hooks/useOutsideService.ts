import {useCallback} from 'react'
import {useDispatch} from 'react-redux'
import {checkServiceClientOpen} from '#/core/store/actions/support'
import {device} from '#/platform/device'

/**
 * Android sends the app to the background for its camera and its photo library. Call `setStateStatusSomeServices` just
 * before, so that the return doesn't count as a new visit.
 */
export function useOutsideService() {
  const dispatch = useDispatch()
  const setStateStatusSomeServices = useCallback(
    (open: boolean, nameService?: string) => {
      if (device.os === 'android') dispatch(checkServiceClientOpen(open, nameService))
    },
    [dispatch],
  )
  return {setStateStatusSomeServices}
}
