/*
 * Opens the screens where a member edits the profile, the first name and the contact filters, and
 * saves a page of the questionnaire. Most texts are looked up with getDico by their key, so new
 * wording doesn't break the tests.
 */
import {goTo, phone, press, see, signIn, until} from '../phone'

test('the profile editor, its preview, the first name and the contact filters are drawn', async () => {
  const {getDico} = await import('#/app/i18n/getDico')
  phone.service.member('amina').ageFilter = {enable: true, from: 25, to: 40}
  await signIn('amina')
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  await goTo('EditMyProfile')
  await press(getDico('i_live_in'))
  await see(getDico('geolocate_me'))
  await press('icon-back')
  await press(getDico('my_criterias'))
  await see(getDico('i_look_for'))
  await press(getDico('insight'))
  await see(getDico('biography'))
  await goTo('ChangeFirstname')
  await see(getDico('my_name_is'))
  await goTo('EditMyDesires')
  await press('age-from')
  // The stored range starts at 25, so seeing 26 shows that the press has opened the list of ages.
  await see('26')
})

test('the questionnaire is drawn, and saves its page', async () => {
  const {getDico} = await import('#/app/i18n/getDico')
  const {addModalQueue} = await import('#/core/store/actions')
  // Object.assign returns the member itself, so amina.me shows at the end what the service has
  // saved.
  const amina = Object.assign(phone.service.member('amina'), {me: {}})
  await signIn('amina')
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  phone.store.dispatch(addModalQueue('evolve'))
  await press(getDico('fill'))
  await press(getDico('keep_it_for_myself'))
  await see(getDico('my_build_is'))
  expect(amina.me).toMatchObject({readyMarry: expect.anything()})
})
