/*
 * Checks what `RequestFactory.send` puts on the wire and what callers get back, by sending real
 * HTTP requests to a server in the same process. A test sets `answer` to choose the reply, calls
 * `ask`, then compares the result with `received`, where the server logs what arrived, or with
 * `dispatched`. These three are shared by the whole file, so `answer` must be set before the
 * request that should get it. One table test sends nothing and applies `isFailure` and `messageOf`
 * directly to replies.
 */
import {createServer, type IncomingHttpHeaders, type ServerResponse} from 'node:http'
import type {AddressInfo} from 'node:net'
import {inspect} from 'node:util'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {ENDPOINTS} from '#/core/config/endpoints'
import {until} from '#/core/testing/until'
import {emptyBody, formBody, formText, jsonBody, multipartBody, multipartRecord, rawFormBody} from './body'
import {writeKeys} from './deviceKeys'
import {
  bodyAsResult,
  errorAsData,
  type Failure,
  fieldErrors,
  fieldErrorsMessageFirst,
  guardedErrorAsData,
  isFailure,
  messageOf,
  model,
  plainRejection,
  responseRejection,
} from './outcome'
import {RequestFactory, timeLimits} from './request'
import {retries} from './retries'
import {testDevice} from './testing/testDevice'

/**
 * `bases` is changed in place once the server's port is known, so the factories must be created
 * after that.
 */
const {storage, bases, dispatched} = testDevice()

/**
 * Must end the response itself, now or later. A test can therefore hold a reply back, cut the
 * connection or send something that is not JSON.
 */
type Answer = (response: ServerResponse) => void
const json =
  (status: number, body: unknown): Answer =>
  response => {
    response.writeHead(status, {'Content-Type': 'application/json'}).end(JSON.stringify(body))
  }

/**
 * Requests in order of arrival. An entry is added once the whole body has been read, just before
 * the reply is written.
 */
const received: {method?: string; url?: string; headers: IncomingHttpHeaders; body: string}[] = []
let answer = json(200, {})

const server = createServer(async (request, response) => {
  const {method, url, headers} = request
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  // Latin-1 turns each byte into one character, so the raw bytes of a multipart body survive as
  // text and can be compared.
  received.push({method, url, headers, body: Buffer.concat(chunks).toString('latin1')})
  answer(response)
})

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so it can be read from `address()` only after
  // listening has begun.
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  const {port} = server.address() as AddressInfo
  // The name of each base becomes its path, which is why the addresses expected below start with
  // `/v2` or `/v4`.
  for (const base of Object.keys(bases) as (keyof typeof bases)[]) bases[base] = `http://127.0.0.1:${port}/${base}`
})

beforeEach(async () => {
  // Emptied in place, as the server's callback and the tests hold the same array.
  received.length = 0
  answer = json(200, {})
  await writeKeys(storage, {token: 'the-token', puk: 'the-puk'})
})

afterAll(async () => {
  // Connections that are kept alive would otherwise hold up `close`, whose callback waits until
  // the last one has ended.
  server.closeAllConnections()
  await new Promise(done => server.close(done))
})

/**
 * Makes the protected `send` callable from the tests. The method is not bound, so it has to be
 * called on an instance, as in `factory().ask(…)`.
 */
class AnyFactory extends RequestFactory {
  ask = this.send
}
/**
 * A new instance for each call, as in the app: the constructor records the number of departures at
 * that moment, and `send` compares it later.
 */
const factory = () => new AnyFactory(ClientConfiguration.getInstance())

const outcome = {success: bodyAsResult, failure: plainRejection}
const FORM = 'application/x-www-form-urlencoded'

