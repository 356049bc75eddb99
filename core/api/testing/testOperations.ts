import type {LocalService, RequestRecord} from '#/service/index'
import {isFailure, type Refusal, RequestFailure} from '../outcome'
import type {testService} from './testService'

const TYPES: Record<string, string> = {
  'application/json': 'json',
  'application/x-www-form-urlencoded': 'form',
  'multipart/form-data': 'parts',
}

/** The parts of a multipart body as `name=value`. A file is shown by its name and type. */
const partsOf = (body: string) =>
  [...body.matchAll(/name="([^"]*)"(?:; filename="([^"]*)"\r\nContent-Type: ([^\r]*))?\r\n\r\n(.*?)\r\n--/gs)]
    .map(([, name, file, type, value]) => `${name}=${file ? `<${file} ${type}>` : value}`)
    .join('&')

/** A request in one line: verb, address, content type, "no-store" and the body. The current time is replaced by NOW. */
function lineOf({verb, address, headers, body}: RequestRecord) {
  const type = TYPES[(headers['content-type'] ?? '').replace(/;.*/, '')]
  const content = type === 'parts' ? partsOf(body) : body
  return [verb, address.replace(/timeStamp=\d{13}/, 'timeStamp=NOW'), type, headers['cache-control'], content]
    .filter(Boolean)
    .join(' ')
}

export const lastRequest = ({requests}: LocalService) => lineOf(requests.at(-1)!)

/** The result of an operation. Throws if it is a failure. */
export async function successOf<Result>(request: Promise<Result>) {
  const result = await request
  if (isFailure(result)) throw new Error(`The request failed: ${JSON.stringify(result)}`)
  return result as Exclude<Result, Refusal | string | null | undefined>
}

/** The result for the caller if the service refuses with 401, and with 500. */
const REFUSED = {
  data: ['the body', 'the body'],
  errors: ['the errors', 'the errors'],
  guarded: ['rejected reply', 'the body'],
  reply: ['rejected reply', 'rejected reply'],
  rejection: ['rejected failure', 'rejected failure'],
}

const errors = [{message: 'no_such_luck'}]

const outcomeOf = (request: Promise<unknown>) =>
  request.then(
    result => {
      expect(result).toMatchObject({errors})
      return Object.keys(result as object).length > 1 ? 'the body' : 'the errors'
    },
    error => (error instanceof RequestFailure ? 'rejected failure' : 'rejected reply'),
  )

type Given = ReturnType<typeof testService>

/** An operation: the request that it sends, the result of a refusal, and the call. */
export type OperationRow = [request: string, refused: keyof typeof REFUSED, run: (client: Given['client']) => unknown]

/** Replies with a success status that no operation may accept as a result. The last is a gateway's. */
const NONSENSE = [
  {status: 200, page: '<html>Welcome</html>'},
  {body: [7]},
  {body: 7},
  {body: {error: {code: 403, message: 'Not allowed'}, message: 'Not allowed'}},
]

/** Calls each operation as that member: first normally, then with refusals, then with invalid replies. */
export const testOperations = (given: Given, handle: string, rows: OperationRow[]) =>
  test.each(rows)('%s', async (request, refused, run) => {
    await given.signIn(handle)
    expect(isFailure(await run(given.client))).toBe(false)
    expect(lastRequest(given.service)).toBe(request)

    const {endpoint} = given.service.requests.at(-1)!
    const outcomes = []
    for (const status of [401, 500]) {
      given.service.failNext(endpoint!, {status, body: {errors, statusCode: status}})
      outcomes.push(await outcomeOf(run(given.client) as Promise<unknown>))
    }
    expect(outcomes).toEqual(REFUSED[refused])

    const taken = []
    for (const fault of NONSENSE) {
      given.service.failNext(endpoint!, fault)
      if (!isFailure(await Promise.resolve(run(given.client)).catch(() => undefined))) taken.push(fault)
    }
    expect(taken).toEqual([])
  })
