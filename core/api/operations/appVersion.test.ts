import {testService} from '#/core/api/testing/testService'

const given = testService()

const closed = {errors: [{message: 'message_maintenance', code: 503}]}

test.each([
  ['open', {}, {MAINTENANCE: false}],
  ['closed', {body: {CONTENT: {MAINTENANCE: true}}}, closed],
  ['silent about it', {body: {}}, closed],
  ['closed altogether', {status: 503}, closed],
  ['absent-minded', {status: 204}, ''],
])('the service is %s', async (_, fault, expected) => {
  given.service.failNext('GET /api/v4/check-maintenance', fault)
  expect(await given.client.checkMaintenance()).toEqual(expected)
})

test('an unreachable service is not one under maintenance', async () => {
  given.service.failNext('GET /api/v4/check-maintenance', {drop: 'request'})
  await expect(given.client.checkMaintenance()).rejects.toThrow('Network Error')
})
