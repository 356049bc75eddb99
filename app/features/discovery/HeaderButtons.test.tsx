/*
 * Checks how the rocket looks with a loaded profile, and again after the profile has been cleared
 * from the store, for members with different boosts.
 */
import {act, screen} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {getMyProfile, resetMyProfile} from '#/core/store/actions/myProfile'
import {HeaderButtons} from './HeaderButtons'

function rocket() {
  const button = screen.getByLabelText('boost-button')
  // An empty opacity counts as 1, because `Number('')` would be 0 and the button would pass for
  // dim.
  const isDim = Number(getComputedStyle(button).opacity || 1) < 1
  return {isDisabled: button.getAttribute('aria-disabled') === 'true', isDim}
}

test.each([
  ['with boosts to start', {boosts: 1}, {isDisabled: true, isDim: true}],
  ['without boosts', {boosts: 0}, {isDisabled: false, isDim: false}],
  ['who is boosted', {boosts: 1, boostUntil: Date.now() + 600_000}, {isDisabled: true, isDim: false}],
])('the rocket of a member %s is never dim before the profile has loaded', async (_, member, loaded) => {
  const app = await renderInApp(<HeaderButtons />, {
    as: 'youssef',
    prepare: service => Object.assign(service.member('youssef'), member),
  })
  expect(rocket()).toEqual(loaded)
  act(() => void app.dispatch(resetMyProfile()))
  // Without a profile the rocket is disabled but not dim, whatever it looked like before.
  expect(rocket()).toEqual({isDisabled: true, isDim: false})
  act(() => void app.dispatch(getMyProfile(app.service.member('youssef').id)))
  await until(() => app.state.monprofil.monprofil.uuid)
})
