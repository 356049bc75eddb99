import {useEffect, useEffectEvent} from 'react'
import {network} from '#/platform/network'

/** Calls back when the internet is available again, also if there was none when the app was opened. */
export function useNetworkReturn(onReturn: () => void, isAwaited = true) {
  const tell = useEffectEvent(onReturn)
  useEffect(() => {
    if (!isAwaited) return
    let wasReachable = true
    network.fetch().then(({isInternetReachable}) => {
      wasReachable = isInternetReachable
    })
    return network.onChange(({isInternetReachable}) => {
      const isBack = isInternetReachable && !wasReachable
      wasReachable = isInternetReachable
      if (isBack) tell()
    })
  }, [isAwaited])
}
