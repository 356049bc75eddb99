import {listeners, type Unsubscribe} from '../listeners'
import {simulate} from '../simulation'

export interface ScreenCapture {
  /** The member took a picture of the screen, or tried to. Not every system reports it. */
  onCapture(hear: () => void): Unsubscribe
  /** Never fails. On Android a dialog is covered only if it opens afterwards. */
  forbid(): Promise<void>
  allow(): Promise<void>
}

const captures = listeners()
let isForbidden = false

// No page can prevent a capture, and this key is the only one for it that reaches a page.
globalThis.window?.addEventListener('keyup', event => {
  if (event.key === 'PrintScreen') captures.tell()
})

export const screenCapture: ScreenCapture = {
  onCapture: captures.add,
  async forbid() {
    isForbidden = true
  },
  async allow() {
    isForbidden = false
  },
}

export const controls = simulate('screenCapture', {happens: captures.tell, isForbidden: () => isForbidden})
