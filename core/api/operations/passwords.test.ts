/*
 * Walks through the ways to a new password: by code, by e-mail and by a signed-in member. Each
 * step feeds the next, from the request id to the code, the reset token and the new password.
 */
import {isFailure} from '#/core/api/outcome'
import {testService} from '#/core/api/testing/testService'

const given = testService()

/**
 * The latest request that the service received. It has to be read before the next call replaces
 * it.
 */
const sent = () => given.service.requests.at(-1)

const WRONG_CODE = {errors: [{message: 'please_enter_valid_code'}]}

// The third value is the target as a form must carry it. A bare plus sign would be read as a
// space, so the number has to start with %2B.
test.each([
  ['email', 'amina@velunora.test', 'amina%40velunora.test'],
  ['phone', '+33612345678', '%2B33612345678'],
])('a forgotten password is replaced with a code sent by %s', async (kind, target, encoded) => {
  const {client, service} = given
  const isEmail = kind === 'email'
  const amina = Object.assign(service.member('amina'), {phone: '+33612345678'})

  const request = await client.requestForgotPasswordPhoneEmail(isEmail, target)
  if (isFailure(request)) throw new Error('The account is not known.')
  // Nobody is signed in during a recovery, hence the empty token header.
  expect(sent()).toMatchObject({
    verb: 'POST',
    address: `/core/verify/${kind}/request?appversion=2.1.0`,
    headers: {'content-type': 'application/x-www-form-urlencoded', 'x-kelvar-token': ''},
    body: `${kind}=${encoded}`,
  })
  const request_id = request.request_id!

  // An empty first argument selects the phone, and the form then has no `email` field.
  expect(await client.resendSmsForgotPasswordPhoneEmail(isEmail ? target : '', request_id)).toMatchObject({request_id})
  expect(sent()).toMatchObject({
    address: `/core/verify/${kind}/next?appversion=2.1.0`,
    body: `${isEmail ? `email=${encoded}&` : ''}request_id=${request_id}`,
  })

  const typed = {code: service.codeFor(target)!, request_id, email: isEmail ? target : '', phone: isEmail ? '' : target}
  // The wrong code goes first, to show that a failed try doesn't use up the right one.
  expect(await client.checkForgotPasswordPhoneEmail(isEmail, {...typed, code: 'none'})).toMatchObject(WRONG_CODE)
  const check = await client.checkForgotPasswordPhoneEmail(isEmail, typed)
  if (isFailure(check)) throw new Error('The code was refused.')
  const token = check.resetToken!

  expect(await client.getResetPassword(token)).toEqual({success: true})
  expect(sent()?.address).toBe(`/core/reset-password?appversion=2.1.0&token=${token}`)
  await client.submitResetPassword(token, 'new & safe', 'new & safe')
  expect(sent()).toMatchObject({
    verb: 'POST',
    body: `token=${token}&password=new%20%26%20safe&confirm_password=new%20%26%20safe`,
  })
  expect(amina.password).toBe('new & safe')
})

test('a new password can be requested by e-mail', async () => {
  expect(await given.client.getRenewPassword('amina@velunora.test')).toHaveProperty('success')
  expect(sent()).toMatchObject({address: '/main/password/.json?appversion=2.1.0', body: 'email=amina%40velunora.test'})
})

test('a member changes password and e-mail address', async () => {
  const amina = await given.signIn('amina')
  await given.client.submitChangePassword({passwd: 'velunora', new_data: 'new safe'})
  expect(sent()?.body).toBe('passwd=velunora&new_data=new%20safe')
  // Has to give the password set just before, since the service checks the current one.
  await given.client.updateProfileAsPerField({email: 'a+b@c.de', password: 'new safe'})
  expect(sent()).toMatchObject({
    address: '/core/account/email?requirepwd=true&appversion=2.1.0&v=2',
    body: 'new_data=a%2Bb%40c.de&passwd=new%20safe',
  })
  expect(amina).toMatchObject({email: 'a+b@c.de', password: 'new safe'})
})
