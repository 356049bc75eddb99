/*
 * Checks over real HTTP that the service refuses requests that break its rules, and that sessions,
 * browser access and passwords behave. Each test starts its own service, which `stopServices` ends
 * afterwards. Malformed requests are written with bare `fetch` and the paths that the service
 * itself listens on, while `signIn` and `ask` take the paths of the endpoint list and translate
 * them. A refusal is judged twice: by the reply, and by what the service notes in `complaints`.
 */
import {aService, ask, plainHeaders, signIn, stopServices} from './testing'

// Runs after a failed test too, so no service is left listening.
afterEach(stopServices)

const form = {'Content-Type': 'application/x-www-form-urlencoded'}
/**
 * A full set of query fields, so that in the token test nothing but the token can cause a refusal.
 */
const notifications = {start: 0, size: 20, timelimit: 0, filter: '', format: 'v4', nonread: 'true'}

interface Mistake {
  /**
   * Laid over the plain headers; undefined takes a header away.
   */
  headers?: Record<string, string | undefined>
  body?: string
}

// The columns are the name, verb, path, mistake, expected status and a piece of the expected
// complaint. Keep to one mistake per row, since the test expects exactly one complaint.
test.each<[string, string, string, Mistake, number, string]>([
  [
    'a missing header',
    'GET',
    '/core/atlas/countries',
    {headers: {'x-client-timezone': undefined}},
    400,
    'header "x-client-timezone" missing',
  ],
  [
    'a time zone that there is not',
    'GET',
    '/core/atlas/countries',
    {headers: {'x-client-timezone': 'Mars/Base'}},
    400,
    'no time zone',
  ],
  ['no session', 'GET', '/core/preferences', {}, 401, 'not signed in'],
  ['an unknown path', 'GET', '/core/notifications', {}, 404, 'unknown path'],
  ['the wrong base', 'GET', '/extra/notification', {}, 404, 'wrong base, "/api/v4/notification" belongs to v4'],
  ['the wrong verb', 'POST', '/core/notification', {}, 404, 'wrong verb, GET expected'],
  [
    'a wrong content type',
    'POST',
    '/core/verify/username',
    {headers: {'Content-Type': 'text/plain'}, body: 'username=Lina'},
    415,
    'content type "text/plain"',
  ],
  ['a missing field', 'POST', '/core/verify/username', {headers: form, body: ''}, 400, 'field "username" missing'],
  [
    'a field out of place',
    'POST',
    '/core/verify/username',
    {headers: form, body: 'username=Lina&name=Lina'},
    400,
    'unknown field "name" in the body',
  ],
  ['a stray query field', 'GET', '/core/atlas/countries?page=1', {}, 400, 'unknown field "page" in the query'],
])('refuses %s and names it', async (_, method, path, {headers, body}, status, complaint) => {
  const service = await aService()
  // Headers set to undefined are dropped here, because `fetch` would otherwise send the word
  // "undefined" as their value.
  const sent = Object.entries({...plainHeaders, ...headers}).filter(([, value]) => value !== undefined)
  // An empty body is left out of the request, so the row with the missing field sends its content
  // type and nothing else.
  const reply = await fetch(service.url + path, {method, headers: sent as [string, string][], ...(body && {body})})
  expect(reply.status).toBe(status)
  // The client learns only the status and some message. The precise reason is looked for in the
  // complaints below.
  expect(await reply.json()).toEqual({errors: [{message: expect.any(String), code: status}]})
  expect(service.complaints).toEqual([expect.stringContaining(complaint)])
})

test('a renewed token replaces the old one, which is refused from then on', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const renewal = await amina.get('/api/gate/amina.json', {query: {deviceOS: 'ios', language: 'en'}})
  const {token} = renewal.body.CONTENT
  expect(token).not.toBe(amina.token)
  // `amina.get` still signs with the token from the sign-in, and that one is expected to work
  // after the renewal.
  expect((await amina.get('/api/v4/notification', {query: notifications})).status).toBe(200)

  service.expire('amina')
  // Headers given here override those that `signIn` bound to the helper, so this request carries
  // the renewed token, which must fail once the member's sessions have expired.
  const stale = await amina.get('/api/v4/notification', {query: notifications, headers: {'x-kelvar-token': token}})
  expect(stale).toEqual({status: 401, body: {errors: [{message: 'invalid_token', code: 401}]}})
  // A single complaint also shows that the three requests before it were accepted without one.
  expect(service.complaints).toEqual([expect.stringContaining('stale or unknown token')])
})

test('a browser may send the headers of this service from any page', async () => {
  const service = await aService()
  // Taken from the plain headers, so a header added there is asked for here as well. Browsers send
  // these names in lower case.
  const names = Object.keys(plainHeaders).join(', ').toLowerCase()
  // A preflight carries none of the service's own headers, neither session nor time zone, and must
  // succeed all the same.
  const preflight = await fetch(`${service.url}/core/preferences`, {
    method: 'OPTIONS',
    headers: {
      Origin: 'http://localhost:8081',
      'Access-Control-Request-Method': 'PUT',
      'Access-Control-Request-Headers': names,
    },
  })
  expect(preflight.ok).toBe(true)
  // Header names ignore case, hence the lower-casing. If the header is absent the value is
  // undefined and the expectation fails.
  expect(preflight.headers.get('access-control-allow-headers')?.toLowerCase()).toContain('x-kelvar-token')
  const reply = await fetch(`${service.url}/core/atlas/countries`, {
    headers: {...plainHeaders, Origin: 'http://localhost:8081'},
  })
  expect(reply.headers.get('access-control-allow-origin')).toBe('*')
})

test('a wrong password is refused', async () => {
  const service = await aService()
  // The login matches the one in the path, so the password is the only thing wrong.
  const fields = {login: 'amina', password: 'guess', validitySeconds: 1, language: 'en'}
  const reply = await ask(service, 'POST', '/api/gate/amina.json', {form: fields})
  expect(reply.body.errors[0].message).toBe('access_denied')
})
