import {mkdirSync, readFileSync} from 'node:fs'
import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'
import path from 'node:path'
import {type Browser, type BrowserContext, chromium, type Page} from 'playwright-core'
import {sessionOf} from '#/core/testing/device'
import {needTool} from '#/scripts/tools'
import {type Service, startService} from '#/service'

const bundle = path.join(__dirname, '../dist/journeys')
const screens = path.join(__dirname, 'screens')
const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
}

/** Serves a browser build from a port of its own. */
export function serveApp(folder = bundle) {
  const server = createServer((request, response) => {
    const asked = path.normalize(new URL(request.url ?? '/', 'http://app').pathname)
    // The app answers every address itself; only files have an ending.
    const file = path.extname(asked) ? asked : '/index.html'
    try {
      response.setHeader('Content-Type', types[path.extname(file)] ?? 'application/octet-stream')
      response.end(readFileSync(path.join(folder, file)))
    } catch {
      response.writeHead(404).end()
    }
  })
  // A development build asks for a server that tells it of changed code, and starts anew whenever one seems to come back.
  server.on('upgrade', (_request, socket) => socket.on('error', () => {}))
  return new Promise<{url: string; stop(): void}>(resolve =>
    server.listen(0, '127.0.0.1', () => {
      const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
      const stop = () => {
        server.close()
        server.closeAllConnections()
      }
      resolve({url, stop})
    }),
  )
}

interface Phone {
  os?: 'ios' | 'android'
  brand?: 'velunora' | 'quorisant'
  lang?: string
  size?: {width: number; height: number}
}

export interface Journey {
  service: Service
  /** A phone of its own: nothing stored, nobody signed in. */
  open(phone?: Phone): Promise<{page: Page; context: BrowserContext}>
  /** Leaves on the phone what a sign-in leaves there, and starts the app anew. */
  restartAs(page: Page, handle: string): Promise<void>
  /** Keeps a picture of the screen, to be looked at. */
  picture(page: Page, name: string): Promise<void>
  end(): Promise<void>
}

export async function startJourney(): Promise<Journey> {
  const [service, app, browser] = await Promise.all([
    startService(),
    serveApp(),
    chromium.launch({
      executablePath: needTool('chromium'),
      args: ['--disable-quic', '--no-first-run'],
    }) as Promise<Browser>,
  ])
  mkdirSync(screens, {recursive: true})
  return {
    service,
    async open({os = 'android', brand = 'velunora', lang = 'fr', size = {width: 390, height: 844}} = {}) {
      const context = await browser.newContext({viewport: size, hasTouch: true, locale: lang, reducedMotion: 'reduce'})
      // What is slow on a busy machine is not broken.
      context.setDefaultTimeout(100_000)
      const page = await context.newPage()
      await page.goto(`${app.url}/?${new URLSearchParams({os, brand, lang, service: service.url})}`)
      return {page, context}
    },
    async restartAs(page, handle) {
      await page.evaluate(
        stored => Promise.all(Object.keys(stored).map(key => device.keyValueStore.setItem(key, String(stored[key])))),
        sessionOf(service, handle) as Record<string, unknown>,
      )
      await page.reload()
    },
    async picture(page, name) {
      await page.screenshot({path: path.join(screens, `${name}.png`)})
    },
    async end() {
      await browser.close()
      app.stop()
      await service.stop()
    },
  }
}
