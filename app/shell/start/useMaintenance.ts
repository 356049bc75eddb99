import {CommonActions, NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {interrupt} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {checkMaintenanceAction, clearMaintenanceData} from '#/core/store/actions/appVersion'

const MAINTENANCE = 503

/** Opens the maintenance screen when the service reports a maintenance; during a call, only once the call has ended. */
export function useMaintenance() {
  const store = useAppStore()
  const isClosed = () => store.getState().apiError.error === MAINTENANCE

  const follow = useEffectEvent(() => {
    if (!isClosed() || NavigationService.getCurrentScreen() === 'Maintenance') return
    interrupt(() => {
      // The result of an earlier check would close the screen at once.
      store.dispatch(clearMaintenanceData())
      NavigationService.changePageTracking('Maintenance')
      NavigationService.nestedNavigate(CommonActions.navigate('Maintenance'))
    })
  })
  useSliceChange('apiError', () => follow())

  // By then the service may be open again.
  const afterCall = useEffectEvent(() => isClosed() && store.dispatch(checkMaintenanceAction(false)))

  const container = useContext(NavigationContainerRefContext)
  useEffect(() => {
    let isInCall = false
    const stops = [
      // The service may have reported it before the navigator was ready.
      container?.addListener('ready', () => follow()),
      container?.addListener('state', () => {
        const wasInCall = isInCall
        isInCall = container.getCurrentRoute()?.name === 'Call'
        if (wasInCall && !isInCall) afterCall()
      }),
    ]
    return () => {
      for (const stop of stops) stop?.()
    }
  }, [container])
}
