import {useEffect, useState} from 'react'
import {listeners} from '#/platform/listeners'
import {modalFlag} from './modalFlag'
import {NavigationService} from './NavigationService'
import {useCurrentRoute} from './useCurrentRoute'

/**
 * In milliseconds. Some dialogs never close, such as the update notice, so navigation doesn't wait for them any longer.
 */
const CLOSING_MS = 600

const requests = listeners<[]>()

/** Modal layers subscribe here, and close when they are called. Returns the function that unsubscribes. */
export const onDialogsInTheWay = requests.add

/**
 * For navigation that starts outside the screens, by a push, a link, a banner or an in-app message, and for dialogs that
 * open over or right after another: an iPhone refuses a dialog until the one before has gone. `go` is called once the
 * dialogs have closed, since some of them navigate as they close. A call is never interrupted.
 */
export function interrupt(go: () => void) {
  if (NavigationService.getCurrentScreen() === 'Call') return
  if (!modalFlag.get()) return go()
  const stop = modalFlag.onChange(goOn)
  const timer = setTimeout(goOn, CLOSING_MS)
  function goOn() {
    stop()
    clearTimeout(timer)
    // The flag is cleared just before the last dialog calls its `onModalHide`.
    queueMicrotask(go)
  }
  requests.tell()
}

/**
 * For a dialog that can be wanted at any moment. Returns whether to show it: never during a call, and only once the other
 * dialogs have made way.
 */
export function useInterruption(isWanted: boolean) {
  const isDue = useCurrentRoute() !== 'Call' && isWanted
  const [mayOpen, setMayOpen] = useState(false)
  useEffect(() => {
    if (!isDue) return
    let isStillDue = true
    interrupt(() => isStillDue && setMayOpen(true))
    return () => {
      isStillDue = false
      setMayOpen(false)
    }
  }, [isDue])
  return isDue && mayOpen
}
