/*
 * Checks the blur radius on iOS and Android, and the two cases that give 0.
 */
import {device} from '#/platform/device'
import {blurRadiusOf} from './AvatarProfile'

test.each([
  ['ios', true, {state: 'DEFAULT'}, 36],
  ['android', true, {state: 'APPROVED'}, 22],
  ['ios', true, {state: 'DEFAULT', is_blur: true}, 0],
  ['ios', false, {state: 'DEFAULT'}, 0],
] as const)("on %s a private photo, one's own: %s, %j, is blurred by %d", (os, isMyProfil, mainPhoto, radius) => {
  // The radius is chosen at each call, so replacing `os` after the import works.
  jest.replaceProperty(device, 'os', os)
  expect(blurRadiusOf({profile: {photoPrivate: true}, mainPhoto, isMyProfil})).toBe(radius)
})
