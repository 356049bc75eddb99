/*
 * Checks the renewal of a session from the store down to the requests: what a success changes,
 * when a failure means that the session is over, and how requests refused for an old session are
 * repeated. The simulated service can fail, lose answers or hold a request, which lets a test act
 * at an exact moment. The rule behind most cases is that a member is asked to sign in again just
 * when the refusal is certain or has lasted. Several tests therefore replace the clock or shorten
 * the pauses.
 */
import {pauses} from '#/core/config/pauses'
import {getInspirationMsg, getInspirationMsgSuccess, getMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {
  getSignin,
  logout,
  renewToken,
  renewTokenAttempt,
  renewTokenError,
  renewTokenSuccess,
  updateSharedInfo,
} from '#/core/store/actions/session'
import {putMyProfilePreferences} from '#/core/store/actions/settings'
import {getTicketCategories} from '#/core/store/actions/support'
import {tellMemberLeft} from '#/core/store/memberLeft'
import {aPhone, type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'

const RENEWAL = 'GET /api/gate/{{login}}.json'

// Puts back the clock, the pauses and the storage methods that tests replace, so a clock that
// stands still doesn't reach the next test.
afterEach(() => jest.restoreAllMocks())

/** The words of many gateways. */
const GATEWAY = {error: {code: 401, message: 'Invalid authentication credentials'}}

/**
 * Put after a failed renewal, whether the failure is temporary or not.
 */
const badToken = updateApiError({error: 400, message: 'bad_token'})

test('a renewal brings new credentials and the current rights, and reloads the texts that depend on them', async () => {
  const phone = await signedIn('amina')
  const before = await phone.storage.getItem('token')
  phone.dispatch(getInspirationMsgSuccess([{id: 1, message: 'Salam'}] as never))
  // The membership ends on the service after the sign-in, so the phone still has the old rights.
  // The renewal has to bring premium: false.
  phone.service.member('amina').membership = 'none'
  const wish = {reloadapp: true, message: 'Bonjour'}
  const put = await phone.answersTo(renewToken(wish))

  // The order counts: the rights are updated before the success is put, and the texts are asked
  // for after it.
  expect(put.slice(0, 4)).toEqual([
    renewTokenAttempt(true),
    updateSharedInfo({premium: false, name: 'amina', email: phone.member.email}),
    renewTokenSuccess(expect.objectContaining({params: wish})),
    getInspirationMsg(),
  ])
  expect(await phone.storage.getItem('token')).not.toBe(before)
})

// The last column is the isTemporary flag. It is false where the service itself speaks, through
// its own error code or its page for suspect networks. It is true where something in between may
// have answered, such as a gateway or proxy, even with the same status 401 or 403.
test.each([
  ['refuses the session', {error: 'invalid_token'}, false],
  ['forbids the session', {status: 403, error: 'access_denied'}, false],
  ['refuses the session with the status of a success', {status: 200, error: 'invalid_token'}, false],
  ['turns a suspect network away', {status: 403, page: 'Access denied'}, false],
  ['is hidden behind the page of an employer', {status: 403, page: '<html>Forbidden</html>'}, true],
  ['is hidden behind a gateway that refuses without a word', {status: 401}, true],
  ['is hidden behind a gateway that refuses in its own words', {status: 401, body: GATEWAY}, true],
  ['is hidden behind a gateway that forbids in its own words', {status: 403, body: {message: 'Forbidden'}}, true],
  ['is being replaced with a new version', {status: 404, error: 'no_route'}, true],
  ['is hidden behind a proxy that finds fault with the request', {status: 400}, true],
  ['is down', {page: '<h1>Oh</h1>'}, true],
  ['cannot be reached', {drop: 'request'}, true],
  ['answers nonsense', {body: {}}, true],
] as const)('when the service %s, the failure says whether the session is over', async (_what, fault, isTemporary) => {
  const phone = await signedIn('amina')
  phone.service.failAlways(RENEWAL, fault)
  expect(await phone.answersTo(renewToken())).toEqual([
    renewTokenAttempt(true),
    renewTokenError('Error ocured while renew token.', isTemporary),
    catchError(),
    badToken,
  ])
  // Even a final refusal leaves the token on the device. A later renewal can therefore succeed and
  // clear the error, as the steps below show.
  expect(await phone.storage.getItem('token')).not.toBeNull()

  phone.service.recover()
  await phone.answersTo(renewToken())
  expect(phone.state.renewToken).toMatchObject({error: '', isTemporary: false})
})

test('a renewal whose answer is lost is repeated at once, while the old session is still accepted', async () => {
  const phone = await signedIn('amina')
  // The service has renewed the session, but the phone never learns the new token. It can still
  // repeat the request with the old one.
  phone.service.failNext(RENEWAL, {drop: 'answer'})
  expect(await phone.answersTo(renewToken())).not.toContainEqual(catchError())
  const [puk, token] = await phone.storage.multiGet(['puk', 'token'])
  // Looks up the member by the stored credentials, which shows that the repeat has left a pair
  // that the service accepts.
  expect(phone.service.world.memberOf(puk!, token!, true)).toBe(phone.member)
})

test('a renewal without an answer stays due for an app that restarts meanwhile, or before the repeat', async () => {
  const phone = await signedIn('amina')
  // Marks the last renewal as done just now. The mark must be gone while the request is under way
  // and still be gone after the failure, or a restarted app would think that nothing is due.
  await phone.storage.setItem('LAST_RENEW_TOKEN', String(Date.now()))
  const renewal = phone.service.hold(RENEWAL, {status: 500})
  phone.dispatch(renewToken())
  await renewal.arrived
  expect(await phone.storage.getItem('LAST_RENEW_TOKEN')).toBeNull()
  renewal.release()
  await until(() => phone.state.renewToken.error)
  expect(await phone.storage.getItem('LAST_RENEW_TOKEN')).toBeNull()
})

test('a renewal without an answer is repeated automatically until there is one', async () => {
  // Shortens the pause between repeats, so that the test doesn't wait for the real one.
  jest.replaceProperty(pauses, 'retry', 5)
  const phone = await signedIn('amina')
  phone.service.failAlways(RENEWAL, {drop: 'request'})
  phone.dispatch(renewToken())
  // A single action was dispatched, so this many requests show that the phone repeats the renewal
  // by itself.
  await until(() => phone.service.requestsTo(RENEWAL).length > 4)
  phone.service.recover()
  await until(() => phone.state.renewToken.data)
  expect(phone.state.renewToken).toMatchObject({error: '', isTemporary: false})
})

// None of these answers has an error code of the service, so one alone doesn't prove that the
// session is over.
test.each([
  {status: 401},
  {status: 401, body: {}},
  {status: 401, body: {message: 'Unauthorized'}},
  {status: 401, body: GATEWAY},
  {status: 404, body: {statusCode: 404, message: 'No such session'}},
  {status: 403},
  {status: 423, body: {message: 'Locked'}},
])('a member whose session is refused again and again with %j is asked to sign in, but not at once', async fault => {
  jest.replaceProperty(pauses, 'retry', 5)
  const phone = await signedIn('amina')
  phone.service.failAlways(RENEWAL, fault)
  // Twenty refusals in quick succession are still temporary: what counts is how long the session
  // has been refused, not how often.
  for (const _time of Array(20)) await phone.answersTo(renewToken())
  expect(phone.state.renewToken.isTemporary).toBe(true)
  // Shortened just now, after the check above, so that the refusals can add up to a final one
  // within the test.
  jest.replaceProperty(pauses, 'longestRetry', 5)
  // Each refused request asks for a renewal too.
  const requests = setInterval(() => phone.dispatch(renewToken()), 20)
  await until(() => phone.state.renewToken.error && !phone.state.renewToken.isTemporary)
  // Stopped before the test ends, or the requests would run on into the next one.
  clearInterval(requests)
})

/**
 * Three kinds of refusal with different patience: the first two and the missing route become final
 * within minutes, FORBIDDEN takes longer, since it may concern the network and not the session.
 */
const UNAUTHORIZED = {status: 401}
const UNKNOWN = {status: 404, error: 'no_session'}
const NO_ROUTE = {status: 404, body: {}}
const FORBIDDEN = {status: 403, body: {message: 'Forbidden'}}
const MINUTE = 60_000

// The columns are the answer, the number of renewals, the time between them and whether the
// session is declared over. Six renewals half a minute apart span 2.5 minutes, which is enough for
// a 401 but not for a 403. Thirty of them span 14.5 minutes, which is enough for a 403 with a
// message, but not for a bare page. Two refusals 300 minutes apart don't count as a refusal that
// lasted.
test.each([
  ['keeps her signed in if it was refused twice, hours apart', UNAUTHORIZED, 2, 300 * MINUTE, false],
  ['asks her to sign in if it was refused for some minutes', UNAUTHORIZED, 6, MINUTE / 2, true],
  ['asks her to sign in if the service didn’t know the session for some minutes', UNKNOWN, 6, MINUTE / 2, true],
  ['asks her to sign in if nobody found it for some minutes', NO_ROUTE, 6, MINUTE / 2, true],
  ['is repeated for longer if it may not be the session that is refused', FORBIDDEN, 6, MINUTE / 2, false],
  ['asks her to sign in if somebody refuses it for a quarter of an hour', FORBIDDEN, 30, MINUTE / 2, true],
  ['is repeated for ever behind the page of an employer', {status: 403, page: 'Forbidden'}, 30, MINUTE / 2, false],
] as const)('a renewal %s', async (_, fault, times, pause, isOver) => {
  const phone = await signedIn('amina')
  phone.service.failAlways(RENEWAL, fault)
  // The clock is set by hand, so the minutes between the renewals pass without waiting.
  const clock = jest.spyOn(performance, 'now')
  for (let time = 0; time < times; time += 1) {
    clock.mockReturnValue(time * pause)
    await phone.answersTo(renewToken())
  }
  // Also ends the count of the refusals.
  await phone.answersTo(logout())
  // Searches the whole history and not the state, because the logout above has already cleared
  // what the renewals left there.
  expect(phone.actions.some(action => 'isTemporary' in action && !action.isTemporary)).toBe(isOver)
})

describe('for how long renewals have been refused', () => {
  const KEY = 'sessionRefusedMs'

  /** Renews the session now and half a minute later, in a run of the app whose clock begins at zero. */
  async function refuseTwice(phone: Pick<Phone, 'answersTo' | 'state'>) {
    const clock = jest.spyOn(performance, 'now')
    for (const time of [0, MINUTE / 2]) {
      clock.mockReturnValue(time)
      await phone.answersTo(renewToken())
    }
    // True means that the session was declared over in this run.
    return !phone.state.renewToken.isTemporary
  }

  // Gives a phone that has counted half a minute of refusals, not yet enough to end the session.
  async function refused() {
    const phone = await signedIn('amina')
    phone.service.failAlways(RENEWAL, UNAUTHORIZED)
    expect(await refuseTwice(phone)).toBe(false)
    return phone
  }

  // Each run adds half a minute, although its clock starts at zero again. With the 30 seconds from
  // refused, the four runs reach 60, 90, 120 and 150 seconds. Just the last is enough, which is
  // the same 2.5 minutes as for six refusals within one run.
  test('is counted through restarts, so that she is asked to sign in however briefly she uses the app', async () => {
    let phone: Phone = await refused()
    const runs: boolean[] = []
    for (const _run of Array(4)) {
      // The restarted phone keeps the storage, where the count is, and takes the place of the old
      // one in the next round.
      phone = await phone.restart()
      // A new process remembers nothing.
      tellMemberLeft()
      runs.push(await refuseTwice(phone))
    }
    expect(runs).toEqual([false, false, false, true])
  })

  test.each<[string, (phone: Phone) => unknown]>([
    [
      'a renewal',
      async phone => {
        phone.service.recover()
        await phone.answersTo(renewToken())
      },
    ],
    ['a sign-out', phone => phone.answersTo(logout())],
    [
      'another member’s sign-in',
      async phone => {
        const {email: username, password} = phone.service.member('sarah')
        await phone.answersTo(getSignin({username, password}))
      },
    ],
  ])('is forgotten after %s', async (_what, happen) => {
    const phone = await refused()
    // Makes sure that there is a count to forget. Without this check, the test would also pass if
    // none had been stored.
    expect(Number(await phone.storage.getItem(KEY))).toBe(MINUTE / 2)
    await happen(phone)
    expect(await phone.storage.getItem(KEY)).toBeNull()
  })

  test('is not stored any more if she signs out at that moment', async () => {
    const phone = await refused()
    const {getItem} = phone.storage
    // Recorded as a mock, so that the test can later wait for the promise of the logout that
    // starts inside the storage.
    const signOut = jest.fn(() => phone.answersTo(logout()))
    jest.spyOn(phone.storage, 'getItem').mockImplementation(async key => {
      // The count is read before the logout and returned after it. The renewal thus goes on with
      // an outdated number, and would bring the key back if it stored the sum without looking
      // again.
      const text = await getItem(key)
      if (key === KEY) await signOut()
      return text
    })
    // Dispatched without waiting for the answers, since the logout begins in the middle of this
    // renewal. The lines below wait for the logout first and then for everything else.
    phone.dispatch(renewToken())
    await until(() => phone.state.logoutSuccess)
    await signOut.mock.results[0]!.value
    await phone.atRest()
    expect(await phone.storage.getAllKeys()).not.toContain(KEY)
  })

  // Texts that are no number and numbers that can't be a real count must both be read as zero. If
  // 9e9 were believed, about 104 days, the first refusals would end the session; a count from -9e9
  // would hardly ever end it.
  test.each(['', 'null', '{}', '-9e9', '9e9', 'Infinity'])('begins anew if the phone has stored "%s"', async broken => {
    const phone = await signedIn('amina')
    await phone.storage.setItem(KEY, broken)
    phone.service.failAlways(RENEWAL, UNAUTHORIZED)
    expect(await refuseTwice(phone)).toBe(false)
    // Exactly the half minute of this run, with nothing left of the stored value.
    expect(await phone.storage.getItem(KEY)).toBe(String(MINUTE / 2))
  })
})

test('a renewal leaves the name as the profile writes it', async () => {
  const phone = await signedIn('amina')
  // The renewal itself knows the member by her login name, "amina". Once the profile is loaded,
  // its spelling must win.
  await phone.answersTo(getMyProfile(phone.member.id))
  await phone.answersTo(renewToken())
  expect(phone.state.sharedInfo.name).toBe(phone.member.name)
})

test('overlapping renewals run one after another, and the newest session stays', async () => {
  const phone = await signedIn('amina')
  // Makes the order visible: a renewal sent with a token that was already replaced would now be
  // refused.
  phone.service.refuseOldTokens()
  const first = phone.service.hold(RENEWAL)
  phone.dispatch(renewToken())
  await first.arrived
  // As after a payment, and on the service's request.
  const others = [phone.client.renewToken(phone.member.login), phone.client.renewToken(phone.member.login)]
  // The second action has no params, yet the wish of the first must survive and be found in the
  // result below.
  phone.dispatch(renewToken({reloadapp: true}))
  phone.dispatch(renewToken())
  first.release()
  await Promise.all(others)
  await phone.atRest()
  expect(phone.state.renewToken).toMatchObject({error: '', data: {params: {reloadapp: true}}})
  // One request is the held one. The two direct calls and the two actions that came meanwhile
  // share the other.
  expect(phone.service.requestsTo(RENEWAL)).toHaveLength(2)
  // A change is accepted with the newest token alone, so its success shows that this one was
  // stored last.
  expect((await phone.answersTo(putMyProfilePreferences({onlyPict: true}))).at(-1)).toEqual(
    displaySuccess('settings_updated'),
  )
})

test('the refusal of a session that was replaced in the meantime doesn’t affect the new one', async () => {
  const phone = await signedIn('amina')
  // The refusal is decided before the token changes. When it arrives, the phone must notice that
  // it belongs to a session that is no longer the stored one.
  const renewal = phone.service.hold(RENEWAL, {status: 401, error: 'invalid_token'})
  phone.dispatch(renewToken())
  await renewal.arrived
  // As another page in the same browser does.
  await phone.storage.setItem('token', phone.service.world.signIn(phone.member).token)
  renewal.release()
  await until(() => phone.state.renewToken.data)
  expect(phone.state.renewToken.error).toBe('')
})

test('a closed service is reported as closed, not as a bad token, and the member stays signed in', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext(RENEWAL, {status: 503})
  await phone.answersTo(renewToken())
  expect(phone.state.renewToken.isTemporary).toBe(true)
  // The status of the closed service must reach the store in place of the 400 that badToken
  // carries.
  expect(phone.state.apiError.error).toBe(503)
})

// The text "null" in the storage counts as no login, just like a missing entry.
test.each([null, 'null'])('without a login (%s) there is nothing to renew', async login => {
  const phone = await signedIn('amina')
  if (login) await phone.storage.setItem('login', login)
  else await phone.storage.removeItem('login')
  expect(await phone.answersTo(renewToken())).toEqual([])
  // The sign-in of the test phone sends no requests of its own, so an empty list means that no
  // renewal was tried.
  expect(phone.service.requests).toEqual([])
})

test('lists that are refused for an old session load after one renewal, and never for another member', async () => {
  const phone = await signedIn('amina')
  const refused = ['GET /api/v4/thread/list', 'GET /api/v4/photos/{{uuid}}'] as const
  // Both lists are refused once. Each must then be asked for a second time, while the two refusals
  // together cause a single renewal.
  for (const endpoint of refused) phone.service.failNext(endpoint, {status: 401, error: 'invalid_token'})
  phone.dispatch(getMessages())
  await phone.answersTo(getMyPictures(phone.member.id))
  expect(phone.state.messages.data).not.toEqual([])
  expect(refused.map(endpoint => phone.service.requestsTo(endpoint).length)).toEqual([2, 2])
  expect(phone.service.requestsTo(RENEWAL)).toHaveLength(1)

  phone.service.failNext('GET /api/v4/thread/list', {status: 401, error: 'invalid_token'})
  const renewal = phone.service.hold(RENEWAL)
  phone.dispatch(getMessages())
  await renewal.arrived
  // The member leaves while the renewal is held, so the refused list is still waiting to be
  // repeated.
  await phone.answersTo(logout())
  renewal.release()
  await phone.atRest()
  // Two requests come from the first part and one is the refused one. A fourth would mean that the
  // list was loaded after the logout.
  expect(phone.service.requestsTo('GET /api/v4/thread/list')).toHaveLength(3)
  // The renewal came too late.
  phone.service.complaints.length = 0
})

test('a change that is refused once the next member has signed in isn’t made in their name', async () => {
  const phone = await signedIn('amina')
  // The refusal is held until Sarah is signed in. A repeat at that moment would use her
  // credentials and change her preferences.
  const change = phone.service.hold('PUT /api/v4/preferences', {status: 401, error: 'invalid_token'})
  phone.dispatch(putMyProfilePreferences({onlyPict: true}))
  await change.arrived
  phone.dispatch(logout())
  await until(() => phone.state.logoutSuccess)
  const {email: username, password, id} = phone.service.member('sarah')
  phone.dispatch(getSignin({username, password}))
  // Waits until the new session is really in place, or the release below would come too early to
  // test anything.
  await until(() => Number(phone.state.sharedInfo.uuid) === id)
  change.release()
  await phone.atRest()
  expect(phone.service.requestsTo('PUT /api/v4/preferences')).toHaveLength(1)
})

test('a change that is refused for an old session is made after a renewal', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext('PUT /api/v4/preferences', {status: 401, error: 'invalid_token'})
  const answers = await phone.answersTo(putMyProfilePreferences({onlyPict: true}))
  expect(answers.at(-1)).toEqual(displaySuccess('settings_updated'))
  expect(phone.member.preferences).toMatchObject({only_pict: true})
  // The refused request, one renewal and the repeat are enough; the member sees just the success.
  expect(phone.service.requestsTo(RENEWAL)).toHaveLength(1)
})

