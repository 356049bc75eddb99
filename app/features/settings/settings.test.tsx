/*
 * Runs the settings against a simulated service, mostly by pressing the French texts that a member
 * sees. The first tests open the whole app and cover passes, restoring, incognito and deletion;
 * the later ones render a single component for the switches, the blocked members and the messages
 * to the customer service. Results are checked on the screen and in the service's own data. The
 * store, the app's state, the links and the permissions are steered through their `controls`,
 * which the tests share.
 */
import {act, fireEvent, screen, within} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {type App, allowTrouble, openApp, renderInApp, type Start, until} from '#/app/testing/renderInApp'
import {pressText} from '#/app/testing/screenOnTop'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {getAgeFilter} from '#/core/store/actions/search'
import {getDeeplinkSignin, logout} from '#/core/store/actions/session'
import {sameData} from '#/core/store/collections'
import {appControl} from '#/platform/appControl'
import {controls as appState} from '#/platform/appState'
import {controls as store} from '#/platform/payments/storeBilling'
import {controls as permissions} from '#/platform/permissions'
import {pictures} from '#/platform/photos/pictures'
import {inAppBrowser} from '#/platform/web/inAppBrowser'
import {controls as links} from '#/platform/web/links'
import {Blacklist} from './blacklist/Blacklist'
import {useBlocklist} from './blacklist/useBlocklist'
import {SettingNotification} from './notifications/SettingNotification'
import {ContactService} from './support/ContactService'

const DAY = 86_400_000

/**
 * Returns once the account's rows are on the screen, so callers can query them without waiting.
 * The given start can't change the opening screen, because `at` is spread last.
 */
async function openAccountRows(start: Start) {
  const app = await openApp({...start, at: ['Settings']})
  await pressText('Mon compte')
  await screen.findByText('Suspendre mon compte')
  return app
}

// Spies and earlier sales live outside the app that a test opens, so they would reach the next
// test.
afterEach(() => {
  jest.restoreAllMocks()
  store.forgets()
})

// Members differ in whether they are offered a restore. The anchors in the pattern below keep out
// longer texts that merely begin with the first row's words.
test.each([
  ['karim', ['Mon abonnement']],
  ['amina', ['Mon abonnement']],
  ['youssef', ['Mon abonnement', 'Restaurer mon compte']],
  ['sarah', ['Mon abonnement', 'Restaurer mon compte']],
])('%s has the rows %j', async (as, rows) => {
  await openAccountRows({as})
  expect(screen.getAllByText(/^Mon abonnement$|^Restaurer/).map(row => row.textContent)).toEqual(rows)
})

/** An iPhone's app stays in front behind a page that it shows. */
const waysToFollowALink: Record<string, (confirm: () => void) => void> = {
  'outside the app'(confirm) {
    // The link is followed while the app is in the background, so the return to the front is its
    // cue to load the pass again.
    act(() => appState.becomes('background'))
    confirm()
    act(() => appState.becomes('active'))
  },
  'on a page over the app'(confirm) {
    // The confirmation happens while the page is open. The app's state doesn't change here, so a
    // return to the front can't be what updates the pass.
    jest.spyOn(inAppBrowser, 'open').mockImplementation(async () => confirm())
    links.arrives('https://www.velunora.invalid/unsubcribe')
  },
}

test.each(Object.entries(waysToFollowALink))(
  'a pass that is paid by card renews itself until the link in the e-mail has been followed %s',
  async (_way, follow) => {
    const subscription = {
      plan: 213,
      kind: 'stripe' as const,
      started: Date.now() - 5 * DAY,
      renews: Date.now() + 9 * DAY,
    }
    const app = await openAccountRows({
      as: 'karim',
      prepare: service => void Object.assign(service.member('karim'), {subscription}),
    })
    await pressText('Mon abonnement')
    await screen.findByText(/^Renouvellement le/)
    await pressText('Résilier mon abonnement')
    // The word is typed in lower case, although the button that follows is in capitals.
    fireEvent.change(await screen.findByPlaceholderText(/Résilier/), {target: {value: 'résilier'}})
    await pressText('JE RÉSILIE')
    await screen.findByText(/^Cliquez sur le lien reçu/)
    // The request alone ends nothing: the renewal is still announced next to the hint about the
    // link.
    await screen.findByText(/^Renouvellement le/)

    // Does to the service's data what following the link would do. `leaving` exists because the
    // request above has been answered.
    follow(() => (app.service.member('karim').subscription!.leaving!.confirmed = Date.now()))
    await screen.findByText('Date d’expiration')
    expect(screen.queryByText(/^Renouvellement le|^Cliquez sur le lien/)).toBeNull()
  },
)

