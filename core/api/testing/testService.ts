import {ENDPOINTS} from '#/core/config/endpoints'
import type {LocalService} from '#/service/index'
import {aService, stopServices} from '#/service/testing'
import {writeKeys} from '../deviceKeys'
import {VelunoraClient} from '../VelunoraClient'
import {testDevice} from './testDevice'

/** The GIF service belongs to another company and has its own address. */
export function findGifsAt(url: string) {
  for (const endpoint of Object.values(ENDPOINTS.GIPHY)) {
    Object.assign(endpoint, {url: endpoint.url.replace(/^\/\/[^/]+/, url.replace('http:', ''))})
  }
}

/**
 * Sets up the facade, a device and a new local service for each test of a file. A test fails if the service has
 * complaints. A test that causes some on purpose must empty `service.complaints`.
 */
export function testService() {
  const {storage, bases, dispatched} = testDevice()
  const running = {} as {service: LocalService}

  beforeEach(async () => {
    running.service = await aService()
    Object.assign(bases, running.service.environment().api)
    findGifsAt(running.service.url)
  })

  afterEach(async () => {
    await stopServices()
    expect(running.service.complaints).toEqual([])
  })

  return {
    storage,
    dispatched,
    get service() {
      return running.service
    },
    get client() {
      return VelunoraClient.getInstance()
    },
    /** Everything on the device, by key. */
    async storedKeys() {
      const names = await storage.getAllKeys()
      const texts = await storage.multiGet(names)
      return Object.fromEntries(names.map((name, index) => [name, texts[index]]))
    },
    /** Signs a member in on this device without a request. */
    async signIn(handle: string) {
      const member = running.service.member(handle)
      const {token} = running.service.world.signIn(member)
      const entity = member.sex === 'woman' ? 2 : 1
      await writeKeys(storage, {token, puk: member.puk, uuid: member.id, login: member.login, entity})
      return member
    },
  }
}
