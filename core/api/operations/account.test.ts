/*
 * Runs the account operations of the client against a test service, from forgotten passwords to
 * the end of a paid pass. Most tests check three things in turn: what the client returns, which
 * request it sent, and what changed in the service's record of the member. Codes and tokens are
 * taken from the service or from an earlier reply, so the steps within a test depend on their
 * order. Failures are prepared with `failNext` just before the call that should meet them.
 */
import {subscriptionOf} from '#/service/world/money'
import {isFailure} from '../outcome'
import {testService} from '../testing/testService'

const given = testService()

/**
 * Looks at the latest request only, so it must be read before the client sends another one.
 */
const sent = () => given.service.requests.at(-1)
const WRONG_CODE = {errors: [{message: 'please_enter_valid_code'}]}
/**
 * The result for replies that the client can't use, such as a page of text, an outage or an empty
 * object.
 */
const INVALID = {errors: [{message: 'error_invalid_response_object'}]}

// The plus sign must be escaped, because a form would read a bare one as a space.
test.each([
  ['email', 'amina@velunora.test', 'amina%40velunora.test'],
  ['phone', '+33612345678', '%2B33612345678'],
])('a forgotten password is replaced with a code by %s', async (kind, target, encoded) => {
  const {client, service} = given
  const isEmail = kind === 'email'
  // Changes the service's own record and returns it. The phone case finds its account through this
  // number, and the last line of the test sees the new password in the same object.
  const amina = Object.assign(service.member('amina'), {phone: '+33612345678'})

  const request = await client.requestForgotPasswordPhoneEmail(isEmail, target)
  // Also narrows the type, so that the fields of a successful reply can be read below.
  if (isFailure(request)) throw new Error('The account is not known.')
  expect(sent()).toMatchObject({
    verb: 'POST',
    address: `/core/verify/${kind}/request?appversion=2.1.0`,
    headers: {'content-type': 'application/x-www-form-urlencoded', 'x-kelvar-token': ''},
    body: `${kind}=${encoded}`,
  })
  const request_id = request.request_id!

  // By phone the target is left empty, and the body then holds only the `request_id`.
  expect(await client.resendSmsForgotPasswordPhoneEmail(isEmail ? target : '', request_id)).toMatchObject({request_id})
  expect(sent()).toMatchObject({
    address: `/core/verify/${kind}/next?appversion=2.1.0`,
    body: `${isEmail ? `email=${encoded}&` : ''}request_id=${request_id}`,
  })

  const typed = {code: service.codeFor(target)!, request_id, email: isEmail ? target : '', phone: isEmail ? '' : target}
  // The wrong code comes first, to show that a failed try doesn't use up the request: the right
  // code still works with the same `request_id`.
  expect(await client.checkForgotPasswordPhoneEmail(isEmail, {...typed, code: 'none'})).toMatchObject(WRONG_CODE)
  const check = await client.checkForgotPasswordPhoneEmail(isEmail, typed)
  if (isFailure(check)) throw new Error('The code was refused.')
  const token = check.resetToken!

  expect(await client.getResetPassword(token)).toEqual({success: true})
  expect(sent()?.address).toBe(`/core/reset-password?appversion=2.1.0&token=${token}`)
  // The ampersand would end the field if it weren't escaped, and the service would store only "new
  // ".
  await client.submitResetPassword(token, 'new & safe', 'new & safe')
  expect(sent()).toMatchObject({
    verb: 'POST',
    body: `token=${token}&password=new%20%26%20safe&confirm_password=new%20%26%20safe`,
  })
  expect(amina.password).toBe('new & safe')
})

test('a new password can be asked for by e-mail', async () => {
  expect(await given.client.getRenewPassword('amina@velunora.test')).toHaveProperty('success')
  expect(sent()).toMatchObject({address: '/main/password/.json?appversion=2.1.0', body: 'email=amina%40velunora.test'})
})

test('a member changes password and e-mail address', async () => {
  const amina = await given.signIn('amina')
  await given.client.submitChangePassword({passwd: 'velunora', new_data: 'new safe'})
  expect(sent()?.body).toBe('passwd=velunora&new_data=new%20safe')
  // Needs the password that was set just before. The address travels as `new_data` and the
  // password as `passwd`.
  await given.client.updateProfileAsPerField({email: 'a+b@c.de', password: 'new safe'})
  expect(sent()).toMatchObject({
    address: '/core/account/email?requirepwd=true&appversion=2.1.0&v=2',
    body: 'new_data=a%2Bb%40c.de&passwd=new%20safe',
  })
  expect(amina).toMatchObject({email: 'a+b@c.de', password: 'new safe'})
})