test.each(['android', 'ios'] as const)('on %s the newest pass is restored, not the pack bought after it', async os => {
  // The restart is replaced by a spy, and its call then tells that the restore is complete.
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  const app = await openAccountRows({as: 'youssef', os})
  await pressText('Restaurer mon compte')
  // The first attempt finds no sale at all and must say so. The second one uses the same page.
  await screen.findByText('Aucun abonnement lié à ce compte')

  // Sold in this order, the pack is the latest item and 213 the latest pass. Taking the last sale
  // would pick the pack, taking the first would pick 216.
  for (const item of ['216', '213', 'incognito_1']) store.soldEarlier(item)
  await pressText('Restaurer mon compte')
  await until(() => restart.mock.calls.length)
  expect(app.service.member('youssef').subscription).toMatchObject({plan: 213})
})

test('a member who has confirmed the end of the pass can withdraw the request', async () => {
  const now = Date.now()
  // A request with both dates set is past the e-mail's link, so only the withdrawal can clear it.
  const leaving = {code: 'c', asked: now, confirmed: now}
  const pass = {plan: 213, kind: 'stripe', started: now - 5 * DAY, renews: now + 9 * DAY, leaving} as const
  const app = await openAccountRows({
    as: 'karim',
    prepare: service => Object.assign(service.member('karim'), {subscription: pass}),
  })
  await pressText('Mon abonnement')
  await pressText('Annuler ma demande de résiliation')
  await screen.findByText('Votre demande de résiliation a bien été annulée')
  // The request is gone from the service too, not just from the page.
  expect(app.service.member('karim').subscription?.leaving).toBeUndefined()
})

test('the incognito switch turns the mode on, or offers it to a member who doesn’t have it', async () => {
  // Opens a fresh app for the given member, so the two cases share no state.
  const toggle = async (as: string) => {
    const app = await openApp({as, at: ['Settings']})
    await pressText('Mode Incognito')
    fireEvent.click(await screen.findByRole('switch', {name: 'Mode Incognito'}))
    return app
  }
  const amina = await toggle('amina')
  await screen.findByRole('switch', {name: 'Mode Incognito', checked: true})
  expect(amina.service.member('amina').incognito.enabled).toBe(true)
  const youssef = await toggle('youssef')
  // The offer is recognised by its action. The check after it makes sure that the mode wasn't
  // turned on anyway.
  await until(() => youssef.actions.some(({type}) => type.startsWith('SHOW_BUY_INCOGNITO')))
  expect(youssef.service.member('youssef').incognito.enabled).toBe(false)
})

test('the member stays signed in if the service declines the deletion', async () => {
  const app = await openAccountRows({as: 'amina'})
  // The request itself succeeds and only its body says no, so a check of the status alone would
  // take the account for deleted.
  app.service.failNext('DELETE /api/v4/account/unregister', {body: {META: {params: {result: false}}}})
  await pressText('Supprimer mon compte')
  // The row and the confirming button have the same text. Without this wait the second press could
  // hit the row again.
  await screen.findByText('Toutes vos données seront supprimées.')
  await pressText('Supprimer mon compte')
  // The leading space, the capitals and the wrong accent are deliberate: the word is still
  // accepted.
  fireEvent.change(await screen.findByPlaceholderText(/Supprimer/), {target: {value: ' SUPPRIMÉR'}})
  await pressText('Supprimer')
  await until(() => app.state.deletedAccount.error)
  expect(screen.queryByText('Votre compte a bien été supprimé.')).toBeNull()
  expect(app.state.sharedInfo.uuid).toBeTruthy()
})

