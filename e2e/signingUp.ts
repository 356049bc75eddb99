import path from 'node:path'
import type {Page} from 'playwright-core'
import {labelInSight, tap} from './hands'
import {type Journey, type Phone, until} from './journey'

interface Newcomer {
  email: string
  sex?: 'man' | 'woman'
  name?: string
}

export const FRENCH = {next: 'Continuer', library: 'Choisir dans la galerie', save: 'Enregistrer'}

export const fileOf = (name: string) => path.join(__dirname, `../assets/images/faces/${name}.png`)

/** What a member does on the topmost screen. Elements of the screens under it have no roles. */
export function handsOn(
  journey: Journey,
  page: Page,
  who: string,
  words: {next: string; library: string; save: string},
) {
  const press = (name: string | RegExp) => tap(page.getByRole('button', {name}).last())
  const title = () => page.getByRole('heading').first().innerText()
  let pictures = 0
  const picture = (name: string) =>
    journey.picture(page, `signUp-${who}-${String(++pictures).padStart(2, '0')}-${name}`)

  /** Presses a button, and waits for the screen that it leads to. */
  async function leaveBy(name: string | RegExp) {
    const before = await title()
    await press(name)
    await until(async () => (await title()) !== before)
  }

  return {
    press,
    picture,
    leaveBy,
    next: () => leaveBy(words.next),
    back: () => leaveBy('icon-back'),
    see: (name: string | RegExp) => page.getByRole('heading', {name}).waitFor(),
    choose: (name: string) => tap(page.getByRole('radio', {name, exact: true})),
    isChosen: (name: string) => page.getByRole('radio', {name, exact: true, checked: true}).waitFor(),
    /** Answers one question after the other, each with the row at the given place. */
    async answer(...places: number[]) {
      for (const place of places) {
        await tap(page.getByRole('radio').nth(place))
        await leaveBy(words.next)
      }
    },
    /** Picks a photo from the open sheet, and waits for its preview. */
    async pick(name: string) {
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tap(page.getByText(words.library))])
      await chooser.setFiles(fileOf(name))
      await page.getByRole('button', {name: words.save}).waitFor()
    },
    keep: () => leaveBy(words.save),
    async consent() {
      for (const place of [0, 1]) await tap(page.getByRole('checkbox').nth(place))
    },
  }
}

/** The shortest way through the questions, by a country without postal codes, to the press on Google's button. */
export async function hurryToAccount(
  journey: Journey,
  {email, sex = 'woman', name = 'Nour'}: Newcomer,
  phone: Phone = {},
) {
  const page = await journey.open({
    ...phone,
    prepare: page => page.evaluate(() => device.permissions.are('location', 'blocked')),
  })
  const hands = handsOn(journey, page, `hurried-${sex}`, FRENCH)
  const {press, next, choose, answer, consent} = hands
  await tap(page.getByLabel('register-button'))
  await answer(sex === 'man' ? 0 : 1)
  await page.getByLabel('input-username').fill(name)
  await next()
  await press('Continuer')
  await next()
  await tap(page.getByRole('checkbox').first())
  await next()
  await next()
  await page.getByRole('textbox').fill('Maroc')
  await choose('option-MA')
  await hands.isChosen('option-MA')
  await next()
  await answer(0, 0)
  await consent()
  await page.evaluate(email => device.googleSignIn.signsIn(email), email)
  await press('login-google')
  return {page, ...hands}
}

/** From the photos, once they are sent, to the tabs, with the first answer to every question. */
export async function hurryToTabs(
  page: Page,
  {answer, next, leaveBy, see, press}: ReturnType<typeof handsOn>,
  sex: Newcomer['sex'] = 'woman',
) {
  const answerFirst = (count: number) => answer(...Array(count).fill(0))
  await answerFirst(4)
  await next()
  await answerFirst(3)
  await tap(page.getByRole('checkbox').first())
  await next()
  await answerFirst(sex === 'woman' ? 6 : 5)
  await leaveBy(/plus tard/)
  await leaveBy('Je m’engage')
  await see(/^Félicitations/)
  await press('Continuer')
  await press('Commencer sur Velunora')
  await labelInSight(page, 'tab-messages').waitFor()
}
