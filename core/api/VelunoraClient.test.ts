/*
 * Checks when the facade comes into being and how often it connects. It needs a fresh module
 * state, because instance and configuration are shared statics.
 */
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'
import {VelunoraClient} from './VelunoraClient'

test('the facade can’t be used before the configuration is loaded; then it connects in real time once', () => {
  const connect = jest.fn(async () => undefined)
  VelunoraClient.registerXmppConnect(connect)
  expect(() => VelunoraClient.getInstance()).toThrow('before it was loaded')
  expect(connect).not.toHaveBeenCalled()

  // Empty addresses will do, since no request is sent. Loading the configuration is what lets the
  // next `getInstance` succeed.
  const bases = {v2: '', v3: '', v3k8s: '', v4: '', mobilePayment: ''}
  ClientConfiguration.getInstance().load(
    orderedStore(async () => memoryShelf()),
    bases,
    undefined,
    () => {},
  )
  const facade = VelunoraClient.getInstance()
  expect(VelunoraClient.getInstance()).toBe(facade)
  expect(connect).toHaveBeenCalledTimes(1)
})
