/*
 * Edits a member's account through the pages behind the account tab: the profile editor, the
 * contact filters and the questionnaire. The tests hold the service's own member object, so they
 * can prepare it before the app opens, change it behind the app's back, and read from it what was
 * saved. Saving takes a moment, so a check of the object follows a wait, either for the object
 * itself or for a page to close.
 */
import type {Page} from 'playwright-core'
import {getDico} from '#/app/i18n/getDico'
import {translator} from '#/app/i18n/translator'
import {setUpJourney, until} from './journey'

const journey = setUpJourney()
// `getDico` runs in the test as well as in the app. Without the same locale here, the looked-up
// texts wouldn't match the French page.
beforeAll(() => translator.setLocale('fr'))

/**
 * The same text can stand on several buttons, for example in a dialog and on the page under it.
 * The last one in document order is taken, where a plain locator would throw.
 */
const button = (page: Page, key: string) => page.getByRole('button', {name: getDico(key)}).last()
const press = (page: Page, key: string) => button(page, key).click()

async function fromMyAccount(page: Page, key: string) {
  await page.getByLabel('tab-my-account').click()
  await press(page, key)
}

test('first name, place and questions are edited while the profile reloads, and every change is saved', async () => {
  // `Object.assign` returns the service's own object, not a copy, so `member` shows later what the
  // app has saved. `says` starts empty so that its length proves that the answer arrived.
  const member = Object.assign(journey.service.member('amina'), {canRename: true, says: []})
  const page = await journey.open({as: 'amina'})
  await fromMyAccount(page, 'edit_my_profil')
  await button(page, 'description_edit_1_my_profile').waitFor()
  await journey.picture(page, 'editor-answers')

  await press(page, 'description_edit_1_my_profile')
  // The space makes this name invalid. The form has to stay open with its message, so that the
  // name can be corrected to `Mina`.
  await page.getByLabel('input-username').fill('Mina B')
  await journey.picture(page, 'editor-firstname')
  await press(page, 'to_register')
  await page.getByText(getDico('pseudo_can_not_include_special_character')).waitFor()
  await page.getByLabel('input-username').fill('Mina')
  await press(page, 'to_register')

  await press(page, 'i_live_in')
  await press(page, 'find_an_address')
  await page.getByLabel('option-FR').click()
  await press(page, 'continue')
  await page.getByLabel('postal_code').fill('38000')
  await press(page, 'continue')
  await page.getByRole('radio', {name: 'Grenoble'}).click()
  await journey.picture(page, 'editor-town')
  await press(page, 'to_register')

  await press(page, 'description_edit_10_my_profile')
  await page.getByRole('button', {expanded: false}).first().click()
  await page.getByText(getDico('add_your_answer')).first().click()
  await page.getByPlaceholder(getDico('write_your_answer_here')).fill('Un thé à la menthe, en famille.')
  await journey.picture(page, 'editor-answer')
  await page.getByRole('link').last().click()
  await journey.picture(page, 'editor-prohibited')
  await press(page, 'i_understand')
  // The notice must have left the page before the next press, which is meant for the form under
  // it.
  await button(page, 'i_understand').waitFor({state: 'detached'})
  await press(page, 'save')

  // Changed in the service alone, so the new date can reach the page only through the reload that
  // the push message causes. Once 03/02/1991 is there, the answer typed before must still be there
  // too. `attached` is enough, as the date needn't be in sight.
  member.birthday = '1991-02-03'
  await journey.online('amina')
  await page.evaluate(() => device.push.arrives({data: {notif_type: 'reset_profile'}}))
  await page.getByText('03/02/1991').waitFor({state: 'attached'})
  await page.getByText('Un thé à la menthe, en famille.').waitFor()
  await journey.picture(page, 'editor-questions')
  await press(page, 'save')

  await page.getByRole('tab', {name: getDico('my_criterias')}).click()
  await until(() => member.name === 'Mina' && member.town === 'Grenoble' && member.says.length)
  await journey.picture(page, 'editor-criteria')
  await press(page, 'her_size')
  await journey.picture(page, 'editor-heights')
  await page.getByLabel('icon-back').click()
  await press(page, 'insight')
  await page.getByText('Un thé à la menthe, en famille.').waitFor()
  await journey.picture(page, 'editor-preview')

  await press(page, 'age_filter_config')
  await page.getByRole('tab', {name: getDico('my_card')}).click()
  await page.getByRole('button', {name: /Grenoble/}).waitFor()
  await press(page, 'description_additional_6_profile_details')
  await journey.picture(page, 'editor-height')
  await page.getByLabel('icon-back').click()
  await press(page, 'description_edit_1_my_profile')
  await page.getByText(getDico('you_already_changed_it_once')).click()
  await journey.picture(page, 'editor-firstname-once')
  // Name, town and answer were each confirmed on a page of their own, but they reach the service
  // in a single PUT.
  expect(journey.service.requestsTo('PUT /api/v4/profile/{{uuid}}')).toHaveLength(1)
})

