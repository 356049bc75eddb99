import {readFileSync} from 'node:fs'
import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'
import path from 'node:path'
import {WebSocketServer} from 'ws'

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
export function serveApp(folder: string) {
  const server = createServer((request, response) => {
    const asked = path.normalize(new URL(request.url ?? '/', 'http://app').pathname)
    // The app handles every address itself. Only addresses of files have an extension.
    const file = path.extname(asked) ? asked : '/index.html'
    try {
      response.setHeader('Content-Type', types[path.extname(file)] ?? 'application/octet-stream')
      response.end(readFileSync(path.join(folder, file)))
    } catch {
      response.writeHead(404).end()
    }
  })
  // A development build looks for a server that reports changed code, and restarts if it has lost that. Chromium gives up
  // a connection that isn't accepted within four minutes, which a slow journey reaches. This one never reports anything.
  const codeReports = new WebSocketServer({noServer: true})
  server.on('upgrade', (request, socket, head) => codeReports.handleUpgrade(request, socket, head, () => {}))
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
