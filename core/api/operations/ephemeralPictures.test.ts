/*
 * Checks the requests for photos that can be viewed once, and follows one photo from its sender to
 * the partner's screenshot. The members change within that test: Amina sends, then Karim signs in
 * on the same client to view and report.
 */
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

/**
 * The photo is sent from Amina to Karim in this thread, so the three ids have to belong together
 * in the test service.
 */
const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]

// The middle value follows the operation's `failure` function: "data" for `errorAsData`,
// "rejection" for `plainRejection`.
testOperations(given, 'karim', [
  [
    `POST /extra/ephemeralPicReport?appversion=2.1.0 parts no-store id_from=${KARIM}&id_to=${AMINA}&id_thread=${THREAD}&id_ephemeral=5`,
    'data',
    client => client.reportPicture({id_from: KARIM, id_to: AMINA, id_thread: THREAD, id_ephemeral: '5'}),
  ],
  ['GET /extra/ephemeralCanSend?appversion=2.1.0 json no-store', 'rejection', client => client.getEphemeralCanSend()],
])

test('a photo can be viewed once, and its sender is notified of a screenshot', async () => {
  const {client, service} = given
  // Every possible byte, and more bytes than are converted at once.
  const bytes = Buffer.from(Array.from({length: 20_000}, (_, index) => index % 256)).toString('base64')
  // The 20,000 bytes are converted in three steps of 8192, 8192 and 3616, so a mistake at a
  // boundary would show.
  const photo = {uri: `data:image/png;base64,${bytes}`, name: 'photo.png', type: 'image/png'}
  await given.signIn('amina')
  const {options} = await successOf(client.sendMessage(THREAD, KARIM, '', {ephemeral: photo, ephemeral_delay: 5}))
  const id = options!.ephemeral!

  await given.signIn('karim')
  expect(await client.getEphemeralPicture(id)).toBe(`data:image/png;base64,${bytes}`)
  expect(lastRequest(service)).toBe(`GET /main/ephemeral/${id}?type=big&appversion=2.1.0 json no-store`)
  // The first view has used up the photo, so the same call now fails.
  await expect(client.getEphemeralPicture(id)).rejects.toMatchObject({response: {status: 404}})

  // Rounded down like the time in the request. Otherwise 10.7 here would be later than the 10 that
  // is sent in the same second.
  const before = Math.floor(Date.now() / 1000)
  await successOf(client.takenScreenshot(id))
  const [, time] = lastRequest(service).match(
    new RegExp(
      `^POST /main/ephemeral-screenshot.json\\?appversion=2.1.0 parts no-store screen_timestamp=(\\d+)&uuid=${id}$`,
    ),
  )!
  expect(Number(time)).toBeGreaterThanOrEqual(before)
  expect(service.world.conversations.carrierOf('ephemeral', id)?.message.options).toMatchObject({ephemeral_captured: 1})
})

test('a closed service returns no photo', async () => {
  await given.signIn('karim')
  given.service.failNext('GET /api/ephemeral/{{id}}', {status: 503})
  await expect(given.client.getEphemeralPicture('5')).rejects.toThrow()
})