test('contact filters are set, and hide a member from the people whom they exclude', async () => {
  const sarah = journey.service.member('sarah')
  Object.assign(sarah, {ageFilter: {enable: false, from: 18, to: 99}, countryFilter: {enable: false, countries: []}})
  const page = await journey.open({as: 'sarah'})
  await fromMyAccount(page, 'my_desires')
  await page.getByRole('switch', {name: getDico('age_filter')}).click()
  await page.getByLabel('age-from').click()
  await journey.picture(page, 'desires-ages')
  await page.getByRole('radio', {name: '22'}).click()

  await page.getByRole('switch', {name: getDico('country_filter')}).click()
  await journey.picture(page, 'desires-description')
  await press(page, 'my_account_select_countries')
  await page.getByRole('checkbox').filter({hasText: 'Algérie'}).click()
  await journey.picture(page, 'desires-countries')
  await press(page, 'validate')
  await page.getByText(getDico('all_countries')).waitFor({state: 'detached'})
  await journey.picture(page, 'desires')
  // The `validate` pressed above confirmed just the choice of countries. The filters themselves
  // are stored by the one pressed at the end.
  expect(sarah.countryFilter.enable).toBe(false)

  // The feed shows one member at a time: the whole of it is asked for, in the name of a man who lives in France.
  const {requests} = journey.service
  // Requests up to here are Sarah's. Looking only at later ones finds the headers of his session,
  // with which the feed is then asked for.
  const seen = requests.length
  await journey.open({as: 'youssef'})
  const {headers} = await until(() =>
    requests.slice(seen).find(({endpoint}) => endpoint?.startsWith('GET /api/v4/users/')),
  )
  async function isOffered() {
    const query = `appversion=2.1.0&order=AROUNDME&start=0&size=100&timeStamp=${Date.now()}`
    const everybody = `${journey.service.environment().api.v4}/users/poolnolimit?${query}`
    const reply = await fetch(everybody, {headers: headers as Record<string, string>})
    return (await reply.text()).includes(`"uuid":${sarah.id}`)
  }
  // Shows that he could see her before. Without this, her absence at the end might have another
  // cause than the filters.
  expect(await isOffered()).toBe(true)

  await press(page, 'validate')
  await until(() => sarah.ageFilter.enable && sarah.countryFilter.enable)
  expect(sarah).toMatchObject({ageFilter: {from: 22, to: 99}, countryFilter: {countries: ['DZ']}})
  // Her country filter now admits `DZ` alone, and he lives in France, which is enough to exclude
  // him whatever his age.
  expect(await isOffered()).toBe(false)
})

test('the account tab asks for what the profile lacks, and each page of the questionnaire is saved', async () => {
  const amina = Object.assign(journey.service.member('amina'), {wasEncouraged: false})
  Object.assign(amina.me, {readyMarry: 99, body: [1], job: [3], character_traits: [1], interests: [1]})
  // These are the three fields that the questionnaire then asks for, one page each. Those set
  // above count as answered and bring no page of their own.
  for (const field of ['hobbies', 'languages', 'smoke']) delete amina.me[field]
  const page = await journey.open({as: 'amina', hasPrompts: true, size: {width: 360, height: 640}})
  await page.getByLabel('tab-my-account').click()
  await page.getByRole('button', {name: getDico('fill'), exact: true}).click()

  await page.getByText('Tennis', {exact: true}).click()
  await journey.picture(page, 'questionnaire-sports')
  await press(page, 'next')
  await page.getByText(getDico('most_popular_languages')).waitFor()
  await press(page, 'keep_it_for_myself')
  await page.getByRole('radio', {name: getDico('i_do_not_smoke')}).click()
  await press(page, 'to_register')
  // The last page closes after its answer is saved, so the member is read after that.
  await page.getByText(getDico('my_relationship_with_tobacco')).waitFor({state: 'detached'})
  // Keeping the languages to herself is stored as the value 999, not as an empty list. Likewise
  // `smoke: 0` is an answer, unlike the deleted field.
  expect(amina.me).toMatchObject({hobbies: [expect.any(Number)], languages: [999], smoke: 0})
})