test('a change is made after a renewal even if the session that has replaced the old one has expired too', async () => {
  const phone = await signedIn('amina')
  const change = phone.service.hold('PUT /api/v4/preferences', {status: 401, error: 'invalid_token'})
  phone.dispatch(putMyProfilePreferences({onlyPict: true}))
  await change.arrived
  // As another page in the same browser does.
  await phone.storage.setItem('token', phone.service.world.signIn(phone.member).token)
  // Set after the first request has arrived, so it hits the repeat. The first refusal finds a
  // newer token on the device and tries that; the second one has to lead to a renewal.
  phone.service.failNext('PUT /api/v4/preferences', {status: 401, error: 'invalid_token'})
  change.release()
  await phone.atRest()
  expect(phone.member.preferences).toMatchObject({only_pict: true})
})

test('a change that is refused for an old session is made if the renewal keeps the token', async () => {
  const phone = await signedIn('amina')
  // Takes a valid session and lets the renewal answer with it again. The token then stays the
  // same, so a repeat that waited for a different token would never be sent.
  const session = await phone.client.renewToken()
  phone.service.failAlways(RENEWAL, {body: {CONTENT: session}})
  phone.service.failNext('PUT /api/v4/preferences', {status: 401, error: 'invalid_token'})
  await phone.answersTo(putMyProfilePreferences({onlyPict: true}))
  expect(phone.member.preferences).toMatchObject({only_pict: true})
})

