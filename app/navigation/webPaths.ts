import type {RootState} from '#/core/store/rootReducer'
import {links} from '#/platform/web/links'
import {NavigationService} from './NavigationService'
import type {Destination, RouteName} from './routeTypes'

const WEBLINK_ROUTES = new Map<string, RouteName>([
  ['/login', 'Home'],
  ['/forgot-password', 'ForgotPassword'],
  ['/inscription/entityForm', 'EntityForm'],
  ['/registration/entity-form', 'EntityForm'],
  ['/registration/gender', 'EntityForm'],
  ['/cgu', 'CGU'],
  ['/charte-vie-privee', 'Privacy'],
  ['/mentions-legales', 'LegalNotice'],
  ['/legal-notices', 'LegalNotice'],
  ['/main/my-account/parameters', 'Settings'],
  ['/main/contact-requests', 'Demandes'],
  ['/main/messages', 'Messages'],
  ['/main/my-account/my-profile', 'MyAccountTab'],
  ['/main/notifications', 'Notifications'],
])

const SIGNED_OUT_ROUTES: RouteName[] = ['Home', 'ForgotPassword', 'EntityForm']

/** The route for a path of the web site, or "". */
export const getRouteMapWeblink = (path: string) => WEBLINK_ROUTES.get(path) ?? ''

/** The screen for a path of the web site. A link never leads from the signed-out area to the signed-in one, or back. */
function destinationOf(address: string, {sharedInfo, countries, countryCodeFromIP}: RootState) {
  const [path = '', hash = ''] = address.split('#')
  const route = getRouteMapWeblink(path)
  if (!route || (sharedInfo.uuid ? SIGNED_OUT_ROUTES.includes(route) : path.startsWith('/main/'))) return undefined
  if (route === 'Home') return ['Login']
  if (route !== 'ForgotPassword') return [route, {hash}]
  const code = countryCodeFromIP.data?.countryCode || 'FR'
  return [route, {loginType: 'EMAIL', selectedCountryPhone: countries.data.find(({id}) => id === code)}]
}

/** Follows a link in a text of the service: a web page opens outside the app, a path opens its screen. */
export function followLink(address: string, state: RootState) {
  // If nothing opens, the member can press again.
  if (address.startsWith('http')) return void links.open(address).catch(() => {})
  const destination = destinationOf(address, state)
  if (destination) NavigationService.navigate(...(destination as Destination))
}
