import {type Client, client as newClient, xml} from '@xmpp/client'
import {type ClientConfigs, resourceOf} from '#/core/config/clientConfiguration'
import {longerPause} from '#/core/config/pauses'
import {listeners} from '#/platform/listeners'
import {randomUuid} from '#/platform/randomUuid'
import {admit} from '../incoming/gate'
import {inbox} from '../incoming/inbox'
import {awaitBacklog} from './backlog'
import {memberOf, NS, type Stanza} from './stanzas'

/** In milliseconds. */
export const timeLimits = {
  /** For a step of connecting that neither succeeds nor fails, as in a tunnel. */
  step: 15_000,
  /** For the server to confirm what it has received. Without an answer the connection is dead. */
  receipt: 10_000,
  /** For the server to say that it supports stream management. */
  management: 1000,
  /** Between two requests for receipts, while messages are being sent. */
  question: 50,
}

/** The member who signs in, with the current password. */
export interface Session {
  uuid: string
  password: string
}

/**
 * `erefused`: the server doesn't accept the stored session. `egreeted`: this connection doesn't continue the previous
 * one. Messages that reached only the member's other devices in the meantime never arrive here.
 */
export type Signal = 'eclose' | 'eerror' | 'erefused' | 'econnecting' | 'ereconnected' | 'egreeted'

/**
 * The part of the XMPP client that counts the stanzas, so that another connection can continue without losing or
 * repeating any.
 */
type Management = Client['streamManagement'] & {
  timeout: number
  /** The number of stanzas received. */
  inbound: number
  on(event: 'ack' | 'fail', hear: (stanza: Stanza) => void): void
  on(event: 'resumed', hear: () => void): void
}

const managementOf = (client: Client) => client.streamManagement as Management

/** Called when a connection is open. */
export const lineUps = listeners<[]>()

/** Whether the server has received a stanza; false if that can't be found out any more. */
type Receipt = (isReceived: boolean) => void
const awaited = new WeakMap<Stanza, Receipt>()
const questioned = new WeakSet<Client>()

/**
 * Messages may only be sent over a connection with stream management: over any other nobody learns whether they have
 * arrived.
 */
export const carriesMessages = (client: Client | null): client is Client =>
  client?.status === 'online' && managementOf(client).enabled

/** Asks the server which stanzas it has received. */
export const askForReceipts = (client: Client) => client.send(xml('r', {xmlns: NS.management}))

/**
 * Sends over a connection that can carry messages. If it breaks, the stanza is sent over the next one, or `onReceipt`
 * gets false.
 */
export async function write(client: Client, stanza: Stanza, onReceipt: Receipt) {
  awaited.set(stanza, onReceipt)
  await client.send(stanza)
  // The client itself only asks once nothing has been sent for a while.
  if (questioned.has(client)) return
  questioned.add(client)
  setTimeout(() => {
    questioned.delete(client)
    // A server ends a new connection on which anybody asks before the sign-in.
    if (carriesMessages(client)) askForReceipts(client).catch(() => {})
  }, timeLimits.question)
}

/** Those that are sent another way now. */
const withdrawn = new WeakSet<Stanza>()

/** The next connection doesn't send this stanza again. It may still turn out that the server has received it. */
export const withdraw = (stanza: Stanza) => withdrawn.add(stanza)

/** Only a connection that continues a broken one sends several at once: those that the server hasn't confirmed. */
function dropWithdrawn(client: Client) {
  const {sendMany} = client
  client.sendMany = stanzas => {
    const wanted = [...stanzas].filter(stanza => !withdrawn.has(stanza))
    return sendMany.call(client, wanted)
  }
}

/**
 * While the server delivers what it had stored for this device: the time when the device went offline, in milliseconds.
 */
const absences = new WeakMap<Client, number>()

