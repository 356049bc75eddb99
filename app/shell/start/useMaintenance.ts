import {CommonActions, NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {closeDialogs} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {clearMaintenanceData} from '#/core/store/actions/appVersion'
import type {RootState} from '#/core/store/rootReducer'

const MAINTENANCE = 503

/** Opens the maintenance screen as soon as the service reports a maintenance. */
export function useMaintenance() {
  const store = useAppStore()

  const follow = useEffectEvent(({error}: RootState['apiError']) => {
    if (error !== MAINTENANCE || NavigationService.getCurrentScreen() === 'Maintenance') return
    // The result of an earlier check would close the screen at once.
    store.dispatch(clearMaintenanceData())
    closeDialogs()
    NavigationService.changePageTracking('Maintenance')
    NavigationService.nestedNavigate(CommonActions.navigate('Maintenance'))
  })
  useSliceChange('apiError', now => follow(now))

  // The service may have reported it before the navigator was ready.
  const container = useContext(NavigationContainerRefContext)
  useEffect(() => container?.addListener('ready', () => follow(store.getState().apiError)), [container, store])
}
