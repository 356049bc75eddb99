import {useLayoutEffect, useState, useSyncExternalStore} from 'react'
import {listeners} from '#/platform/listeners'

const layers = new Set<symbol>()
const changes = listeners<[isOpen: boolean]>()

const isOpen = () => layers.size > 0

function change(layersChange: () => void) {
  const wasOpen = isOpen()
  layersChange()
  if (isOpen() !== wasOpen) changes.tell(isOpen())
}

/** Whether a modal layer is on screen. If so, banners are drawn above it, and screens delay their own prompts. */
export const modalFlag = {
  get: isOpen,

  /**
   * Sets the flag until the returned function is called. It is cleared with the last layer, in whatever order they
   * close.
   */
  hold() {
    const layer = Symbol()
    change(() => layers.add(layer))
    return () => change(() => layers.delete(layer))
  },

  /** Calls back when the first layer opens and when the last has closed. Returns the function that unsubscribes. */
  onChange: changes.add,
}

/** The flag for a component, which renders again when it changes. */
export const useHasModal = () => useSyncExternalStore(modalFlag.onChange, modalFlag.get)

/**
 * For a dialog that opens by itself, such as the news about an answer, or right after another one. An iPhone refuses it
 * until the one before has gone. Returns whether it is due and its turn has come.
 */
export function useTurn(isDue: boolean) {
  const hasModal = useHasModal()
  const [isShown, setShown] = useState(false)
  if (isShown && !isDue) setShown(false)
  const isNext = isDue && !isShown && !hasModal
  // Effects run one after another, so that only the first of several dialogs that wait still finds the flag cleared.
  useLayoutEffect(() => {
    if (!isNext || isOpen()) return
    const release = modalFlag.hold()
    setShown(true)
    // By then the dialog's own layer has set the flag.
    return () => queueMicrotask(release)
  }, [isNext])
  return isDue && isShown
}
