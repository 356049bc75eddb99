import {useEffect, useEffectEvent} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {interrupt} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {SESSION_IS_OVER} from '#/core/api/outcome'
import {retries} from '#/core/api/retries'
import {hideMessage} from '#/core/store/actions/notices'
import {hideXmppNotification, updateStatistic, type XmppNotification} from '#/core/store/actions/notifications'
import {onMemberLeft} from '#/core/store/memberLeft'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'
import {banner, type Pace} from './banner'
import {followInvitation, followNews, leadsSomewhere} from './followNews'
import {
  checkPreference,
  consequencesOf,
  hasContent,
  isInvitationPopup,
  isQuietReaction,
  type Reader,
  textOfFlash,
  textOfNews,
} from './newsRules'
import {useRank} from './ranks'

/** How the notifiers differ. */
export interface Manner {
  pace: Pace
  readerOf(state: RootState): Reader
  /** These screens show the news themselves. */
  quietScreens: string[]
  /** A request for a call has a banner with its own text, also on the quiet screens. */
  tellsCallRequests: boolean
  /** Later news is shown for its whole time, not only for what is left of the time of earlier news. */
  restartsForNews: boolean
  /** A flash message that covers news still leads to it. */
  keepsNewsUnderFlash: boolean
}

/** Takes flash messages and real-time news from the store, shows them as banners and counts them. */
export function useNews(manner: Manner, onCheckPhotoUser?: () => void) {
  const store = useAppStore()
  const rank = useRank('notifiers')
  const reader = () => manner.readerOf(store.getState())

  function takeFlash({message, type}: RootState['showMessage']) {
    // The session is over, and the member is on the way to the sign-in.
    if (!message || message === SESSION_IS_OVER) return
    const held = banner.current()
    banner.show(
      {
        ...(manner.keepsNewsUnderFlash && !held?.isPopup && held),
        text: textOfFlash(message),
        type: type === 'success' ? 'success' : 'error',
        isFlash: true,
      },
      manner.pace,
    )
    store.dispatch(hideMessage())
  }

  function announce(record: XmppNotification, text: string) {
    const isPopup = isInvitationPopup(record)
    const follow = isPopup ? followInvitation : followNews
    function onPress() {
      banner.hide()
      if (leadsSomewhere(record)) interrupt(() => follow(record, {store, reader: reader(), onCheckPhotoUser}))
    }
    const news = {text, type: 'info', isFlash: false, record, isPopup, onPress} as const
    if (banner.current()?.record && !manner.restartsForNews) banner.replace(news)
    else banner.show(news, manner.pace)
    if (isPopup) store.dispatch(updateStatistic('contactRequest', true))
    store.dispatch(hideXmppNotification())
  }

  function takeNews({notification: record}: RootState['xmppNotification']) {
    if (!record || !hasContent(record) || isQuietReaction(record)) return
    const screen = NavigationService.getCurrentScreen()
    if (record.type === 'call_request' && manner.tellsCallRequests) {
      if (screen !== 'Call') announce(record, textOfFlash(record.body ?? ''))
      return
    }
    // During the questions of a sign-up, the screens that news leads to can't be opened.
    const isHeard = !manner.quietScreens.includes(screen) && NavigationService.canOpen('MainTab')
    if (isHeard && checkPreference(record, store.getState().preference.data, reader())) {
      if (record.type === 'contact_request' && NavigationService.getActiveTab() === 'Demandes') return
      announce(record, textOfNews(record, reader()))
    }
    for (const action of consequencesOf(record, reader(), NavigationService.getActiveChat())) store.dispatch(action)
  }

  useSliceChange('showMessage', takeFlash, (now, before) => rank.isNewestNow() && now.message !== before.message)
  useSliceChange(
    'xmppNotification',
    takeNews,
    (now, before) => rank.isNewestNow() && JSON.stringify(now) !== JSON.stringify(before),
  )

  useSliceChange(
    'shutOut',
    () => banner.forgetNews(({id_from}) => hasShutOut(store.getState(), id_from)),
    () => rank.isNewestNow(),
  )

  const takeWaiting = useEffectEvent(() => {
    takeFlash(store.getState().showMessage)
    takeNews(store.getState().xmppNotification)
  })
  useEffect(() => {
    if (!rank.isOldest) return
    takeWaiting()
    // One member's news is not for the next member who signs in.
    const stops = [onMemberLeft(() => banner.forgetNews()), retries.add(banner.makeUpFor)]
    return () => {
      for (const stop of stops) stop()
      banner.clear()
    }
  }, [rank.isOldest])

  return rank
}
