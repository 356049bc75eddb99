import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'

/**
 * For the tests of a file: a device whose store is empty before each of them. Requests go to `bases`, which a test
 * points at its server; `dispatched` holds what reached the app's store.
 */
export function testDevice() {
  let shelf = memoryShelf()
  const storage = orderedStore(async () => shelf)
  const bases = {v2: '', v3: '', v3k8s: '', v4: '', mobilePayment: ''}
  const dispatched: {type: string}[] = []
  const configs = {appname: 'Velunora', appversion: '2.1.0', deviceOS: 'android', uniqueId: 'device', language: 'fr'}
  ClientConfiguration.getInstance().load(storage, bases, configs, action => dispatched.push(action))

  beforeEach(() => {
    shelf = memoryShelf()
    dispatched.length = 0
  })
  return {storage, bases, dispatched}
}
