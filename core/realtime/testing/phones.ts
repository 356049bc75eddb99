import {writeKeys} from '#/core/api/deviceKeys'
import type {ClientConfigs} from '#/core/config/clientConfiguration'
import {emptyStorage, sessionOf} from '#/core/testing/device'
import type {KeyValueStore} from '#/platform/keyValueStore'
import type {LocalService} from '#/service/index'
import type {RunningClient} from './client'

const running: {client: RunningClient; close(): Promise<void>}[] = []

/** Closes the apps of all phones: nobody is signed out. */
export const closeApps = () => Promise.all(running.splice(0).map(({close}) => close()))

/** Closes the app on one of them. */
export async function closeApp(client: RunningClient) {
  const [app] = running.splice(
    running.findIndex(other => other.client === client),
    1,
  )
  await app?.close()
}

/** Starts the app on a phone. Each has modules of its own, so that several run side by side. */
export function openApp(service: LocalService, storage: KeyValueStore, realTime: Partial<ClientConfigs> = {}) {
  const {api, Configs} = service.environment()
  const environment = {api, Configs: {...Configs, ...realTime}}
  jest.isolateModules(() => {
    const {startClient}: typeof import('./client') = require('./client')
    const {closeXmpp}: typeof import('../connection') = require('../connection')
    const {outbox}: typeof import('../outbox') = require('../outbox')
    const {VelunoraClient}: typeof import('#/core/api/VelunoraClient') = require('#/core/api/VelunoraClient')
    const client = startClient({environment, storage})
    const close = async () => {
      const messages = outbox()
      await closeXmpp()
      VelunoraClient.instance = undefined
      messages.wake()
    }
    running.push({client, close})
  })
  return running.at(-1)!.client
}

/** A phone on which that member is signed in, and the password that goes with it in real time. */
export async function storedSession(service: LocalService, handle: string) {
  const session = sessionOf(service, handle)
  const storage = emptyStorage()
  await writeKeys(storage, session)
  return {storage, password: `${session.puk},${session.token}`}
}
