import type {Page} from 'playwright-core'
import type {RouteName} from '#/app/navigation/routeTypes'
import {PATIENCE} from '#/core/testing/until'
import {arriveAt} from './arriveAt'
import {blindFields, knowFields} from './blindFields'
import {paramsFor, screensFor} from './everyRoute'
import {goTo} from './hands'
import {type Phone, setUpJourney, until} from './journey'
import {strangersTo} from './strangers'

const journey = setUpJourney()

const KEYBOARD = 320
const SMALL = {width: 320, height: 568}
const SIZES = [SMALL, {width: 390, height: 844}]
const DAY = 86_400_000
/** In milliseconds, on a very busy machine. */
const LONGEST_TOUR = 900_000

/** What is pressed, or written into a field. */
type Step = string | {into: string; write: string}

/** Screens that have a field as soon as they open. Fields on other screens are tested too if there are any. */
// biome-ignore format: a table
const OPEN_WITH_FIELD: RouteName[] = [
  'ForgotPassword', 'CheckSmsCodeForgotPassword', 'ChangeNewPassword', 'Contact',
  'AddFirstnameSpecial', 'OriginForm', 'CountryForm', 'ZipcodeForm', 'Summary',
  'Chat', 'SendSuperInvitation', 'ChangeFirstname', 'ChangeEmail', 'ChangePassword', 'EnterCode', 'CardPayment',
]

/** Steps on a screen that lead to further fields. */
const WAYS: Partial<Record<RouteName, Step[][]>> = {
  Login: [['login-email'], ['login-phone'], ['login-phone', 'country-code']],
  ForgotPassword: [['try-another-way'], ['try-another-way', 'country-code']],
  Chat: [['gif-btn']],
  CallFeedback: [['Pas très bien', '4']],
  Profile: [['menu', 'Signaler ce membre', 'Manque de respect', 'submit'], ['love']],
  CountryForm: [
    ['Algérie', 'Continuer'],
    ['Algérie', 'Continuer', 'Alger', 'Continuer'],
  ],
  SearchFilter: [
    ['Pays'],
    ['Origines'],
    ['switch-En ligne', 'save-filter-btn'],
    ['Recherches enregistrées', 'save-search-item-menu', 'option-1'],
  ],
  EditMyProfile: [
    ['Quelques mots sur moi'],
    ['Je parle'],
    ['J’habite à', 'Chercher une adresse'],
    ['J’habite à', 'Chercher une adresse', 'Allemagne', 'Continuer'],
    ['Mieux me connaître', 'Au quotidien', 'Ajouter votre réponse'],
  ],
  Settings: [
    ['Mot de passe'],
    ['Service client'],
    ['Numéro de téléphone', 'Modifier'],
    ['Numéro de téléphone', 'Modifier', {into: 'input-phone', write: '0612345678'}, 'Envoyer le code'],
    ['Mon compte', 'Mon abonnement', 'Résilier mon abonnement'],
    ['Mon compte', 'Supprimer mon compte', 'Supprimer mon compte'],
  ],
}

async function take(page: Page, step: Step) {
  await page.evaluate(knowFields)
  const name = typeof step === 'object' ? step.into : step
  const found = page
    .getByLabel(name, {exact: true})
    .or(page.getByRole('tab', {name, exact: true}))
    // A tab's text lies under the element that receives its presses.
    .or(page.getByText(name, {exact: true}).and(page.locator(':not([role="tab"] *)')))
    .filter({visible: true})
    .last()
  await (typeof step === 'object' ? found.fill(step.write) : found.click())
}

const nameOf = (...steps: Step[]) => steps.map(step => (typeof step === 'object' ? step.write : step)).join(' > ')

/** Closes all dialogs one by one, by their arrow or the phone's back button. A closing dialog ignores presses. */
const leaveDialogs = (page: Page) =>
  until(async () => {
    const dialog = page.getByRole('dialog').last()
    if (!(await dialog.count())) return true
    const arrow = dialog.getByLabel(/^((icon-)?back(-button)?|close)$/).first()
    await arrow.click({timeout: 500}).catch(() => page.evaluate(() => device.backButton.press()))
  })

