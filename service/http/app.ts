/*
 * Turns HTTP requests into calls of the endpoints and their results into replies. A request is
 * recorded, meets a fault if one is planned, passes the checks and reaches its endpoint; the reply
 * is then translated if a dialect is set. The record joins the service's list before there is an
 * answer and gets its status later, so the object must not be copied on the way. Errors thrown
 * while answering end in `refused`, which builds the reply and reports most of them as complaints.
 */
import type {HttpBindings} from '@hono/node-server'
import {RESPONSE_ALREADY_SENT} from '@hono/node-server/utils/response'
import {type Context, Hono} from 'hono'
import {cors} from 'hono/cors'
import type {LocalService} from '../index'
import {endpoints} from '../routes'
import {BASES, baseOf} from './bases'
import {control} from './control'
import {translated} from './dialect'
import {type Call, type Endpoint, type EndpointName, faultOf} from './endpoint'
import {replyOf} from './faults'
import {Fields} from './fields'
import {files} from './files'
import {misuse, Refusal} from './reply'
import {checkHeaders, checkSession, readBody} from './strict'

const RENEWAL: EndpointName = 'GET /api/gate/{{login}}.json'

export type Env = {Bindings: HttpBindings & {service: LocalService}}

/** One request as it came, for tests to read. */
export interface RequestRecord {
  /** Missing for an address that no endpoint answers. */
  endpoint?: EndpointName
  verb: string
  /** Path and query as sent. */
  address: string
  headers: Record<string, string>
  body: string
  /**
   * Missing until an answer is ready. It stays so when the connection is cut before the endpoint
   * runs.
   */
  status?: number
}

async function recorded(c: Context<Env>, endpoint?: EndpointName) {
  const {method, url} = c.env.incoming
  // Handed back beside the record, whose body is text: decoding would spoil the bytes of an
  // uploaded picture.
  const bytes = method === 'GET' ? Buffer.alloc(0) : Buffer.from(await c.req.arrayBuffer())
  const record: RequestRecord = {
    ...(endpoint && {endpoint}),
    verb: method ?? '',
    address: url ?? '',
    headers: c.req.header(),
    body: bytes.toString(),
  }
  c.env.service.requests.push(record)
  return {record, bytes}
}

/** A refusal in the form that the client expects. An error in this service itself looks the same to the client. */
function refused(c: Context<Env>, record: RequestRecord, error: unknown) {
  const {key, status, reason} =
    error instanceof Refusal
      ? error
      : new Refusal('error_from_server', 500, error instanceof Error ? error.stack : String(error))
  record.status = status
  const {world} = c.env.service
  // A renewal with an outdated token is always reported: it might have signed the member out.
  const isRenewed = record.endpoint !== RENEWAL && world.wasJustRenewed(c.req.header('x-kelvar-token') ?? '')
  // A 401 just after a session has ended or been renewed can come from a request that was already
  // on its way. It is no mistake of the client, so it gets the same reply but no complaint.
  const isOvertaken = status === 401 && (world.hasSessionJustEnded() || isRenewed)
  if (reason && !isOvertaken) c.env.service.complain(`${status} ${record.verb} ${record.address}: ${reason}`)
  return Response.json({errors: [{message: key, code: status}]}, {status})
}

/**
 * Ends the connection without a reply. The returned marker keeps the Node adapter from writing to
 * the destroyed socket.
 */
function cut(c: Context<Env>) {
  c.env.incoming.socket.destroy()
  return RESPONSE_ALREADY_SENT
}

/**
 * Headers, session, query and body are checked before the endpoint's own function is called, so a
 * request that fails a check can't have changed anything through it.
 */
async function answer(c: Context<Env>, {rules, answer}: Endpoint, bytes: Buffer) {
  const {service} = c.env
  if (!rules.outside) checkHeaders(c.req.header())
  const me = checkSession(service.world, c.req.header(), rules)
  const address = new URL(c.env.incoming.url ?? '', service.url)
  const query = Fields.fromPairs(address.searchParams)
  // Besides its own parameters, every endpoint accepts these two.
  const strayQuery = faultOf(query, ['appversion?', 'timeStamp?', ...(rules.query ?? [])], 'query')
  if (strayQuery) throw misuse(strayQuery)
  const language = c.req.header('x-client-lang') || me?.language || 'en'
  // In `slots` the ending is cut off, because the route matches it as part of the parameter:
  // `amina.json` becomes `amina`.
  const call: Call = {
    world: service.world,
    // Endpoints that are answered without a session do not read it.
    me: me!,
    viewer: me,
    timeZone: c.req.header('x-client-timezone') ?? 'UTC',
    token: c.req.header('x-kelvar-token') ?? '',
    slots: Object.fromEntries(Object.entries(c.req.param()).map(([name, text]) => [name, text.replace(/\.json$/, '')])),
    query,
    body: await readBody(bytes, c.req.header('content-type') ?? '', rules),
    language,
    at: path => service.url + path,
  }
  const result = await answer(call)
  // An endpoint may build its whole response itself. One that returns nothing is answered with
  // `{}`.
  return result instanceof Response ? result : Response.json(result ?? {})
}

