/*
 * Runs the filter editor inside the whole app against a test service, and checks what the service
 * holds after the member's presses. The cases cover switching off a filter without countries,
 * confirming an empty selection, the reset, and a member without photos. Each one changes the
 * service's member before the app opens, so the screen loads those values as saved ones.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {press} from '#/app/testing/editorSteps'
import {openApp, until} from '#/app/testing/renderInApp'

/**
 * Fields in saved replace the member's own at the top level. The member is returned too, so that a
 * test can read the saved result from it.
 */
async function openDesires(saved: object) {
  const app = await openApp({
    as: 'amina',
    at: ['EditMyDesires'],
    prepare: service => Object.assign(service.member('amina'), saved),
  })
  await app.atRest()
  return Object.assign(app, {amina: app.service.member('amina')})
}

test('a country filter that is on without a country can be switched off', async () => {
  const {amina, service} = await openDesires({countryFilter: {enable: true, countries: []}})
  // With no country chosen, this press switches the filter off and also opens the explanation.
  fireEvent.click(await screen.findByLabelText(getDico('country_filter')))
  await screen.findByText(getDico('description_1_country_filter'))
  // More than one control can have this label. The last in the document is taken as the dialog's.
  fireEvent.click(screen.getAllByLabelText('close').at(-1)!)
  await press('validate')
  await until(() => !amina.countryFilter.enable)
  // The ages weren't touched, so saving must not send them.
  expect(service.requestsTo('POST /api/v3/ageFilter')).toEqual([])
})

test('the list of countries can only be confirmed with a selection', async () => {
  await openDesires({countryFilter: {enable: false, countries: []}})
  fireEvent.click(await screen.findByLabelText(getDico('country_filter')))
  await press('my_account_select_countries')
  await screen.findByText(getDico('all_countries'))
  await press('validate')
  await screen.findByText(getDico('please_select_one_option_to_validate'))
})

test('the reset turns off all three filters', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['EditMyDesires'],
    prepare(service) {
      const member = service.member('amina')
      // Assigned separately, because assigning a new preferences object to the member would drop
      // its other preferences.
      Object.assign(member.preferences, {only_pict: 1})
      Object.assign(member, {
        ageFilter: {enable: true, from: 25, to: 40},
        countryFilter: {enable: true, countries: ['FR']},
      })
    },
  })
  // The ages are drawn only while their filter is on, so this waits for the saved filters to
  // appear.
  await screen.findByText('40')
  await app.atRest()
  // Switched off on the screen, but not saved.
  for (const filter of ['age_filter', 'country_filter']) fireEvent.click(screen.getByLabelText(getDico(filter)))
  await press('my_account_reset')
  const amina = app.service.member('amina')
  await until(() => !amina.preferences.only_pict && !amina.ageFilter.enable && !amina.countryFilter.enable)
  // Besides switching off, the reset widens the ages to the full range and empties the countries.
  expect(amina).toMatchObject({ageFilter: {from: 18, to: 99}, countryFilter: {countries: []}})
})

test('a member who still has to add a photo is asked for it, and can’t change a filter', async () => {
  const app = await openApp({
    as: 'youssef',
    at: ['EditMyDesires'],
    prepare: service => Object.assign(service.member('youssef'), {photos: []}),
  })
  await app.atRest()
  const toggle = await screen.findByLabelText(getDico('age_filter'))
  fireEvent.click(toggle)
  await until(() => app.route() === 'BlurPhoto')
  // The press led to the photo editor in place of the switch, which must still be off.
  expect(toggle.getAttribute('aria-checked')).toBe('false')
})
