/*
 * Checks what is reported about the advertisement behind a sign-up. Host exposes the hook's
 * function, so each case can call it once before the sign-in and once after it, and compare the
 * analytics event and the campaign logs.
 */
import {act} from '@testing-library/react'
import {LogService} from '#/app/config/LogService'
import {renderWithStore} from '#/app/testing/renderWithStore'

import {Utilisateur} from '#/core/model/member'
import {getSigninSuccess} from '#/core/store/actions/session'
import {getRegistrationSuccess} from '#/core/store/actions/signUp'
import {device} from '#/platform/device'
import {controls} from '#/platform/vendors/attribution'
import {useSignupTracking} from './useSignupTracking'

const logged = {
  'iad-campaign-id': '42',
  'iad-campaign-name': 'Spring',
  'iad-creative-id': '3',
  'iad-creative-name': 'Moon',
}

let track = async () => {}
function Host() {
  track = useSignupTracking().trackingOtherLib
  return null
}

// "Spring (42)" splits into a name and a number. "Spring" has no number and gives no log, and
// neither does Android.
test.each([
  ['ios', 'Spring (42)', 1],
  ['ios', 'Spring', 0],
  ['ios', undefined, 0],
  ['android', 'Spring (42)', 0],
] as const)('a sign-up on %s through the campaign "%s" sends %i campaign logs', async (os, campaign, logs) => {
  jest.replaceProperty(device, 'os', os)
  const report = jest.spyOn(LogService, 'sendLogConfirmRegisterEvent').mockReset()
  // "Women" has no number, so the ad group must be missing from the log, while "Moon (3)" supplies
  // the creative fields.
  controls.finds({campaign, adgroup: 'Women', creative: 'Moon (3)'})
  const {store, sent} = renderWithStore(<Host />, getRegistrationSuccess({uuid: 7, entity: 2}))
  await track()
  expect(report).not.toHaveBeenCalled()

  act(() => void store.dispatch(getSigninSuccess(new Utilisateur({uuid: 7}))))
  // Drops earlier requests, so that the expected count covers only the second call.
  sent.length = 0
  await track()
  expect(report.mock.calls).toEqual([[campaign, 7, 2]])
  expect(sent).toMatchObject(Array(logs).fill({data: {uuid: 7, data: logged}}))
  expect(JSON.stringify(sent)).not.toContain('adgroup')
})
