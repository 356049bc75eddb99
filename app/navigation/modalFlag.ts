import {useSyncExternalStore} from 'react'

const layers = new Set<symbol>()
const listeners = new Set<(isOpen: boolean) => void>()

const isOpen = () => layers.size > 0

function change(layersChange: () => void) {
  const wasOpen = isOpen()
  layersChange()
  if (isOpen() !== wasOpen) for (const listener of [...listeners]) listener(isOpen())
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
  onChange(listener: (isOpen: boolean) => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

/** The flag for a component, which is drawn again when it changes. */
export const useHasModal = () => useSyncExternalStore(modalFlag.onChange, modalFlag.get)
