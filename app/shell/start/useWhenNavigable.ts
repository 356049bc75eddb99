import {NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'

/** Starts listening to something that leads to screens, once there are any. `listen` returns the way to stop. */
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