describe('a request', () => {
  test.each([
    {signed: true, noStore: true, token: 'the-token', puk: 'the-puk', cache: 'no-store'},
    {token: '', puk: '', cache: ''},
  ])('sends six headers, empty if they do not apply', async ({token, puk, cache, ...row}) => {
    // `row` holds what remains of the table's row, so the second case passes neither `signed` nor
    // `noStore`. Its headers must still be present, with empty values.
    await factory().ask(ENDPOINTS.PROFIL.STAR_TIME, {...row, ...outcome})
    expect(received[0]?.headers).toMatchObject({
      'content-type': 'application/json',
      'x-kelvar-token': token,
      'x-kelvar-puk': puk,
      'x-client-timezone': Intl.DateTimeFormat().resolvedOptions().timeZone,
      'x-client-lang': 'fr',
      'cache-control': cache,
    })
  })

  // Covers the order fixed query, app version, query, then encoded or bracket query. The slash in
  // the segment `a/b` must become `%2F`, or it would add a level to the path. Absent values leave
  // no trace, whether undefined or null.
  test('writes each kind of query in its place and format', async () => {
    await factory().ask(ENDPOINTS.EPHEMERAL.GET_PICTURE, {segment: 'a/b', fixedQuery: {type: 'big'}, ...outcome})
    await factory().ask(ENDPOINTS.PROFIL.CHANGE_EMAIL, {
      query: {email: 'a+b@c.de', absent: undefined, on: true},
      encodedQuery: {uuids: [7], title: 'x&y', absent: null},
      ...outcome,
    })
    await factory().ask(ENDPOINTS.MESSAGE.DELETE_MESSAGES, {
      bracketQuery: {search: {login: 'a&b#c', origin: [3, 12]}, absent: undefined, order: 'DEFAULT'},
      ...outcome,
    })
    expect(received.map(({method, url}) => `${method} ${url}`)).toEqual([
      'GET /v2/ephemeral/a%2Fb?type=big&appversion=2.1.0',
      'POST /v4/account/email?requirepwd=true&appversion=2.1.0&email=a%2Bb%40c.de&on=true&uuids[]=7&title=x%26y',
      'DELETE /v4/thread?appversion=2.1.0&search[login]=a%26b%23c&search[origin][0]=3&search[origin][1]=12&order=DEFAULT',
    ])
  })

  // The name contains characters that `encodeURIComponent` leaves alone: the form must still write
  // `'` as `%27` and the brackets as `%28` and `%29`. A null field stays with an empty value, an
  // undefined one is dropped, and false is written out.
  const record = {name: "Zoé d'A (1)", me: {origin: [3, 7]}, none: null, absent: undefined, off: false}

  test.each([
    ['nothing', undefined, 'application/json', ''],
    ['an empty form', emptyBody('form'), FORM, ''],
    [
      'a form',
      formBody(record),
      FORM,
      'name=Zo%C3%A9%20d%27A%20%281%29&me%5Borigin%5D%5B0%5D=3&me%5Borigin%5D%5B1%5D=7&none=&off=false',
    ],
    ['a raw form', rawFormBody({enable: 1, countries: ['FR', 'BE']}), FORM, 'enable=1&countries[0]=FR&countries[1]=BE'],
    ['a form text', formText('email=a%40b.de'), FORM, 'email=a%40b.de'],
    ['JSON', jsonBody({}), 'application/json', '{}'],
  ])('sends %s', async (_, body, type, text) => {
    // Without a body, `send` falls back to an empty text, so the first two cases differ in their
    // content type alone.
    await factory().ask(ENDPOINTS.PROFIL.POST_TICKETS, {body, ...outcome})
    expect(received[0]).toMatchObject({headers: {'content-type': type}, body: text})
  })

  test('sends parts in order, with the bytes of files', async () => {
    // A data URI supplies the file's bytes without a file on disk. The type deliberately differs
    // from what the name's ending suggests: the part must carry the given `type`.
    const voice = {
      uri: `data:audio/aac;base64,${Buffer.from('bytes').toString('base64')}`,
      name: 'voice.mp4',
      type: 'audio/aac',
    }
    const body = multipartBody([
      ['uuid', 7],
      ['absent', undefined],
      ['voice', voice],
    ])
    await factory().ask(ENDPOINTS.MESSAGE.SEND_VOICE_MESSAGE, {body, ...outcome})
    await factory().ask(ENDPOINTS.MESSAGE.SEND_VOICE_MESSAGE, {
      body: multipartRecord({a: {b: 0}, tags: ['x'], none: null}),
      ...outcome,
    })

    // Splitting at the boundary leaves an empty piece before the first part and the closing `--`
    // after the last; `slice(1, -1)` drops both. Line breaks become ` | `, so the blank line
    // between headers and content shows as ` |  | `. A part with empty content ends after its
    // header, because of `trim`.
    const partsOf = ({headers, body}: (typeof received)[number]) => {
      const [, boundary] = headers['content-type']?.match(/^multipart\/form-data; boundary=(.+)$/) ?? []
      return body
        .split(`--${boundary}`)
        .slice(1, -1)
        .map(part => part.trim().replace(/\r\n/g, ' | '))
    }
    expect(received.map(partsOf)).toEqual([
      [
        'Content-Disposition: form-data; name="uuid" |  | 7',
        'Content-Disposition: form-data; name="voice"; filename="voice.mp4" | Content-Type: audio/aac |  | bytes',
      ],
      [
        'Content-Disposition: form-data; name="a[b]" |  | 0',
        'Content-Disposition: form-data; name="tags[0]" |  | x',
        'Content-Disposition: form-data; name="none"',
      ],
    ])
  })

  test('that cannot be built rejects, whatever its failure mode is', async () => {
    // Fails one read only. `signed` makes the headers need the stored keys, and they are built
    // before the `try` in `send`, so `errorAsData` never gets to turn this error into a result.
    jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('The device store fails'))
    const request = factory().ask(ENDPOINTS.PROFIL.STAR_TIME, {
      signed: true,
      success: bodyAsResult,
      failure: errorAsData,
    })
    await expect(request).rejects.toThrow('The device store fails')
    expect(received).toEqual([])
  })
})