const serve = (endpoint: Endpoint) => async (c: Context<Env>) => {
  // Comes before the fault, so that requests which are cut off are recorded too.
  const {record, bytes} = await recorded(c, endpoint.name)
  const fault = await c.env.service.faults.meet(endpoint.name)
  if (fault?.drop === 'request') return cut(c)
  const planned = fault && replyOf(fault)
  const isLost = fault?.drop === 'answer'
  // A planned reply stands in for the endpoint, which then doesn't run. The exception is a lost
  // answer: there the endpoint runs and takes effect, and its reply is dropped below.
  const usual =
    planned && !isLost ? planned : await answer(c, endpoint, bytes).catch(error => refused(c, record, error))
  const {dialect} = c.env.service
  // A planned fault has the form that it was planned in.
  const reply = planned ?? (dialect ? await translated(usual, dialect, endpoint) : usual)
  await fault?.leave?.()
  if (isLost && !planned) return cut(c)
  // Replaces the status that `refused` may have set, since a dialect can change it: a 403 that is
  // sent as 200 is recorded as 200.
  record.status = reply.status
  return reply
}

/** "/api/gate/{{login}}.json" becomes "/main/gate/:login{[^/]*\.json}", below the base that the path belongs to. */
function routeOf(path: string) {
  const base = baseOf(path)
  return (
    BASES[base].prefix +
    path
      .slice(BASES[base].replaces.length)
      .replace(
        /\{\{(\w+)\}\}(\.json)?/g,
        (_, name: string, ending?: string) => `:${name}${ending ? '{[^/]*\\.json}' : ''}`,
      )
  )
}

/** What the client probably did, for an address that nothing answers. */
function explain(verb: string, path: string) {
  // `outside` has an empty prefix and fits any path, so it has to stay the last entry of `BASES`.
  const base = Object.values(BASES).find(({prefix}) => path.startsWith(`${prefix}/`)) ?? BASES.outside
  const rest = path.slice(base.prefix.length)
  const matches = ({path: template}: Endpoint) => {
    const own = template.slice(BASES[baseOf(template)].replaces.length)
    // Braces are not escaped, because the second step still has to find the slots:
    // `/gate/{{login}}.json` becomes `/gate/[^/]+\.json`.
    const pattern = own.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{\{\w+\}\}/g, '[^/]+')
    return new RegExp(`^${pattern}$`).test(rest)
  }
  const known = endpoints.filter(matches)
  const here = known.filter(({path: template}) => BASES[baseOf(template)] === base)
  // Path and base are right here, and the routes would have caught the right verb too, so the verb
  // must be wrong.
  if (here.length > 0) return `wrong verb, ${here.map(({verb}) => verb).join(' or ')} expected`
  // The same path below another base. If only v4 has `/atlas/countries`, a GET of
  // `/extra/atlas/countries` is told that it belongs to v4.
  const elsewhere = known.find(endpoint => endpoint.verb === verb)
  return elsewhere ? `wrong base, "${elsewhere.path}" belongs to ${baseOf(elsewhere.path)}` : 'unknown path'
}

function build() {
  const app = new Hono<Env>()
  app.use(
    cors({
      origin: '*',
      allowMethods: ['GET', 'POST', 'PUT', 'DELETE'],
      allowHeaders: [
        'Content-Type',
        'Cache-Control',
        'x-kelvar-puk',
        'x-kelvar-token',
        'x-client-timezone',
        'x-client-lang',
      ],
      maxAge: 600,
    }),
  )
  // Stands before all routes, so the controls and files pass through the line as well. Preflight
  // requests don't, as `cors` above answers them itself.
  app.use((c, next) => c.env.service.line?.pass(next) ?? next())
  for (const endpoint of endpoints) app.on(endpoint.verb, routeOf(endpoint.path), serve(endpoint))
  app.route('/control', control)
  app.route('/', files)
  // Unknown addresses are recorded as well, without an endpoint, and the complaint says what was
  // probably meant.
  app.notFound(async c => {
    const {record} = await recorded(c)
    const path = record.address.replace(/\?.*$/, '')
    return refused(c, record, new Refusal('this_page_does_not_exist', 404, explain(record.verb, path)))
  })
  return app
}

let built: Hono<Env> | undefined

/** The routes are the same for every service in the process; each request brings the service that it belongs to. */
export function theApp() {
  built ??= build()
  return built
}
