import {useSyncExternalStore} from 'react'
import type {XmppNotification} from '#/core/store/actions/notifications'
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
  /** When these words came. They may have taken the place of others. */
  toldAt: number
  isLeaving: boolean
}

/** In milliseconds: an error that has been made up for still has so long. */
const READING = 1500

let shown: ShownBanner | undefined
/** Comes when what is shown has been read. */
let next: [Banner, Pace] | undefined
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

  /**
   * An error is shown at once, and read to its end: a success or news that comes meanwhile follows it. The card of an
   * invitation gives way to an error alone, and comes back.
   */
  show(content: Banner, pace: Pace) {
    const held = banner.current()
    const isError = content.type === 'error'
    if (!isError && (held?.type === 'error' || (held?.isPopup && content.isFlash))) {
      next = [content, pace]
      return
    }
    if (held?.isPopup && isError) next = [held, held.pace]
    set({...content, pace, since: held?.since ?? Date.now(), toldAt: Date.now(), isLeaving: false})
    after(pace.shownFor, banner.hide)
  },

  /** Changes what the banner says, and gives it no more time. */
  replace(content: Banner) {
    if (shown?.type === 'error') next = [content, shown.pace]
    else if (shown) set({...shown, ...content})
  },

  hide() {
    if (!shown || shown.isLeaving) return
    after(shown.pace.wayOut, () => {
      const following = next
      banner.clear()
      if (following) banner.show(...following)
    })
    set({...shown, isLeaving: true})
  },

  /** What failed has now been done: the error that told of it goes, once it could be read. */
  makeUpFor(failedAt: number, triedAgainAt: number) {
    const held = banner.current()
    if (held?.type !== 'error' || held.toldAt < failedAt || held.toldAt > triedAgainAt) return
    after(Math.max(0, held.toldAt + READING - Date.now()), banner.hide)
  },

  clear() {
    clearTimeout(timer)
    next = undefined
    set(undefined)
  },

  /** Of what is shown and what waits. A flash message that covers such news may still be read, and leads nowhere. */
  forgetNews(isMeant: (news: XmppNotification) => boolean = () => true) {
    if (next?.[0].record && isMeant(next[0].record)) next = undefined
    const held = banner.current()
    if (!held?.record || !isMeant(held.record)) return
    if (held.isFlash) set({...held, record: undefined, onPress: undefined})
    else banner.clear()
  },
}

export const useBanner = () => useSyncExternalStore(changes.add, () => shown)
