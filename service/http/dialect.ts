import type {Endpoint, EndpointName} from './endpoint'

interface Wording {
  emptyList: null | false
  yes: unknown
  no: unknown
  numbersAreTexts: boolean
  /** Whether the answer to a message repeats the `uuid` that the client gave it. */
  repeatsUuid: boolean
  /** The answer to a change that has nothing else to say than that it is done. */
  done(): Response
  refuse(errors: {message: string}[], status: number, endpoint: EndpointName): Response
}

const GONE = [404, 410]

/** Whether the client reads more from the status than that the request was refused. It never does at a sign-in. */
const isTelling = (status: number, endpoint: EndpointName) =>
  status >= 500 || GONE.includes(status) || (status === 401 && !endpoint.includes('/gate/{{login}}'))

/** Other forms of the service's answers. Their meaning is the same, and the client must understand all of them. */
export const dialects = {
  /** Says as little as possible, and writes numbers as texts. */
  terse: {
    emptyList: null,
    yes: '1',
    no: '0',
    numbersAreTexts: true,
    repeatsUuid: false,
    done: () => new Response(null, {status: 204}),
    refuse: ([error], status) =>
      Response.json({message: error?.message, ...(GONE.includes(status) && {statusCode: status})}, {status}),
  },
  /** Refuses with the status of a success, and confirms with an empty record. */
  mild: {
    emptyList: false,
    yes: 1,
    no: 0,
    numbersAreTexts: false,
    repeatsUuid: true,
    done: () => Response.json({}),
    refuse: (errors, status, endpoint) =>
      Response.json({CONTENT: [], errors}, {status: isTelling(status, endpoint) ? status : 200}),
  },
} satisfies Record<string, Wording>

export type Dialect = keyof typeof dialects

/** Purchases, tickets, uploads, codes and accepted calls don't count as done without a `success`. */
const NEEDS_SUCCESS =
  /payment|v4\/subscribe|appstore|bill|restore|googlePayCheck|allopass|tickets|medias|face-verify|v4\/verify|authentication|accept/

/** The same answer in that dialect. */
export async function translated(answer: Response, dialect: Dialect, {name, verb, rules}: Endpoint) {
  if (rules.outside || !answer.headers.get('content-type')?.includes('json')) return answer
  const {emptyList, yes, no, numbersAreTexts, repeatsUuid, done, refuse}: Wording = dialects[dialect]
  const body = JSON.parse(await answer.text(), (key, value) => {
    if (typeof value === 'boolean') return value ? yes : no
    if (typeof value === 'number') return numbersAreTexts ? String(value) : value
    // An answer that is nothing but an empty list stays one: the client takes `null` and `false` for no answer.
    if (Array.isArray(value)) return value.length || !key ? value : emptyList
    return key === 'options' && verb !== 'GET' && !repeatsUuid ? {...value, uuid: undefined} : value
  })
  if (!answer.ok) return refuse(body.errors ?? [body], answer.status, name)

  const {success, ...rest} = body
  const isPlain = success === yes || Object.keys(Object(success)).join() === 'message'
  const others = Object.keys(rest)
  const canDoWithout = isPlain && !NEEDS_SUCCESS.test(name) && others.every(key => ['CONTENT', 'data'].includes(key))
  if (!canDoWithout) return Response.json(body)
  return others.length ? Response.json(rest) : done()
}
