/*
 * Runs the face check in the whole app with simulated permissions and a simulated camera. One test
 * takes the detour through the settings, the other lets the photo fail.
 */
import {screen} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {pressLabel} from '#/app/testing/screenOnTop'
import {permissions, controls as system} from '#/platform/permissions'
import {controls as camera} from '#/platform/photos/FaceCamera'

// The spy on `openSettings` would otherwise stay in place for the next test.
afterEach(() => jest.restoreAllMocks())

test('without the camera permission the screen leads to the settings, and afterwards to the camera', async () => {
  system.are('camera', 'blocked')
  const openSettings = jest.spyOn(permissions, 'openSettings')
  await openApp({as: 'amina', at: ['VerificationLiveness']})
  await pressLabel('continue-button')
  await pressLabel('open-setting-button')
  await until(() => openSettings.mock.calls.length)
  // The same button is pressed again after the permission has changed, and limited access is
  // enough to reach the camera.
  system.are('camera', 'limited')
  await pressLabel('open-setting-button')
  await screen.findByText('Visage détecté')
})

test('a camera that fails to take a photo is reported, and nothing is sent', async () => {
  system.are('camera', 'granted')
  camera.failsToPhotograph(true)
  // Without eye readings the capture starts at once, so the test needs no blink.
  camera.sees('a face without eye readings')
  const app = await openApp({as: 'amina', at: ['VerificationLiveness']})
  await pressLabel('continue-button')
  await screen.findByText('Visage détecté')
  await pressLabel('continue-button')
  await screen.findByText('Une erreur est survenue. Veuillez réessayer.')
  // The photo fails before a request is built.
  expect(app.service.requestsTo('POST /api/v3/face-verify')).toEqual([])
})