/** Passes what arrives over a connection to the inbox. */
export function hear(client: Client, item: Signal | Stanza, received = inbox()) {
  const self = client.jid?.bare().toString() ?? ''
  received.receive(client, memberOf(self), typeof item === 'string' ? item : admit(item, self, absences.get(client)))
}

async function awaitStored(client: Client, question?: Stanza) {
  if (await awaitBacklog(client, question)) absences.delete(client)
}

interface Line {
  configs: ClientConfigs
  uuid: string
  /** Called for every attempt, since the session may have been renewed. */
  readSession(): Promise<Session | undefined>
  /** The server doesn't accept that password. */
  onRefused(client: Client, password?: string): Promise<void>
}

export const isMobile = ({deviceOS}: ClientConfigs) => deviceOS === 'android' || deviceOS === 'ios'

/** Makes the client for a member's session. Once started, it reconnects automatically. */
export function makeClient({configs, uuid, readSession, onRefused}: Line) {
  const {xmppProtocol, xmppDomain: domain, xmppPort} = configs
  const userAgent = xml('user-agent', {id: randomUuid()})
  let password: string | undefined

  const options = {
    service: `${xmppProtocol}://${domain}:${xmppPort}/xmpp-websocket`,
    domain,
    username: uuid,
    resource: isMobile(configs) ? resourceOf(configs) : undefined,
    userAgent,
    credentials: async (authenticate: (session: object, mechanism: string, userAgent: Stanza) => Promise<void>) => {
      const session = await readSession()
      password = session?.uuid === uuid ? session.password : undefined
      await authenticate({username: uuid, password: password ?? ''}, 'PLAIN', userAgent)
    },
  }
  const client = newClient(options)
  growPauses(client)
  ignoreLastWords(client)
  dropLateWrites(client)
  dropWithdrawn(client)
  answerAsAbsent(client)

  const received = inbox()
  const tell = (item: Signal | Stanza) => hear(client, item, received)

  client.on('stanza', tell)
  client.on('close', () => tell('eclose'))
  client.on('error', async (error: unknown) => {
    if (String(error).includes('Error: not-authorized')) await onRefused(client, password)
    // A late error of an earlier connection says nothing about the open one.
    if (client.status !== 'online') tell('eerror')
  })
  client.on('status', (status: string) => {
    if (['connecting', 'connect', 'opening'].includes(status)) tell('econnecting')
    if (status === 'online' || status === 'open') tell('ereconnected')
  })
  superviseSteps(client)
  manageStream(client, () => tell('ereconnected'))
  greet(client, () => tell('egreeted'))
  // What a new connection delivers may be older than the lists that were loaded while there was none.
  received.hold(client)
  client.on('disconnect', () => {
    received.hold(client)
    if (!absences.has(client)) absences.set(client, Date.now())
  })
  client.on('offline', () => received.release(client))
  return client
}

/**
 * While the chat server is down, every phone tries to connect, and a network that blocks it may do so for ever. So the
 * pauses between the attempts grow until the connection is open.
 */
function growPauses(client: Client) {
  startPausesAnew(client)
  client.on('disconnect', () => {
    client.reconnect.delay = longerPause(client.reconnect.delay)
  })
  client.on('online', () => startPausesAnew(client))
  managementOf(client).on('resumed', () => startPausesAnew(client))
}

/** The next attempts follow soon again. */
export function startPausesAnew(client: Client) {
  client.reconnect.delay = longerPause(0)
}

/** The client throws on data that arrives after the stream is closed, so such data is dropped. */
function ignoreLastWords(client: Client) {
  const inside = client as Client & {_onData(data: unknown): void}
  const read = inside._onData
  inside._onData = data => {
    if (client.parser) read.call(client, data)
  }
}

/** Nothing reaches a server that is closing the connection. A browser would report the attempt as an error of the page. */
function dropLateWrites(client: Client) {
  const inside = client as Client & {socket: {socket: WebSocket | null} | null; write(text: string): Promise<void>}
  const {write} = inside
  inside.write = async text => {
    const state = inside.socket?.socket?.readyState
    if (state !== WebSocket.CLOSING && state !== WebSocket.CLOSED) await write.call(client, text)
  }
}

