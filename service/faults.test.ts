/*
 * Tests the faults that can be planned for the service, so that a client's handling of them can be
 * tried out. A fault is planned under the name of an endpoint and has to be in place before the
 * request that shall meet it. One from `failNext` is used up by a single request, while one from
 * `failAlways` lasts until `recover`. The tests then look at the reply, the member's data or the
 * list of recorded requests.
 */
import {aService, ask, signIn, stopServices} from './testing'

afterEach(stopServices)

/**
 * The same endpoint twice: this name is for planning faults, the pair below for sending requests.
 */
const COUNTRIES = 'GET /api/v4/atlas/countries'
const countries = ['GET', '/api/v4/atlas/countries'] as const

test.each([
  ['the usual refusal', {error: 'error_try_again'}, 400, {errors: [{message: 'error_try_again'}]}],
  ['a bare message', {message: 'No', status: 409}, 409, {message: 'No'}],
  ['an HTML page', {page: '<h1>Bad gateway</h1>', status: 502}, 502, '<h1>Bad gateway</h1>'],
  ['nothing at all', {status: 500}, 500, ''],
  ['another body', {body: []}, 200, []],
  ['maintenance', {status: 503, error: 'message_maintenance'}, 503, {errors: [{message: 'message_maintenance'}]}],
])('the next reply can be %s', async (_, fault, status, body) => {
  const service = await aService()
  service.failNext(COUNTRIES, fault)
  expect(await ask(service, ...countries)).toEqual({status, body})
  // Shows that the first request has used up the fault.
  expect((await ask(service, ...countries)).status).toBe(200)
})

test('an endpoint stays broken until it is repaired', async () => {
  const service = await aService()
  service.failAlways(COUNTRIES, {status: 500})
  const statuses = [await ask(service, ...countries), await ask(service, ...countries)].map(({status}) => status)
  expect(statuses).toEqual([500, 500])
  service.recover(COUNTRIES)
  expect((await ask(service, ...countries)).status).toBe(200)
  // A wrong name throws at once. Otherwise the fault would wait for a request that can't come, and
  // a test would pass or fail for the wrong reason.
  expect(() => service.failNext('GET /api/v4/atlas/country', {})).toThrow('no endpoint')
})

test('a cut connection loses the request, or only its answer', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const save = () => amina.put(`/api/v4/profile/${amina.id}`, {form: {'me[tall]': 180}})
  // A function, since the value has to be read anew after each attempt.
  const tall = () => service.member('amina').me.tall
  // The connection is cut before the endpoint runs, so nothing is saved.
  service.failNext('PUT /api/v4/profile/{{uuid}}', {drop: 'request'})
  await expect(save()).rejects.toThrow('fetch failed')
  expect(tall()).not.toEqual({actual: 180})
  // Now the endpoint runs first and the connection is cut afterwards. The client sees the same
  // error as before, although its change was saved.
  service.failNext('PUT /api/v4/profile/{{uuid}}', {drop: 'answer'})
  await expect(save()).rejects.toThrow('fetch failed')
  expect(tall()).toEqual({actual: 180})
})

test('a request can take effect although a server on the way has given up waiting for the answer', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const timeout = {message: 'Endpoint request timed out'}
  // With `drop: 'answer'` the endpoint still runs, and the planned 504 takes the place of its
  // answer. Without it, the planned reply would be sent instead of running the endpoint, and the
  // height would not change.
  service.failNext('PUT /api/v4/profile/{{uuid}}', {drop: 'answer', status: 504, body: timeout})
  const answer = await amina.put(`/api/v4/profile/${amina.id}`, {form: {'me[tall]': 180}})
  expect(answer).toEqual({status: 504, body: timeout})
  expect(service.member('amina').me.tall).toEqual({actual: 180})
})

test('a request can be held, so that a later one overtakes it', async () => {
  const service = await aService()
  const held = service.hold(COUNTRIES)
  const finished: string[] = []
  const first = ask(service, ...countries).then(() => finished.push('first'))
  // Without this wait, the second request might arrive first and be the one that is held.
  await held.arrived
  await ask(service, ...countries).then(() => finished.push('second'))
  held.release()
  await first
  expect(finished).toEqual(['second', 'first'])
})

test('a service that is far away answers late, and a few requests at a time', async () => {
  const service = await aService()
  // Two requests are served side by side and take 50 ms. The third has to wait for a free place,
  // so its answer comes after about 100 ms.
  service.slowDown({delay: 50, atOnce: 2})
  const [start, answeredAt] = [Date.now(), [] as number[]]
  await Promise.all([1, 2, 3].map(() => ask(service, ...countries).then(() => answeredAt.push(Date.now() - start))))
  // One less than the delay, as `Date.now` counts whole milliseconds and the difference can come
  // out short.
  expect(answeredAt[0]).toBeGreaterThanOrEqual(49)
  expect(answeredAt[2]).toBeGreaterThanOrEqual(99)
})

test('every request is kept as it was sent', async () => {
  const service = await aService()
  await ask(service, 'POST', '/api/v4/verify/username', {query: {appversion: '5.1'}, form: {username: 'Lina & Co'}})
  // The record shows what went over the wire: the address has the prefix `/core` in place of
  // `/api/v4`, and the form is still encoded, with `+` for a space and `%26` for `&`.
  expect(service.requestsTo('POST /api/v4/verify/username')).toEqual([
    {
      endpoint: 'POST /api/v4/verify/username',
      verb: 'POST',
      address: '/core/verify/username?appversion=5.1',
      headers: expect.objectContaining({'x-client-lang': 'en', 'content-type': 'application/x-www-form-urlencoded'}),
      body: 'username=Lina+%26+Co',
      status: 400,
    },
  ])
})

test('other programs on this machine can cause the same faults, and web pages cannot', async () => {
  const service = await aService()
  const control = (path: string, body: unknown, headers = {}) =>
    fetch(`${service.url}/control/${path}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json', ...headers},
      body: JSON.stringify(body),
    })
  await control('faults', {endpoint: COUNTRIES, fault: {status: 503}})
  expect((await ask(service, ...countries)).status).toBe(503)
  await control('now/visit', {from: 'karim', to: 'amina'})
  expect(service.member('amina').visits.at(-1)?.member).toBe(service.member('karim').id)
  // Browsers add an Origin header to a page's request to another site, and the controls refuse a
  // request that has one, even with the right content type.
  expect((await control('now/expire', {member: 'amina'}, {Origin: 'http://elsewhere.example'})).status).toBe(403)
  // An unknown event throws within the controls, which turn the error into a 400.
  expect((await control('now/nothing', {})).status).toBe(400)
})
