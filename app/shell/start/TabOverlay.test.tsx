/*
 * Holds back the reply to the profile request, so that the overlay can be observed while the
 * request is under way, first on the tab and then on a screen opened from it.
 */
import {screen} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {getMyProfile} from '#/core/store/actions/myProfile'

const isDimmed = () => screen.queryAllByRole('progressbar', {name: 'Chargement'}).length > 0

test('a slow own profile dims “Mon profil”, and no screen that is opened from there', async () => {
  const app = await openApp({as: 'amina', at: ['MyAccount']})
  async function reload() {
    // Earlier requests must end first, or the held one might not count as a new start.
    await app.atRest()
    const answer = app.service.hold('GET /api/v4/profile/{{uuid}}')
    app.dispatch(getMyProfile(app.service.member('amina').id))
    await answer.arrived
    return answer
  }

  const first = await reload()
  expect(isDimmed()).toBe(true)
  first.release()
  await until(() => !isDimmed())

  const second = await reload()
  expect(isDimmed()).toBe(true)
  await app.navigate('BlurPhoto')
  expect(isDimmed()).toBe(false)
  second.release()

  // This request starts while the editor is open, so it must not dim anything.
  await reload()
  expect(isDimmed()).toBe(false)
})
