/*
 * These tests run the whole app against a simulated service and check what happens when a member
 * leaves by signing out, suspending or deleting the account, or being sent away. They look for
 * traces of the member in the store, the query cache and the device's storage, and check what is
 * meant to survive. Others cover unsent messages, subscriptions that a store goes on charging, and
 * outside services that fail. The table of ways out is shared by two of the tests, which pick its
 * entries by their names.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {queryClient} from '#/app/config/queryClient'
import {keepSignIn, readLastSignIn} from '#/app/features/auth/login/lastSignIn'
import {buyInStore} from '#/app/features/purchases/billing/useStorePurchase'
import {getDico} from '#/app/i18n/getDico'
import {signOut, unsentQuestion} from '#/app/navigation/signOut'
import {allowCutLine} from '#/app/testing/outages'
import {type App, allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {pressLabel, pressText} from '#/app/testing/screenOnTop'
import {type DeviceKey, isMemberKey, LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import {fillForm} from '#/core/store/actions/forms'
import {sendMessageXmpp, setCanSendMessage} from '#/core/store/actions/messages'
import {getDeeplinkSignin} from '#/core/store/actions/session'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {secretStore} from '#/platform/storage/secretStore'
import {analytics, controls as statistics} from '#/platform/vendors/analytics'
import {controls as crashReports} from '#/platform/vendors/crashReporter'
import {inAppMessages, controls as pushService} from '#/platform/vendors/inAppMessages'
import {push} from '#/platform/vendors/push'
import {links} from '#/platform/web/links'

const type = async (placeholder: string | RegExp, value: string) =>
  fireEvent.change(await screen.findByPlaceholderText(placeholder), {target: {value}})

/**
 * The same words label the row in the list and the button on the page that follows, so they are
 * pressed twice, with a wait for the page's warning between.
 */
async function openClosure(row: string) {
  await pressText('Mon compte')
  await pressText(row)
  await screen.findByText(/^Votre profil n’apparaît plus/)
  await pressText(row)
}

/**
 * The keys complete the test titles, and a later test looks up three of them, so renaming one
 * means changing it there too.
 */
const waysOut: Record<string, (app: App) => Promise<unknown>> = {
  'a sign-out': () => pressText('Se déconnecter'),
  async 'a forced sign-out'(app) {
    // The order to leave travels over the real-time connection, so the member must be online
    // before it is given.
    await app.online()
    app.service.tell('amina', {type: 'force_logout'})
  },
  async 'a suspension'() {
    await openClosure('Suspendre mon compte')
    await pressText('Se reconnecter')
  },
  async 'a deletion'() {
    await openClosure('Supprimer mon compte')
    await type(/Supprimer/, 'supprimer')
    await pressText('Supprimer')
    await screen.findByText('Votre compte a bien été supprimé.')
    // Screens beneath may still be mounted with their own back buttons, so the last one found is
    // pressed.
    fireEvent.click(screen.getAllByLabelText('back').at(-1)!)
  },
  // The new address belongs to another member and is refused. The sign-out then has to clear what
  // a failed change leaves behind as well.
  async 'an address in use'(app) {
    await pressText('E-mail')
    await type('Mot de passe', 'velunora')
    await type('Adresse e-mail', 'sarah@velunora.test')
    await pressText('Enregistrer')
    await screen.findAllByText(/déjà utilisée par un autre compte/)
    expect(app.state.showMessage.type).not.toBe('success')
    await pressText('Se déconnecter')
  },
  'the sign-out that a number in use offers': app => signOut(app.store.dispatch),
}

/** Like `JSON.stringify`, but for circular data: members and their invitations refer to each other. */
function textOf(value: unknown) {
  // An object met a second time is left out, which breaks the circles. Its content has already
  // been written once, and that is enough for a text search.
  const seen = new Set()
  return JSON.stringify(value, (_key, part) => {
    if (typeof part !== 'object' || !part) return part
    // The add method returns the set, which is truthy, so the expression yields the part itself.
    return seen.has(part) ? undefined : seen.add(part) && part
  })
}

/**
 * Each result names the secret and the place that holds it, so a failing test shows where to look.
 * Every slice of the store's state is a place of its own.
 */
async function tracesOf(secrets: string[], app: App) {
  const keys = await keyValueStore.getAllKeys()
  const places = {
    ...app.state,
    queries: queryClient
      .getQueryCache()
      .getAll()
      .map(({state}) => state.data),
    device: await keyValueStore.multiGet(keys),
  }
  return Object.entries(places).flatMap(([place, held]) =>
    secrets.filter(secret => textOf(held)?.includes(secret)).map(secret => `${secret} in ${place}`),
  )
}

