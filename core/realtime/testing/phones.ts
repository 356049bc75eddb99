import {writeKeys} from '#/core/api/deviceKeys'
import type {ClientConfigs} from '#/core/config/clientConfiguration'
import type {RunningClient} from '#/core/testing/client'
import {emptyStorage, sessionOf} from '#/core/testing/device'
import type {KeyValueStore} from '#/platform/storage/keyValueStore'
import type {LocalService} from '#/service/index'

const running: RunningClient[] = []

/** Closes the apps on all phones. The members stay signed in. */
export const closeApps = () => Promise.all(running.splice(0).map(client => client.close()))

/** Closes the app on one of the phones. */
export async function closeApp(client: RunningClient) {
  running.splice(running.indexOf(client), 1)
  await client.close()
}

/** Starts the app on a phone. Each app has its own modules, so that several can run side by side. */
export function openApp(service: LocalService, storage: KeyValueStore, realTime: Partial<ClientConfigs> = {}) {
  const {api, Configs} = service.environment()
  const environment = {api, Configs: {...Configs, ...realTime}}
  jest.isolateModules(() => {
    const {startClient}: typeof import('#/core/testing/client') = require('#/core/testing/client')
    running.push(startClient({environment, storage}))
  })
  return running.at(-1)!
}

/** The storage of a phone on which that member is signed in, and the password for the real-time session. */
export async function storedSession(service: LocalService, handle: string) {
  const session = sessionOf(service, handle)
  const storage = emptyStorage()
  await writeKeys(storage, session)
  return {storage, password: `${session.puk},${session.token}`}
}
