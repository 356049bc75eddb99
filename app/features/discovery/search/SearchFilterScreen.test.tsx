/*
 * Opens the app at the search screen as a given member and checks what is on screen, what the
 * store holds and which requests reached the test service. `openCriteria` starts on the criteria
 * tab, and `openSaved` builds on it by storing one search for karim and opening the saved tab. The
 * members differ in gender and in what they may use, so the choice of member decides which
 * wording, criteria and pages a test meets. Changes are awaited with `until` or a `find` query,
 * because requests and store updates finish after the press that starts them.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {allowTrouble, openApp, type Start, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import {LengthUnit} from '#/core/config/constants'
import {controls as location} from '#/platform/location'
import {controls as permissions} from '#/platform/permissions'
import {getHeight} from './chipText'

/**
 * Gives the chip texts in the order in which they are rendered. `queryAll` returns an empty list
 * when there is no chip, so a test can also expect `[]`.
 */
const chips = () => screen.queryAllByLabelText('save-search-item').map(chip => chip.textContent)

/**
 * `prepare` receives the test service, where a test can seed a member's data or make an endpoint
 * fail.
 */
async function openCriteria(as: string, prepare?: Start['prepare']) {
  const app = await openApp({as, prepare, at: ['SearchFilter']})
  await app.atRest()
  return app
}

/**
 * Replaces karim's saved searches by a single one. The parameters are strings under the names that
 * the service uses, such as `minAge` and `picture`, not those of the form. `saved()` looks the
 * search up again at each call, so it shows what the service holds after an update.
 */
async function openSaved(parameters: Record<string, string>) {
  const app = await openCriteria('karim', service => {
    service.member('karim').searches = [{time: '1', title: 'Près de moi', parameters}]
  })
  await pressText('Recherches enregistrées')
  await screen.findByText('Près de moi')
  return Object.assign(app, {saved: () => app.service.member('karim').searches[0]!})
}

test('renaming a search keeps all its criteria, even those that the app doesn’t know', async () => {
  // `[05]` isn't valid JSON because of its leading zero, so this value comes back unchanged only
  // if renaming doesn't depend on parsing it.
  const parameters = {country: 'FR', region: '[05]', status: '77', minAge: '25', distance: '50'}
  const app = await openSaved(parameters)
  await pressFirst('save-search-item-menu')
  await pressFirst('option-1')
  // Two blanks are a title to the button but not to the validation, which trims them. The sheet
  // therefore stays open for the second attempt.
  fireEvent.change(await screen.findByDisplayValue('Près de moi'), {target: {value: '  '}})
  await pressText('Enregistrer le nom')
  // The field holds only blanks now, so it is found by its placeholder, which is the old title.
  fireEvent.change(screen.getByPlaceholderText('Près de moi'), {target: {value: 'Les Alpes'}})
  await pressText('Enregistrer le nom')
  await screen.findByText('Les Alpes')
  expect(app.saved().parameters).toEqual(parameters)
  // The save button was pressed twice; a single request shows that the blank title wasn't sent.
  expect(app.service.requestsTo('PUT /api/v4/filters/{{pseudo}}/{{time}}')).toHaveLength(1)
})

test('a long search shows six criteria until it is expanded, and removing a criterion can be saved', async () => {
  const switches = {online: '1', picture: '1', distance: '50', recentProfil: '1'}
  // Eight parameters give seven chips, because `minAge` and `maxAge` share one. That is one more
  // than the six shown at first.
  const app = await openSaved({...switches, status: '[1]', country: 'BE', minAge: '25', maxAge: '35'})
  expect(chips()).toHaveLength(6)
  await pressFirst('show-more-criteria')
  // Skips the chips of the four switches. `textContent` is raw text, so the no-break space before
  // the colon has to be written out.
  expect(chips().slice(4)).toEqual([
    'Situation familiale\u00a0: Jamais mariée',
    'Pays\u00a0: Belgique',
    '25 ans - 35 ans',
  ])

  await pressFirst('save-search-item-menu')
  await pressFirst('option-0')
  await screen.findByLabelText('cancel-edit-filter-btn')
  await pressFirst('remove-filter-criteria')
  await pressFirst('submit-edit-filter-btn')
  // The first chip in the editor belongs to `online`, so that is the criterion that disappears,
  // while the others must survive the way through the form and back.
  await until(() => !app.saved().parameters.online)
  expect(app.saved().parameters).toMatchObject({distance: '50', status: '[1]', minAge: '25'})
})

test('after the last criterion was removed in the editor, the change can’t be saved, but cancelled', async () => {
  const app = await openSaved({online: '1'})
  await pressFirst('save-search-item-menu')
  await pressFirst('option-0')
  await pressFirst('remove-filter-criteria')
  // The form now differs from the saved search but has no criterion left. In this state both
  // buttons are shown, with saving disabled.
  await until(() => screen.getByLabelText<HTMLButtonElement>('submit-edit-filter-btn').disabled)
  await pressFirst('cancel-edit-filter-btn')
  await until(() => !screen.queryByLabelText('submit-edit-filter-btn'))
  expect(app.saved().parameters).toEqual({online: '1'})
})

test('saved searches open for a woman with a pass, and lead a woman without one to the plans', async () => {
  await openCriteria('amina')
  await pressText('Recherches enregistrées')
  await screen.findByText(getDico('you_have_x_saved_search', {count: 0}))
  const app = await openCriteria('sarah')
  await pressText('Recherches enregistrées')
  // For her, `withSavedSearches` offers a membership instead of switching the tab.
  await until(() => app.route() === 'ChoosePlanSubscription')
})

