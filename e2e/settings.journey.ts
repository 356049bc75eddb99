/*
 * Takes members through the settings of the app, from reading rows to deleting an account, and
 * lets a visitor write to the customer service. The tests act through the screen and then check
 * the result in the simulated service, whose live member objects they hold and often prepare
 * before the app opens. The helpers at the top cover the ways in and out: opening the settings,
 * going back, reading an outside web page and signing in. Steps within a test build on each other,
 * so their order can't be changed freely.
 */
import type {Page} from 'playwright-core'
import {goTo, press, see} from './hands'
import {type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()

const keep = (page: Page, name: string) => journey.picture(page, `settings-${name}`)

/**
 * Counts the open dialogs first and waits until there are fewer, so that the next press doesn't
 * meet one that is still closing. Without a dialog it returns right after the press.
 */
async function back(page: Page) {
  const dialogs = await page.getByRole('dialog').count()
  await press(page, 'back')
  if (dialogs) await until(async () => (await page.getByRole('dialog').count()) < dialogs)
}

/** Presses a button that opens a web page, and closes the page. Returns its address. */
async function readOutside(page: Page, button: string) {
  await page.context().route(/\.invalid\//, route => route.fulfill({body: 'A web page'}))
  // The wait has to begin before the press, or the page could open unnoticed.
  const opening = page.context().waitForEvent('page')
  await press(page, button)
  const outside = await opening
  // Chromium may never finish closing a page that is still being answered by `route`.
  await outside.waitForLoadState()
  await outside.close()
  return page.evaluate(() => device.inAppBrowser.opened.at(-1))
}

/**
 * Accepts the French and the English title, as one test changes the language. It is done when an
 * address of the test domain is in sight, so it doesn't suit a member who has moved to another
 * address.
 */
async function toSettings(page: Page) {
  await page.getByLabel('tab-my-account').click()
  await press(page, /^(Paramètres|Settings)$/)
  await see(page, /@velunora\.test$/)
  return page
}

const openSettings = async (phone: Phone) => toSettings(await journey.open(phone))

/**
 * Expects the welcome screen, and returns once the tabs are there.
 */
async function signIn(page: Page, login: string, password = 'velunora') {
  await page.getByLabel('login-button').click()
  await page.getByLabel('login-email').click()
  await page.getByLabel('input-username').fill(login)
  await page.getByLabel('input-password').fill(password)
  await page.getByLabel('login', {exact: true}).click()
  await page.getByLabel('tab-search').waitFor()
}

test('a woman goes through every row, changes her address and password, and signs in with the new ones', async () => {
  const sarah = journey.service.member('sarah')
  // Changed before the app opens, so that its first requests already find these values.
  Object.assign(sarah, {connectBy: 'email', phone: '+33612345678'})
  const page = await openSettings({as: 'sarah'})
  await keep(page, '01-menu')
  for (const group of ['Numéro de téléphone', 'Mon compte', 'Mode Incognito', 'Qui peut me contacter']) {
    await press(page, group)
  }
  await see(page, '(+33) 6 12 34 56 78')
  await keep(page, '02-groups')

  for (const [row, words] of [
    ['Filtre photo', /^Avec le filtre photo/],
    ['CGU', /Article|Objet/],
    ['Politique de Confidentialité', /^Ce que vous nous confiez/],
    ['Mentions légales', /hosting/],
  ] as const) {
    await press(page, row)
    await see(page, words)
    if (row === 'Filtre photo') await keep(page, '03-photo-filter')
    await page.evaluate(() => device.backButton.press())
    // The words that proved the page open must be gone before the next row is pressed. Otherwise
    // the press could meet the page that is still closing.
    await page.getByText(words).filter({visible: true}).first().waitFor({state: 'hidden'})
  }
  await press(page, 'Visibilité à l’international')
  await keep(page, '04-international')
  await press(page, 'J’AI COMPRIS')
  await press(page, 'Filtre par âge')
  await keep(page, '05-age')
  await press(page, 'Envoyer')
  // `sarah` is the service's own object, so this waits for the change to arrive there, not merely
  // for the screen to show it.
  await until(() => sarah.ageFilter.enable)
  expect(await readOutside(page, 'Aide')).toMatch(/help/)

  await press(page, 'Membres bloqués')
  await press(page, 'Débloquer ce membre')
  await keep(page, '06-blocked')
  await press(page, 'Supprimer')
  // Waits for both sides: the service has one blocked member left, and the confirming button has
  // left the screen, where it would be in the way of `back`.
  await until(async () => sarah.blocked.length === 1 && !(await page.getByLabel('Supprimer', {exact: true}).count()))
  await back(page)

  await press(page, 'Service client')
  await page.getByLabel('category').waitFor()
  // Sent without a subject first, to see the form refuse it.
  await press(page, 'Envoyer')
  await see(page, 'Choisissez le sujet de votre message dans la liste')
  await keep(page, '07-ticket-faults')
  await page.getByLabel('category').click()
  await page.getByText('Autre chose').click()
  await page.getByPlaceholder('Écrivez votre message ici').fill('Mon écran reste blanc')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Ajouter une capture d’écran')
  // A screenshot of the page serves as the upload, which gives a real PNG without a file on disk.
  await (await chooser).setFiles({name: 'screen.png', mimeType: 'image/png', buffer: await page.screenshot()})
  await see(page, 'Capture d’écran ajoutée')
  await keep(page, '08-ticket')
  await press(page, 'Envoyer')
  // `until` returns the first truthy value, here the ticket itself.
  const ticket = await until(() => journey.service.world.tickets[0])
  expect(ticket).toMatchObject({from: 2002, screenshot: expect.stringMatching(/\.png$/)})
  // The app adds details about itself after the member's own words, divided by a line break.
  expect(ticket.text).toMatch(/^Mon écran reste blanc\r\nAdditional Info: \{"appVersion":/)

  await press(page, /^E-mail/)
  await page.getByPlaceholder('Mot de passe').fill('velunora')
  await page.getByPlaceholder('Adresse e-mail').fill('sarah@example.org')
  await keep(page, '09-email')
  await press(page, 'Enregistrer')
  await press(page, 'Mot de passe')
  // The form is sent once with empty fields, for the picture. The password changes with the second
  // press, after both fields are filled.
  await press(page, 'Valider')
  await keep(page, '10-password')
  await page.getByPlaceholder('Mot de passe actuel').fill('velunora')
  await page.getByPlaceholder('Nouveau mot de passe').fill('Jasmin_2026')
  await press(page, 'Valider')
  await until(() => sarah.password === 'Jasmin_2026')

  // This press opens a dialog that must name the account by its new address. The press of the same
  // name below confirms it.
  await press(page, 'Se déconnecter')
  await page.getByRole('dialog').getByText('sarah@example.org').waitFor()
  await keep(page, '11-logout')
  await press(page, 'Se déconnecter')
  await signIn(page, 'sarah@example.org', 'Jasmin_2026')
})

test('a man sets his notifications, cancels his pass, suspends his account, returns, and deletes it', async () => {
  const karim = journey.service.member('karim')
  const now = Date.now()
  // A day has 86,400,000 milliseconds, so the pass began five days ago and renews in twenty.
  karim.subscription = {plan: 213, kind: 'stripe', started: now - 5 * 86_400_000, renews: now + 20 * 86_400_000}
  const page = await openSettings({as: 'karim', os: 'ios'})

  await goTo(page, 'SettingNotification')
  // Picks the second switch of the group, which belongs to `email_message`. The test depends on
  // that order.
  const mails = page.getByRole('group', {name: 'Notifications par e-mail'}).getByRole('switch').nth(1)
  const before = Boolean(karim.preferences.email_message)
  // Switches to the opposite and back again. If the setting was false, it goes to true and then to
  // false, so both directions are checked and the member ends as he began.
  for (const wanted of [!before, before]) {
    await mails.click()
    await until(() => karim.preferences.email_message === wanted)
    await until(async () => (await mails.isChecked()) === wanted)
  }
  await keep(page, '12-notifications')
  await back(page)

  await press(page, 'Mon compte')
  await press(page, 'Mon abonnement')
  await keep(page, '13-pass')
  await page.getByText('Résilier mon abonnement').click()
  // The word must be accepted without its accent, in lower case and with a blank at the end.
  await page.getByPlaceholder(/Résilier/).fill('resilier ')
  await keep(page, '14-stop')
  await press(page, 'JE RÉSILIE')
  // The form has the same sentence.
  await page.getByRole('status').filter({hasText: 'Cliquez sur le lien reçu par e-mail'}).waitFor()
  expect(karim.subscription?.leaving).toBeTruthy()
  await back(page)

  await press(page, 'Suspendre mon compte')
  // The pass was cancelled just before, but still counts as active.
  await see(page, 'Votre abonnement reste actif')
  await keep(page, '15-suspension')
  await press(page, 'Suspendre mon compte')
  await see(page, 'Se reconnecter')
  await keep(page, '16-suspended')
  expect(karim.closed).toBe('suspended')
  await press(page, 'Se reconnecter')
  await signIn(page, 'karim@velunora.test')
  await press(page, 'Continuer')
  expect(karim.closed).toBe('')

  await toSettings(page)
  await press(page, 'Mon compte')
  await press(page, 'Supprimer mon compte')
  await see(page, 'Toutes vos données seront supprimées.')
  await keep(page, '17-deletion')
  await press(page, 'Supprimer mon compte')
  // Confirmed without the word first, which must bring up the fault of the empty field and leave
  // the account alone.
  await press(page, 'Supprimer')
  await see(page, 'Ce champ doit être rempli')
  await keep(page, '18-word')
  await page.getByPlaceholder(/Supprimer/).fill('supprimer')
  await press(page, 'Supprimer')
  await see(page, 'Donner mon avis')
  await keep(page, '19-deleted')
  const address = await readOutside(page, 'Donner mon avis')
  // The address ends with the platform that the phone was opened with.
  expect(address).toMatch(/\/unregister\/3001\/\w+\?deviceOs=ios$/)
  await page.getByLabel('login-button').waitFor()
  expect(karim.closed).toBe('deleted')
})

test('on the sibling brand a man chooses miles and another language, and the app starts again in it', async () => {
  const youssef = journey.service.member('youssef')
  const page = await openSettings({as: 'youssef', brand: 'quorisant', size: {width: 360, height: 640}})
  await press(page, /^Afficher la distance/)
  await page.getByRole('radio', {name: /^Miles/}).click()
  await page.getByText('Mi', {exact: true}).waitFor()
  expect(youssef.miles).toBe(true)
  await keep(page, '20-sibling')
  await press(page, 'Politique de Confidentialité')
  await see(page, /^1\.1 /)
  await page.evaluate(() => device.backButton.press())

  await press(page, /^Langues/)
  await page.getByRole('radio', {name: /English/}).click()
  await keep(page, '21-language')
  // The load may come at any moment after the press, so the wait for it begins earlier and is
  // awaited later.
  const restart = page.waitForEvent('load')
  await press(page, 'Valider')
  await see(page, 'My settings')
  await restart
  await toSettings(page)
  await see(page, 'My settings')
  expect(youssef.language).toBe('en')
})

test('a man finds the last of his blocked members, and restores a pass that he bought earlier', async () => {
  const youssef = journey.service.member('youssef')
  // Makes 50 ids from 25 places, in pairs: 2003, 3003, 2004, 3004 and so on up to 2027 and 3027.
  const ids = [...Array(25).keys()].flatMap(place => [2003 + place, 3003 + place])
  youssef.blocked = ids.map(member => ({member, at: Date.now()}))
  const page = await openSettings({as: 'youssef'})
  await press(page, 'Membres bloqués')
  const rows = page.getByLabel('Débloquer ce membre')
  // Each round scrolls to the row that is last by then, which makes the list ask for more. Of 50
  // members, a request from 40 on covers the last ten.
  await until(async () => {
    await rows.last().scrollIntoViewIfNeeded()
    return journey.service.requestsTo('GET /api/v4/users/bans').some(({address}) => address.includes('start=40'))
  })
  await back(page)

  // The purchase has to be in the store of the simulated device before the app is told to restore
  // it.
  await page.evaluate(() => device.storeBilling.soldEarlier('213'))
  await press(page, 'Mon compte')
  const restart = page.waitForEvent('load')
  await press(page, 'Restaurer mon compte')
  await restart
  expect(youssef.subscription).toMatchObject({plan: 213})
  await toSettings(page)
  await press(page, 'Mon compte')
  await press(page, 'Mon abonnement')
  await see(page, /via Google Play/)
})

test('a visitor writes to the customer service, and a tester points the app at other servers', async () => {
  const page = await journey.open({})
  await page.getByLabel('login-button').waitFor()
  // The next step jumps straight to a route, which needs the navigation of the app to exist.
  await page.waitForFunction(() => device.navigation)
  await goTo(page, 'VPN')
  await keep(page, '22-vpn')
  await press(page, 'Je désactive mon VPN')
  await page.getByLabel('login-button').waitFor()

  await goTo(page, 'Contact')
  await page.getByPlaceholder('Prénom et nom').fill('Inès Amrani')
  await page.getByPlaceholder('E-mail').fill('ines@example.org')
  await page.getByPlaceholder('Saisissez votre message').fill('Je ne reçois pas le code')
  await page.getByLabel('category').waitFor()
  await keep(page, '23-contact')
  await press(page, 'Envoyer')
  await page.getByPlaceholder('Prénom et nom').waitFor({state: 'detached'})
  // `toMatchObject` compares the length of an array too, so this also proves that there is exactly
  // one ticket. A visitor is named by text, where a member has an id.
  expect(journey.service.world.tickets).toMatchObject([{from: 'Inès Amrani <ines@example.org>'}])

  await page.getByLabel('secretBtn').last().dblclick()
  const port = page.getByLabel('Prosody port')
  // An empty value keeps this waiting, so the form has its present port before the domain is
  // changed.
  await until(() => port.inputValue())
  await keep(page, '24-secret')
  await page.getByLabel('Prosody domain').fill('chat.example.org')
  const restart = page.waitForEvent('load')
  await press(page, 'Validate')
  await restart
  await page.getByLabel('login-button').waitFor()
  // Read after the restart, so the choice has outlived it. Only the domain was typed, yet the port
  // must be stored as a number as well.
  const stored = await page.evaluate(() => device.keyValueStore.getItem('envSet'))
  expect(JSON.parse(String(stored)).Configs).toMatchObject({
    xmppDomain: 'chat.example.org',
    xmppPort: expect.any(Number),
  })
})
