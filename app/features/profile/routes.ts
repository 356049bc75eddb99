import {route} from '#/app/navigation/routeTypes'
import type {Guest, PlainInvitation} from '#/app/ui/member/guest'

export interface ProfileRouteParams {
  /** Push messages and links pass it as a text. */
  uuid?: number | string
  /** From `guestOf`. */
  guest?: Guest
  /** Tells a woman about the member's invitation instead of asking her to answer it. */
  showInvitationInfo?: boolean
  hideSkip?: boolean
  hideAction?: boolean
  /** The invitation to answer, from `plainInvitationOf`. */
  invitation?: PlainInvitation | null
  /** Lets a woman accept or refuse in any state of the contact. */
  showAnswerInvitation?: boolean
  isFromBlacklist?: boolean
  /** The viewer can't write to this member. */
  isBlocked?: boolean
  navigateFrom?: 'Chat'
}

export const profileRoutes = {
  Profile: route<ProfileRouteParams | undefined>('Main', () => require('./ProfileScreen').ProfileScreen),
}
