/*
 * Drives the sign-in screens in a browser page and checks what they show and send, against a
 * service that a test can hold, fail or question through the shared journey. Most tests start from
 * openApp, which stops at the welcome, or from openLogin, which goes on to the ways to sign in.
 * openSheet and signIn continue from there, and enterApp waits for the tab that shows it worked.
 * Holds, faults, provider answers and allowed trouble are set up before the click that needs them,
 * since the request may leave at once.
 */
import type {Page} from 'playwright-core'
import type {EndpointName} from '#/service'
import {goTo, label, press, see} from './hands'
import {allowTrouble, type Phone, setUpJourney, until} from './journey'

const GATE = 'POST /api/gate/{{login}}.json'
const VPN = 'GET /api/v4/checkvpn'
const SMALL = {width: 360, height: 640}

const journey = setUpJourney()

const picture = (page: Page, name: string) => journey.picture(page, `signIn-${name}`)

const enterApp = (page: Page) => page.getByLabel('tab-messages').waitFor()
const sent = (endpoint: EndpointName) =>
  journey.service.requestsTo(endpoint).map(({body}) => Object.fromEntries(new URLSearchParams(body)))

async function openApp(phone?: Phone) {
  const page = await journey.open(phone)
  // A person looks at the welcome first. Meanwhile the rest of the app is fetched.
  await label(page, 'login-button').waitFor()
  await page.waitForLoadState('networkidle')
  return page
}

async function openLogin(phone?: Phone) {
  const page = await openApp(phone)
  await label(page, 'login-button').click()
  await label(page, 'login-email').waitFor()
  return page
}

async function openSheet(page: Page, kind: 'email' | 'phone') {
  await label(page, `login-${kind}`).click()
  await label(page, 'input-password').waitFor()
}

/**
 * Returns right after the click without waiting for an outcome, because callers expect different
 * ones: the app, the VPN notice, a request to update or an error.
 */
async function signIn(page: Page, login: string, password = 'velunora') {
  await openSheet(page, 'email')
  await label(page, 'input-username').fill(login)
  await label(page, 'input-password').fill(password)
  await label(page, 'login').click()
}

// The refusal is taken out of each row, and the rest is the phone that openApp gets. Rows without
// a lang expect the French text.
test.each([
  {brand: 'velunora', os: 'android', refusal: 'Identifiant ou mot de passe incorrect'},
  {brand: 'quorisant', os: 'ios', lang: 'en', refusal: 'The login details are incorrect'},
  {brand: 'velunora', os: 'ios', size: SMALL, refusal: 'Identifiant ou mot de passe incorrect'},
  {brand: 'quorisant', os: 'android', lang: 'en', size: SMALL, refusal: 'The login details are incorrect'},
] as const)('$brand on $os: a wrong password, then the right one', async ({refusal, ...phone}) => {
  const page = await openApp(phone)
  const keep = (state: string) => picture(page, `${phone.brand}-${phone.os}-${page.viewportSize()?.width}-${state}`)
  await keep('1-welcome')
  await label(page, 'login-button').click()
  await label(page, 'login-email').waitFor()
  await keep('2-ways')

  await openSheet(page, 'email')
  await keep('3-empty')
  await label(page, 'login').click()
  await page.getByRole('alert').waitFor()
  await keep('4-nothing-typed')
  // The field is found by its error mark, and filling it must clear the alert. count() doesn't
  // wait, so the alert has to be gone as soon as the text is in.
  await label(page, 'has-error').fill('amina@velunora.test')
  expect(await page.getByRole('alert').count()).toBe(0)
  await label(page, 'input-password').fill('wrong')
  await keep('5-filled')

  allowTrouble(/status of 40.*gate/)
  // Held before Enter is pressed, or the answer could come before the loading picture is taken.
  // Enter reaches the form because fill() leaves the focus in the password field.
  const waiting = journey.service.hold(GATE)
  await page.keyboard.press('Enter')
  await waiting.arrived
  await keep('6-loading')
  waiting.release()
  await page.getByText(refusal).waitFor()
  await keep('7-refused')

  // The email isn't typed again, so this attempt also needs the refused one to have left it in
  // place.
  await label(page, 'input-password').fill('velunora')
  await label(page, 'login').click()
  await enterApp(page)
})

