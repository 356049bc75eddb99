/*
 * Leads into the app from outside, by pushes, web links, in-app messages and banners, and checks
 * on which screen the member arrives. What starts the app is set on the platform controls before
 * openApp, while isOpened, arrives and isClicked act on an app that is already running. The checks
 * look at both the route and words on the screen, since a right route can still show the wrong
 * member or nothing yet. The later tests cover what stands in the way: a maintenance, a sheet on
 * top, or an unfinished sign-up.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {NavigationService} from '#/app/navigation/NavigationService'
import {type App, allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {addModalQueue} from '#/core/store/actions/notices'
import {controls as inAppMessages} from '#/platform/vendors/inAppMessages'
import {controls as push} from '#/platform/vendors/push'
import {controls as links} from '#/platform/web/links'

const SITE = 'https://www.velunora.invalid'
const IDS = {amina: '2001', karim: '3001', sarah: '2002', youssef: '3002'}
type Handle = keyof typeof IDS

// The controls are shared by the tests, so a target left here would also start the next app.
afterEach(() => {
  push.startsApp(null)
  links.startsApp(null)
})

const fromKarim = {tag: 'message', deeplink: 'Discussion', userId: '3001', recipientId: '2001', threadId: '500001'}
const KARIMS_WORDS = /Apporte le violoncelle/

/**
 * The route can change before the content has loaded, so the words are awaited separately. Several
 * matches are fine, as a name may stand in more than one place.
 */
async function arriveAt(app: App, route: string, words: string | RegExp) {
  await until(() => app.route() === route)
  await screen.findAllByText(words)
}

// The tag counts as well as the deeplink: 'Profile' with the id 2002 opens Sarah's profile for a
// like, but the notifications for a visit. A message with an empty threadId must still find the
// conversation, here through userId 3001.
test.each<[Handle, Record<string, string>, string, string | RegExp]>([
  ['amina', fromKarim, 'Chat', KARIMS_WORDS],
  ['amina', {...fromKarim, threadId: ''}, 'Chat', KARIMS_WORDS],
  ['amina', {tag: 'cr_received', deeplink: 'Demande', userId: '3002'}, 'Profile', 'Accepter'],
  ['youssef', {tag: 'like', deeplink: 'Profile', userId: '2002'}, 'Profile', 'Sarah'],
  ['youssef', {tag: 'visit', deeplink: 'Profile', userId: '2002'}, 'Notifications', /a consulté votre profil/],
  ['youssef', {tag: 'cr_accepted', deeplink: 'Discussion', userId: '2002'}, 'Demandes', 'Salma'],
  ['youssef', {tag: 'message', deeplink: 'Discussion', userId: '2002'}, 'Messages', 'Salma'],
  ['sarah', {deeplink: 'MyProfile'}, 'MyAccount', /^Sarah, /],
  ['sarah', {deeplink: 'AddPhoto'}, 'BlurPhoto', 'Flouter mes photos'],
])('%s starts the app with the push %j, and arrives at %s', async (as, data, route, words) => {
  // The member's own id is the default recipient, and a row may override it. fromKarim brings
  // 2001, which is amina's id as well.
  push.startsApp({data: {recipientId: IDS[as], ...data}})
  await arriveAt(await openApp({as}), route, words)
})

/**
 * The endpoints that answer 503 during the maintenance. The last one loads the conversation that
 * the push points to.
 */
const CLOSED = [
  'GET /api/v4/check-maintenance',
  'GET /api/v4/profile/{{uuid}}',
  'GET /api/v4/account/statistic',
  'GET /api/v4/thread/{{threadId}}/{{uuid}}',
] as const

test('a push that starts the app during a maintenance is handled after it', async () => {
  push.startsApp({data: fromKarim})
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      for (const endpoint of CLOSED) service.failAlways(endpoint, {status: 503})
    },
  })
  // The push must have been tried and refused once. If the service recovered earlier, the first
  // attempt could succeed and nothing would have to be handled afterwards.
  await until(() => app.service.requestsTo('GET /api/v4/thread/{{threadId}}/{{uuid}}').length)
  // The profile request must also have ended with its error, so that it can't still succeed on its
  // own after the recovery.
  await until(() => app.route() === 'Maintenance' && app.state.monprofil.error && !app.state.monprofil.isFetching)
  app.service.recover()
  await arriveAt(app, 'Chat', KARIMS_WORDS)
})

// Without a handle, nobody is signed in. In the '/deeplink' paths the first number is the id of
// the member who opens the link, and a number at the end belongs to the target: 'fiche/2002' shows
// Sarah, while 'offpromo/334' and 'offpromo/332' lead to two different sale screens.
test.each<[Handle | undefined, string, string, string | RegExp]>([
  ['karim', '/deeplink/3001/secret/fiche/2002', 'Search', 'Sarah'],
  ['sarah', '/deeplink/2002/secret/boost-profile', 'MyAccount', '10 boosts'],
  ['youssef', '/deeplink/3002/secret/offpromo/334', 'PromoSubscription', /29,99/],
  ['youssef', '/deeplink/3002/secret/offpromo/332', 'SalePromo', /9,99/],
  ['youssef', '/deeplink/3002/secret/promo-code', 'EnterCode', 'Appliquer'],
  ['youssef', '/deeplink/3002/secret/unsubEmail', 'SettingNotification', 'Notifications par e-mail'],
  ['youssef', '/main/pass', 'Subscription', /59,99/],
  [undefined, '/forget-password-phone', 'ForgotPassword', 'Envoyer le code'],
  [undefined, '/inscription', 'EntityForm', 'Une femme'],
  [undefined, '/contact', 'Contact', 'Écrivez-nous'],
])('%s starts the app with the link %s, and arrives at %s', async (as, path, route, words) => {
  links.startsApp(SITE + path)
  await arriveAt(await openApp({as}), route, words)
})

