import {route} from '#/app/navigation/routes'
import {placeholder} from '#/app/ui/kit/layouts/PlaceholderScreen'
import type {Guest} from '#/app/ui/member/guest'
import type {NotificationFilter} from '#/core/store/actions/notifications'

/** Opened by `useSuperInvitation`, which also tells its caller when the invitation has been sent. */
export interface SendSuperInvitationRouteParams {
  profile: Guest
  /** Tells the service which list is being browsed. */
  sendSource?: boolean
}

export const invitationRoutes = {
  Demandes: route('InvitationTab', placeholder),
  RefusedInvitation: route('Main', placeholder),
  Notifications: route<{filter?: NotificationFilter} | undefined>('Main', placeholder),
  SendSuperInvitation: route<SendSuperInvitationRouteParams>(
    'Main',
    () => require('./sending/SendSuperInvitationScreen').SendSuperInvitation,
  ),
}
