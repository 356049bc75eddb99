/*
 * Opens the app while the profile request fails with status 500, and visits two screens that
 * depend on it. The retry must replace the lacking row, and after recovery one press must bring
 * the row back.
 */
import {openApp, until} from '#/app/testing/renderInApp'
import {press, see, shown} from '#/app/testing/screenOnTop'

test.each([
  ['Settings', 'password'],
  ['SearchFilter', 'criteria_advance'],
] as const)('%s says when the own profile did not come, and is whole after another try', async (route, lacking) => {
  const app = await openApp({
    as: 'amina',
    prepare: service => service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 500}),
  })
  await until(() => app.route() === 'Search')
  await app.navigate(route)
  await app.atRest()
  await see('re_check')
  expect(shown(lacking)).toEqual([])
  app.service.recover()
  await press('re_check')
  await see(lacking)
  expect(shown('re_check')).toEqual([])
})
