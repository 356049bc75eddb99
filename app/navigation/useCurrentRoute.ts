import {NavigationContainerRefContext} from '@react-navigation/native'
import {useCallback, useContext, useSyncExternalStore} from 'react'

/** The name of the focused route, for components outside the screens. */
export function useCurrentRoute() {
  const container = useContext(NavigationContainerRefContext)
  const subscribe = useCallback((tell: () => void) => container?.addListener('state', tell) ?? (() => {}), [container])
  return useSyncExternalStore(subscribe, () => (container?.isReady() ? container.getCurrentRoute()?.name : undefined))
}
