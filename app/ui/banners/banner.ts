import {useSyncExternalStore} from 'react'
import type {XmppNotification} from '#/core/store/actions/conversationExtras'
import {listeners} from '#/platform/listeners'

export type FlashMessageType = 'success' | 'error' | 'info'

/** In milliseconds. `shownFor` counts from the start of the way in. */
export interface Pace {
  wayIn: number
  shownFor: number
  wayOut: number
}

export interface Banner {
  text: string
  type: FlashMessageType
  /** Only the app's and the service's own messages may hold links. Other members' words never do. */
  isFlash: boolean
  /** The news that a press leads to. */
  record?: XmppNotification
  /** The invitation's card takes the place of the band. */
  isPopup?: boolean
  onPress?: () => void
}

export interface ShownBanner extends Banner {
  pace: Pace
  since: number
  isLeaving: boolean
}

let shown: ShownBanner | undefined
let timer: ReturnType<typeof setTimeout> | undefined
const changes = listeners<[]>()

function set(next: ShownBanner | undefined) {
  shown = next
  changes.tell()
}

function after(milliseconds: number, run: () => void) {
  clearTimeout(timer)
  timer = setTimeout(run, milliseconds)
}

/** The one banner of the app. It lives outside the screens, so that it outlasts the dialog in which it appeared. */
export const banner = {
  /** The banner that is in place or on its way there. */
  current: () => (shown?.isLeaving ? undefined : shown),

  show(content: Banner, pace: Pace) {
    set({...content, pace, since: banner.current()?.since ?? Date.now(), isLeaving: false})
    after(pace.shownFor, banner.hide)
  },

  /** Changes what the banner says, and gives it no more time. */
  replace(content: Banner) {
    if (shown) set({...shown, ...content})
  },

  hide() {
    if (!shown || shown.isLeaving) return
    after(shown.pace.wayOut, banner.clear)
    set({...shown, isLeaving: true})
  },

  clear() {
    clearTimeout(timer)
    set(undefined)
  },
}

export const useBanner = () => useSyncExternalStore(changes.add, () => shown)
