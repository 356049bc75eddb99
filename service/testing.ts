/*
 * Gives tests a running service and a client that talks to it over HTTP. `aService` notes each
 * service in `running`, which `stopServices` empties. `ask` does the work of a request: it
 * translates the path, builds the body and merges the headers. `signIn` calls it once to open a
 * session, then returns one function per verb that adds the session's headers to each call.
 */
import {BASES, baseOf} from './http/bases'
import {type LocalService, startService} from './index'

type Values = Record<string, string | number | Blob>
type Headers = Record<string, string>

/**
 * `query` goes with any kind of body. Of the three bodies just one is sent: `form` before `json`
 * before `parts`.
 */
interface Sent {
  query?: Values
  form?: Values
  json?: unknown
  parts?: Values
  headers?: Headers
}

const running = new Set<LocalService>()

/** Starts a service for one test, which `stopServices` ends. Its console lines don't appear among the test's. */
export async function aService(port?: number) {
  const service = await startService({port, log: () => {}})
  running.add(service)
  return service
}

export async function stopServices() {
  // Stops them side by side. The set is cleared afterwards so that the next test doesn't stop them
  // again.
  await Promise.all([...running].map(service => service.stop()))
  running.clear()
}

/**
 * The headers of a visitor: puk and token are present but empty. They're sent even so, because the
 * service complains about missing headers.
 */
export const plainHeaders: Headers = {
  'x-kelvar-puk': '',
  'x-kelvar-token': '',
  'x-client-timezone': 'Europe/Paris',
  'x-client-lang': 'en',
  'Cache-Control': '',
}

/**
 * Numbers become text here. A Blob would turn into "[object Blob]", so files belong in `parts`.
 */
const texts = (values: Values) => Object.entries(values).map(([name, value]) => [name, String(value)])

function bodyOf({form, json, parts}: Sent): {body?: BodyInit; headers: Headers} {
  if (form) {
    return {
      body: new URLSearchParams(texts(form)).toString(),
      headers: {'Content-Type': 'application/x-www-form-urlencoded'},
    }
  }
  // Compared with undefined, so null, 0 and false are still sent as JSON.
  if (json !== undefined) return {body: JSON.stringify(json), headers: {'Content-Type': 'application/json'}}
  if (!parts) return {headers: {}}
  const body = new FormData()
  for (const [name, value] of Object.entries(parts)) {
    if (value instanceof Blob) body.append(name, value, 'file')
    else body.append(name, String(value))
  }
  // No content type is given, because `fetch` writes the multipart one itself, with the boundary
  // that separates the parts.
  return {body, headers: {}}
}

/** One request as the client sends it, written by hand: the path as in the list of endpoints. */
export async function ask(service: LocalService, verb: string, path: string, sent: Sent = {}) {
  const {replaces, prefix} = BASES[baseOf(path)]
  const {body, headers} = bodyOf(sent)
  const query = sent.query ? `?${new URLSearchParams(texts(sent.query))}` : ''
  // The start of the listed path is swapped for the prefix of its base: with "/api/v4" replaced by
  // "/core", "/api/v4/notification" is sent to "/core/notification".
  const reply = await fetch(service.url + prefix + path.slice(replaces.length) + query, {
    method: verb,
    headers: {...plainHeaders, ...headers, ...sent.headers},
    ...(body !== undefined && {body}),
  })
  const text = await reply.text()
  // Anything that isn't JSON, such as a photo, comes back as text.
  const isJson = reply.headers.get('content-type')?.includes('json')
  return {status: reply.status, body: isJson ? JSON.parse(text) : text}
}

/** A signed-in member, by handle. */
export async function signIn(service: LocalService, handle: string) {
  const {login, password, id} = service.member(handle)
  // The login is encoded for the path but not in the form. The service compares the two, so both
  // must come from the same value.
  const {body} = await ask(service, 'POST', `/api/gate/${encodeURIComponent(login)}.json`, {
    form: {login, password, validitySeconds: 7_776_000, language: 'en'},
  })
  const {puk, token} = body.CONTENT
  const headers = {'x-kelvar-puk': puk, 'x-kelvar-token': token}
  // The caller's headers are spread last, which lets a test replace the token for one request.
  const request =
    (verb: string) =>
    async (path: string, sent: Sent = {}) =>
      ask(service, verb, path, {...sent, headers: {...headers, ...sent.headers}})
  return {id, puk, token, get: request('GET'), post: request('POST'), put: request('PUT'), remove: request('DELETE')}
}

/** Empties the feed. Otherwise it would draw another profile beneath the one that a test is about. */
export function emptyLists(service: LocalService) {
  for (const list of ['recommend', 'online', 'reverse-match', 'just-registered']) {
    // The reply keeps the shape of a list with nobody in it, so the client sees an empty feed and
    // no error.
    service.failAlways(`GET /api/v4/users/${list}`, {body: {CONTENT: {USERS: []}}})
  }
}