describe('a failure', () => {
  const envelope = {errors: [{message: 'email_taken', code: 7}], message: 'No.'}
  const fallback = {errors: [{message: 'error_invalid_response_object'}]}
  // Matches a reply by status and data, ignoring its other fields.
  const reply = (status: number, data: unknown) => expect.objectContaining({status, data})

  // Each entry sets the server's answer when called. The last one is a success by status: it fails
  // later, when the model reads `id` of null, and `send` passes errors thrown by `success` to
  // `failure` as well.
  const failures = {
    'an error envelope': () => (answer = json(500, envelope)),
    'a bare message': () => (answer = json(409, {message: 'No.'})),
    'a single error': () => (answer = json(422, {errors: {message: 'no_code'}})),
    'a lost session': () => (answer = json(401, envelope)),
    'a page': () => (answer = response => response.writeHead(502).end('<html>Bad gateway</html>')),
    'an empty reply': () => (answer = response => response.writeHead(500).end()),
    'a cut connection': () => (answer = response => response.destroy()),
    'an unreadable reply': () => (answer = json(200, {CONTENT: null})),
  }
  const modes = {
    errorAsData,
    guardedErrorAsData,
    fieldErrors,
    fieldErrorsMessageFirst,
    plainRejection,
    responseRejection,
  }

  type Outcomes = Record<keyof typeof modes, unknown>
  const messageFirst = {errors: [{message: 'No.'}]}
  const page = '<html>Bad gateway</html>'
  // What the modes give if there is no usable reply. `failure` is a piece of the message expected
  // from `plainRejection`; `responseRejection` has no response to reject with.
  const without = (failure: string): Outcomes => ({
    errorAsData: fallback,
    guardedErrorAsData: fallback,
    fieldErrors: fallback,
    fieldErrorsMessageFirst: fallback,
    plainRejection: {rejected: expect.objectContaining({message: expect.stringContaining(failure)})},
    responseRejection: {rejected: undefined},
  })

  // The types demand an entry for each pair of failure and mode, 8 × 6 = 48, so a new failure or
  // mode doesn't compile until its results are given here.
  const expected: Record<keyof typeof failures, Outcomes> = {
    'an error envelope': {
      errorAsData: envelope,
      guardedErrorAsData: envelope,
      fieldErrors: {errors: envelope.errors},
      fieldErrorsMessageFirst: messageFirst,
      plainRejection: {rejected: expect.objectContaining({response: reply(500, envelope)})},
      responseRejection: {rejected: reply(500, envelope)},
    },
    'a bare message': {
      errorAsData: {message: 'No.', ...messageFirst},
      guardedErrorAsData: {message: 'No.', ...messageFirst},
      fieldErrors: messageFirst,
      fieldErrorsMessageFirst: messageFirst,
      plainRejection: {rejected: expect.objectContaining({message: 'Request failed with status code 409'})},
      responseRejection: {rejected: reply(409, {message: 'No.'})},
    },
    'a single error': {
      errorAsData: {errors: [{message: 'no_code'}]},
      guardedErrorAsData: {errors: [{message: 'no_code'}]},
      fieldErrors: {errors: [{message: 'no_code'}]},
      fieldErrorsMessageFirst: {errors: [{message: 'no_code'}]},
      plainRejection: {rejected: expect.anything()},
      responseRejection: {rejected: reply(422, {errors: {message: 'no_code'}})},
    },
    'a lost session': {
      errorAsData: envelope,
      guardedErrorAsData: {rejected: reply(401, envelope)},
      fieldErrors: {errors: envelope.errors},
      fieldErrorsMessageFirst: messageFirst,
      plainRejection: {rejected: expect.objectContaining({response: reply(401, envelope)})},
      responseRejection: {rejected: reply(401, envelope)},
    },
    'a page': {
      errorAsData: page,
      guardedErrorAsData: page,
      fieldErrors: fallback,
      fieldErrorsMessageFirst: fallback,
      plainRejection: {rejected: expect.objectContaining({response: reply(502, page)})},
      responseRejection: {rejected: reply(502, page)},
    },
    'an empty reply': {...without('500'), responseRejection: {rejected: reply(500, '')}},
    'a cut connection': without('Network Error'),
    'an unreadable reply': without('null'),
  }

  // Wraps a rejection as `{rejected}`, so that a value that was returned can't be mistaken for the
  // same value thrown.
  const settled = (request: Promise<unknown>) => request.catch(rejected => ({rejected}))

  test.each(Object.keys(failures) as (keyof typeof failures)[])('by %s gives the result of its mode', async failure => {
    failures[failure]()
    for (const [name, mode] of Object.entries(modes)) {
      const success = model(({CONTENT}: {CONTENT: {id: number}}) => CONTENT.id)
      // Not signed, so the 401 of a lost session goes straight to the mode, without an attempt to
      // renew the session.
      const result = await settled(
        factory().ask(ENDPOINTS.PROFIL.STAR_TIME, {success, failure: mode as (f: Failure) => unknown}),
      )
      // The mode's name is part of the comparison, so a mismatch shows which of the six it was.
      expect({[name]: result}).toEqual({[name]: expected[failure][name as keyof typeof modes]})
      // The order matters: `in` throws on a string, and some modes return the page as it is.
      // `isFailure` accepts that first.
      expect(isFailure(result) || 'rejected' in (result as object)).toBe(true)
    }
  })

  test('after a timeout says so; files have more time', async () => {
    jest.replaceProperty(timeLimits, 'request', 50)
    // 150 ms lies between the two limits: above the 50 ms now set for ordinary requests, far below
    // the 120,000 ms for uploads. The same slow reply thus fails the first request and suits the
    // second, whose body has a file.
    answer = response => setTimeout(() => response.end('{}'), 150)
    const late = factory().ask(ENDPOINTS.PROFIL.POST_TICKETS, outcome)
    await expect(late).rejects.toThrow('timeout of 50ms exceeded')
    const body = multipartBody([['photo', {uri: 'data:,x', name: 'a.jpg', type: 'image/jpeg'}]])
    await expect(factory().ask(ENDPOINTS.PROFIL.POST_TICKETS, {body, ...outcome})).resolves.toEqual({})
    jest.restoreAllMocks()
  })

  test('contains no data of the request', async () => {
    const request = {signed: true, body: formBody({password: 'my-password'}), path: {login: 'amina'}, ...outcome}
    for (const fail of [failures['an error envelope'], failures['a cut connection']]) {
      fail()
      const failure: Error = await factory()
        .ask(ENDPOINTS.AUTH.SIGN_IN, request)
        .then(() => {
          // Caught by the `catch` below and so taken for the failure. Its text then doesn't match
          // the expected messages, which fails the test.
          throw new Error('It went through.')
        })
        .catch(error => error)
      // The message of an error is not enumerable, so the spread loses it and it is added by hand.
      // Hidden and nested properties are printed too, since a request could hang from any of them.
      const told = inspect({...failure, message: failure.message}, {depth: 9, showHidden: true})
      // Ensures that the text really describes the failure; the next check would also pass on an
      // empty one.
      expect(told).toMatch(/status code 500|Network Error/)
      expect(told).not.toMatch(/the-token|my-password|amina|127\.0\.0\.1/)
    }
  })
})