test('a switch moves back if it was not saved, and no switch is shown after a failed load', async () => {
  allowTrouble(/500/)
  // With the permission blocked, the offline push group has to show its switches as off, whatever
  // the service has stored.
  permissions.are('notifications', 'blocked')
  const app = await renderInApp(<SettingNotification />, {
    as: 'amina',
    prepare: service => service.failAlways('GET /api/v4/preferences', {status: 500}),
  })
  await screen.findByText('Réessayer')
  expect(screen.queryByRole('switch')).toBeNull()
  app.service.recover()
  await pressText('Réessayer')
  const switches = await screen.findAllByRole('switch')
  // Three channels with three rows each, and one more for e-mail: 3 × 3 + 1 = 10. The rows for men
  // are absent.
  expect(switches).toHaveLength(10)
  const pushes = within(screen.getByRole('group', {name: 'Notifications push'}))
  expect(pushes.queryAllByRole('switch', {checked: true})).toEqual([])

  app.service.failNext('PUT /api/v4/preferences', {error: 'Pas maintenant'})
  fireEvent.click(switches[0]!)
  await screen.findByText('Pas maintenant')
  // The switch was on before the press, so being on again means that the refused change was taken
  // back.
  await until(() => switches[0]!.getAttribute('aria-checked') === 'true')
})

const SAVE = 'PUT /api/v4/preferences'

test('two switches moved in quick succession are both saved', async () => {
  const app = await renderInApp(<SettingNotification />, {as: 'karim'})
  const [reactions, messages] = await screen.findAllByRole('switch')
  // Keeps the first save unanswered, so that the second press falls into the time when it is under
  // way.
  const first = app.service.hold(SAVE)
  fireEvent.click(reactions!)
  fireEvent.click(messages!)
  await first.arrived
  // This request serves as a marker. It is dispatched after both presses, so once it has gone out,
  // a second save that didn't queue would have gone out as well. Without it, the count of one
  // could merely be too early.
  const asked = app.service.requestsTo('GET /api/v3/ageFilter').length
  app.dispatch(getAgeFilter())
  await until(() => app.service.requestsTo('GET /api/v3/ageFilter').length > asked)
  // Two requests at the same time could arrive in the wrong order, and the older one would win.
  expect(app.service.requestsTo(SAVE)).toHaveLength(1)
  first.release()
  const {preferences} = app.service.member('karim')
  await until(() => !preferences.email_smile && !preferences.email_message)
  // The switches are read only after the last answer, when the service's values are shown again.
  await app.atRest()
  expect([reactions, messages].map(each => each!.getAttribute('aria-checked'))).toEqual(['false', 'false'])
  // A save sends all values together, so a field that nobody touched has to come through
  // unchanged.
  expect(preferences).toMatchObject({email_smile: false, email_message: false, push_online_smile: true})
})

/**
 * Renewed at each render of `Probe`. Read it afresh inside each wait, because a copy would keep
 * the old entries.
 */
let list: ReturnType<typeof useBlocklist>

function Probe() {
  list = useBlocklist()
  return null
}

test('after a member is unblocked, the next page leaves no one out', async () => {
  // Gives 25 × 2 = 50 different members, more than the 40 that the first page brings.
  const ids = [...Array(25).keys()].flatMap(place => [2003 + place, 3003 + place])
  await renderInApp(<Probe />, {
    as: 'karim',
    prepare(service) {
      const karim = service.member('karim')
      karim.blocked = ids.map(member => ({member, at: Date.now()}))
    },
  })
  await until(() => list.entries.length === 40)
  list.unblock(list.entries[0]!)
  await until(() => list.entries.length === 39)
  list.loadMore()
  await until(() => list.entries.length > 39)
  // After the unblocking 49 members remain, of whom 39 are loaded. Asking from place 40 would skip
  // one and end at 48; asking from 39 brings the missing 10.
  expect(list.entries).toHaveLength(49)
})