test('a phone number signs in with the country that was chosen for it', async () => {
  const sarah = journey.service.member('sarah')
  sarah.phone = '+32470123456'
  const page = await openLogin()
  await openSheet(page, 'phone')
  const number = label(page, 'input-phone')
  await number.fill('12')
  await label(page, 'login').click()
  await page.getByRole('alert').getByText('Saisissez un numéro de téléphone valide').waitFor()
  await picture(page, 'phone-refused')

  await label(page, 'country-code').click()
  await page.getByPlaceholder('Rechercher').fill('belg')
  await page
    .getByRole('button', {name: /Belgique/})
    .last()
    .click()
  await number.fill('0470123456')
  await label(page, 'input-password').fill('velunora')
  await picture(page, 'phone-filled')
  await label(page, 'login').click()
  await enterApp(page)
  // The national number 0470123456 loses its leading zero and gains Belgium's +32, which gives the
  // +32470123456 set on the member above.
  expect(sent(GATE).at(-1)).toMatchObject({login: sarah.phone, password: 'velunora'})
})

test('the last login and password are filled in again, and the password can’t be made visible', async () => {
  const page = await openLogin()
  await signIn(page, 'karim@velunora.test')
  await enterApp(page)
  // The service ends the session, not the member, so the app returns to the welcome with the login
  // and password still known.
  journey.service.tell('karim', {type: 'force_logout'})

  await label(page, 'login-button').click()
  await openSheet(page, 'email')
  await expect(label(page, 'input-username').inputValue()).resolves.toBe('karim@velunora.test')
  await expect(label(page, 'input-password').inputValue()).resolves.toBe('velunora')
  // The eye is missing while the password is the filled-in one, and comes once another has been
  // typed.
  expect(await page.getByLabel('eye-icon').count()).toBe(0)
  await picture(page, 'filled-in')
  await label(page, 'input-password').fill('typed anew')
  await page.getByLabel('eye-icon').waitFor()

  // The logout belonged to the previous session.
  await label(page, 'input-password').fill('velunora')
  await label(page, 'login').click()
  await enterApp(page)
  await journey.online('karim')
  // Nothing signals that a late logout won't come, so the test gives it two seconds and then looks
  // for the tabs again.
  await page.waitForTimeout(2000)
  await enterApp(page)
  expect(JSON.stringify(await page.evaluate(() => [{...localStorage}, {...sessionStorage}]))).not.toContain('velunora"')
})

test.each([
  {provider: 'googleSignIn', name: 'Google', os: 'android'},
  {provider: 'appleSignIn', name: 'Apple', os: 'ios'},
  {provider: 'appleSignIn', name: 'Apple', os: 'android'},
  {provider: 'facebookLogin', name: 'Facebook', os: 'ios'},
] as const)('an account with $name signs in on $os', async ({provider, name, os}) => {
  const page = await openLogin({os})
  await page.evaluate(provider => device[provider].signsIn('sarah@velunora.test'), provider)
  const asked = journey.service.hold(VPN)
  await page.getByText(`Continuer avec ${name}`).click()
  await asked.arrived
  await picture(page, `${name}-loading`)
  asked.release()
  await enterApp(page)
})

test('two tabs show the same member: the welcome after a sign-out in one, and whoever signs in last', async () => {
  const page = await journey.open({as: 'karim'})
  // A page from the same context shares cookies and storage with the first, which makes it a
  // second tab of one browser.
  const other = await page.context().newPage()
  await other.goto(page.url())
  for (const tab of [page, other]) await enterApp(tab)
  await goTo(other, 'Messages')
  await see(other, 'Amina')

  await goTo(page, 'Settings')
  await press(page, 'Se déconnecter')
  for (const tab of [page, other]) await label(tab, 'login-button').waitFor()
  await label(other, 'login-button').click()
  await signIn(other, 'karim@velunora.test')
  await enterApp(other)
  // Either tab may have started anew: the one that learns of the sign-out from the other.
  for (const tab of [page, other]) await tab.waitForLoadState()

  // Counting begins after both tabs have settled, so a reload due to the sign-out isn't taken for
  // one due to the next sign-in.
  const loads: string[] = []
  page.on('load', () => loads.push('this tab'))
  other.on('load', () => loads.push('the other'))
  await label(page, 'login-button').click()
  await signIn(page, 'amina@velunora.test')
  await enterApp(page)
  await until(() => loads.length)
  await enterApp(other)
  await goTo(other, 'Messages')
  // Who appears in the list tells whose account it is: Karim's showed Amina, and Amina's shows
  // Karim.
  await see(other, 'Karim')
  expect(loads).toEqual(['the other'])
})

