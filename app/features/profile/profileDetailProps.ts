import type {Ref} from 'react'
import type {ScrollViewHandle} from '#/app/ui/kit/uiKit'
import type {ContactRequest, MemberFields, Picture, Utilisateur} from '#/core/model/member'

/** The action bar on which the love button was pressed: the floating one, or the one at the end of the profile. */
export type LoveTooltipPosition = 'top' | 'bottom'

/** Used by the profile screen, the feed and the preview of the member's own profile, which each pass what they have. */
export interface ProfileDetailProps {
  ref?: Ref<ScrollViewHandle>
  uuid?: number | string
  profile?: Utilisateur | null
  /** The member's data from a list. It is shown at once, and takes precedence over the profile. */
  guest?: MemberFields | null
  photos?: readonly Picture[]
  isFetchingProfile?: boolean
  fromScreen?: 'profile' | 'search'

  hideAction?: boolean
  hideSkip?: boolean
  /** Tells a woman about the member's invitation instead of asking her to answer it. */
  showInvitationInfo?: boolean
  /** Lets a woman accept or refuse in any state of the contact. */
  showAnswerInvitation?: boolean
  invitation?: ContactRequest
  /** The viewer can't write to this member. */
  isBlockedUser?: boolean
  /** If this is below 0, a man without membership can't send invitations from the feed. */
  visitProfileRemain?: number
  /** Sends the list in which the member was found along with requests. */
  sendSource?: boolean
  /** Members look at their own profile: no distance, no matches, no menus. */
  viewOnly?: boolean
  /** Private photos are blurred, as other members see them. */
  isPreview?: boolean

  /** Some hosts reload the photos only on demand. */
  refetchProfile?: (withPhotos?: boolean) => void
  /** The profile shown is the old one. */
  hasReloadFailed?: boolean
  /** Replaces the loaded profile. */
  setProfile?: (profile: Utilisateur) => void
  refuseInvitationCb?: () => void
  /** Moves to the next member. `isRefused`: the viewer has skipped this one. */
  onSkip?: (isRefused?: boolean) => void
  showFirstInvitation?: (name: string) => void

  isSuperInvitationTooltipShow?: boolean
  hideSuperInvitationTooltip?: () => void
  loveTooltipShow?: LoveTooltipPosition | null
  hideLoveTooltip?: () => void
  onClickLoveDisable?: (position: LoveTooltipPosition) => void
}
