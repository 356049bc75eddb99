/*
 * Checks how the replies of the maintenance endpoint are read, by making the service answer the
 * next request in a chosen way.
 */
import {testService} from '#/core/api/testing/testService'

const given = testService()

const closed = {errors: [{message: 'message_maintenance', code: 503}]}

// '0' counts as open although it is a non-empty string, and silence counts as closed.
test.each([
  ['open', {}, {MAINTENANCE: false}],
  ['open in other words', {body: {CONTENT: {MAINTENANCE: '0'}}}, {MAINTENANCE: '0'}],
  ['closed', {body: {CONTENT: {MAINTENANCE: true}}}, closed],
  ['silent about it', {body: {}}, closed],
  ['closed altogether', {status: 503}, closed],
  ['answering without a body', {status: 204}, ''],
])('the service is %s', async (_, fault, expected) => {
  given.service.failNext('GET /api/v4/check-maintenance', fault)
  expect(await given.client.checkMaintenance()).toEqual(expected)
})

// A lost connection must reject, or being offline would look like maintenance.
test('a service that can’t be reached is not reported as closed for maintenance', async () => {
  given.service.failNext('GET /api/v4/check-maintenance', {drop: 'request'})
  await expect(given.client.checkMaintenance()).rejects.toThrow('Network Error')
})
