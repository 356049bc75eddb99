import {createContext, type RefObject, useContext} from 'react'
import type {ScrollViewHandle} from '#/app/ui/kit/uiKit'

/** What the frame shares with the screens inside it, one for each member. */
export interface Feed {
  /** The scroll view of the profile that is shown. */
  scroll: RefObject<ScrollViewHandle | null>
  visitsLeft?: number
  offerMoreVisits: () => void
  showFirstInvitation: (name: string) => void
  isSuperInvitationTooltipShow: boolean
  hideSuperInvitationTooltip: () => void
}

export const FeedContext = createContext<Feed | null>(null)

export function useFeed() {
  const feed = useContext(FeedContext)
  if (!feed) throw new Error('The feed stands in no frame')
  return feed
}
