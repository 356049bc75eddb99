// Must come first: an older Node can't load the other imports.
import './nodeVersion'

import {spawn} from 'node:child_process'
import {createServer} from 'node:net'
import {createInterface} from 'node:readline'
import {load} from '@expo/env'
import {startService} from '#/service'
import {faultsOf} from '#/settings'

const SERVICE = 'http://127.0.0.1:4100'
const THIS_MACHINE = /^(localhost|127\..+)$/

/** Console lines of a package that are of no use to anyone who starts the app. */
const CHATTER = /\[expo-iap\] (Config values|Using)/

/** A reason why the app can't start, with advice on what to do. */
class Obstacle extends Error {}

function readSettings() {
  load(process.cwd(), {silent: true})
  const faults = faultsOf(process.env, false)
  if (faults.length) throw new Obstacle(faults.join('\n'))
  const {EXPO_PUBLIC_LOCAL_SERVICE, RCT_METRO_PORT} = process.env
  return {
    service: new URL(EXPO_PUBLIC_LOCAL_SERVICE || SERVICE),
    // React Native's own name for it, which `expo run` knows too.
    appPort: Number(RCT_METRO_PORT || 8081),
  }
}

const isFree = (port: number) =>
  new Promise<boolean>(resolve => {
    const server = createServer()
    server.once('error', () => resolve(false))
    server.listen(port, () => server.close(() => resolve(true)))
  })

async function needPort(port: number, another: string) {
  if (await isFree(port)) return
  throw new Obstacle(`Port ${port} is taken. End what uses it, or take another one: ${another} npm start`)
}

async function reach(address: string): Promise<string> {
  const reply = await fetch(address).catch(() => undefined)
  if (reply?.ok) return reply.text()
  await new Promise(resolve => setTimeout(resolve, 500))
  return reach(address)
}

/** Asks for the page and its script once, so that they are built when a person opens them. */
async function build(address: string) {
  const [, script = ''] = (await reach(address)).match(/<script src="([^"]+)"/) ?? []
  await reach(new URL(script, address).href)
}

async function start() {
  const {
    service: {hostname, port},
    appPort,
  } = readSettings()
  await needPort(appPort, `RCT_METRO_PORT=${appPort + 1}`)
  await needPort(Number(port), `EXPO_PUBLIC_LOCAL_SERVICE=http://${hostname}:${Number(port) + 1}`)

  console.log('Starting the local dating service…')
  const service = await startService({host: hostname, port: Number(port)}).catch(error => {
    if (!['EADDRNOTAVAIL', 'ENOTFOUND'].includes(error.code)) throw error
    throw new Obstacle(`${hostname} is no address of this machine. Correct EXPO_PUBLIC_LOCAL_SERVICE in .env.`)
  })
  const isForPhones = !THIS_MACHINE.test(hostname)
  if (isForPhones) console.log(`It listens at ${service.url}, for phones in your network too.`)

  const command = [require.resolve('expo/bin/cli'), 'start', '--port', String(appPort)]
  const expo = spawn(process.execPath, [...command, isForPhones ? '--lan' : '--localhost'], {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: {
      ...process.env,
      BROWSER: 'none',
      // Builds all screens now. Otherwise the first press that leads to a screen would have to wait for its build.
      EXPO_NO_METRO_LAZY: '1',
      EXPO_NO_TELEMETRY: '1',
      // The versions in package.json are pinned on purpose.
      EXPO_NO_DEPENDENCY_VALIDATION: '1',
      EXPO_PUBLIC_LOCAL_SERVICE: service.url,
      // `.env` may have these two for the real service. With them, the app wouldn't listen to the local one.
      EXPO_PUBLIC_STORE_BUILD: '',
      EXPO_PUBLIC_REALTIME_ACCOUNT: '-',
      EXPO_PUBLIC_GIF_HOST: new URL(service.url).host,
      EXPO_PUBLIC_GIF_KEY: '0'.repeat(32),
    },
  })
  createInterface({input: expo.stderr}).on('line', line => CHATTER.test(line) || console.error(line))
  expo.on('exit', code => process.exit(code ?? 0))
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => expo.kill(signal))

  const address = `http://localhost:${appPort}`
  console.log('Building the app with all its screens; the first time takes a minute or so…')
  await build(address)

  const accounts = service.accounts.map(({login, password, about}) => `  ${login}  ${password}  (${about})`)
  console.log(`\nAll is ready. Open ${address}\n\nSign in as one of these:\n${accounts.join('\n')}\n`)
  expo.stdout.pipe(process.stdout)
}

start().catch(error => {
  console.error(error instanceof Obstacle ? error.message : error)
  process.exit(1)
})