const openAmina = () =>
  openApp({as: 'amina', at: ['Settings'], prepare: service => Object.assign(service.member('amina'), {connectBy: ''})})

// Requests of the feed beneath the settings may reach the service after the sign-out.
beforeEach(() => allowTrouble(/401 GET .*stale or unknown token/, /404 GET .*is hidden/))

afterEach(() => jest.restoreAllMocks())

test.each(Object.entries(waysOut))('after %s no data of the member is left for the next one', async (_way, leave) => {
  const app = await openAmina()
  const {email, puk} = app.service.member('amina')
  // The invented secret covers places where the member's real data may not appear in this test:
  // the query cache and a form.
  const secrets = [email, puk, String(await keyValueStore.getItem('token')), 'her secret']
  queryClient.setQueryData(['note'], 'her secret')
  app.dispatch(fillForm('SearchFilterForm', {town: 'her secret'}))
  await analytics.setUserId('2001')
  // This proves that the search finds the secrets while they are there. Without it, the empty
  // result below could come from a search that finds nothing at all.
  expect(await tracesOf(secrets, app)).not.toEqual([])

  await leave(app)
  await until(() => app.route() === 'Home')
  // Work still under way could write data back after the sign-out, so the search waits until the
  // app is at rest.
  await app.atRest()
  expect(await tracesOf(secrets, app)).toEqual([])
  expect((await keyValueStore.getAllKeys()).filter(key => isMemberKey(key as DeviceKey))).toEqual([])
  expect(statistics.member.id).toBeNull()
  expect(crashReports.members.at(-1)).toBe('')
  expect(pushService.changes.at(-1)).toEqual({identifier: '', clear: true})

  // A second member signs in on the same phone, in case that brings something of the first one
  // back.
  const next = app.service.member('youssef')
  await app.answersTo(getDeeplinkSignin({uuid: next.id, secret: next.puk}))
  await until(() => Number(app.state.sharedInfo.uuid) === next.id)
  expect(await tracesOf(secrets, app)).toEqual([])
})

test('unsent messages are tried once more before a sign-out, and the member is told how many would be lost', async () => {
  allowCutLine()
  const [KARIM, THREAD] = [3001, 500_001]
  const app = await openAmina()
  await app.online()
  app.dispatch(setCanSendMessage({uuid: KARIM, forceApi: true}))
  const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
  // Only the first sending is refused by the service itself. That message lands among the refused
  // ones and still counts as lost in each question below.
  app.service.failNext(SENDING, {error: 'you_cannot_write_to'})
  app.dispatch(sendMessageXmpp(THREAD, KARIM, 'refusé', {}))
  await until(() => app.state.refusedMessages.data.length)
  // From here on the requests are dropped, so the next messages stay unsent instead of being
  // refused.
  app.service.failAlways(SENDING, {drop: 'request'})
  // The refused message and "un" make 2, and "deux" makes 3. Cancelling keeps the member signed
  // in, so the second round adds to the first.
  for (const [body, count] of [
    ['un', 2],
    ['deux', 3],
  ] as const) {
    const question = getDico('unsent_at_logout', {count})
    const {length} = app.state.unsentMessages
    app.dispatch(sendMessageXmpp(THREAD, KARIM, body, {}))
    await until(() => app.state.unsentMessages.length > length)
    await pressText('Se déconnecter')
    await screen.findByText(question)
    await pressLabel('cancel')
    await until(() => !screen.queryByText(question))
  }
  expect(app.route()).toBe('Settings')

  // With the service back, the attempt before the question delivers "un" and "deux". Only the
  // refused message remains, hence the singular question.
  app.service.recover()
  await pressText('Se déconnecter')
  await screen.findByText(getDico('unsent_at_logout_one'))
  await pressLabel('submit')
  await until(() => app.route() === 'Home')
  const {messages} = app.service.world.conversations.thread(THREAD)!
  // The two messages must arrive in the order they were written.
  expect(messages.slice(-2).map(({body}) => body)).toEqual(['un', 'deux'])
})

test('the question about unsent messages closes when the service ends the session', async () => {
  const app = await openAmina()
  await app.online()
  // The question is opened directly, without real unsent messages, because only its closing
  // matters here.
  act(() => unsentQuestion.tell(2, () => {}))
  const question = await screen.findByText(getDico('unsent_at_logout', {count: 2}))
  app.service.tell('amina', {type: 'force_logout'})
  await until(() => app.route() === 'Home' && !question.isConnected)

  // The next member can be sent away too.
  const {id: uuid, puk: secret} = app.service.member('youssef')
  await app.answersTo(getDeeplinkSignin({uuid, secret}))
  // The order to leave is given only once the service sees the second member's connection.
  await until(() => app.service.realTime.isThere(uuid))
  app.service.tell('youssef', {type: 'force_logout'})
  await until(() => !app.state.sharedInfo.uuid)
})

