/*
 * Finds a free port by letting the system choose one on the loopback address, then releases it.
 */
import {createServer} from 'node:net'

export async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await new Promise(resolve => server.once('listening', resolve))
  // Must be read before closing, since a closed server has no address.
  const address = server.address()
  await new Promise(resolve => server.close(resolve))
  return typeof address === 'object' && address ? address.port : 0
}
