/*
 * Checks how the line behaves when connecting fails, against local servers that break each
 * connection. Both tests put the server's port into the app's configuration before they dispatch
 * the sign-in, because the client takes its address from there when it is made.
 */
import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'
import {WebSocketServer} from 'ws'
import {pauses} from '#/core/config/pauses'
import {getSigninXmpp} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {controls as appState} from '#/platform/appState'

// Runs after a failed test too, so fake timers and a mocked `Math.random` don't reach the next
// one.
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
  appState.becomes()
})

const idle = () => new Promise(resolve => setImmediate(resolve))

test('without a chat server the app connects less and less often, and at once when the member is back', async () => {
  const phone = await signedIn('amina')
  let connections = 0
  const server = createServer().listen()
  server.on('connection', socket => {
    connections += 1
    socket.destroy()
  })
  Object.assign(phone.client.configuration.getConfigs()!, {xmppPort: (server.address() as AddressInfo).port})
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']})

  /** Lets that many minutes go by, and returns how often the app has connected. */
  async function wait(minutes: number) {
    const before = connections
    for (let second = 0; second < minutes * 60; second += 1) {
      // Sockets work in real time while the clock is faked. Each attempt must have failed before
      // the clock moves on, or its next pause would start too late.
      while (phone.line?.status !== 'disconnect') await idle()
      jest.advanceTimersByTime(1000)
    }
    return connections - before
  }

  const random = jest.spyOn(Math, 'random').mockReturnValue(0)
  phone.dispatch(getSigninXmpp())
  // At 0, 1, 3, 7, 15, 31 seconds …
  expect(await wait(1)).toBe(6)
  // … and then every half minute.
  expect(await wait(5)).toBe(10)
  // Other phones come up to a quarter earlier.
  random.mockReturnValue(1)
  // A pause of 30 seconds less a quarter is 22.5, which makes about 13 attempts in 300 seconds
  // instead of 10.
  expect(await wait(5)).toBeGreaterThan(12)
  random.mockReturnValue(0)

  appState.becomes('background')
  appState.becomes('active')
  // The short pauses have begun again: half-minute pauses would give only 2 attempts.
  expect(await wait(1)).toBe(6)
  server.close()
})

test('an error after a first connection that broke while it was opening is handled', async () => {
  pauses.retry = 10
  const phone = await signedIn('amina')
  const server = new WebSocketServer({port: 0})
  const error = new Promise(resolve => {
    server.on('connection', socket => {
      // Listens only from the first connection on, so the error comes from its break or from a
      // later attempt.
      phone.line!.once('error', resolve)
      socket.terminate()
      server.close()
    })
  })
  Object.assign(phone.client.configuration.getConfigs()!, {xmppPort: (server.address() as AddressInfo).port})

  phone.dispatch(getSigninXmpp())
  await error
  // Otherwise the test runner reports it now.
  await idle()
})
