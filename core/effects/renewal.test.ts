import {getInspirationMsg, getInspirationMsgSuccess} from '#/core/store/actions/conversationExtras'
import {catchError, updateApiError} from '#/core/store/actions/notices'
import {
  renewToken,
  renewTokenAttempt,
  renewTokenError,
  renewTokenSuccess,
  updateSharedInfo,
} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'

const RENEWAL = 'GET /api/gate/{{login}}.json'
const badToken = updateApiError({error: 400, message: 'bad_token'})

test('a renewal brings new credentials and the rights of today, and reloads what was written for the old ones', async () => {
  const phone = await signedIn('amina')
  const before = await phone.storage.getItem('token')
  phone.dispatch(getInspirationMsgSuccess([{id: 1, message: 'Salam'}] as never))
  phone.service.member('amina').membership = 'none'
  const wish = {reloadapp: true, message: 'Bonjour'}
  const put = await phone.answersTo(renewToken(wish))

  expect(put.slice(0, 4)).toEqual([
    renewTokenAttempt(true),
    updateSharedInfo({premium: false, name: 'amina', email: phone.member.email}),
    renewTokenSuccess(expect.objectContaining({params: wish})),
    getInspirationMsg(),
  ])
  expect(await phone.storage.getItem('token')).not.toBe(before)
})

test.each([
  ['refuses the session', {error: 'invalid_token'}, false],
  ['forbids the session', {status: 403, error: 'access_denied'}, false],
  ['is down', {page: '<h1>Oh</h1>'}, true],
  ['cannot be reached', {drop: 'request'}, true],
  ['answers nonsense', {body: {}}, true],
] as const)('when the service %s, the failure says whether the session is over', async (_what, fault, isTemporary) => {
  const phone = await signedIn('amina')
  phone.service.failNext(RENEWAL, fault)
  expect(await phone.answersTo(renewToken())).toEqual([
    renewTokenAttempt(true),
    renewTokenError('Error ocured while renew token.', isTemporary),
    catchError(),
    badToken,
  ])
  expect(await phone.storage.getItem('token')).not.toBeNull()

  await phone.answersTo(renewToken())
  expect(phone.state.renewToken).toMatchObject({error: '', isTemporary: false})
})

test('a closed service is told as closed, not as a bad token, and nobody is signed out', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext(RENEWAL, {status: 503})
  await phone.answersTo(renewToken())
  expect(phone.state.renewToken.isTemporary).toBe(true)
  expect(phone.state.apiError.error).toBe(503)
})

test.each([null, 'null'])('without a login (%s) there is nothing to renew', async login => {
  const phone = await signedIn('amina')
  if (login) await phone.storage.setItem('login', login)
  else await phone.storage.removeItem('login')
  expect(await phone.answersTo(renewToken())).toEqual([])
  expect(phone.service.requests).toEqual([])
})
