import {useEffect, useState} from 'react'
import {longerPause} from '#/core/config/pauses'
import {network} from '#/platform/network'
import {useInterval} from './useInterval'
import {useNetworkReturn} from './useNetworkReturn'
import {useOnForegroundBackground} from './useOnForegroundBackground'

interface Need {
  /** The last attempt has failed. */
  isDue: boolean
  /** An attempt is running. */
  isBusy: boolean
  /** The first pause, if it has to be a longer one. */
  firstPause?: number
}

/** Tries again after growing pauses, and at once when the member or the network is back. */
export function useRetries(retry: () => void, {isDue, isBusy, firstPause = longerPause(0)}: Need) {
  const [pause, setPause] = useState(firstPause)
  useEffect(() => {
    if (!isDue) return
    return () => setPause(longerPause(0))
  }, [isDue])

  useInterval(
    async () => {
      setPause(longerPause)
      const {isConnected} = await network.fetch()
      if (isConnected) retry()
    },
    isDue && !isBusy ? pause : null,
  )
  useOnForegroundBackground(() => isDue && retry())
  useNetworkReturn(retry, isDue)
}
