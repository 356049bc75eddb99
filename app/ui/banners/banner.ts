import {useSyncExternalStore} from 'react'
import type {XmppNotification} from '#/core/store/actions/notifications'
import {listeners} from '#/platform/listeners'

export type FlashMessageType = 'success' | 'error' | 'info'

/** In milliseconds. `shownFor` includes the time that the banner takes to slide in. */
export interface Pace {
  wayIn: number
  shownFor: number
  wayOut: number
}

export interface Banner {
  text: string
  type: FlashMessageType
  /** Only messages of the app and the service may hold links, never the words of other members. */
  isFlash: boolean
  /** The news that a press leads to. */
  record?: XmppNotification
  /** Draws the card of an invitation in place of the band. */
  isPopup?: boolean
  onPress?: () => void
}

export interface ShownBanner extends Banner {
  pace: Pace
  since: number
  /** When the current text came. An earlier text may have been shown since `since`. */
  toldAt: number
  isLeaving: boolean
}

/** In milliseconds: how long an error stays readable after a later try has succeeded. */
const READING = 1500

let shown: ShownBanner | undefined
/** Shown when the current banner has gone. */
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
  /** The banner that is shown or sliding in. */
  current: () => (shown?.isLeaving ? undefined : shown),

  /**
   * An error is shown at once and for its whole time: a success or news that comes meanwhile follows it. The card of an
   * invitation gives way only to an error, and comes back after it.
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

  /** Changes the text of the banner without extending its time. */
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

  /** Hides the error of a request that has now succeeded, once there was time to read it. */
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

  /** Drops matching news, whether shown or waiting. A flash message that covers such news stays, but leads nowhere. */
  forgetNews(isMeant: (news: XmppNotification) => boolean = () => true) {
    if (next?.[0].record && isMeant(next[0].record)) next = undefined
    const held = banner.current()
    if (!held?.record || !isMeant(held.record)) return
    if (held.isFlash) set({...held, record: undefined, onPress: undefined})
    else banner.clear()
  },
}

export const useBanner = () => useSyncExternalStore(changes.add, () => shown)
