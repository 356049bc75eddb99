import {spawn} from 'node:child_process'
import {startService} from '#/service'

const APP_PORT = 8081
const SERVICE_PORT = 4100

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
  console.log('Starting the local dating service…')
  const service = await startService({port: SERVICE_PORT})
  const expo = spawn(process.execPath, [require.resolve('expo/bin/cli'), 'start', '--port', String(APP_PORT)], {
    stdio: ['ignore', 'pipe', 'inherit'],
    env: {
      ...process.env,
      BROWSER: 'none',
      // All screens are built now. Otherwise each would be built at the first press that leads to it, while one waits.
      EXPO_NO_METRO_LAZY: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_LOCAL_SERVICE: service.url,
      EXPO_PUBLIC_GIF_HOST: new URL(service.url).host,
      EXPO_PUBLIC_GIF_KEY: '0'.repeat(32),
    },
  })
  expo.on('exit', code => process.exit(code ?? 0))
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => expo.kill(signal))

  const address = `http://localhost:${APP_PORT}`
  console.log('Building the app with all its screens; the first time takes a minute or so…')
  await build(address)

  const accounts = service.accounts.map(({login, password, about}) => `  ${login}  ${password}  (${about})`)
  console.log(`\nAll is ready. Open ${address}\n\nSign in as one of these:\n${accounts.join('\n')}\n`)
  expo.stdout.pipe(process.stdout)
}

start().catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE'
  console.error(isTaken ? `Port ${SERVICE_PORT} is taken. Does the app run already?` : error)
  process.exit(1)
})
