/*
 * Checks what a registration sends and how it ends: signed in by password, signed in by a social
 * account, or not signed in. The form values are put into the store first, because the
 * registration action carries just the circumstances, such as the device and the language. The
 * tests then compare the actions put in answer, the fields of the request and the state that the
 * sign-in leaves behind.
 */
import {fillForm} from '#/core/store/actions/forms'
import {catchError, displayError} from '#/core/store/actions/notices'
import {getCountryCode} from '#/core/store/actions/reference'
import {checkGoogleApple, getDeeplinkAuthGoogleApple, getSignin} from '#/core/store/actions/session'
import {
  getRegistration,
  getRegistrationAttempt,
  getRegistrationCheckSuccess,
  getRegistrationDuplicateUser,
  getRegistrationError,
} from '#/core/store/actions/signUp'
import {aPhone} from '#/core/testing/phone'

const SIGN_UP = 'POST /api/pool/.json'

/**
 * A complete form that the tests change field by field. The service receives entity as gender and
 * city as geoname_id, which the first test checks.
 */
const lina = {
  signUpLogin: 'Lina',
  signUpEmail: 'lina@example.org',
  signUpPassword: 'jasmin12',
  birthday: '1994-05-17',
  entity: '2',
  origin: 7,
  city: '3055',
  geoname_id: '',
}

/**
 * The values are copied, so the store of one phone doesn't share an object with the next test.
 */
async function phoneWithForm(values: object) {
  const phone = await aPhone()
  phone.dispatch(fillForm('signup', {...values}))
  return phone
}

/**
 * Decodes the form-encoded body. Its values are texts, so the gender that was sent as the number 2
 * is compared with '2'.
 */
const fieldsOf = (request?: {body: string}) => Object.fromEntries(new URLSearchParams(request?.body))

test('a member who signs up by e-mail is signed in at once', async () => {
  const phone = await phoneWithForm(lina)
  // Must be stored before the registration, which reads it and sends it along as adwords.
  await phone.storage.setItem('SEO_VNA', 'utm_source=spring')
  const put = await phone.answersTo(getRegistration('android', 'fr'))

  expect(put).toContainEqual(getSignin({username: lina.signUpEmail, password: lina.signUpPassword}))
  expect(fieldsOf(phone.service.requestsTo(SIGN_UP)[0] as never)).toMatchObject({
    firstname: 'Lina',
    gender: '2',
    geoname_id: '3055',
    deviceOS: 'android',
    adwords: 'utm_source=spring',
  })
  // The state has the id of the new account just if the sign-in that follows the registration has
  // run as well.
  expect(phone.state.sharedInfo).toMatchObject({uuid: phone.service.world.memberByLogin(lina.signUpEmail)?.id})
})

test('a member who signs up by a social account needs no password', async () => {
  const phone = await phoneWithForm({...lina, signUpPassword: undefined})
  // The check of the social account comes first, since its answer holds the authid that the
  // registration must hand over.
  await phone.answersTo(checkGoogleApple({token: lina.signUpEmail, type: 'google', register: true}))
  const authid = phone.state.checkGoogleApple.data?.new_user?.authid ?? ''
  const put = await phone.answersTo(getRegistration('android', 'fr', undefined, '', authid))

  const member = phone.service.world.memberByLogin(lina.signUpEmail)
  expect(put).toContainEqual(getDeeplinkAuthGoogleApple(member?.id ?? 0, member?.puk ?? '', authid))
  expect(phone.state.sharedInfo.uuid).toBe(member?.id)
})

test.each([
  [
    'a known address',
    {signUpEmail: 'amina@velunora.test'},
    undefined,
    [getRegistrationDuplicateUser({id: 2001, email: 'amina@velunora.test'})],
  ],
  ['a check alone', {}, true, [getCountryCode(), getRegistrationCheckSuccess({success: true})]],
  [
    'a refusal',
    {signUpLogin: ''},
    undefined,
    [getRegistrationError('error_firstname_can_not_be_empty'), displayError('error_firstname_can_not_be_empty')],
  ],
])('a registration that ends in %s signs nobody in', async (_what, changes, checkonly, outcome) => {
  const phone = await phoneWithForm({...lina, ...changes})
  const put = await phone.answersTo(getRegistration('android', 'fr', checkonly))
  const expected = [getRegistrationAttempt(true), ...outcome]
  // Other actions may be put in between, so the list is reduced to the expected types. Their order
  // and number still count: a second error would make the test fail.
  expect(put.filter(({type}) => expected.some(action => action.type === type))).toEqual(expected)
  // Having no token on the device is the proof that no sign-in followed.
  expect(await phone.storage.getItem('token')).toBeNull()
})

test.each([
  ['an error page', {page: '<h1>Oh</h1>'}, [getRegistrationError('Username is already exist!'), catchError()]],
  [
    'a “no” as a digit',
    {body: {CONTENT: {success: '0'}}},
    [getRegistrationError('error_invalid_response_object'), displayError('error_invalid_response_object')],
  ],
])('%s doesn’t count as a new member', async (_what, fault, outcome) => {
  const phone = await phoneWithForm(lina)
  phone.service.failNext(SIGN_UP, fault)
  const put = await phone.answersTo(getRegistration('android'))
  // The first action is the attempt, which both cases share.
  expect(put.slice(1)).toEqual(outcome)
})

test('without a form no registration is sent', async () => {
  const phone = await aPhone()
  // Not even the attempt is put, so no screen is left waiting for a result.
  expect(await phone.answersTo(getRegistration('android'))).toEqual([])
})
