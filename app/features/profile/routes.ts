import {route} from '#/app/navigation/routes'
import type {Guest, PlainInvitation} from '#/app/ui/member/guest'

export interface ProfileRouteParams {
  /** Push messages and links have it as a text. */
  uuid?: number | string
  /** From `guestOf`. */
  guest?: Guest
  /** A woman is told of the member's invitation instead of being asked to answer it. */
  showInvitationInfo?: boolean
  hideSkip?: boolean
  hideAction?: boolean
  /** The one to answer, from `plainInvitationOf`. */
  invitation?: PlainInvitation | null
  /** A woman may accept or refuse whatever the state of the contact. */
  showAnswerInvitation?: boolean
  isFromBlacklist?: boolean
  /** The viewer can't write to this member. */
  isBlocked?: boolean
  navigateFrom?: 'Chat'
}

export const profileRoutes = {
  Profile: route<ProfileRouteParams | undefined>('Main', () => require('./ProfileScreen').ProfileScreen),
}
