import {route} from '#/app/navigation/routeTypes'
import type {Guest} from '#/app/ui/member/guest'
import type {NotificationFilter} from '#/core/store/actions/notifications'

/** Opened by `useSuperInvitation`, which also notifies its caller when the invitation has been sent. */
export interface SendSuperInvitationRouteParams {
  profile: Guest
  /** Whether to tell the service which list the member is browsing. */
  sendSource?: boolean
}

export const invitationRoutes = {
  Demandes: route('InvitationTab', () => require('./list/InvitationsScreen').Demandes),
  RefusedInvitation: route('Main', () => require('./list/RefusedInvitationScreen').RefusedInvitation),
  Notifications: route<{filter?: NotificationFilter} | undefined>(
    'Main',
    () => require('./notifications/NotificationsScreen').Notifications,
  ),
  SendSuperInvitation: route<SendSuperInvitationRouteParams>(
    'Main',
    () => require('./sending/SendSuperInvitationScreen').SendSuperInvitation,
  ),
}
