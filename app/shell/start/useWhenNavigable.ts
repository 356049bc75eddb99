import {NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'

/**
 * Starts listening to something that opens screens, once the navigator is ready. `listen` returns the function that
 * stops.
 */
export function useWhenNavigable(listen: () => () => void) {
  const container = useContext(NavigationContainerRefContext)
  const start = useEffectEvent(listen)
  useEffect(() => {
    let stop: (() => void) | undefined
    const stopWaiting = container?.addListener('ready', () => {
      stop ??= start()
    })
    return () => {
      stopWaiting?.()
      stop?.()
    }
  }, [container])
}
