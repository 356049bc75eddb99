/*
 * Shows one member's profile and keeps the feed ready for the next. `useShownProfile` gets
 * `walk.preloadNext` to run once the member is settled, and when the next profile arrives in the
 * store, its photos are preloaded too. If that preload ends with an error, `preloadNext` runs
 * again.
 */
import {useState} from 'react'
import {ProfileDetail} from '#/app/features/profile/ProfileDetail'
import type {LoveTooltipPosition} from '#/app/features/profile/profileDetailProps'
import {hasEnded, hasSucceeded, useSliceChange} from '#/app/hooks/appHooks'
import {appControl} from '#/platform/appControl'
import {pictures} from '#/platform/photos/pictures'
import type {SearchRouteParams} from '../routes'
import {useFeed} from './feedContext'
import {useShownProfile} from './useShownProfile'
import type {Walk} from './useWalk'

interface FeedProfileProps extends SearchRouteParams {
  uuid: number
  walk: Walk
  onSkip: (canBack?: boolean) => void
  onUnknown: () => void
}

/** In milliseconds. */
const VIBRATION = 400

/** One member of the feed. Also preloads the photos of the next one. */
export function FeedProfile({uuid, guest, isBack, hideAction, walk, onSkip, onUnknown}: FeedProfileProps) {
  // `offerMoreVisits` is taken out so that the spread of `prompts` doesn't pass it on to
  // `ProfileDetail`.
  const {scroll, visitsLeft, offerMoreVisits: _offer, ...prompts} = useFeed()
  const shown = useShownProfile({uuid, guest, isBack, onSettled: walk.preloadNext, onUnknown})
  const [loveTooltip, setLoveTooltip] = useState<LoveTooltipPosition | null>(null)

  // Photos without an address are dropped, because `flatMap` flattens the empty array to nothing.
  useSliceChange(
    'preloadProfile',
    ({data}) => data?.photos && pictures.preload(data.photos.flatMap(({url}) => url ?? [])),
    (now, before) => now.data !== before.data,
  )
  useSliceChange('postAgeFilter', () => shown.refetchProfile(), hasSucceeded)

  // The next member may have closed the account, so another one is next now.
  useSliceChange('preloadProfile', walk.preloadNext, (now, before) => hasEnded(now, before) && Boolean(now.error))

  // The position is kept until the tooltip is hidden, which sets it back to null.
  function explainLove(position: LoveTooltipPosition) {
    appControl.vibrate(VIBRATION)
    setLoveTooltip(position)
  }

  return (
    <ProfileDetail
      ref={scroll}
      fromScreen="search"
      {...{uuid, guest, hideAction, onSkip}}
      {...shown}
      {...prompts}
      showInvitationInfo
      sendSource
      visitProfileRemain={visitsLeft}
      loveTooltipShow={loveTooltip}
      hideLoveTooltip={() => setLoveTooltip(null)}
      onClickLoveDisable={explainLove}
    />
  )
}
