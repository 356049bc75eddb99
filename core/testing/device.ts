import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'
import type {LocalService} from '#/service/index'

/** The storage of a new phone. */
export function emptyStorage() {
  const shelf = memoryShelf()
  return orderedStore(async () => shelf)
}

/** The keys that a sign-in stores on a phone. */
export function sessionOf(service: Pick<LocalService, 'member' | 'world'>, key: string | number) {
  const member = service.member(key)
  const {token} = service.world.signIn(member)
  const {id: uuid, puk, login, email, sex, membership} = member
  return {token, puk, uuid, login, email, entity: sex === 'woman' ? 2 : 1, premium: membership === 'premium'}
}
