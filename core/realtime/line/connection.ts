import {type Client, xml} from '@xmpp/client'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {ClientConfigs} from '#/core/config/clientConfiguration'
import {askForReceipts, carriesMessages, hear, makeClient, type Session, startPausesAnew} from './line'
import {memberOf, pingStanza} from './stanzas'

type Facade = ReturnType<typeof VelunoraClient.getInstance>

/** How long an open connection may take to answer, in milliseconds. */
const PING_LIMIT = 2000

const ignore = () => {}

async function readSession({configuration}: Facade): Promise<Session | undefined> {
  const [puk, token, uuid] = await configuration.getStorage().multiGet(['puk', 'token', 'uuid'])
  return puk && token && uuid ? {uuid, password: `${puk},${token}`} : undefined
}

const isFor = ({uuid}: Session, client: Client) => memberOf(client.jid?.toString()) === Number(uuid)

/**
 * After the session was renewed, its new password opens the connection again. Otherwise the connection stays closed
 * until the next renewal.
 */
async function onRefused(facade: Facade, client: Client, password?: string) {
  if (facade.getXmppClient() !== client) return
  const session = await readSession(facade).catch(ignore)
  if (session && session.password !== password) await xmppConnect(true)
  else {
    await closeXmpp()
    hear(client, 'erefused')
  }
}

function open(facade: Facade, configs: ClientConfigs, {uuid}: Session) {
  const client = makeClient({
    configs,
    uuid,
    readSession: () => readSession(facade),
    onRefused: (refused, password) => onRefused(facade, refused, password),
  })
  facade.setXmppClient(client)
  // Errors are reported as events, and the client tries again. Its `start` also waits for the sign-in: if the connection
  // breaks before that, nothing handles the next error.
  client.reconnect.reconnect().catch(ignore)
  return client
}

async function stop(client: Client) {
  client.reconnect.stop()
  if (client.status === 'offline') return
  if (client.status === 'online') await client.send(xml('presence', {type: 'unavailable'})).catch(ignore)
  // The receipts arrive before the connection closes, so that nothing is sent again for lack of one.
  if (carriesMessages(client)) await askForReceipts(client).catch(ignore)
  await client.stop().catch(ignore)
  // Rejects everything that still waits for this client to connect.
  client.emit('error', new Error('The session is closed.'))
}

let endings: Promise<unknown> = Promise.resolve()

/** Stops this client, and resolves once all clients that are being stopped have stopped. */
async function end(client: Client | null) {
  if (client) endings = Promise.all([endings, stop(client)])
  await endings
}

/**
 * Opens the real-time session of the signed-in member, or returns the open one. `force` starts a new one. Returns false
 * before the app is configured, and null while nobody is signed in.
 */
export async function xmppConnect(force = false) {
  const facade = VelunoraClient.getInstance()
  const configs = facade.configuration.getConfigs()
  if (!configs) return false
  try {
    const session = await readSession(facade)
    if (!session) return null
    const held = facade.getXmppClient()
    if (held && (force || !isFor(session, held))) {
      facade.setXmppClient(null)
      await end(held)
      // The member may have signed out in the meantime.
      return await xmppConnect()
    }
    // Read only after the waiting: if two callers run at once, the second gets the client of the first.
    const current = facade.getXmppClient()
    if (!current || current.status === 'offline') {
      return facade === VelunoraClient.instance ? open(facade, configs, session) : undefined
    }
    return reconnectXmpp()
  } catch {
    // The device's storage failed, so there is no session to open. The next caller tries again.
    return undefined
  }
}

VelunoraClient.registerXmppConnect(xmppConnect)

/** Ends the session and forgets it. Never fails. */
export async function closeXmpp() {
  const facade = VelunoraClient.getInstance()
  const client = facade.getXmppClient()
  facade.setXmppClient(null)
  await end(client)
}

/** Closes the connection and keeps the session: the client continues it over the next connection. */
export async function disconnectXmpp() {
  await VelunoraClient.getInstance().getXmppClient()?.disconnect().catch(ignore)
}

/** Connects at once, without waiting for the client's own next attempt. */
export function reconnectXmpp() {
  const client = VelunoraClient.getInstance().getXmppClient()
  if (client?.status === 'disconnect') {
    startPausesAnew(client)
    client.reconnect.reconnect().catch(ignore)
  }
  return client
}

/** Checks that the connection is alive: after a sleep of the phone, or in another network, it may only seem open. */
export async function pingXmpp() {
  const client = reconnectXmpp()
  if (client?.status !== 'online') return
  const {name} = await client.iqCaller.request(pingStanza(), PING_LIMIT).catch((fault: Error) => fault)
  // Even an error reply proves that the connection is alive; only a timeout doesn't.
  if (name === 'TimeoutError') await disconnectXmpp()
}

export const getXmppStatus = () => VelunoraClient.getInstance().getXmppClient()?.status ?? 'offline'