// A sign-out keeps the identifiers and the password for the next sign-in, while a suspension or a
// deletion removes them.
test.each([
  ['a sign-out', true],
  ['a suspension', false],
  ['a deletion', false],
])('after %s, the phone has kept the data of the last sign-in: %s', async (way, isKept) => {
  const app = await openAmina()
  const {email} = app.service.member('amina')
  keepSignIn('EMAIL', {username: email, password: 'velunora'})
  // Of a sign-in by phone number.
  await keyValueStore.setItem('last_login_phone', '{}')
  // The push address must change after each of the three ways out, even where the sign-in data is
  // kept.
  const address = await push.getToken()
  await waysOut[way]!(app)
  await until(() => app.route() === 'Home')
  await app.atRest()
  expect(await readLastSignIn()).toEqual(isKept ? expect.objectContaining({username: email}) : undefined)
  expect(await secretStore.get(LAST_PASSWORD)).toBe(isKept ? 'velunora' : null)
  const identifiers = await keyValueStore.multiGet(['last_login', 'last_login_phone'])
  expect(identifiers).toEqual(isKept ? [email, '{}'] : [null, null])
  await until(async () => (await push.getToken()) !== address)
})

test('whoever has ordered a pass that isn’t credited yet reads before a deletion that the store goes on charging', async () => {
  const app = await openApp({as: 'sarah', os: 'android', at: ['Settings']})
  // The purchase starts only when no earlier one is unfinished and the products are loaded.
  await until(() => device.storeBilling.unfinished().length === 0 && app.state.allProductions.data)
  // The order stays pending, so the warning has to appear although the pass isn't credited.
  device.storeBilling.willAnswer('leaves pending')
  await buyInStore(app.store, {productId: '216'})
  await pressLabel('submit')
  await pressText('Mon compte')
  await pressText('Supprimer mon compte')
  await screen.findByText(/Play ne s’arrête pas avec votre compte/)
  device.storeBilling.forgets()
})

// Each subscription comes from the store of the other platform, Google Play on iOS and the App
// Store on Android. The texts and the link must therefore follow where the pass was bought, not
// the phone in use.
test.each([
  {kind: 'google', os: 'ios', row: 'Supprimer mon compte', words: /Play ne s’arrête pas avec votre compte/},
  {kind: 'itunes', os: 'android', row: 'Suspendre mon compte', words: /La suspension n’annule pas/},
] as const)(
  '$row: before and after it, the member reads that the store continues to charge',
  async ({kind, os, row, words}) => {
    // The link opener is replaced, so nothing really opens and its calls can be counted.
    const open = jest.spyOn(links, 'open').mockResolvedValue()
    const app = await openApp({
      as: 'sarah',
      os,
      at: ['Settings'],
      prepare: service => service.world.money.grant(service.member('sarah'), '213', kind),
    })
    const store = kind === 'google' ? 'Google Play' : 'App Store'
    await pressText('Mon compte')
    await pressText(row)
    await screen.findByText(words)
    expect(screen.queryByText(/abonnement sera supprimé/)).toBeNull()
    await pressText(`Gérer mon abonnement ${store}`)
    await pressText(row)
    // Only the deletion asks for a typed word as confirmation.
    if (kind === 'google') {
      await type(/Supprimer/, 'supprimer')
      await pressText('Supprimer')
    }
    await screen.findByText(getDico(kind === 'google' ? 'delete_account_success' : 'suspension_success'))
    screen.getByText(words)
    await pressText(`Gérer mon abonnement ${store}`)
    // One call comes from the page before the closure and one from the page after it.
    expect(open.mock.calls).toHaveLength(2)
    await (kind === 'google' ? pressLabel('back') : pressText('Se reconnecter'))
    await until(() => app.route() === 'Home')
  },
)

// Both services reject, yet the app must still reach the welcome screen and remove the token.
test('a member can sign out even if the push service and the analytics fail', async () => {
  const app = await openAmina()
  jest.spyOn(inAppMessages, 'editMember').mockRejectedValue(new Error('No answer'))
  jest.spyOn(analytics, 'reset').mockRejectedValue(new Error('No answer'))
  await pressText('Se déconnecter')
  await until(() => app.route() === 'Home')
  expect(await keyValueStore.getItem('token')).toBeNull()
})