test('a renewal that is refused because of fraud says so, and changes nothing else', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext(RENEWAL, {body: {CONTENT: {fraud: true}}})
  // The answer counts as a success with a fraud mark. No rights are updated, no texts are reloaded
  // and no error is put.
  expect(await phone.answersTo(renewToken())).toEqual([renewTokenAttempt(true), renewTokenSuccess({fraud: true})])
})

test.each([
  {status: 401, error: 'invalid_token'},
  {status: 401, body: GATEWAY},
])(
  'a change that is refused with %j is reported as failed, in our words, when the renewal gets no answer',
  async fault => {
    const phone = await signedIn('amina')
    phone.service.failNext('PUT /api/v4/preferences', fault)
    phone.service.failAlways(RENEWAL, {drop: 'request'})
    await phone.answersTo(putMyProfilePreferences({onlyPict: true}))
    // The message must be one of the app's own keys, not the wording of the gateway or the code of
    // the service.
    expect(phone.state.showMessage.message).toBe('error_invalid_response_object')
  },
)

test('a list that is refused with a new session too causes no new renewal, and blocks none for others', async () => {
  const phone = await signedIn('amina')
  phone.service.failAlways('GET /api/v4/thread/list', {status: 401, error: 'invalid_token'})
  for (const _time of [1, 2, 3]) await phone.answersTo(getMessages())
  // The first refusal leads to a renewal. The next two hit the new session, so another renewal
  // wouldn't help and isn't tried.
  expect(phone.service.requestsTo(RENEWAL)).toHaveLength(1)
  phone.service.failNext('GET /api/v4/photos/{{uuid}}', {status: 401, error: 'invalid_token'})
  await phone.answersTo(getMyPictures(phone.member.id))
  // The refused list must not use up the renewal for others: a different endpoint still gets one.
  expect(phone.service.requestsTo(RENEWAL)).toHaveLength(2)
})

