/*
 * Lists the settings' screens with the navigators they belong to, the parameters they take and
 * their options. A screen is named by a function that requires its module, so importing this table
 * doesn't load the screens by itself.
 */
import {route} from '#/app/navigation/routeTypes'

/** `hash` is what a link opens at once: "change-email", "change-password", "blacklist" or "contact-service". */
type Linked = {hash?: string} | undefined

/**
 * A transparent modal leaves the page underneath visible. `as const` keeps the two values as
 * literals, which the option types need.
 */
const asDialog = {presentation: 'transparentModal', animation: 'none'} as const

/**
 * The paths stay literal strings, because the bundler can't follow a computed `require`.
 */
export const settingsRoutes = {
  Settings: route<Linked>('Main', () => require('./menu/Settings').Settings),
  ChangeEmail: route('Main', () => require('./account/ChangeEmail').ChangeEmail),
  EmailDuplicated: route<{email?: string} | undefined>(
    'Main',
    () => require('./account/EmailDuplicated').EmailDuplicated,
  ),
  ChangePassword: route('Main', () => require('./account/ChangePassword').ChangePasswordScreen, asDialog),
  Blacklist: route('Main', () => require('./blacklist/Blacklist').BlacklistScreen, asDialog),
  SettingNotification: route<Linked>('Main', () => require('./notifications/SettingNotification').SettingNotification),
  Contact: route('Root', () => require('./support/Contact').Contact),
  Secret: route(['Root', 'AuthStack'], () => require('./gates/Secret').Secret, {gestureEnabled: false}),
  VPN: route<{referrer?: 'signin' | 'signup'} | undefined>('AuthStack', () => require('./gates/VPN').VPN),
  Maintenance: route('Root', () => require('./gates/MaintenanceScreen').MaintenanceScreen, {gestureEnabled: false}),
}
