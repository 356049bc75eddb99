import {CommonActions, NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'
import {useAppStore} from '#/app/config/hooks/store'
import {useSliceChange} from '#/app/config/hooks/useSliceChange'
import {closeDialogs} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {clearMaintenanceData} from '#/core/store/actions/appVersion'
import type {RootState} from '#/core/store/rootReducer'

const MAINTENANCE = 503

/** Leads to the maintenance screen as soon as the service says that it is closed. */
export function useMaintenance() {
  const store = useAppStore()

  const follow = useEffectEvent(({error}: RootState['apiError']) => {
    if (error !== MAINTENANCE || NavigationService.getCurrentScreen() === 'Maintenance') return
    // The answer to an earlier check would lead straight back.
    store.dispatch(clearMaintenanceData())
    closeDialogs()
    NavigationService.changePageTracking('Maintenance')
    NavigationService.nestedNavigate(CommonActions.navigate('Maintenance'))
  })
  useSliceChange('apiError', now => follow(now))

  // The service may have said so before there was a navigator to follow.
  const container = useContext(NavigationContainerRefContext)
  useEffect(() => container?.addListener('ready', () => follow(store.getState().apiError)), [container, store])
}
