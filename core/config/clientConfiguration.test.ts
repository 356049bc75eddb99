/*
 * Follows the one shared configuration from its refusal before loading, through its single load,
 * to a change. The instance and its load flag are static, so the second test starts from what the
 * first one loaded, and the order of the tests matters.
 */
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'
import {ClientConfiguration} from './clientConfiguration'

const bases = {v2: '', v3: '', v3k8s: '', v4: '', mobilePayment: ''}
const storage = orderedStore(async () => memoryShelf())

test('throws before it is loaded, and is loaded only once', () => {
  const config = ClientConfiguration.getInstance()
  // Has to run before `load`: the storage is reached through `held`, which throws while `fac` is
  // undefined.
  expect(() => config.getToken()).toThrow('before it was loaded')
  config.load(storage, bases, {appname: 'Velunora', language: 'fr'}, () => {})
  // Returns at once, since `initilized` is already true. The bases are copied here because `toBe`
  // compares identity: equal contents in a new object would still reveal a second load.
  config.load(storage, {...bases}, {appname: 'Quorisant'}, () => {})
  expect(config.getProxy()).toBe(bases)
  expect(config.getConfigs()).toEqual({appname: 'Velunora', language: 'fr'})
})

test('a change doesn’t alter the record that other code already holds', () => {
  const config = ClientConfiguration.getInstance()
  // Keeps the reference itself, not a copy, so an assignment into the old record would show up in
  // `before`.
  const before = config.getConfigs()
  config.setConfigs({language: 'en'})
  expect(before).toEqual({appname: 'Velunora', language: 'fr'})
  expect(config.getConfigs()).toEqual({appname: 'Velunora', language: 'en'})
})