describe('a closed service', () => {
  const closed: Answer = response => response.writeHead(503).end('<html>Back soon</html>')

  // `signalMaintenance` returns the failure instead of throwing it, so `success` receives it in
  // place of a reply. That explains why the first case yields undefined although `failure` is
  // `errorAsData`.
  test.each([
    ['body as result', bodyAsResult, undefined],
    [
      'a model',
      model(({CONTENT}: {CONTENT: unknown}) => CONTENT),
      {errors: [{message: 'error_invalid_response_object'}]},
    ],
  ])('is reported to the app, and a request for %s ends without a body', async (_, success, expected) => {
    answer = closed
    const result = await factory().ask(ENDPOINTS.PROFIL.STAR_TIME, {
      success: success as typeof bodyAsResult,
      failure: errorAsData,
    })
    expect(result).toEqual(expected)
    expect(isFailure(result)).toBe(true)
    expect(dispatched).toEqual([{type: 'UPDATE_API_ERROR', data: {error: 503}}])
  })

  test('of another company only fails the request', async () => {
    answer = closed
    // An address that starts with `//` counts as outside the service. This one leads to the same
    // local server, so that its request can be inspected; the scheme is taken from the `v4` base.
    const gifs = {method: 'get', url: `//${new URL(bases.v4).host}/v1/gifs`} as const
    const request = factory().ask(gifs, {segment: 'x', encodedQuery: {api_key: 'key'}, signed: true, ...outcome})
    await expect(request).rejects.toThrow('503')
    expect(dispatched).toEqual([])
    // Neither the app's version nor, despite `signed`, the member's token may reach another host.
    expect(received[0]).toMatchObject({url: '/v1/gifs/x?api_key=key'})
    expect(received[0]?.headers).not.toHaveProperty('x-kelvar-token')
  })
})

