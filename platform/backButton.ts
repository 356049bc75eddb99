import type {Unsubscribe} from './listeners'
import {simulate} from './simulation'

/** Android's back button; in a browser, Escape. */
export interface BackButton {
  /** The handler added last is asked first. One that answers true has dealt with it. */
  add(handler: () => boolean): Unsubscribe
}

let handlers: {handle: () => boolean}[] = []

const press = () => handlers.toReversed().some(({handle}) => handle())

// An open dialog handles this event on the document and stops it there, so it doesn't reach the window.
globalThis.window?.addEventListener('keyup', event => {
  if (event.key === 'Escape') press()
})

export const backButton: BackButton = {
  add(handle) {
    const added = {handle}
    handlers.push(added)
    return () => {
      handlers = handlers.filter(other => other !== added)
    }
  },
}

export const controls = simulate('backButton', {press})