/**
 * Members' apps send no queries. Whoever sends one gets the answer that the server gives for a device that isn't there.
 * Any other, and silence too, would show that the member is online.
 */
function answerAsAbsent(client: Client) {
  const inside = client as Client & {_onElement(element: Stanza): void}
  const read = inside._onElement
  inside._onElement = element => {
    const {from, type, id} = element.attrs
    const isFromServer = !from || [client.jid?.bare().toString(), client.options.domain].includes(from)
    if (element.name !== 'iq' || isFromServer) return read.call(client, element)
    // The server counts it all the same.
    managementOf(client).inbound += 1
    if (type !== 'get' && type !== 'set') return
    const error = xml('error', {type: 'cancel'}, xml('service-unavailable', {xmlns: NS.errors}))
    client.send(xml('iq', {type: 'error', to: from, id}, error)).catch(() => {})
  }
}

/** The client would wait for ever if the other side stops answering while it connects. */
function superviseSteps(client: Client) {
  let timer: ReturnType<typeof setTimeout>
  const ends = () => clearTimeout(timer)
  client.on('status', (status: string) => {
    ends()
    if (['online', 'offline', 'disconnect'].includes(status)) return
    timer = setTimeout(() => client.disconnect().catch(() => {}), timeLimits.step)
  })
  managementOf(client).on('resumed', ends)
}

function manageStream(client: Client, onResumed: () => void) {
  const management = managementOf(client)
  management.timeout = timeLimits.receipt
  // The client doesn't count the answers to its own queries, so the server would send its last stanzas again.
  const {handlers} = client.iqCaller as unknown as {handlers: Map<string, {reject(reason: Error): void}>}
  client.prependListener('element', (stanza: Stanza) => {
    if (stanza.name === 'iq' && handlers.has(stanza.attrs.id)) management.inbound += 1
  })
  management.on('ack', stanza => awaited.get(stanza)?.(true))
  management.on('fail', stanza => awaited.get(stanza)?.(false))
  // The client emits "resumed" a moment before it can send.
  management.on('resumed', () =>
    setTimeout(() => {
      if (client.status !== 'online') return
      onResumed()
      awaitStored(client)
      lineUps.tell()
    }),
  )
  client.on('disconnect', () => {
    // Half-finished steps of a broken connection would react to the answers on the next one, and count them twice.
    client.removeAllListeners('nonza')
    // Otherwise pending requests would wait half a minute for their timeout.
    for (const {reject} of handlers.values()) reject(new Error('The line has broken.'))
    handlers.clear()
  })
}

/**
 * Tells the server that the member is online, and requests copies of what their other devices send. The server then
 * delivers everything it has stored. Those stanzas must be counted too, so this waits until stream management is
 * enabled.
 */
function greet(client: Client, onGreeted: () => void) {
  let isGreeted = true
  let timer: ReturnType<typeof setTimeout>

  function say() {
    clearTimeout(timer)
    if (isGreeted || client.status !== 'online') return
    isGreeted = true
    // What arrives now may be days old.
    absences.set(client, 0)
    client.send(xml('presence')).catch(() => {})
    awaitStored(client, xml('iq', {type: 'set'}, xml('enable', {xmlns: NS.carbons})))
    onGreeted()
    lineUps.tell()
  }
  const sayWhenManaged = () => setTimeout(() => managementOf(client).enabled && say())

  client.on('online', () => {
    isGreeted = false
    timer = setTimeout(say, timeLimits.management)
    sayWhenManaged()
  })
  client.on('element', () => {
    if (!isGreeted) sayWhenManaged()
  })
  client.on('disconnect', () => clearTimeout(timer))
}
