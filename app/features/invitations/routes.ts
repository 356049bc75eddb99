import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const invitationRoutes = {
  Demandes: route<Unsettled>('InvitationTab', placeholder),
  RefusedInvitation: route<Unsettled>('Main', placeholder),
  Notifications: route<Unsettled>('Main', placeholder),
  SendSuperInvitation: route<Unsettled>('Main', placeholder),
}
