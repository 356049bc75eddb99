import {listeners} from '#/platform/listeners'
import {modalFlag} from './modalFlag'
import {NavigationService} from './NavigationService'

/** Some dialogs don't close, such as the demand for an update. Nobody waits longer for those. */
const CLOSING_MS = 600

const requests = listeners<[]>()

/** For the modal layers, which close when they hear it. Returns the function that stops listening. */
export const onDialogsInTheWay = requests.add

/** Asks every open dialog and sheet to close: they would lie over the screen that opens next. */
export const closeDialogs = requests.tell

/**
 * For what leads the member elsewhere from outside the screens: a push, a link, a banner, an in-app message. `go` runs
 * once the dialogs have left, since some of them navigate as they do. A call is never interrupted.
 */
export function interrupt(go: () => void) {
  if (NavigationService.getCurrentScreen() === 'Call') return
  if (!modalFlag.get()) return go()
  const stop = modalFlag.onChange(goOn)
  const timer = setTimeout(goOn, CLOSING_MS)
  function goOn() {
    stop()
    clearTimeout(timer)
    // The flag falls just before the last dialog tells its owner that it has left.
    queueMicrotask(go)
  }
  closeDialogs()
}