test('an empty list says that the member has blocked no one', async () => {
  await renderInApp(<Blacklist visible onDismiss={() => {}} />, {as: 'amina'})
  await screen.findByText('Vous n’avez bloqué personne')
})

/**
 * Stops at the press on the send button and doesn't wait for the answer, so that each test decides
 * what becomes of the request.
 */
async function askForHelp(app: Pick<App, 'dispatch'>) {
  app.dispatch(openContactServicePopup())
  await pressText('Choisissez dans la liste')
  await pressText('Autre chose')
  fireEvent.change(screen.getByPlaceholderText('Écrivez votre message ici'), {target: {value: 'Au secours'}})
  await pressText('Envoyer')
}

test('a message that failed to reach the customer service is in the form at the next opening', async () => {
  const app = await renderInApp(<ContactService />, {as: 'amina'})
  app.service.failNext('POST /api/v4/tickets', {error: 'Pas maintenant'})
  await askForHelp(app)
  // Both are needed before reopening: the failure is recorded and the first form has gone.
  // Otherwise the text found below could be that of the first form.
  await until(() => app.state.ticket.error && !screen.queryByText('Envoyer'))

  app.dispatch(openContactServicePopup())
  await screen.findByDisplayValue('Au secours')
  await screen.findByText('Autre chose')
  await pressText('Envoyer')
  expect(await until(() => app.service.world.tickets[0])).toMatchObject({from: 2001, subject: 'Autre chose'})
  // The unsent message is stored under the member's number. It has to go once the ticket has
  // arrived, or it would be offered again.
  await until(async () => !(await app.storage.getItem('unsentTicket.2001')))
})

test('a message to the customer service waits for her next sign-in if the service ends the session, and for nobody else’s', async () => {
  const app = await renderInApp(<ContactService />, {as: 'amina'})
  // The request gets as far as `arrived` but is never answered, so the message is still unsent
  // when the session ends.
  const {arrived} = app.service.hold('POST /api/v4/tickets', {drop: 'request'})
  await askForHelp(app)
  await arrived

  // Ends the session and signs in the given member within the same app, so the stored message is
  // still there.
  async function comesBack(handle: string) {
    await app.answersTo(logout(true))
    const {id: uuid, puk: secret} = app.service.member(handle)
    await app.answersTo(getDeeplinkSignin({uuid, secret}))
  }
  await comesBack('karim')
  app.dispatch(openContactServicePopup())
  // Waits for the open form, since a missing text would prove nothing before that.
  await screen.findByPlaceholderText('Écrivez votre message ici')
  expect(screen.queryByDisplayValue('Au secours')).toBeNull()

  await comesBack('amina')
  // The expected action is built anew, so it is compared by content and not by identity.
  await until(() => app.actions.some(action => sameData(action, displayError('support_message_waits'))))
  app.dispatch(openContactServicePopup())
  await screen.findByDisplayValue('Au secours')
})

test('a message that was being sent when the app was closed is reported, and is in the form with its screenshot at the next opening', async () => {
  let app = await renderInApp(<ContactService />, {as: 'amina'})
  const {arrived} = app.service.hold('POST /api/v4/tickets', {drop: 'request'})
  await askForHelp(app)
  await arrived
  // jsdom reads no files.
  jest.spyOn(pictures, 'lastingAddress').mockImplementation(async uri => uri)
  const screenshot = {uri: 'data:image/png;base64,AA==', fileName: 'screen.png', fileSize: 1, type: 'image/png'}
  // Takes the record as the app wrote it and adds only the screenshot, which `askForHelp` doesn't
  // attach.
  const unsentTicket = JSON.stringify({...JSON.parse((await app.storage.getItem('unsentTicket.2001'))!), screenshot})

  // Stands for a new start of the app: it gets nothing from the first one but the stored record.
  app = await renderInApp(<ContactService />, {as: 'amina', stored: {'unsentTicket.2001': unsentTicket}})
  // The notice has to come by itself, before the form is opened.
  await screen.findByText(getDico('support_message_waits'))
  app.dispatch(openContactServicePopup())
  await screen.findByDisplayValue('Au secours')
  await screen.findByText('Capture d’écran ajoutée')
})
