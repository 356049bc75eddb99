/*
 * Follows the way from the account tab to blurred photos, and opens the face check with the camera
 * permission's answer replaced. The first walk ends by reading the member in the service, so it
 * proves that the choice was saved and not just shown.
 */
import {goTo, phone, press, see, signIn, until} from '../phone'

test('the account tab leads to the photos, which are blurred after three confirmations', async () => {
  await signIn('sarah')
  await goTo('MyAccount')
  await see('Je m’abonne')
  await press('avatar-camera')
  await press('Flouter mes photos')
  await press('Valider')
  // All three conditions are ticked, one after the other, before the second press on the button
  // that confirms.
  for (const condition of [/moins visible/, /moins de réponses/, /je réduis mes chances/]) await press(condition)
  await press('Valider')
  await until(() => phone.route() === 'MyAccount')
  expect(phone.service.member('sarah').photosPrivate).toBe(true)
})

test('the face check draws the camera', async () => {
  const {permissions} = await import('#/platform/permissions')
  // Permission checks answer "granted" without asking a system, so that the walk gets as far as
  // the camera.
  const check = jest.spyOn(permissions, 'check').mockResolvedValue('granted')
  await signIn('amina')
  await goTo('VerificationLiveness')
  await press('continue-button')
  await see('Aucun visage détecté')
  check.mockRestore()
})