test('a link to a member who has left shows a message, and the feed continues', async () => {
  // The service's complaint about the unknown member is expected here and must not fail the test.
  allowTrouble(/no member 9999/)
  links.startsApp(`${SITE}/main/profil/9999`)
  await openApp({as: 'karim'})
  await screen.findByText(getDico('profile_no_longer_active'))
  // A name that isn't empty means that the feed shows a face.
  await until(() => screen.queryByLabelText('name')?.textContent)
})

test.each([
  ['closing it', () => fireEvent.click(screen.getByText(getDico('I_disable_my_vpn')))],
  ['going back', () => NavigationService.goBack()],
])('a member who opened the notice about VPNs by a link is still in the app after %s', async (_, leave) => {
  links.startsApp(`${SITE}/vpn`)
  const app = await openApp({as: 'amina'})
  await screen.findByText(getDico('I_disable_my_vpn'))
  leave()
  await until(() => app.route() === 'Search')
})

test('a push for the current tab does not change the current screen', async () => {
  const app = await openApp({as: 'sarah', at: ['MyAccount']})
  push.isOpened({data: {deeplink: 'MyProfile', recipientId: IDS.sarah}})
  // The route is right from the beginning, so checking it at once would prove nothing. The click
  // event shows that the push has been dealt with.
  await until(() => app.service.requestsTo('POST /api/v3/firebaseClickEvent').length)
  await until(() => app.route() === 'MyAccount')
})

/**
 * The app goes online before Karim writes, so that his message reaches a connected app and brings
 * up the banner.
 */
async function pressBanner(app: App) {
  await app.online()
  app.service.world.conversations.say({from: 'karim', to: 'amina', body: 'Salam'})
  fireEvent.click(await screen.findByText('Karim vous a envoyé un message'))
}

async function openFilter(app: App) {
  await app.navigate('Notifications')
  fireEvent.click(await screen.findByLabelText('filter-btn'))
}

/**
 * Waits for a question to appear, so that the questionnaire itself is open and not just the notice
 * that offers it.
 */
async function openQuestionnaire(app: App) {
  app.dispatch(addModalQueue('evolve'))
  fireEvent.click(await screen.findByText(getDico('fill')))
  await screen.findByText(getDico('i_practice_sport'))
}

// Each row names what leads and what covers, then gives the function that opens the cover, the one
// that leads away and the screen to arrive at.
test.each([
  ['a banner', 'the questionnaire', openQuestionnaire, pressBanner, 'Chat'],
  ['a push', 'a sheet', openFilter, () => push.isOpened({data: fromKarim}), 'Chat'],
  ['a link', 'a sheet', openFilter, () => links.arrives(`${SITE}/main/contact-requests`), 'Demandes'],
  ['an in-app message', 'a sheet', openFilter, () => inAppMessages.isClicked('messagesList'), 'Messages'],
])('%s closes %s, which would cover the screen that it opens', async (_, __, cover, lead, route) => {
  const app = await openApp({
    as: 'amina',
    at: ['Discovery'],
    prepare: service => delete service.member('amina').me.hobbies,
  })
  await app.atRest()
  await cover(app)
  // The cover must really be open before anything leads away from it, or there would be nothing to
  // close.
  await until(NavigationService.getHasModal)
  await lead(app)
  // Both conditions are needed: the right screen could already be open underneath while the cover
  // still hides it.
  await until(() => app.route() === route && !NavigationService.getHasModal())
})

test('nothing leads from the sign-up into the signed-in area, and a sale waits until it is open', async () => {
  const app = await openApp({as: 'youssef', at: ['Discovery']})
  // Puts a signed-in member back into the sign-up, where the signed-in screens can't be opened.
  NavigationService.resetNavigate('RegisterInfo')
  await until(() => app.route() === 'Congratulation')
  push.isOpened({data: {deeplink: 'Messages', recipientId: IDS.youssef}})
  inAppMessages.isClicked('subscription/332')
  // Once the profile names the promotion, useSalePromotion marks it as due but can't open it yet,
  // because canOpen refuses 'SalePromo' here.
  await until(() => app.state.monprofil.monprofil.hasAndroidPromo)
  await app.navigate('Notifications')
  // That nothing opens can only be checked after the work set off by the push, the message and the
  // navigation has come to rest.
  await app.atRest()
  expect(app.route()).toBe('Congratulation')
  // Entering the signed-in area changes the navigation state. The hook listens for that and now
  // shows the sale that was still due.
  NavigationService.resetNavigate('Main')
  await until(() => app.route() === 'SalePromo')
})