test('a member changes phone number with a code', async () => {
  const amina = await given.signIn('amina')
  const phone = '+33698765432'
  const request = await given.client.checkPhoneNumber(phone)
  if (isFailure(request)) throw new Error('The number was refused.')
  const request_id = request.request_id!
  expect(await given.client.resendSmsCodeVerify(request_id)).toMatchObject({request_id})
  expect(sent()?.body).toBe(`request_id=${request_id}`)

  const code = given.service.codeFor(phone)!
  // With `true` the number is stored for the signed-in member, whose id goes along as `uuid`.
  // Before there is an account it is `false`, and the `uuid` is sent empty.
  expect(await given.client.checkSmsCodeVerify('none', request_id, phone, true)).toMatchObject(WRONG_CODE)
  expect(await given.client.checkSmsCodeVerify(code, request_id, phone, true)).toHaveProperty('success')
  expect(sent()?.body).toBe(`code=${code}&request_id=${request_id}&phone=%2B33698765432&update=true&uuid=${amina.id}`)
  expect(amina.phone).toBe(phone)
})

/**
 * Neither reply is a plain success, yet both must reach the caller unchanged, because they tell
 * what stands in the way of a new account.
 */
const known = {reactivate_user: {id: 7, puk: 'the-puk'}}
const taken = {CONTENT: {USER_EXIST: {id: 7}}}

test.each([
  ['with nothing in it', {body: {success: false}}, WRONG_CODE],
  ['with an account to bring back', {body: known}, known],
  ['with somebody else of that number', {body: taken}, taken],
  ['with a page of text', {page: '<h1>Oh</h1>'}, INVALID],
  ['with an outage', {status: 503}, INVALID],
  ['with an error', {error: 'error_too_many_request'}, {errors: [{message: 'error_too_many_request'}]}],
])('a code typed before there is an account is answered %s', async (_, fault, result) => {
  // The service names its endpoints by its own paths, which differ from the addresses that the
  // client sends: `/api/v4/account/unregister` is requested as `/core/account/unregister`.
  given.service.failNext('POST /api/v4/verify/check', fault)
  expect(await given.client.checkSmsCodeVerify('1234', 'r', '+336', false, {firstname: 'Lina'})).toEqual(result)
  expect(sent()?.body).toBe('code=1234&request_id=r&phone=%2B336&update=false&uuid=&details%5Bfirstname%5D=Lina')
})

test('a code that was not sent again is a failure', async () => {
  // The id alone doesn't prove that a code went out, so this reply counts as a failure.
  given.service.failNext('POST /api/v4/verify/next', {body: {request_id: 'r'}})
  expect(await given.client.resendSmsCodeVerify('r')).toEqual(WRONG_CODE)
})

test('names, addresses and networks are checked', async () => {
  const {client, service} = given
  expect(await client.checkUsername("Zoé d'Arc")).toEqual({success: true})
  // The é becomes its two UTF-8 bytes, while the apostrophe stays, as `encodeURIComponent` doesn't
  // escape it.
  expect(sent()?.body).toBe("username=Zo%C3%A9%20d'Arc")
  expect(await client.checkEmail('a+b@c.de')).toMatchObject({data: {email: 'a+b@c.de'}})
  expect(sent()?.address).toBe('/extra/email-validator?appversion=2.1.0&email=a%2Bb%40c.de')
  expect(await client.getCountryCode()).toMatchObject({countryCode: 'FR'})
  expect(await client.checkVPN()).toEqual({CONTENT: {}})
  // Here a refusal comes back as the bare text of the page, not as an object with `errors`.
  service.failNext('GET /api/v4/checkvpn', {page: 'Access denied', status: 403})
  expect(await client.checkVPN()).toBe('Access denied')
})

test('a member suspends the account', async () => {
  const amina = await given.signIn('amina')
  expect(await given.client.suspendMyAccount()).toHaveProperty('success')
  // The form content type is sent although the body is empty.
  expect(sent()).toMatchObject({headers: {'content-type': 'application/x-www-form-urlencoded'}, body: ''})
  expect(amina.closed).toBe('suspended')
})

