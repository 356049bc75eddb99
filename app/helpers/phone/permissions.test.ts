/*
 * Puts the simulated permission into a state, then checks which callback runs or which location
 * comes back.
 */
import {controls as place} from '#/platform/location'
import {controls, type Grant} from '#/platform/permissions'
import {myLocation, tryWithPermission} from './permissions'

async function outcome() {
  const called: string[] = []
  await tryWithPermission(
    'microphone',
    () => called.push('granted'),
    () => called.push('denied'),
  )
  return called
}

// The prepared answer is "granted", so a prompt would turn the blocked case into "granted". The
// result "denied" therefore shows that the member wasn't asked.
test.each<[Grant, string]>([
  ['granted', 'granted'],
  ['limited', 'granted'],
  ['blocked', 'denied'],
  ['unavailable', 'denied'],
])('a permission that is %s counts as %s, without a prompt', async (grant, expected) => {
  controls.willAnswer('microphone', 'granted')
  controls.are('microphone', grant)
  expect(await outcome()).toEqual([expected])
})

test.each<[Grant, string]>([
  ['granted', 'granted'],
  ['blocked', 'denied'],
])('a member who was not asked yet is asked, and answers: %s', async (answer, expected) => {
  controls.willAnswer('microphone', answer)
  expect(await outcome()).toEqual([expected])
})

test('the location is returned if it is permitted and available', async () => {
  place.is(48.85, 2.35)
  // This only prepares an answer to a prompt. The next call still gives null because myLocation
  // checks the permission without requesting it.
  controls.willAnswer('location', 'granted')
  expect(await myLocation()).toBeNull()
  controls.are('location', 'granted')
  expect(await myLocation()).toMatchObject({coords: {latitude: 48.85, longitude: 2.35}})
  place.isUnknown()
  expect(await myLocation()).toBeNull()
})
