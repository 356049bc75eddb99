/*
 * Checks how a member suspends or deletes an account and how preferences are read and changed,
 * against the simulated service. Besides the results, the tests look at the last request, the
 * state of the member at the service and the one preference that is copied to the device. Table
 * rows cover the simple calls, and separate tests cover those that depend on an earlier step.
 */
import {isFailure} from '#/core/api/outcome'
import {successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

/**
 * A function, because the log grows during a test and the last entry has to be looked up anew each
 * time.
 */
const sent = () => given.service.requests.at(-1)

test('a member suspends the account', async () => {
  const amina = await given.signIn('amina')
  expect(await given.client.suspendMyAccount()).toHaveProperty('success')
  // The body is empty, yet the request still declares a form.
  expect(sent()).toMatchObject({headers: {'content-type': 'application/x-www-form-urlencoded'}, body: ''})
  expect(amina.closed).toBe('suspended')
})

test('a link in an e-mail deletes the account, and reports the same when it is followed twice', async () => {
  const amina = given.service.member('amina')
  const secret = given.service.world.offerReset(amina)
  expect(await given.client.getUnregister(amina.id, secret)).toHaveProperty('success')
  expect(sent()?.address).toBe(`/main/email/unregister/${amina.id}/${secret}?appversion=2.1.0`)
  // The service refuses the second attempt, but the caller gets a success marked with
  // `unregistered`. A wrong secret, below, remains a failure.
  expect(await given.client.getUnregister(amina.id, secret)).toEqual({
    unregistered: true,
    success: {message: 'user_already_unsubscribe'},
  })
  expect(await given.client.getUnregister(amina.id, 'another')).toEqual({errors: [{message: 'invalid_token'}]})
})

// Each row gives the expected request, how the call reports a failure, and the call itself.
// Reading rejects, while both kinds of change resolve to error data.
testOperations(given, 'amina', [
  ['GET /core/preferences?appversion=2.1.0 json', 'rejection', client => client.getMyProfilePreferecnes()],
  [
    'PUT /core/preferences?appversion=2.1.0 form only_pict=true&push_online_visit=0',
    'data',
    client => client.postMyProfilePreferences({onlyPict: true, pushOnlineVisit: 0}),
  ],
  ['PUT /core/preferences?appversion=2.1.0 form language_code=de', 'data', client => client.updateUserLanguage('de')],
])

test('a change to one preference sends all of them', async () => {
  await given.signIn('amina')
  const preferences = await given.client.getMyProfilePreferecnes()
  expect(preferences).toMatchObject({pushOnlineMessage: true, onlyPict: false})
  // Reading the preferences is enough to store this one on the device.
  expect(await given.storage.getItem('pushOnlineMessage')).toBe('true')

  const reply = await successOf(given.client.postMyProfilePreferences({...preferences, pushOnlineMessage: false}))
  // One pair for each of the 17 preferences, although only one was changed.
  expect(given.service.requests.at(-1)?.body.split('&')).toHaveLength(17)
  expect(reply.CONTENT.params).toEqual({...preferences, pushOnlineMessage: false})
  expect(reply.success).toEqual({message: 'settings_updated'})
  expect(await given.storage.getItem('pushOnlineMessage')).toBe('false')
  expect(given.service.member('amina').preferences.push_online_message).toBe(false)
})

// Empty `params` lack the field that serves as proof of a usable reply. The same error reaches the
// caller as a rejection when reading and as failure data when writing.
test('a reply without the preferences is a failure', async () => {
  await given.signIn('amina')
  given.service.failNext('GET /api/v4/preferences', {body: {CONTENT: {params: {}}}})
  await expect(given.client.getMyProfilePreferecnes()).rejects.toThrow('no preferences')
  given.service.failNext('PUT /api/v4/preferences', {body: {CONTENT: {params: {}}}})
  expect(isFailure(await given.client.postMyProfilePreferences({onlyPict: true}))).toBe(true)
})
