import {Hono} from 'hono'
import type {Env} from './app'
import {type Dialect, dialects} from './dialect'
import type {EndpointName} from './endpoint'
import type {Fault} from './faults'

/** The service's controls for programs outside its process, on this machine only. */
export const control = new Hono<Env>()

// The app in a browser begins with this request: it stores the record, which contains every address.
control.get('/environment', c => c.json(c.env.service.environment()))

control.use(async (c, next) => {
  const {remoteAddress, localAddress} = c.env.incoming.socket
  const isHere = remoteAddress === localAddress
  // A web page can post to this machine too, but not with this content type, which browsers need permission for.
  const isMeant = c.req.method === 'GET' || c.req.header('content-type')?.startsWith('application/json')
  return isHere && isMeant && !c.req.header('origin')
    ? next()
    : c.json({error: 'Only from this machine, as JSON.'}, 403)
})

control.onError((error, c) => c.json({error: error.message}, 400))

control.get('/requests', c => c.json(c.env.service.requests))
control.get('/complaints', c => c.json(c.env.service.complaints))
control.get('/members/:key', c => c.json(c.env.service.member(c.req.param('key'))))
control.get('/codes/:target', c => c.json({code: c.env.service.codeFor(c.req.param('target')) ?? null}))

/** {endpoint, fault, always?} */
control.post('/faults', async c => {
  const {endpoint, fault, always} = await c.req.json<{endpoint: EndpointName; fault: Fault; always?: boolean}>()
  if (always) c.env.service.failAlways(endpoint, fault)
  else c.env.service.failNext(endpoint, fault)
  return c.json({})
})

control.delete('/faults', c => {
  c.env.service.recover()
  return c.json({})
})

/** {dialect: 'terse'}; with {} the answers have their usual form again. */
control.put('/dialect', async c => {
  const {dialect} = await c.req.json<{dialect?: Dialect}>()
  if (dialect && !dialects[dialect]) throw new Error(`One of ${Object.keys(dialects).join(', ')}, not "${dialect}"`)
  c.env.service.dialect = dialect
  return c.json({})
})

/** Changes fields of a member: {membership: 'premium'} */
control.put('/members/:key', async c => {
  Object.assign(c.env.service.member(c.req.param('key')), await c.req.json())
  return c.json({})
})

/** Makes a member do something now, so that the others see it happen. */
control.post('/now/:what', async c => {
  const {service} = c.env
  const details = await c.req.json()
  const happenings: Record<string, () => unknown> = {
    message: () => service.world.conversations.say(details),
    invitation: () => service.world.contacts.invite(details),
    visit: () => service.world.notices.visit(details.from, details.to),
    notice: () => service.world.notices.tell(details),
    moderation: () => service.world.moderation.decide(details.member, details.verdict, details.reason),
    event: () => service.push(details.to, details.event),
    chat: () => service.tell(details.to, details.body, details.from),
    cut: () => service.cutLine(details.member),
    expire: () => service.expire(details.member),
  }
  const happening = happenings[c.req.param('what')]
  if (!happening) throw new Error(`One of ${Object.keys(happenings).join(', ')}, not "${c.req.param('what')}"`)
  happening()
  return c.json({})
})