test('a list that each renewal reloads doesn’t renew the session for ever if it is refused with the new one too', async () => {
  const phone = await signedIn('amina')
  // The categories have to be loaded once, so that the renewal reloads them. Refused with a 401,
  // they could ask for a renewal in turn, which would reload them again without end.
  await phone.answersTo(getTicketCategories())
  phone.service.failAlways('GET /api/v4/tickets/categories', {status: 401})
  await phone.answersTo(renewToken())
  // The limit leaves room for a few renewals; what matters is that they stop.
  expect(phone.service.requestsTo(RENEWAL).length).toBeLessThan(5)
})

test('on a phone whose storage fails, a member can sign in, renew the session and log out', async () => {
  const refuse = () => Promise.reject(new Error('disk I/O error'))
  // Reading works, but writing and removing fail, so the credentials can't reach the shelf.
  const phone = await aPhone(orderedStore(async () => ({...memoryShelf(), write: refuse, remove: refuse})))
  const {email, password, id} = phone.service.member('amina')
  await phone.answersTo(getSignin({username: email, password}))
  // The second renewal needs the credentials from the first, which must be available although they
  // were never written.
  for (const _time of [1, 2]) await phone.answersTo(renewToken())
  expect(phone.state).toMatchObject({sharedInfo: {uuid: id}, renewToken: {error: ''}})
  await phone.answersTo(logout())
  // After the logout the credentials must read as gone, even though the shelf refuses to remove
  // anything.
  expect(await phone.storage.multiGet(['token', 'puk'])).toEqual([null, null])
})