test.each(['ios', 'android'] as const)(
  'on small and large phones with %s, the keyboard covers neither a field nor the button that sends it',
  async os => {
    const {service} = journey
    const now = Date.now()
    Object.assign(service.member('karim'), {
      canRename: true,
      says: [],
      subscription: {plan: 213, kind: 'stripe', started: now, renews: now + 20 * DAY},
    })
    const amina = Object.assign(service.member('amina'), {demand: 'rating'})
    const [stranger] = strangersTo(service, 'karim')
    const params = {...paramsFor({uuid: amina.id, name: amina.name}), Profile: {uuid: stranger!.id}}
    const faults: string[] = []
    let pictures = 0

    /** The app starts on the small screen, whose limits are the strictest. */
    async function open(member: Phone) {
      const page = await journey.open({...member, os, size: SMALL})
      await page.exposeFunction('takePicture', () => journey.picture(page, `keyboard-${os}-fault-${++pictures}`))
      return page
    }

    /** Tests the new fields on each screen size. Returns whether there were any. */
    async function typeAt(page: Page, place: string) {
      for (const size of SIZES) {
        await page.setViewportSize(size)
        const fields = await page.evaluate(blindFields, {covered: KEYBOARD, patience: PATIENCE / 10})
        if (!fields.names.length) return false
        faults.push(...fields.faults.map(fault => `${place}, ${size.width} wide: ${fault}`))
      }
      await page.setViewportSize(SMALL)
      return true
    }

    async function follow(page: Page, place: string, steps: Step[]) {
      for (const step of steps) await take(page, step)
      await until(() => typeAt(page, place))
    }

    /** Reports a place that can't be reached as a fault, like any other. */
    async function visit(page: Page, place: string, walk: () => Promise<unknown>) {
      try {
        await walk()
        return true
      } catch (error) {
        faults.push(`${place} can't be reached: ${error}`)
        await journey.picture(page, `keyboard-${os}-fault-${++pictures}`)
        return false
      }
    }

    /** Opens each screen from a fresh start, so that neither earlier visits nor screens below it matter. */
    async function tour(screens: RouteName[], member: Phone = {}, start?: RouteName) {
      const page = await open(member)

      async function begin() {
        await page.getByLabel(member.as ? 'tab-search' : 'login-button').waitFor()
        await page.waitForFunction(() => device.navigation)
      }

      async function at(screen: RouteName, way: Step[], walk: (place: string) => Promise<unknown>) {
        const place = nameOf(screen, ...way)
        const isDone = await visit(page, place, async () => {
          if (start) await goTo(page, start)
          await arriveAt(page, screen, params[screen])
          await walk(place)
        })
        if (isDone) return
        await page.setViewportSize(SMALL)
        await page.reload()
        await begin()
      }

      await begin()
      for (const screen of screens) {
        const hasField = OPEN_WITH_FIELD.includes(screen)
        await at(screen, [], place => (hasField ? follow(page, place, []) : typeAt(page, place)))
        for (const way of WAYS[screen] ?? []) {
          await at(screen, way, async place => {
            await follow(page, place, way)
            await leaveDialogs(page)
          })
        }
      }
    }

    /** The service asks for a rating after a sign-in. */
    async function rate() {
      const page = await open({})
      const {email, password} = service.member('amina')
      const signIn: Step[] = [
        'login-button',
        'login-email',
        {into: 'input-username', write: email},
        {into: 'input-password', write: password},
        'login',
      ]
      await visit(page, 'rating', () => follow(page, 'rating', [...signIn, 'star-5', 'OK']))
    }

    const {visitor, newcomer, member} = screensFor
    const half = member.length / 2
    await Promise.all([
      tour(visitor, {}, 'Home'),
      tour(newcomer, {as: 'sarah', brand: 'quorisant'}),
      tour(member.slice(0, half), {as: 'karim'}, 'MyAccount'),
      tour(member.slice(half), {as: 'karim'}, 'MyAccount'),
      rate(),
    ])
    expect(faults).toEqual([])
  },
  LONGEST_TOUR,
)
