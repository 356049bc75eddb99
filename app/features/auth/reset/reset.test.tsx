/*
 * Runs the whole reset flow in the rendered app against a fake service, from asking for a code to
 * the new password. The helpers take a test to a given screen; the tests then check what the
 * member sees, which route is on top and how many requests reached the service. Most waits are on
 * a route, a text or an action, since the steps finish asynchronously.
 */
import {fireEvent, screen} from '@testing-library/react'
import {typeCode, wrongCode} from '#/app/testing/codes'
import {openApp, until} from '#/app/testing/renderInApp'
import {labelled, press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'

const REQUEST = 'POST /api/v4/verify/email/request'
const CHECK = 'POST /api/v4/verify/email/check'
const RESET = 'POST /api/v4/reset-password'

const open = () => openApp({at: ['ForgotPassword', {loginType: 'EMAIL'}]})
type App = Awaited<ReturnType<typeof open>>

async function askFor(handle: string) {
  await type('input-email', `${handle}@velunora.test`)
  await press('send_code')
}

/**
 * Waits for the route itself, as navigation follows the service's answer and not the press.
 */
const reach = (app: App, route: string) => until(() => app.route() === route)

async function askAndReturn(app: App, handle: string) {
  await askFor(handle)
  await reach(app, 'CheckSmsCodeForgotPassword')
  await press('modify')
  // The code screen shows the address as text, whereas the form holds it as an input value that
  // queryByText does not match. Once the text is gone, the form can be used again.
  await until(() => !screen.queryByText(`${handle}@velunora.test`))
}

test('each form shows its own error, and only after it was submitted', async () => {
  const app = await open()
  await labelled('input-email')
  expect(shown('please_enter_your_email')).toEqual([])
  await press('send_code')
  await see('please_enter_your_email')
  await press('try_another_way')
  await see('dont_have_access_to_your_phone')
  // The empty e-mail field was submitted, the phone field was not, so the switch must leave no
  // error behind.
  expect(screen.queryByLabelText('error-content-forgot-password')).toBeNull()
  await type('input-phone', '0612')
  await press('send_code')
  await see('please_enter_a_valid_phone_number')
  // Both submits were invalid, so neither may reach the service.
  expect(app.service.requestsTo(REQUEST)).toEqual([])
})

test('repeating an address reuses the code that was sent, and a fourth address is refused', async () => {
  const app = await open()
  // Four entries but three different addresses: the repeated one causes no request. The fifth
  // entry would be the fourth address, so the count below stays at 3.
  for (const handle of ['amina', 'karim', 'karim', 'sarah']) await askAndReturn(app, handle)
  await askFor('youssef')
  await see('can_change_three_times')
  expect(app.service.requestsTo(REQUEST)).toHaveLength(3)
})

test('a reused code is that of the last address, not of the first', async () => {
  const app = await open()
  for (const handle of ['amina', 'karim']) await askAndReturn(app, handle)
  await askFor('karim')
  await reach(app, 'CheckSmsCodeForgotPassword')
  await see('my_code')
  // The code only fits the request made for the second address. Reaching the next screen shows
  // that its request_id was reused, and not that of the first.
  await typeCode(app.service.codeFor('karim@velunora.test'))
  await reach(app, 'ChangeNewPassword')
})

test('the answer belongs to the requested address, even if the form has changed meanwhile', async () => {
  const app = await open()
  const held = app.service.hold(REQUEST)
  await askFor('amina')
  // The form may only be changed once the request is on its way; before that, the edit could end
  // up in the request itself.
  await held.arrived
  await type('input-email', 'karim@velunora.test')
  await press('try_another_way')
  await see('dont_have_access_to_your_phone')
  held.release()
  await screen.findByText('amina@velunora.test')
})

// The e-mail form uses up its three attempts, the phone form then gets a wrong code of its own,
// and the e-mail form must still be blocked on return.
test('three wrong codes block the e-mail form, even after switching to the phone form, which has its own attempts', async () => {
  const app = await open()
  await askFor('amina')
  await see('my_code')
  const code = app.service.codeFor('amina@velunora.test')
  for (const nth of [1, 2, 3]) {
    await typeCode(wrongCode(code, nth))
    // Waits until the nth refusal has arrived, so that each wrong code is counted before the next
    // one is typed.
    await until(() => app.actions.filter(action => 'dateError' in action).length === nth)
  }
  await press('modify')
  await press('try_another_way')
  await screen.findByText('+33')
  await type('input-phone', '0610000000')
  await press('send_code')
  await screen.findByText('(+33) 6 10 00 00 00')
  await typeCode(wrongCode(app.service.codeFor('+33610000000'), 1))
  // The fourth refusal comes from the service, which proves that the phone code was really checked
  // in spite of the three e-mail failures.
  await until(() => app.actions.filter(action => 'dateError' in action).length === 4)
  await press('modify')
  await press('try_another_way')

  await askFor('amina')
  await screen.findByText('amina@velunora.test')
  // This is the right code, so only the limit can be the reason for the message that follows.
  await typeCode(code)
  await see('send_code_max_time')
  // Three wrong e-mail codes were sent. The right one was stopped in the app, and the phone code
  // is not counted under this path.
  expect(app.service.requestsTo(CHECK)).toHaveLength(3)
})

test('after a wrong code the boxes are emptied, and the next code is checked once', async () => {
  const app = await open()
  await askFor('amina')
  await see('my_code')
  const code = app.service.codeFor('amina@velunora.test')
  await typeCode(wrongCode(code, 1))
  await until(() => app.actions.some(action => 'dateError' in action))
  // The label of each box ends in its position, such as 1/4.
  const boxes = await screen.findAllByLabelText<HTMLInputElement>(/\d\/4$/)
  // Filling the boxes before they are emptied would mix the old digits with the new ones.
  await until(() => boxes.every(box => !box.value))
  boxes.forEach((box, index) => {
    fireEvent.change(box, {target: {value: code?.[index]}})
  })
  await reach(app, 'ChangeNewPassword')
  // One check for the wrong code and one for the right one, although four boxes changed.
  expect(app.service.requestsTo(CHECK)).toHaveLength(2)
})

async function typeNewPassword(app: App) {
  await askFor('amina')
  await see('my_code')
  await typeCode(app.service.codeFor('amina@velunora.test'))
  await reach(app, 'ChangeNewPassword')
  // Both fields carry the same label, so the loop fills the password and its repetition alike. The
  // value has exactly the 8 characters required.
  for (const field of await screen.findAllByLabelText('input-password')) {
    fireEvent.change(field, {target: {value: 'jasmin12'}})
  }
}

test('the back button after the success skips the screens of the used code and token', async () => {
  // Starts on Login and not on the reset form, so that there is a screen below the flow to return
  // to.
  const app = await openApp({at: ['Login']})
  await app.navigate('ForgotPassword')
  await typeNewPassword(app)
  await press('reset_my_password')
  await see('change_pass_success')
  await pressLabel('back-button')
  // One press must pass over the password, code and request screens that were opened since Login.
  await reach(app, 'Login')
})

test('a refused password is reported, and the typed values are deleted with the screen', async () => {
  const app = await open()
  await typeNewPassword(app)
  // Makes the service refuse the next reset, so the text below can only come from its answer.
  app.service.failNext(RESET, {message: 'Not today'})
  await press('reset_my_password')
  await screen.findByText('Not today')
  expect(app.route()).toBe('ChangeNewPassword')

  await pressLabel('back-button')
  // The key is the value of PASSWORD_FORM. The passwords must not stay in the store after the
  // screen has closed.
  await until(() => !app.state.form.ChangeNewPasswordForm)
})