// An empty `errors` list doesn't make a failure. `messageOf` gives the general text for successes
// too, so it can't be used to tell the two apart.
test.each([
  [{success: {message: 'done'}}, false, 'error_invalid_response_object'],
  [{success: {message: 'done'}, errors: []}, false, 'error_invalid_response_object'],
  [{errors: [{message: 'email_taken'}]}, true, 'email_taken'],
  ['<html>Bad gateway</html>', true, 'error_invalid_response_object'],
  [undefined, true, 'error_invalid_response_object'],
])('%j is recognised as a failure or a success', (reply, failed, message) => {
  expect(isFailure(reply)).toBe(failed)
  expect(messageOf(reply)).toBe(message)
})

test('the success of a repeated request is reported, unless it was already running at the failure', async () => {
  const heard = jest.fn()
  const stop = retries.add(heard)
  // Same verb and address each time, since `send` notes outcomes under these two.
  const ask = () => factory().ask(ENDPOINTS.PROFIL.STAR_TIME, {...outcome, failure: errorAsData})
  const slow: ServerResponse[] = []
  // Keeps the response open, to be answered after the next request has failed.
  answer = response => void slow.push(response)
  const underWay = ask()
  // Without this wait, `answer` could be replaced before the first request arrives, and that
  // request would get the 400 instead of being held.
  await until(() => slow.length)

  answer = json(400, {errors: [{message: 'no'}]})
  await ask()
  // Success arrives after the failure, but the request was sent before it, so it doesn't show that
  // a repeat works.
  json(200, {})(slow[0]!)
  await underWay
  expect(heard).not.toHaveBeenCalled()

  answer = json(200, {})
  // The first of these was sent after the failure and is reported. The second follows a success,
  // so there is nothing left to report and the count stays at 1.
  await ask()
  await ask()
  stop()
  expect(heard.mock.calls).toHaveLength(1)
})
