import {writeKeys} from '#/core/api/deviceKeys'
import type {ClientConfigs} from '#/core/config/clientConfiguration'
import type {RunningClient} from '#/core/testing/client'
import {emptyStorage, sessionOf} from '#/core/testing/device'
import type {KeyValueStore} from '#/platform/storage/keyValueStore'
import type {LocalService} from '#/service/index'

const running: RunningClient[] = []

/** Closes the apps of all phones: nobody is signed out. */
export const closeApps = () => Promise.all(running.splice(0).map(client => client.close()))

/** Closes the app on one of them. */
export async function closeApp(client: RunningClient) {
  running.splice(running.indexOf(client), 1)
  await client.close()
}

/** Starts the app on a phone. Each has modules of its own, so that several run side by side. */
export function openApp(service: LocalService, storage: KeyValueStore, realTime: Partial<ClientConfigs> = {}) {
  const {api, Configs} = service.environment()
  const environment = {api, Configs: {...Configs, ...realTime}}
  jest.isolateModules(() => {
    const {startClient}: typeof import('#/core/testing/client') = require('#/core/testing/client')
    running.push(startClient({environment, storage}))
  })
  return running.at(-1)!
}

/** A phone on which that member is signed in, and the password that goes with it in real time. */
export async function storedSession(service: LocalService, handle: string) {
  const session = sessionOf(service, handle)
  const storage = emptyStorage()
  await writeKeys(storage, session)
  return {storage, password: `${session.puk},${session.token}`}
}
