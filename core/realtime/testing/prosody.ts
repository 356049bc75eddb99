/*
 * Runs a real Prosody chat server as a child process and offers hand-driven XMPP clients for it.
 * The accounts and the configuration are written into a fresh temporary folder before the server
 * is spawned, because it reads them from there. The port is then polled until something answers.
 * Clients log in with the same passwords that were written to the accounts. Stopping kills the
 * process first and deletes its folder afterwards.
 */
import {type ChildProcess, spawn} from 'node:child_process'
import {randomUUID} from 'node:crypto'
import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {client, xml} from '@xmpp/client'
import {freePort} from '#/core/testing/freePort'
import {needTool} from '#/scripts/tools'

/**
 * Serves as virtual host, login domain and name of the data folder, which must all agree. Prosody
 * escapes punctuation in such folder names, so a host with a dot would need another folder than
 * the plain name.
 */
const HOST = 'localhost'

/**
 * With no client ports and no HTTPS, the WebSocket on the loopback address is the way in. It is
 * unencrypted, so plain authentication has to be allowed explicitly, and "internal_plain" fits the
 * readable passwords in the account files.
 */
const configuration = (folder: string, port: number) => `
run_as_root = true
data_path = "${folder}"
pidfile = "${folder}/pid"
log = { info = "${folder}/log" }
modules_enabled = { "saslauth", "websocket", "smacks", "carbons", "offline", "ping", "presence", "message", "iq", "roster" }
modules_disabled = { "s2s", "tls", "posix" }
authentication = "internal_plain"
allow_unencrypted_plain_auth = true
consider_websocket_secure = true
c2s_require_encryption = false
c2s_ports = {}
https_ports = {}
http_ports = { ${port} }
http_interfaces = { "127.0.0.1" }
VirtualHost "${HOST}"
`

/**
 * An error status counts as an answer too: fetch rejects when no connection is made, not when the
 * server replies with 404.
 */
async function answers(port: number) {
  return fetch(`http://127.0.0.1:${port}/xmpp-websocket`).then(
    () => true,
    () => false,
  )
}

async function end(server: ChildProcess, folder: string) {
  const ended = new Promise(resolve => server.once('exit', resolve))
  server.kill('SIGKILL')
  // The folder is removed after the exit, so that the server can't write into it during the
  // deletion.
  await ended
  rmSync(folder, {recursive: true, force: true})
}

/** A hand-written client for a member, which can send anything. */
async function connect(port: number, username: string, password: string) {
  const line = client({service: `ws://127.0.0.1:${port}/xmpp-websocket`, domain: HOST, username, password})
  // Node throws an 'error' event that has no listener, which would end the test run when the
  // server is killed.
  line.on('error', () => {})
  await line.start()
  return {
    /** Resolves once the server has forwarded them. */
    async send(...stanzas: ReturnType<typeof xml>[]) {
      for (const stanza of stanzas) await line.send(stanza)
      // The server handles the stanzas of a connection in order, so its reply to this ping shows
      // that it has dealt with the ones before.
      await line.iqCaller.request(xml('iq', {type: 'get'}, xml('ping', {xmlns: 'urn:xmpp:ping'})))
    },
    /** The contents of the answer to a query. */
    async ask(to: string) {
      const id = randomUUID()
      // Listening starts before the query is sent, so that a quick answer isn't missed. The random
      // id picks it out among other stanzas; an answer of type "error" resolves as well.
      const answer = new Promise<string>(resolve =>
        line.on('element', ({attrs, children}) => attrs.id === id && resolve(children.join(''))),
      )
      await line.send(xml('iq', {type: 'get', id, to}, xml('query', {xmlns: 'jabber:iq:version'})))
      return answer
    },
    close: () => line.stop(),
  }
}

/** Starts an independent chat server, with its own port and folder. */
export async function startProsody(passwords: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'prosody-'))
  const accounts = join(folder, HOST, 'accounts')
  mkdirSync(accounts, {recursive: true})
  for (const [user, password] of Object.entries(passwords)) {
    // A simple password has the same quoted form in JSON and in Lua. {3001: 'pw'} gives 3001.dat
    // with the line: return { ["password"] = "pw"; };
    writeFileSync(join(accounts, `${user}.dat`), `return { ["password"] = ${JSON.stringify(password)}; };`)
  }
  const port = await freePort()
  const config = join(folder, 'prosody.cfg.lua')
  writeFileSync(config, configuration(folder, port))
  // "-F" keeps the server in the foreground, so this child is the server itself and the later kill
  // hits it.
  const server = spawn(needTool('prosody'), ['-F', '--config', config], {stdio: 'ignore'})
  // The pauses add up to 5 seconds at most: 100 tries with 50 ms after each.
  for (let tries = 0; tries < 100 && !(await answers(port)); tries += 1) {
    await new Promise(resolve => setTimeout(resolve, 50))
  }
  return {
    folder,
    configs: {xmppDomain: HOST, xmppPort: port, xmppProtocol: 'ws'},
    connect: (user: number) => connect(port, String(user), passwords[user] ?? ''),
    stop: () => end(server, folder),
  }
}

export type Prosody = Awaited<ReturnType<typeof startProsody>>
