/*
 * Walks through getting back a password and verifying an account, by email, by phone and with
 * Google. Codes are read from the service with codeFor, in place of a mailbox or a phone, and
 * typed on the keyboard. askedToVerify sets the duty to verify before the app opens and leads both
 * verification tests to the page where they part. Results are judged by what the page says, and
 * for verification also by the member's data in the service.
 */
import type {Page} from 'playwright-core'
import {labelInSight, tap} from './hands'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

/**
 * Earlier pages can remain in the document, so only visible matches count, and the last of them is
 * taken.
 */
const text = (page: Page, words: string) => page.getByText(words, {exact: true}).filter({visible: true}).last()

async function typeCode(page: Page, target: string) {
  // Presses the first of four fields; the keyboard then types the whole code, without pressing the
  // other three. If no code is known, nothing is typed and the caller's next wait fails.
  await page.getByLabel(/1\/4$/).click()
  await page.keyboard.type(journey.service.codeFor(target) ?? '')
}

// The two runs differ in brand, system and screen size as well as in the way, which covers a small
// screen too.
test.each([
  {way: 'email', handle: 'amina', brand: 'velunora', os: 'android', size: {width: 390, height: 844}},
  {way: 'phone', handle: 'karim', brand: 'quorisant', os: 'ios', size: {width: 320, height: 568}},
] as const)('a password is reset by $way, and the new one signs in', async ({way, handle, ...options}) => {
  const {email, phone} = journey.service.member(handle)
  const page = await journey.open(options)
  const picture = (name: string) => journey.picture(page, `recovery-${way}-${name}`)
  await labelInSight(page, 'login-button').click()
  await labelInSight(page, `login-${way}`).click()
  await page.getByText(/Mot de passe oublié/).click()
  // Pressed while the field is still empty, to see the error.
  await labelInSight(page, 'btn-send-code').click()
  await labelInSight(page, 'error-content-forgot-password').waitFor()
  await picture('1-request')
  if (way === 'phone') await text(page, '+33').waitFor()
  await page
    .getByRole('textbox')
    .last()
    .fill(way === 'email' ? email : phone)
  await labelInSight(page, 'btn-send-code').click()
  await text(page, 'Mon code').waitFor()
  await picture('2-code')
  await typeCode(page, way === 'email' ? email : phone)

  await labelInSight(page, 'Changer mon mot de passe').waitFor()
  // Neither a token nor the login may show in the address of the page. The last nine digits are
  // what a number has in common with and without its prefix: +33612345678 gives 612345678.
  expect(page.url()).not.toMatch(new RegExp(`token|@|%40|${phone.slice(-9)}`, 'i'))
  for (const name of ['Votre mot de passe', 'Confirmez-le ici']) {
    await page.getByPlaceholder(name).fill('jasmin12')
  }
  await picture('3-password')
  await labelInSight(page, 'Changer mon mot de passe').click()
  await text(page, 'Votre mot de passe a été modifié').waitFor()
  await picture('4-done')
  await labelInSight(page, 'Se connecter').click()

  await labelInSight(page, 'login-button').click()
  // The login and the new password are filled in.
  await labelInSight(page, `login-${way}`).click()
  // Nothing is typed before this press, so signing in proves that the prefilled values are right.
  await labelInSight(page, 'login').click()
  await labelInSight(page, 'tab-messages').waitFor()
})

/** Amina must verify her account, and is asked to as she writes to Karim. */
async function askedToVerify(way: 'email' | 'phone', os: 'ios' | 'android') {
  journey.service.member('amina').mustVerify = way
  const page = await journey.open({as: 'amina', os, size: {width: 360, height: 592}})
  await labelInSight(page, 'tab-messages').click()
  const data = {tag: 'message', deeplink: 'Discussion', recipientId: '2001', userId: '3001', threadId: '500001'}
  // Hands the data to the app as if a notification had been opened, which leads straight to the
  // conversation.
  await page.evaluate(push => device.push.isOpened(push), {data})
  await labelInSight(page, 'chat-input-locked').click()
  await labelInSight(page, 'Vérifier').waitFor()
  await journey.picture(page, `recovery-verify-${way}-1-why`)
  await tap(labelInSight(page, 'Vérifier'))
  return page
}

test('a number is verified, after one that is in use and a wrong code', async () => {
  const {service} = journey
  const page = await askedToVerify('phone', 'android')
  const picture = (name: string) => journey.picture(page, `recovery-verify-phone-${name}`)
  // Goes as far as the page for the code and leaves the typing to the caller, who needs a right
  // code in one case and a wrong one in the other.
  async function send(number: string) {
    await text(page, '+33').waitFor()
    await labelInSight(page, 'input-phone').fill(number)
    await picture('2-number')
    await labelInSight(page, 'Envoyer le code').click()
    await text(page, 'Mon code').waitFor()
  }

  // Karim's own number with its right code: the page then shows whose account already uses it.
  await send(service.member('karim').phone)
  await typeCode(page, service.member('karim').phone)
  await text(page, 'karim@velunora.test').waitFor()
  await picture('3-in-use')
  await text(page, 'Utiliser un autre numéro').click()

  await send('+33612345678')
  // Must come before the wrong code, whose refusal with status 400 is expected here.
  allowTrouble(/status of 400/)
  // Makes sure that the code is wrong: 0000, unless that happens to be the right one, and then
  // 1111.
  await page.keyboard.type(service.codeFor('+33612345678') === '0000' ? '1111' : '0000')
  await page.getByText('Ce code n’est pas valide').waitFor()
  await picture('4-wrong')
  // The next digit begins a new code, without pressing the field.
  await page.keyboard.type(service.codeFor('+33612345678') ?? '')
  await text(page, 'Votre compte est vérifié').waitFor()
  await picture('5-done')
  // The service must have stored the new number and dropped the duty to verify.
  expect(service.member('amina')).toMatchObject({phone: '+33612345678', mustVerify: ''})
})

test('an account is verified with Google', async () => {
  const page = await askedToVerify('email', 'ios')
  await journey.picture(page, 'recovery-verify-email-2-providers')
  await labelInSight(page, 'login-google').click()
  await page.getByText('Vous pouvez maintenant vous connecter avec Gmail').waitFor()
  await journey.picture(page, 'recovery-verify-email-3-done')
  await labelInSight(page, 'Continuer').click()
  // Polls until no dialog is left, and so looks at the member only after the verification has
  // closed.
  await until(async () => (await page.getByRole('dialog').count()) === 0)
  expect(journey.service.member('amina').mustVerify).toBe('')
})
