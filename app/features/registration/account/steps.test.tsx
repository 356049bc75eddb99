/*
 * Walks through the sign-up questions before the last step, each test opening the app at the step
 * it needs. Faults and held requests of the simulated service create the moments that are hard to
 * reach by hand, such as a press during a check or an answer that arrives after the input has
 * changed. The position and the permission of the phone are simulated too. Results are read from
 * the route, the form and the texts on the screen.
 */
import {fireEvent, screen} from '@testing-library/react'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {allOf, isDisabled, press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'
import {fillForm} from '#/core/store/actions/forms'
import {controls as position} from '#/platform/location'
import {controls as permission} from '#/platform/permissions'

const VPN = 'GET /api/v4/checkvpn'
const NAME = 'POST /api/v4/verify/username'
const NEARBY = 'GET /api/v4/atlas/location'

test('a press during the check of the connection takes effect when the check has ended', async () => {
  const app = await openApp()
  // The request is held before the navigation, because the step starts the check when it opens.
  const held = app.service.hold(VPN)
  await app.navigate('EntityForm')
  await see('a_man')
  expect(shown('continue')).toEqual([])
  await press('a_man')
  await press('continue')
  await held.arrived
  // The press has been made, but the route must not change until the check is released.
  expect(app.route()).toBe('EntityForm')
  held.release()
  await until(() => app.route() === 'AddFirstnameSpecial')
})

test('a visitor with a VPN can’t sign up', async () => {
  const app = await openApp({prepare: service => service.failAlways(VPN, {body: {CONTENT: {fraud: true}}})})
  await app.navigate('EntityForm')
  await until(() => app.route() === 'VPN')
})

// The request is dropped on every attempt, so no verdict ever arrives. Only a reported fraud may
// stop the visitor, not a missing answer.
test('a failed check of the connection doesn’t prevent a sign-up', async () => {
  allowCutLine()
  const app = await openApp({prepare: service => service.failAlways(VPN, {drop: 'request'}), at: ['EntityForm']})
  await press('a_man')
  await press('continue')
  await until(() => app.route() === 'AddFirstnameSpecial')
})

test('only a name that the service has accepted leads to the next step', async () => {
  const app = await openApp({at: ['AddFirstnameSpecial']})
  // The first two names are refused on the phone. "Ines2" passes those checks and is refused by
  // the service, so it counts as a request.
  for (const [name, refusal] of [
    ['  ', 'error_firstname_can_not_be_empty'],
    ['Inès', 'pseudo_can_not_include_special_character'],
    ['Ines2', 'error_pseudo_alphanumeric'],
  ] as const) {
    await type('input-username', name)
    await press('continue')
    await until(() => app.state.showMessage.message === refusal || shown(refusal).length)
  }

  const held = app.service.hold(NAME)
  await type('input-username', 'Ines')
  await press('continue')
  await held.arrived
  // Changed while "Ines" is still being checked. The acceptance of "Ines" must not let "Inesse"
  // through.
  await type('input-username', 'Inesse')
  held.release()
  await see('continue')
  expect(app.route()).toBe('AddFirstnameSpecial')

  await type('input-username', 'Ines')
  await press('continue')
  await until(() => app.route() === 'BirthdayForm')
  // One request for "Ines2" and one for "Ines". The second submit of "Ines" uses the remembered
  // acceptance.
  expect(app.service.requestsTo(NAME)).toHaveLength(2)
})

test('the age must be from 18 to 99, and future years are not offered', async () => {
  const app = await openApp({at: ['BirthdayForm']})
  const year = new Date().getFullYear()
  // Waits for the preset date. As it is 1 January, the birthday has been reached on any day of the
  // current year, and the age is exactly the difference of the years.
  await until(() => app.state.form.signup?.values.birthday === '1990-01-01')
  expect(screen.queryByText(String(year + 1))).toBeNull()
  // Refused and accepted ages alternate, so the button has to change each time and a state left
  // from the previous age can't satisfy the wait.
  for (const [age, isRefused] of [
    [17, true],
    [18, false],
    [100, true],
    [99, false],
  ] as const) {
    await press(String(year - age))
    await until(() => isDisabled(shown('continue')[0]) === isRefused)
  }
})

test('origins that failed to load can be requested again', async () => {
  const app = await openApp({
    prepare: service => service.failAlways('GET /api/v4/geonames/origins', {status: 500}),
    at: ['OriginForm'],
  })
  await see('re_check')
  app.service.recover()
  await press('re_check')
  await see('most_popular_origins')
})

// The outcome depends on the button, not on the permission: "continue" falls back to choosing a
// country, while "geolocate_me" reports that there is no position.
test.each([
  ['blocked', 'continue', 'CountryForm'],
  ['blocked', 'geolocate_me', 'toast'],
  ['granted', 'continue', 'CountryForm'],
  ['granted', 'geolocate_me', 'toast'],
] as const)(
  'without a position and with the permission %s, the button "%s" leads to: %s',
  async (grant, button, outcome) => {
    permission.are('location', grant)
    position.isUnknown()
    const app = await openApp({at: ['FromForm']})
    await press(button)
    await (outcome === 'toast' ? see('geolocation_unavailable') : until(() => app.route() === outcome))
  },
)

// Uses two positions, the first giving Paris and the second Lyon, so that a leftover of the first
// search can be told apart from a result of the second.
test('a town from an earlier search is not selected, and a failed search can be repeated', async () => {
  permission.willAnswer('location', 'granted')
  position.is(48.857, 2.352)
  const app = await openApp({at: ['FromForm']})
  await press('continue')
  await see('we_need_access_to_your_location')
  await press('continue')
  await press('Paris')
  const paris = app.state.form.signup?.values.city
  // The back button clears the city, which is why its value is saved first and put back below.
  await pressLabel('icon-back')

  // After a swipe back the town is still in the form.
  app.dispatch(fillForm('signup', {city: paris}))
  position.is(45.764, 4.836)
  const held = app.service.hold(NEARBY)
  await press('geolocate_me')
  await until(() => app.route() === 'CityForm')
  // The second search is now under way without an answer. Neither the old list nor the old choice
  // may be offered in the meantime.
  await held.arrived
  expect(shown('Paris')).toEqual([])
  expect(isDisabled(shown('continue')[0])).toBe(true)
  held.release()
  await see('Lyon')
  // Lyon is listed, but the form still holds the id of Paris, which isn't in this list.
  expect(isDisabled(shown('continue')[0])).toBe(true)

  await pressLabel('icon-back')
  app.service.failNext(NEARBY, {status: 500})
  await press('geolocate_me')
  await press('re_check')
  await see('Lyon')
  fireEvent.click(allOf('radio')[0]!)
  await until(() => !isDisabled(shown('continue')[0]))
})

test('with an invalid postal code, or one without a town, the member stays on the step', async () => {
  const app = await openApp()
  // The search sends the country together with the code, and this test skips the step that would
  // set it.
  app.dispatch(fillForm('signup', {country: 'FR'}))
  await app.navigate('ZipcodeForm')
  // "7" fails the check on the phone. "ZZZZZ" passes it and is refused only after the search.
  for (const [code, refusal] of [
    ['7', 'zipcode_is_invalid'],
    ['ZZZZZ', 'zipcode_not_exist'],
  ] as const) {
    await type('postal_code', code)
    await press('continue')
    await see(refusal)
  }
  expect(app.route()).toBe('ZipcodeForm')
})
