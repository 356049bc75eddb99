import {randomBytes} from 'node:crypto'
import {createServer, type Server} from 'node:http'
import type {AddressInfo} from 'node:net'
import {getRequestListener} from '@hono/node-server'
import {WebSocketServer} from 'ws'
import {type RequestRecord, theApp} from './http/app'
import {BASES} from './http/bases'
import type {Dialect} from './http/dialect'
import type {EndpointName} from './http/endpoint'
import {type Fault, Faults} from './http/faults'
import {SlowLine, type Slowness} from './http/slowLine'
import {Exchange} from './realtime/exchange'
import {Stream} from './realtime/stream'
import {endpoints} from './routes'
import {user} from './wire/member'
import type {ChatBody, PushedEvent} from './world/post'
import type {LiveMember} from './world/state'
import {LONGEST_WAY, World} from './world/world'

export type {EndpointName, Fault, LiveMember, RequestRecord}
export type Service = LocalService

export interface ServiceOptions {
  /** A free one by default. */
  port?: number
  /** The address of this machine at which the service listens; by default the one that only this machine reaches. */
  host?: string
  /** Takes the lines of the console: what was refused and why, and the codes that members would receive. */
  log?: (line: string) => void
}

/** A running service. Tests use its methods to control the server's side of the connection. */
export class LocalService {
  /** Every request since the start, oldest first. */
  readonly requests: RequestRecord[] = []
  /** What the client did wrong, a sentence each: a test of correct behaviour expects none. */
  readonly complaints: string[] = []
  readonly faults = new Faults()
  readonly realTime: Exchange
  readonly world: World
  /** Set while the connection to the service is slow. */
  line?: SlowLine
  /** Set while the answers have another form than usual. */
  dialect?: Dialect
  url = ''

  private server?: Server
  private readonly sockets = new WebSocketServer({
    noServer: true,
    handleProtocols: offered => (offered.has('xmpp') ? 'xmpp' : false),
  })

  constructor(private readonly options: ServiceOptions) {
    this.realTime = new Exchange({
      domain: this.host,
      complain: text => this.complain(text),
      letter: (to, text) => this.log(`to ${to}: ${text}`),
      profile: (member, viewer) => user(this.viewOf(viewer), this.world.member(member)),
    })
    this.world = new World(this.realTime)
    this.realTime.world = this.world
  }

  private get host() {
    return this.options.host ?? '127.0.0.1'
  }

  async start() {
    const app = theApp()
    const server = createServer(
      getRequestListener((request, env) => app.fetch(request, {...env, service: this}), {overrideGlobalObjects: false}),
    )
    this.server = server
    server.on('upgrade', (request, socket, head) => {
      if (request.url?.startsWith('/xmpp-websocket') && request.headers['sec-websocket-protocol']?.includes('xmpp')) {
        this.sockets.handleUpgrade(request, socket, head, line => new Stream(line, this.realTime))
        return
      }
      this.complain(`real time: ${request.url} refused, it must be /xmpp-websocket with the protocol "xmpp"`)
      socket.end('HTTP/1.1 400 Bad Request\r\n\r\n')
    })
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject)
      server.listen(this.options.port ?? 0, this.host, resolve)
    })
    this.url = `http://${this.host}:${(server.address() as AddressInfo).port}`
    return this
  }

  async stop() {
    await this.world.calls.close()
    this.realTime.close()
    for (const line of this.sockets.clients) line.terminate()
    this.server?.closeAllConnections()
    await new Promise(resolve => this.server?.close(resolve))
  }

  /** The stored environment record that points the client at this service (device key "envSet"). */
  environment() {
    const address = ({prefix}: {prefix: string}) => this.url + prefix
    return {
      api: {
        v2: address(BASES.v2),
        v3: address(BASES.v3),
        v3k8s: address(BASES.v3k8s),
        v4: address(BASES.v4),
        mobilePayment: address(BASES.mobilePayment),
      },
      Configs: {
        xmppDomain: this.host,
        xmppPort: Number(new URL(this.url).port),
        xmppProtocol: 'ws',
        uniqueId: randomBytes(3).toString('hex'),
        language: 'en',
      },
      mode: 'dev',
    }
  }

  /** A member as the service knows it now, by handle or number. */
  member(key: string | number) {
    return this.world.member(key)
  }

  /** The accounts for a first look: a man and a woman, with and without a membership. */
  get accounts() {
    return this.world.members.slice(0, 4).map(({handle, email, password, sex, membership}) => ({
      handle,
      login: email,
      password,
      about: `a ${sex} ${membership === 'premium' ? 'with' : 'without'} a membership`,
    }))
  }

  requestsTo(endpoint: EndpointName) {
    return this.requests.filter(request => request.endpoint === this.known(endpoint))
  }

  private known(endpoint: EndpointName) {
    if (!endpoints.some(({name}) => name === endpoint)) throw new Error(`The service has no endpoint "${endpoint}"`)
    return endpoint
  }

  /** The next reply of an endpoint goes wrong; called twice, the next two. */
  failNext(endpoint: EndpointName, fault: Fault) {
    this.faults.next(this.known(endpoint), fault)
  }

  /** An endpoint goes wrong until `recover`. */
  failAlways(endpoint: EndpointName, fault: Fault) {
    this.faults.always(this.known(endpoint), fault)
  }

  recover(endpoint?: EndpointName) {
    this.faults.clear(endpoint && this.known(endpoint))
  }

  /** The next request to an endpoint waits, already sent and not yet answered, until it is released, and may fail then. */
  hold(endpoint: EndpointName, fault?: Fault) {
    return this.faults.hold(this.known(endpoint), fault)
  }

  /** Delays every request from now on, those for photos too. Without an argument it ends the delay. */
  slowDown(slowness?: Slowness) {
    this.line = slowness && new SlowLine(slowness)
  }

  /** Pushes an event about another member; usually the world does it by itself. */
  push(to: string | number, event: PushedEvent) {
    this.realTime.event(this.member(to).id, event)
  }

  /** Sends a chat stanza with any JSON body, such as {type: 'force_logout'}, from a member's own app if one is named. */
  tell(to: string | number, body: ChatBody, from?: string | number) {
    this.realTime.tell(this.member(to).id, body, from === undefined ? undefined : this.member(from).id)
  }

  /** Cuts the member's real-time connections without notice. The devices may reconnect. */
  cutLine(member: string | number) {
    for (const device of this.realTime.devicesOf(this.member(member).id)) device.cut()
  }

  /** Makes the tokens of a member stale at once. */
  expire(member: string | number) {
    this.world.endSessions(this.member(member))
  }

  /**
   * From now on a token is refused as soon as it has been renewed, even in requests that are under way. `false` ends
   * that: before a test closes the app, perhaps in the middle of a renewal.
   */
  refuseOldTokens(isRefused = true) {
    this.world.renewalGrace = isRefused ? 0 : LONGEST_WAY
  }

  /** The code that was last sent to an e-mail address or a phone number. */
  codeFor(target: string) {
    return [...this.world.codes.values()].reverse().find(sent => sent.target === target)?.code
  }

  complain(text: string) {
    this.complaints.push(text)
    this.log(text)
  }

  log(line: string) {
    if (this.options.log) this.options.log(line)
    else process.stderr.write(`service: ${line}\n`)
  }

  private viewOf(viewer: number) {
    const member = this.world.member(viewer)
    return {world: this.world, viewer: member, language: member.language, at: (path: string) => this.url + path}
  }
}

export const startService = (options: ServiceOptions = {}) => new LocalService(options).start()
