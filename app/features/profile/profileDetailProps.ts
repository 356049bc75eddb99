import type {Ref} from 'react'
import type {ScrollViewHandle} from '#/app/ui/kit/uiKit'
import type {ContactRequest, MemberFields, Picture, Utilisateur} from '#/core/model/member'

/** On which of the two action bars the love button was pressed: the floating one, or that at the end. */
export type LoveTooltipPosition = 'top' | 'bottom'

/** The profile screen, the feed and the preview of the own profile each give what they have. */
export interface ProfileDetailProps {
  ref?: Ref<ScrollViewHandle>
  uuid?: number | string
  profile?: Utilisateur | null
  /** What a list knew of the member. It shows at once, and wins over the profile. */
  guest?: MemberFields | null
  photos?: readonly Picture[]
  isFetchingProfile?: boolean
  fromScreen?: 'profile' | 'search'

  hideAction?: boolean
  hideSkip?: boolean
  /** A woman is told of the member's invitation instead of being asked to answer it. */
  showInvitationInfo?: boolean
  /** A woman may accept or refuse whatever the state of the contact. */
  showAnswerInvitation?: boolean
  invitation?: ContactRequest
  /** The viewer can't write to this member. */
  isBlockedUser?: boolean
  /** Below 0 a man without membership can't invite from the feed. */
  visitProfileRemain?: number
  /** Requests name the list in which the member was found. */
  sendSource?: boolean
  /** Members look at themselves: no distance, no matches, no menus. */
  viewOnly?: boolean
  /** Private photos are blurred as the others see them. */
  isPreview?: boolean

  refetchProfile?: () => void
  /** Shows this profile in place of the loaded one. */
  setProfile?: (profile: Utilisateur) => void
  refuseInvitationCb?: () => void
  /** On to the next member. `isRefused` tells that the viewer passed over this one. */
  onSkip?: (isRefused?: boolean) => void
  showFirstInvitation?: (name: string) => void

  isSuperInvitationTooltipShow?: boolean
  hideSuperInvitationTooltip?: () => void
  loveTooltipShow?: LoveTooltipPosition | null
  hideLoveTooltip?: () => void
  onClickLoveDisable?: (position: LoveTooltipPosition) => void
}