test('an account that the service has never seen leads to the sign-up', async () => {
  const page = await openLogin()
  await page.evaluate(() => device.googleSignIn.signsIn('somebody@velunora.test'))
  await label(page, 'login-google').click()
  await page.getByRole('heading', {name: 'Je suis'}).waitFor()
  expect(await page.getByText('Pas encore de compte ?').count()).toBe(0)
})

test('a member who cancels at the provider can choose again', async () => {
  const page = await openLogin()
  await page.evaluate(() => device.googleSignIn.cancels())
  // The VPN check arrives even though the provider will cancel. Once it is released the Google
  // button has to come back, ready for a second choice.
  const asked = journey.service.hold(VPN)
  await label(page, 'login-google').click()
  await asked.arrived
  asked.release()
  await page.getByText('Continuer avec Google').waitFor()
  await page.evaluate(() => device.googleSignIn.signsIn('amina@velunora.test'))
  await page.getByText('Continuer avec Google').click()
  await enterApp(page)
})

test.each([
  ['by a VPN check', VPN, {body: {CONTENT: {fraud: true}}}],
  ['by the guard before it', VPN, {status: 403, page: 'Access denied'}],
] as const)('a sign-in from a suspicious network is stopped %s', async (_, endpoint, fault) => {
  const page = await openLogin()
  allowTrouble(/status of 403/)
  journey.service.failNext(endpoint, fault)
  await label(page, 'login-google').click()
  await page.getByRole('heading', {name: 'VPN'}).waitFor()
})

test('a password from a suspicious network leads to the same notice', async () => {
  const page = await openLogin()
  journey.service.failNext(GATE, {body: {CONTENT: {fraud: true}}})
  await signIn(page, 'amina@velunora.test')
  await page.getByRole('heading', {name: 'VPN'}).waitFor()
})

test('a suspended account is reopened when its owner signs in', async () => {
  const youssef = journey.service.member('youssef')
  youssef.closed = 'suspended'
  const page = await openLogin()
  await page.evaluate(() => device.facebookLogin.signsIn('youssef@velunora.test'))
  await page.getByText('Continuer avec Facebook').click()
  await enterApp(page)
  // The test holds the service's own record, so the sign-in itself must have emptied the field.
  expect(youssef.closed).toBe('')
})

test('a member who must update the app is signed in all the same, and asked to update', async () => {
  const page = await openLogin()
  // Lets the real answer come and changes it just when it carries a token, so a refusal would pass
  // with its content as it was. Status and headers come from the fetched response.
  await page.route('**/gate/*', async route => {
    const response = await route.fetch()
    const json = await response.json()
    if (json.CONTENT?.token) json.CONTENT.showUpdateApp = true
    await route.fulfill({response, json})
  })
  await signIn(page, 'amina@velunora.test')
  await page.getByText('Ouvrir le Play Store').waitFor()
  await picture(page, 'update')
  // Attached is enough here: the tabs need to exist, but not to be visible while the update is
  // asked for.
  await page.getByLabel('tab-messages').waitFor({state: 'attached'})
})

test('a service that does not answer is not reported as a wrong password', async () => {
  const page = await openLogin()
  allowTrouble(/net::ERR.*gate/)
  // Each attempt is dropped, not just the first, so a retry can't turn the failure into a success.
  journey.service.failAlways(GATE, {drop: 'request'})
  await signIn(page, 'amina@velunora.test')
  await page.getByText('Le service ne répond pas').waitFor()
  await picture(page, 'no-answer')
})

test('another language is chosen on the welcome', async () => {
  const page = await openApp({brand: 'quorisant', lang: 'en'})
  await page.getByRole('button', {name: 'English'}).click()
  await page.getByRole('radio', {name: /French/}).waitFor()
  await picture(page, 'languages')
  await page.getByRole('radio', {name: /French/}).click()
  await page.getByText('Je me connecte').waitFor()
  await page.getByRole('button', {name: 'Français'}).waitFor()
})
