/*
 * Sends one face photo and then none, and checks the form that arrives and the member's state in
 * the service.
 */
import {lastRequest} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

test('a face is verified with the photos that were taken', async () => {
  const {client, service} = given
  const amina = await given.signIn('amina')
  // Starts as false, so that the true below shows an effect of the request.
  amina.faceVerified = false
  const portrait = await fetch(`${service.url}/photos/amina-1.jpg`)
  const uri = `data:image/jpeg;base64,${Buffer.from(await portrait.arrayBuffer()).toString('base64')}`
  // The null is dropped, which leaves a single `files` part.
  expect(await client.postLiveless({files: [null, {uri, name: 'face.jpg'}], isBlink: true})).toHaveProperty('success')
  expect(lastRequest(service)).toBe(
    'POST /extra/face-verify?appversion=2.1.0 parts no-store files=<face.jpg image/jpeg>&is_blink=1',
  )
  expect(amina.faceVerified).toBe(true)
  expect(await client.postLiveless({files: []})).toMatchObject({errors: [{message: 'face_not_detected'}]})
  // Without photos the request is still sent, and the missing `isBlink` becomes 0.
  expect(lastRequest(service)).toMatch(/ no-store is_blink=0$/)
})
