import type {Destination, RouteName} from '#/app/navigation/routeTypes'
import {hostOf} from '#/core/config/hostOf'
import {settings} from '#/platform/settings'

/** The target of a link: a screen, a page in the browser, or a value for `usePendingDeeplink`. */
export type LinkTarget = {screen: Destination} | {page: string} | {pending: string}

const DEEPLINK_ROUTES = new Map<string, RouteName | 'OPEN_WEB' | 'offpromo'>([
  ['desabo_confirm', 'OPEN_WEB'],
  ['confemail', 'OPEN_WEB'],
  ['phone', 'OPEN_WEB'],
  ['msg', 'Messages'],
  ['main', 'Discovery'],
  ['unsubEmail', 'SettingNotification'],
  ['fiche', 'Search'],
  ['list', 'Notifications'],
  ['offpromo', 'offpromo'],
  ['boost-profile', 'MyAccountTab'],
  ['promo-code', 'EnterCode'],
  ['EnterCode', 'EnterCode'],
])

/** Only the web site has these pages. "unsubcribe" is its own spelling. */
const WEB_ONLY_LINK_WORDS = [
  ...['unregister', 'reset-password', 'unsubcribe', 'charte-vie-privee', 'privacy', 'privacy-policy'],
  ...['terms-of-use', 'cgu', 'politique-de-confidentialite', 'donnees-personnelles', 'personal-data'],
]

/** The targets by the first segment of the path. */
const APP_LINK_TARGETS = new Map<string, {screen: Destination; isForVisitors?: boolean}>([
  ['login', {screen: ['Login'], isForVisitors: true}],
  ['forget-password-phone', {screen: ['ForgotPassword', {loginType: 'PHONE_NUMBER'}], isForVisitors: true}],
  ['forget-password-email', {screen: ['ForgotPassword', {loginType: 'EMAIL'}], isForVisitors: true}],
  ['contact', {screen: ['Contact'], isForVisitors: true}],
  ['inscription', {screen: ['EntityForm'], isForVisitors: true}],
  ['vpn', {screen: ['VPN']}],
  ['maintenance', {screen: ['Maintenance']}],
])

/** The targets by the segment after "main". */
const MEMBERS_TARGETS = new Map<string, Destination>([
  ['notifications', ['Notifications']],
  ['messages', ['Messages']],
  ['discoveries', ['Discovery']],
  ['contact-requests', ['Demandes']],
  ['subscriptions', ['Subscription']],
  ['pass', ['Subscription']],
  ['my-account', ['MyAccountTab']],
])

const EMAIL_HOSTS: string[] = Object.values(settings.emailLinkHosts)
const OWN_HOSTS: string[] = [
  ...EMAIL_HOSTS,
  ...Object.values(settings.webHosts).flatMap(sites => Object.values(sites)),
  ...Object.values(settings.dynamicLinkHosts),
  settings.shortLinkHost,
]

/** Anyone can send a link. It counts as ours only if its host is exactly one of our hosts. */
function isOn(hosts: string[], link: string) {
  const host = hostOf(link)
  return hosts.some(own => own.toLowerCase() === host)
}

/** The links in e-mails first count the click, and then redirect to the real link. */
export const isEmailRedirect = (link: string) => isOn(EMAIL_HOSTS, link)

/** Opens only our own pages: a foreign page inside the app would look like one of ours. */
const inBrowser = (page: string) => (isOn(OWN_HOSTS, page) ? {page} : undefined)

function promotionOf(id: string) {
  try {
    return {pending: `subscription/${Number(id) ? id : atob(decodeURIComponent(id))}`}
  } catch {
    return undefined
  }
}

/** The target of a link with a key. If the app has no screen for it, the page `fallback` opens. */
export function targetOfDeepLink(link: string, fallback: string, isSignedIn: boolean): LinkTarget | undefined {
  const parts = link.split('?')[0]!.split('/')
  const isShort = isOn([settings.shortLinkHost], link) && parts.length === 4
  const [key = '', id = ''] = parts.slice(isShort ? 3 : 6)
  const route = DEEPLINK_ROUTES.get(key)
  if (!route || route === 'OPEN_WEB') return inBrowser(fallback)
  if (!isSignedIn) return route === 'Discovery' ? inBrowser(fallback) : {screen: ['Login']}
  if (route === 'offpromo') return promotionOf(id)
  const params = key === 'boost-profile' ? {showBoost: true} : paramsOf(id)
  return {screen: [route, params] as Destination}
}

const paramsOf = (id: string) => (Number(id) ? {uuid: Number(id)} : {hash: ''})

function targetOfWebLink(link: string, isSignedIn: boolean): LinkTarget | undefined {
  if (WEB_ONLY_LINK_WORDS.some(word => link.includes(word))) return inBrowser(link)
  const [first = '', second = '', third = ''] = link.split('/').slice(3)
  if (first !== 'main') {
    const target = APP_LINK_TARGETS.get(first)
    return target && !(target.isForVisitors && isSignedIn) ? {screen: target.screen} : undefined
  }
  if (!isSignedIn) return undefined
  if (second === 'profil') return {screen: ['Search', {uuid: Number.parseInt(third, 10) || undefined}]}
  const screen = MEMBERS_TARGETS.get(second)
  return screen && {screen}
}

export const targetOfLink = (link: string, isSignedIn: boolean) =>
  link.includes('/deeplink') ? targetOfDeepLink(link, link, isSignedIn) : targetOfWebLink(link, isSignedIn)