// The heading speaks of the person searched for, so amina reads "Il" and karim "Elle".
test.each([
  ['amina', 'Il mesure'],
  ['karim', 'Elle mesure'],
])('%s chooses a height under the heading "%s", which names the smallest and largest height', async (who, heading) => {
  await openCriteria(who)
  await pressText(getDico('search_by_tall'))
  await screen.findByText(heading)
  await screen.findByText(/entre 140 et 250 centimètres/)
})

test('a chosen region keeps its chip after opening the saved searches, and is removed together with its country', async () => {
  const app = await openCriteria('karim')
  await pressText('Rechercher par pays')
  await pressText('France')
  await pressText('Continuer')
  await pressText('Région')
  // The condition yields the list itself once it has entries, and `false` before, so the first
  // region can be taken from the awaited result.
  const [region] = await until(() => app.state.regions.data.length > 0 && app.state.regions.data)
  await pressText(region!.name)
  await pressText('Continuer')
  await pressText('Recherches enregistrées')
  // Opening the saved searches empties the list of regions. Waiting for this makes sure that the
  // chip has to find its name again after the return, rather than still having the old list.
  await until(() => !app.state.regions.data.length)
  fireEvent.click(screen.getByRole('tab', {name: 'Ma recherche'}))
  await screen.findByText(`Région : ${region!.name}`)
  // The first chip is that of the country. Its removal sets the region to null as well, since a
  // region has no meaning without its country.
  await pressFirst('remove-filter-criteria')
  expect(app.state.form.SearchFilterForm?.values).toEqual({country: null, region: null})
})

test('the distance needs the location permission, and is sent together with the position', async () => {
  // With the permission blocked, the switch leads to a prompt, and putting it off must leave the
  // form without a distance.
  permissions.are('location', 'blocked')
  const app = await openCriteria('amina')
  expect(screen.queryByText('Voile')).toBeNull()
  await pressFirst('switch-Autour de moi')
  await pressText('Plus tard')
  expect(chips()).toEqual([])

  permissions.are('location', 'granted')
  location.is(45.76, 4.83)
  await pressFirst('switch-Autour de moi')
  // The query takes the position from the store at the moment of the search, so a press before it
  // arrived would send no latitude.
  await until(() => app.state.geolocation.geolocation.latitude)
  await pressFirst('search-btn')
  await until(() => app.state.discovery.criteria.order === 'AROUNDME')
  // The switch sets a radius of 5, which `queryOf` turns into the range from 0 to 5.
  expect(app.state.discovery.criteria.search).toMatchObject({distance: [0, 5], latitude: 45.76})
})

test.each(['Critères avancés', 'Recherches enregistrées', 'search-btn'])(
  'without membership and free visits, %s leads to the plans',
  async what => {
    const app = await openCriteria('youssef', service => {
      service.member('youssef').visitsLeft = 0
    })
    await until(() => app.state.profil.profil.uuid)
    await (what === 'Recherches enregistrées' ? pressText(what) : pressFirst(what))
    if (what === 'Critères avancés') await pressText('C’est parti')
    await until(() => /Subscription$/.test(app.route()))
    // The route alone wouldn't show whether a search was also sent before the plans opened.
    expect(app.service.requestsTo('GET /api/v4/users/poolnolimit')).toEqual([])
  },
)

test.each([
  ['karim', 'Très pratiquante', 'Très pratiquant'],
  ['amina', 'Très pratiquant', 'Très pratiquante'],
])('%s can choose the answer "%s", and not "%s"', async (as, theirs, own) => {
  await openCriteria(as)
  await pressText('Critères avancés')
  await pressText('Pratique religieuse')
  await screen.findByText(theirs)
  // A text given as a string must match completely, so "Très pratiquant" isn't found inside "Très
  // pratiquante".
  expect(screen.queryByText(own)).toBeNull()
})

test('saved searches that failed to load can be requested again', async () => {
  allowTrouble(/500/)
  await openCriteria('karim', service => {
    service.member('karim').searches = []
    // The request that fails is the one sent when the screen opens, before the tab is pressed. The
    // retry is a second request and succeeds.
    service.failNext('GET /api/v4/filters/{{pseudo}}', {status: 500})
  })
  await pressText('Recherches enregistrées')
  await pressText('Réessayer')
  await screen.findByText('Vous avez 0 recherche enregistrée')
})

test('a range of heights is written in each unit', () => {
  // Feet alone are joined by a space, the other two forms by a dash. For example, 150 cm is about
  // 59 inches, which is 4'11''.
  const texts = [LengthUnit.Meter, LengthUnit.Feet, LengthUnit.Both].map(unit => getHeight([150, 190], unit))
  expect(texts).toEqual(['1m50 - 1m90', "4'11'' 6'3''", "1m50 (4'11'') - 1m90 (6'3'')"])
})

test.each([
  ['Origines', 'GET /api/v4/geonames/origins'],
  ['Pays', 'GET /api/v4/atlas/countries'],
] as const)('the picker "%s" shows that its list failed to load, and can request it again', async (row, endpoint) => {
  // The endpoint keeps failing until `recover()`, so the list can't appear before the retry is
  // pressed.
  const app = await openCriteria('karim', service => service.failAlways(endpoint, {status: 500}))
  await pressText(row)
  await screen.findByText('Réessayer')
  app.service.recover()
  await pressText('Réessayer')
  await screen.findAllByText(/^Maroc/)
  expect(screen.queryByText('Réessayer')).toBeNull()
})
