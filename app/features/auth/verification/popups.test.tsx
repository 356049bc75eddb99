/*
 * Runs both verification popups inside the whole app against a test service. Tests open a popup by
 * dispatching its action, type and press as a member would, and then compare the screen, the store
 * and the requests that the service counted. The waits between presses matter, since the steps
 * change after asynchronous replies.
 */
import {screen} from '@testing-library/react'
import {LogService} from '#/app/config/LogService'
import {interrupt} from '#/app/navigation/interrupt'
import {signOut} from '#/app/navigation/signOut'
import {typeCode, wrongCode} from '#/app/testing/codes'
import {openApp, until} from '#/app/testing/renderInApp'
import {labelled, press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'
import {openOAuthVerificationPopup, openVerifyPhonePopup} from '#/core/store/actions/myProfile'
import {getSignin} from '#/core/store/actions/session'
import {controls as google} from '#/platform/signIn/googleSignIn'
import {controls as smsCode} from '#/platform/signIn/smsCode'

const REQUEST = 'POST /api/v4/verify/request'
const CHECK = 'POST /api/v4/verify/check'
const NEW_NUMBER = '+33612345678'

// Takes the spy off LogService, so that later tests log as usual.
afterEach(() => void jest.restoreAllMocks())

/**
 * Opens the popup for replacing a number. It waits for the account's number first, because the
 * check against the member's own number needs it, and ends when +33 shows that the number step is
 * ready.
 */
async function changeNumber() {
  const app = await openApp({as: 'amina', os: 'android'})
  await until(() => app.state.sharedInfo.phoneNumber)
  app.dispatch(openVerifyPhonePopup(true))
  await screen.findByText('+33')
  return app
}

async function send(number: string) {
  await type('input-phone', number)
  await press('send_code')
}

test('the code of the arriving message changes the number, and the number is not sent to analytics', async () => {
  const log = jest.spyOn(LogService, 'sendLogAnalyticEvent')
  const app = await changeNumber()
  await send('0612')
  await see('phone_number_invalid')
  await send(app.service.member('amina').phone)
  await see('number_already_associated_with_your_account')
  await send('0612345678')
  await screen.findByText('(+33) 6 12 34 56 78')
  // The message arrives anew on each retry, since the code may not exist yet at the first one; an
  // empty string is passed until then.
  await until(() => {
    smsCode.arrives(app.service.codeFor(NEW_NUMBER) ?? '')
    return shown('your_number_change_successfully')[0]
  })
  expect(app.service.member('amina').phone).toBe(NEW_NUMBER)
  // One request for three tries: the short number and the member's own were stopped by the form
  // before anything was sent.
  expect(app.service.requestsTo(REQUEST)).toHaveLength(1)
  // Each entry holds all arguments of a call, so this also proves that no number went along with
  // the event name.
  expect(log.mock.calls.filter(([name]) => /verif|number/.test(name))).toEqual([['number_change_successful_settings']])
  await press('continue')
  await until(() => !app.state.verifyPhonePopup.open)
})

test.each([
  ['', 'Vous pouvez maintenant vous connecter avec votre numéro de téléphone'],
  ['google', NEW_NUMBER],
])('a member who signed up with "%s" adds a number, and reads: %s', async (signupBy, text) => {
  const app = await openApp({as: 'amina', prepare: service => Object.assign(service.member('amina'), {signupBy})})
  await until(() => app.state.monprofil.monprofil.uuid)
  app.dispatch(openVerifyPhonePopup(false))
  await see('why_need_verify')
  expect(shown('connect_faster_with_phone')).toHaveLength(signupBy ? 0 : 1)
  await press('verify')
  await screen.findByText('+33')
  await send('0612345678')
  await see('my_code')
  await typeCode(app.service.codeFor(NEW_NUMBER))
  await see('account_verified_success')
  await screen.findByText(text)
})

test('going back from the code keeps the number and its code, and a fourth number is refused', async () => {
  const app = await changeNumber()
  await send('0612345671')
  await see('my_code')
  await pressLabel('icon-back')
  await screen.findByDisplayValue('06 12 34 56 71')
  // The same number again, for which the earlier code still serves: no new request goes out, and
  // the limit of three is not touched.
  await press('send_code')
  await press('modify')
  for (const number of ['0612345672', '0612345673']) {
    await send(number)
    await press('modify')
  }
  await send('0612345674')
  await see('can_change_three_times')
  // The numbers ending in 71, 72 and 73 made one request each; the one ending in 74 was refused
  // before sending.
  expect(app.service.requestsTo(REQUEST)).toHaveLength(3)
})

test('each refused code shows the reason, and a fourth code is not sent', async () => {
  const app = await changeNumber()
  await send('0612345678')
  await see('my_code')
  const code = app.service.codeFor(NEW_NUMBER)
  for (const nth of [1, 2, 3]) {
    app.service.failNext(CHECK, {message: `Wrong ${nth}`})
    await typeCode(wrongCode(code, nth))
    await screen.findByText(`Wrong ${nth}`)
  }
  // Even the right code is held back now, as three tries are used up.
  await typeCode(code)
  await see('send_code_max_time')
  expect(app.service.requestsTo(CHECK)).toHaveLength(3)
})

test('a number in use offers another number or a sign-out, and the next member sees nothing of it', async () => {
  const app = await changeNumber()
  const {phone, email} = app.service.member('karim')
  async function tryHisNumber() {
    await send(phone)
    await see('my_code')
    await typeCode(app.service.codeFor(phone))
    await screen.findByText(email)
  }
  await tryHisNumber()
  await press('continue_with_other_number')
  await tryHisNumber()
  await press('logout')
  await until(() => app.route() === 'Home')
  // Neither his address nor a run of four digits, and so no full phone number, may remain in the
  // forms and replies after the sign-out.
  expect(JSON.stringify([app.state.form, app.state.checkSmsCodeVerify, app.state.checkPhoneNumberVerify])).not.toMatch(
    /karim|\d{4}/,
  )
  // The stored request time may be removed after the route has changed, hence the wait.
  await until(async () => !(await app.storage.getItem('phone_number_request_time_edit_phone')))

  await app.answersTo(getSignin({username: 'sarah@velunora.test', password: 'velunora'}))
  app.dispatch(openVerifyPhonePopup(true))
  expect(await labelled('input-phone')).toHaveProperty('value', '')
})

test('the account popup stays on the buttons after a refusal, and reopens on its first step', async () => {
  const app = await openApp({as: 'amina'})
  app.dispatch(openOAuthVerificationPopup())
  await press('verify')
  app.service.failNext('POST /api/v4/authentication/{{type}}', {message: 'Not today'})
  await pressLabel('login-google')
  await screen.findByText('Not today')
  expect(shown('account_verified_success')).toEqual([])
  await pressLabel('icon-back')
  await until(() => !app.state.oAuthVerificationPopup.open)
  app.dispatch(openOAuthVerificationPopup())
  await see('why_need_verify')
})

test('the popup closes when a banner or a push message opens a screen', async () => {
  const app = await changeNumber()
  await send('0612345678')
  await see('my_code')
  interrupt(() => {})
  await until(() => !app.state.verifyPhonePopup.open)
})

test('the provider that verified the account is named, and can be used to sign in from then on', async () => {
  google.signsIn('ismael@example.org')
  const app = await openApp({
    as: 'ismael',
    os: 'ios',
    prepare: service => Object.assign(service.member('ismael'), {mustVerify: 'email'}),
  })
  await until(() => app.state.monprofil.monprofil.requireValidateBy === 'email')
  app.dispatch(openOAuthVerificationPopup())
  await press('verify')
  await pressLabel('login-google')
  await screen.findByText('Vous pouvez maintenant vous connecter avec Gmail')
  // The demand disappears once the profile has been fetched again, which the popup starts on
  // success.
  await until(() => !app.state.monprofil.monprofil.requireValidateBy)
  await press('continue')

  await app.atRest()
  await signOut(app.dispatch)
  await until(() => app.route() === 'Home')
  await app.navigate('Login')
  await pressLabel('login-google')
  // Signing in with Google now leads to the same account, which shows that the verification linked
  // the two.
  await until(() => Number(app.state.sharedInfo.uuid) === app.service.member('ismael').id)
})
