import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const settingsRoutes = {
  Settings: route<Unsettled>('Main', placeholder),
  ChangeEmail: route<Unsettled>('Main', placeholder),
  EmailDuplicated: route<Unsettled>('Main', placeholder),
  ChangePassword: route<Unsettled>('Main', placeholder),
  Blacklist: route<Unsettled>('Main', placeholder),
  SettingNotification: route<Unsettled>('Main', placeholder),
  Contact: route<Unsettled>('Root', placeholder),
  Secret: route<Unsettled>(['Root', 'AuthStack'], placeholder, {gestureEnabled: false}),
  VPN: route<Unsettled>('AuthStack', placeholder),
  Maintenance: route('Root', () => require('./gates/MaintenanceScreen').MaintenanceScreen, {gestureEnabled: false}),
}
