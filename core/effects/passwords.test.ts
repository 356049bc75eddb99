/*
 * Runs the password sagas on a simulated phone: a forgotten password by code or link, and a change
 * by a signed-in member. Each test dispatches an action, and answersTo returns the actions put in
 * reply, mostly an attempt, a result and a toast, in that order. Where that isn't proof enough,
 * the test also looks at the password that the service holds or signs in with it. Faults set on
 * the service before a dispatch stand for lost requests, lost replies and refusals without a
 * reason.
 */
import {LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {
  checkForgotPasswordAttempt,
  checkForgotPasswordError,
  checkForgotPasswordPhoneEmail,
  getForgotPassword,
  getForgotPasswordAttempt,
  getForgotPasswordSuccess,
  getResetPassword,
  requestForgotPasswordPhoneEmail,
  resendSmsForgotPasswordPhoneEmail,
  submitChangePassword,
  submitChangePasswordAttempt,
  submitChangePasswordError,
  submitChangePasswordSuccess,
  submitResetPassword,
  submitResetPasswordAttempt,
  submitResetPasswordError,
} from '#/core/store/actions/passwords'
import {getSignin} from '#/core/store/actions/session'
import {aPhone, signedIn} from '#/core/testing/phone'
import {secretStore} from '#/platform/storage/secretStore'

/**
 * The look-ups that find out whether a password was changed use this route as well, so faults set
 * on it decide what such a look-up can learn.
 */
const SIGN_IN = 'POST /api/gate/{{login}}.json'

test.each([true, false])(
  'a forgotten password is replaced by a code (by e-mail: %s), and the new one signs in',
  async isEmail => {
    const phone = await aPhone()
    const {id, email, phone: number} = phone.service.member('amina')
    // Where the code goes, and later also the login that submitResetPassword gets for looking up
    // whether the new password is set.
    const target = isEmail ? email : number
    await phone.answersTo(requestForgotPasswordPhoneEmail(isEmail, target))
    const request_id = phone.state.requestForgotPasswordPhoneEmail.data?.request_id ?? ''
    // The saga picks its message by the address, so only the e-mail case passes one. The
    // request_id ties the second code to the first request.
    await phone.answersTo(resendSmsForgotPasswordPhoneEmail(isEmail ? email : '', request_id))
    expect(phone.state.resendSmsForgotPassword.error).toBe('')

    // Read only after the resend, so that it is the latest code the service has for this address
    // or number.
    const code = phone.service.codeFor(target) ?? ''
    const sentTo = {email: isEmail ? email : '', phone: isEmail ? '' : number}
    await phone.answersTo(checkForgotPasswordPhoneEmail(isEmail, {code, request_id, ...sentTo}))
    const token = phone.state.checkForgotPasswordPhoneEmail.data?.resetToken ?? ''
    // Not awaited, since the submission below needs only the token, which is already at hand.
    phone.dispatch(getResetPassword(token))
    const put = await phone.answersTo(submitResetPassword(token, 'jasmin12', 'jasmin12', target))
    expect(put).toContainEqual(displaySuccess('success_password_modified'))

    // Signs in by e-mail in both cases, even when the code went to the phone. Only this proves
    // that the service took the new password over, beyond the success message.
    await phone.answersTo(getSignin({username: email, password: 'jasmin12'}))
    expect(phone.state.sharedInfo.uuid).toBe(id)
  },
)

test('a wrong code is reported with the time of the attempt', async () => {
  const phone = await aPhone()
  const {email} = phone.service.member('amina')
  await phone.answersTo(requestForgotPasswordPhoneEmail(true, email))
  const {request_id = ''} = phone.state.requestForgotPasswordPhoneEmail.data ?? {}
  const put = await phone.answersTo(checkForgotPasswordPhoneEmail(true, {code: '0000', request_id, email, phone: ''}))
  // The whole list is compared, so a success put alongside the error would fail the test as well.
  expect(put).toEqual([
    checkForgotPasswordAttempt(true),
    checkForgotPasswordError('please_enter_valid_code', expect.any(String)),
    displayError('please_enter_valid_code'),
  ])
  const {dateError = ''} = phone.state.checkForgotPasswordPhoneEmail
  // The time must lie within a minute (60,000 ms) of now, before or after. If it can't be parsed,
  // the difference is NaN, which is not less than anything, and the test fails.
  expect(Math.abs(Date.now() - new Date(dateError).getTime())).toBeLessThan(60_000)
})

test('a code whose check got no answer may be used up: a second check reports it as no longer valid', async () => {
  const phone = await aPhone()
  const {email} = phone.service.member('amina')
  await phone.answersTo(requestForgotPasswordPhoneEmail(true, email))
  const {request_id = ''} = phone.state.requestForgotPasswordPhoneEmail.data ?? {}
  const code = phone.service.codeFor(email) ?? ''
  // One action for both checks, so that the second has exactly the same data and can be recognised
  // as a repetition.
  const check = checkForgotPasswordPhoneEmail(true, {code, request_id, email, phone: ''})
  phone.service.failNext('POST /api/v4/verify/email/check', {drop: 'answer'})
  await phone.answersTo(check)
  // A check without an answer is no proof of a wrong code, so no time of a failed attempt may be
  // stored.
  expect(phone.state.checkForgotPasswordPhoneEmail.dateError).toBeUndefined()
  expect(await phone.answersTo(check)).toContainEqual(displayError('invalid_token'))
})

test('an expired reset token is reported, and changes no password', async () => {
  const phone = await aPhone()
  const {email, password} = phone.service.member('amina')
  const put = await phone.answersTo(submitResetPassword('old', 'jasmin12', 'jasmin12', email))
  expect(put.at(-1)).toEqual(displayError('invalid_token'))
  // The member is looked up again after the attempt and compared with the password read before it.
  expect(phone.service.member('amina').password).toBe(password)
})

test('a link by e-mail can be requested as well', async () => {
  const phone = await aPhone()
  const {email} = phone.service.member('amina')
  expect(await phone.answersTo(getForgotPassword(email))).toEqual([
    getForgotPasswordAttempt(true),
    getForgotPasswordSuccess({success: {message: 'email_sent_password_reset'}}),
    displaySuccess('email_sent_password_reset'),
  ])
})

test('changing the password takes the old one, and fills the sign-in form with the new one', async () => {
  const phone = await signedIn('amina')
  // Stores the old password first, so that the last line of the test can show it being replaced.
  await secretStore.set(LAST_PASSWORD, phone.member.password)
  const change = (passwd: string) => phone.answersTo(submitChangePassword({passwd, new_data: 'jasmin12'}))
  // The wrong attempt comes first and must change nothing, or the old password would no longer be
  // accepted in the second one.
  expect(await change('wrong')).toEqual([
    submitChangePasswordAttempt(true),
    submitChangePasswordError('error_wrong_password_or_missing_password'),
    displayError('error_wrong_password_or_missing_password'),
  ])
  expect(await change(phone.member.password)).toEqual([
    submitChangePasswordAttempt(true),
    submitChangePasswordSuccess({success: {message: 'success_password_modified'}}),
    displaySuccess('success_password_modified'),
  ])
  expect(await secretStore.get(LAST_PASSWORD)).toBe('jasmin12')
})

test('a new password that never arrived is sent again though the service refuses wrong ones without a word', async () => {
  const phone = await signedIn('amina')
  const {service, member} = phone
  // Built while the old password is still valid, and dispatched twice unchanged. The member is the
  // service's live record, whose password the last line reads again.
  const change = submitChangePassword({passwd: member.password, new_data: 'jasmin12'})
  service.failNext('POST /api/v4/account/password', {drop: 'request'})
  // Neither the new nor the old password can be looked up now, so the first attempt has to end in
  // an error that leaves the outcome open.
  service.failAlways(SIGN_IN, {status: 403})
  expect((await phone.answersTo(change)).at(-1)).toEqual(displayError('error_invalid_response_object'))
  // The look-up tries the new password first, and then the old one, which is right.
  for (const fault of [{status: 403}, {}]) service.failNext(SIGN_IN, fault)
  // The new password is refused without a reason, but the old one signs in. That proves that the
  // change never arrived, so it is sent again.
  expect((await phone.answersTo(change)).at(-1)).toEqual(displaySuccess('success_password_modified'))
  expect(member.password).toBe('jasmin12')
})

test('a new password is sent after a slip in the old one though the service refuses wrong ones without a word', async () => {
  const phone = await signedIn('amina')
  const {service, member} = phone
  const change = (passwd: string) => phone.answersTo(submitChangePassword({passwd, new_data: 'jasmin12'}))
  service.failNext('POST /api/v4/account/password', {status: 403})
  service.failAlways(SIGN_IN, {status: 403})
  expect((await change('velunoar')).at(-1)).toEqual(displayError('error_invalid_response_object'))
  // The corrected old password makes this a different request from the one with the slip. It must
  // go out without a look-up first, which could only fail while each sign-in is refused.
  expect((await change(member.password)).at(-1)).toEqual(displaySuccess('success_password_modified'))
  expect(member.password).toBe('jasmin12')
})

test('a reply without content doesn’t count as a changed password', async () => {
  const phone = await aPhone()
  // The service answers with a web page where a reply with content is expected.
  phone.service.failNext('POST /api/v4/reset-password', {page: '<h1>Oh</h1>'})
  expect(await phone.answersTo(submitResetPassword('token', 'jasmin12', 'jasmin12', 'amina@velunora.test'))).toEqual([
    submitResetPasswordAttempt(true),
    submitResetPasswordError('error_invalid_response_object'),
    displayError('error_invalid_response_object'),
  ])
})
