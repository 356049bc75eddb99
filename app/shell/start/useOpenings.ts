import {NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent} from 'react'
import type {Unsubscribe} from '#/platform/listeners'
import {ownRestart} from '#/platform/ownRestart'

/** Links or pushes that open the app. */
interface Openings<What> {
  /** What has started the app. The system still answers with it after the app has restarted itself. */
  first: () => Promise<What | null>
  /** What is opened while the app runs. */
  onNext: (follow: (what: What) => void) => Unsubscribe
}

/** Follows what opens the app, once the navigator is ready. */
export function useOpenings<What>({first, onNext}: Openings<What>, follow: (what: What) => void) {
  const container = useContext(NavigationContainerRefContext)
  const start = useEffectEvent(() => {
    ownRestart
      .happened()
      .then(isFollowed => (isFollowed ? null : first()))
      .catch(() => null)
      .then(what => what && follow(what))
    return onNext(follow)
  })
  useEffect(() => {
    let stop: Unsubscribe | undefined
    const stopWaiting = container?.addListener('ready', () => {
      stop ??= start()
    })
    return () => {
      stopWaiting?.()
      stop?.()
    }
  }, [container])
}
