/*
 * Checks the link rules as plain functions, without opening the app. Each row of the table holds a
 * link, its target for a member and its target for a visitor, in this order. The second test
 * covers links from e-mails, where the page to fall back on differs from the link that is read.
 */
import {isEmailRedirect, targetOfDeepLink, targetOfLink} from './linkRules'

const SITE = 'https://www.velunora.invalid'
/**
 * Split at the slashes, such a link has its key at index 6 and its id at index 7: "msg" and "12"
 * in the first row.
 */
const keyed = (rest: string, site = SITE) => `${site}/deeplink/2001/secret/${rest}`
const to = (...screen: unknown[]) => ({screen})
/**
 * Only a marker. The test replaces it with the row's own link.
 */
const PAGE = 'the link as a page'
const NOTHING = undefined
const LOGIN = to('Login')

// "333" and "MzMz" lead to the same promotion, since an id that isn't a number is read as base64,
// while "%%%" can't be decoded and gives nothing. "constructor" is simply an unknown key, because
// the routes are in a `Map`. "login?next=1" isn't equal to "login", so it has no target. The last
// rows mention the site in the query, the user part or a longer host name, and only the real host
// counts.
test.each([
  [keyed('msg/12?from=mail'), to('Messages', {uuid: 12}), LOGIN],
  [keyed('main'), to('Discovery', {hash: ''}), PAGE],
  [keyed('unsubEmail'), to('SettingNotification', {hash: ''}), LOGIN],
  [keyed('fiche/3001'), to('Search', {uuid: 3001}), LOGIN],
  [keyed('list'), to('Notifications', {hash: ''}), LOGIN],
  [keyed('boost-profile'), to('MyAccountTab', {showBoost: true}), LOGIN],
  [keyed('promo-code'), to('EnterCode', {hash: ''}), LOGIN],
  [keyed('offpromo/333'), {pending: 'subscription/333'}, LOGIN],
  [keyed('offpromo/MzMz'), {pending: 'subscription/333'}, LOGIN],
  [keyed('offpromo/%%%'), NOTHING, LOGIN],
  [keyed('confemail'), PAGE, PAGE],
  [keyed('constructor'), PAGE, PAGE],
  [`${SITE}/login`, NOTHING, LOGIN],
  [`${SITE}/login?next=1`, NOTHING, NOTHING],
  [`${SITE}/forget-password-phone`, NOTHING, to('ForgotPassword', {loginType: 'PHONE_NUMBER'})],
  [`${SITE}/contact`, NOTHING, to('Contact')],
  [`${SITE}/inscription`, NOTHING, to('EntityForm')],
  [`${SITE}/vpn`, to('VPN'), to('VPN')],
  [`${SITE}/main/messages`, to('Messages'), NOTHING],
  [`${SITE}/main/pass`, to('Subscription'), NOTHING],
  [`${SITE}/main/profil/3001`, to('Search', {uuid: 3001}), NOTHING],
  [`${SITE}/main/nowhere`, NOTHING, NOTHING],
  [`${SITE}/main/messages/cgu`, PAGE, PAGE],
  [keyed('confemail', 'https://evil.example'), NOTHING, NOTHING],
  [keyed('unknown', `${SITE}.evil.example`), NOTHING, NOTHING],
  [keyed('unknown', `${SITE}@evil.example`), NOTHING, NOTHING],
  [keyed('unknown', 'https://evil-www.velunora.invalid'), NOTHING, NOTHING],
  [`https://evil.example/privacy?x=${SITE}`, NOTHING, NOTHING],
  ['javascript://www.velunora.invalid/%0Aalert(1)//cgu', NOTHING, NOTHING],
])('the target of %s, for a member and for a visitor', (link, ...targets) => {
  const expected = targets.map(target => (target === PAGE ? {page: link} : target))
  expect([targetOfLink(link, true), targetOfLink(link, false)]).toEqual(expected)
})

test('a link of an e-mail is recognised by its exact host, and opens as a page if the app has no screen for it', () => {
  const mail = 'https://email.quorisant.invalid/c/1'
  const hostile = [
    'https://evil.example/?x=email.velunora.invalid',
    'https://email.velunora.invalid.evil.example/',
    'https://evil-email.velunora.invalid/',
  ]
  expect([mail, ...hostile].filter(isEmailRedirect)).toEqual([mail])
  // "phone" has no screen, so the e-mail's link opens, not the one it redirects to.
  expect(targetOfDeepLink(keyed('phone'), mail, true)).toEqual({page: mail})
  // A short link has four parts, so its key is at index 3. It has no id, which gives the empty
  // hash.
  expect(targetOfDeepLink('https://short.invalid/list', mail, true)).toEqual(to('Notifications', {hash: ''}))
})
