import {writeKeys} from '#/core/api/deviceKeys'
import {saveSharedInfo, startUpRN} from '#/core/store/actions/session'
import type {KeyValueStore} from '#/platform/storage/keyValueStore'
import type {LocalService} from '#/service/index'
import {aService, stopServices} from '#/service/testing'
import {aClient, type RunningClient} from './client'
import {emptyStorage, sessionOf} from './device'
import {failOnTrouble} from './trouble'

export interface Phone extends RunningClient {
  service: LocalService
  /** Closes the app and opens it again. */
  restart(): Promise<Phone>
}

let inHand: Phone | undefined

async function turnOff() {
  await inHand?.close()
  inHand = undefined
}

afterEach(async () => {
  const complaints = inHand?.service.complaints
  await turnOff()
  await stopServices()
  failOnTrouble(complaints ?? [])
})

function turnOn(service: LocalService, storage = emptyStorage()): Phone {
  return Object.assign(aClient({environment: service.environment(), storage}), {
    service,
    async restart() {
      await turnOff()
      inHand = turnOn(service, storage)
      inHand.dispatch(startUpRN())
      return inHand
    },
  })
}

/** A phone without a signed-in member, and a service of its own. There can be only one at a time. */
export async function aPhone(storage?: KeyValueStore) {
  await turnOff()
  inHand = turnOn(await aService(), storage)
  return inHand
}

/** A phone with a member's session, as after a sign-in, that has sent no requests yet. */
export async function signedIn(handle: string) {
  const phone = await aPhone()
  const session = sessionOf(phone.service, handle)
  const {uuid, entity, premium, login, email} = session
  await writeKeys(phone.storage, {...session, language: 'fr'})
  phone.dispatch(saveSharedInfo({uuid, entity, premium, name: login, email}))
  return Object.assign(phone, {member: phone.service.member(handle)})
}
