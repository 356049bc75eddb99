import {note, simulate} from '../simulation'
import {openPage} from './links'

interface InAppBrowserOptions {
  toolbarColor?: string
  secondaryToolbarColor?: string
  controlsColor?: string
  showTitle?: boolean
  enableBarCollapsing?: boolean
  enableDefaultShareMenuItem?: boolean
  showInRecents?: boolean
  readerMode?: boolean
  dismissButtonStyle?: 'done' | 'close' | 'cancel'
}

/** A web page over the app. */
export interface InAppBrowser {
  isAvailable(): Promise<boolean>
  /** Resolves when the member is back in the app. */
  open(url: string, options?: InAppBrowserOptions): Promise<void>
  close(): void
}

const LOOK_AGAIN_MS = 300

const opened: string[] = []

export const inAppBrowser: InAppBrowser = {
  isAvailable: async () => true,
  async open(url) {
    note(opened, url)
    if (typeof window === 'undefined') return
    const shown = openPage(url, 'popup,width=390,height=844')
    // No event reports that a page of another site was closed.
    await new Promise<void>(resolve => {
      const timer = setInterval(() => {
        if (!shown.closed) return
        clearInterval(timer)
        resolve()
      }, LOOK_AGAIN_MS)
    })
  },
  // A page that can't reach back into the app can't be closed by it either. Here it covers nothing.
  close() {},
}

export const controls = simulate('inAppBrowser', {opened})