test('a member removes the account, and it is gone only when the service says so', async () => {
  const amina = await given.signIn('amina')
  const endpoint = 'DELETE /api/v4/account/unregister'
  // The refusal is buried in `META.params`. The client lifts these fields out and adds `errors`,
  // so that callers can treat it like other failures.
  given.service.failNext(endpoint, {body: {META: {params: {result: false, error: 'error_pass_is_running'}}}})
  expect(await given.client.deleteMyAccount()).toEqual({
    result: false,
    error: 'error_pass_is_running',
    errors: [{message: 'error_pass_is_running'}],
  })
  given.service.failNext(endpoint, {body: {}})
  expect(await given.client.deleteMyAccount()).toEqual(INVALID)
  expect(sent()?.address).toBe('/core/account/unregister?appversion=2.1.0')

  // Each prepared fault served one call, so this one gets the service's real answer.
  expect(await given.client.deleteMyAccount('ios')).toMatchObject({META: {params: {result: true}}})
  expect(sent()?.address).toBe('/core/account/unregister?appversion=2.1.0&device_os=ios')
  expect(amina.closed).toBe('deleted')
})

test('a link in an e-mail removes the account, and says so again when it is followed twice', async () => {
  const amina = given.service.member('amina')
  const secret = given.service.world.offerReset(amina)
  expect(await given.client.getUnregister(amina.id, secret)).toHaveProperty('success')
  expect(sent()?.address).toBe(`/main/email/unregister/${amina.id}/${secret}?appversion=2.1.0`)
  // A second visit with the right secret reports the removal as done, not as an error. A wrong
  // secret is still refused, even though the account is gone by then.
  expect(await given.client.getUnregister(amina.id, secret)).toEqual({
    unregistered: true,
    success: {message: 'user_already_unsubscribe'},
  })
  expect(await given.client.getUnregister(amina.id, 'another')).toEqual({errors: [{message: 'invalid_token'}]})
})

test('a member ends the paid pass by e-mail, or keeps it after all', async () => {
  const {client, service} = given
  const {id, puk} = await given.signIn('amina')
  // Looked up again at each use, so that the checks see the current state of the pass.
  const pass = () => subscriptionOf(service.member('amina'))!

  // An empty password is sent as `nonpwd=true`, a given one as `nonpwd=false`. `feedback_id`
  // appears only when a reason is passed.
  expect(await client.unsubscribe('')).toHaveProperty('success')
  expect(sent()).toMatchObject({address: '/core/account/unsub?appversion=2.1.0', body: 'passwd=&nonpwd=true'})
  await client.cancelUnsubscribe('velunora')
  expect(sent()?.body).toBe('passwd=velunora')
  expect(pass().leaving).toBeUndefined()

  await client.unsubscribe('velunora', 3)
  expect(sent()?.body).toBe('passwd=velunora&nonpwd=false&feedback_id=3')
  // The code exists only while the pass is being ended, so it is read after `unsubscribe`. The
  // forged code leaves that state alone, and the real one then confirms it.
  const {plan, leaving} = pass()
  expect(await client.confirmUnsubscribe(id, puk, plan, 'forged')).toEqual({errors: [{message: 'invalid_token'}]})
  expect(await client.confirmUnsubscribe(id, puk, plan, leaving!.code)).toHaveProperty('success')
  expect(sent()?.address).toBe(`/main/email/unsubscribe/${id}/${puk}/${plan}/${leaving!.code}?appversion=2.1.0`)
  expect(pass().leaving?.confirmed).toBeDefined()
  // Once the end is confirmed, asking for it again is an error.
  expect(await client.unsubscribe('velunora')).toEqual({errors: [{message: 'user_already_unsubscribe', code: 400}]})

  await client.sendUnsubscribeFeedback('too dear', 'the people', 'yes')
  expect(sent()?.body).toBe('why_unsub=too%20dear&what_like=the%20people&confirm=yes')
  // Accepting the promotion keeps the pass even after a confirmed end: `leaving` is cleared, as
  // `cancelUnsubscribe` did before the confirmation.
  expect(await client.postUnsubPromotion()).toHaveProperty('success')
  expect(sent()).toMatchObject({headers: {'content-type': 'application/json'}, body: '{}'})
  expect(pass().leaving).toBeUndefined()
})
