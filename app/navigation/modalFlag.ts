import {useSyncExternalStore} from 'react'
import {listeners} from '#/platform/listeners'

const layers = new Set<symbol>()
const changes = listeners<[isOpen: boolean]>()

const isOpen = () => layers.size > 0

function change(layersChange: () => void) {
  const wasOpen = isOpen()
  layersChange()
  if (isOpen() !== wasOpen) changes.tell(isOpen())
}

/** Whether a modal layer is on screen: banners are then drawn above it, and screens hold their own prompts back. */
export const modalFlag = {
  get: isOpen,

  /** Keeps the flag up until the returned function is called. It falls with the last layer, in whatever order they go. */
  hold() {
    const layer = Symbol()
    change(() => layers.add(layer))
    return () => change(() => layers.delete(layer))
  },

  /** Tells when the first layer comes and when the last has gone. Returns the function that stops it. */
  onChange: changes.add,
}

/** The flag for a component, which is drawn again when it changes. */
export const useHasModal = () => useSyncExternalStore(modalFlag.onChange, modalFlag.get)
