import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'

/**
 * Creates a device for the tests of a file, whose storage is empty before each test. Requests go to `bases`, which a
 * test sets to its server; `dispatched` holds the actions that reached the app's store.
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
