/*
 * Drives the discovery screens against a service that is broken on purpose, and checks that a
 * failure is told or can be retried and that typed or chosen input survives it. A test opens the
 * app as one member, breaks endpoints, acts on the screen, then lets the service recover and looks
 * for the loaded content. When the break happens matters: broken in `prepare`, the first load
 * fails; broken after `openAtRest`, the data loaded so far stays in the store.
 */
import {fireEvent, screen} from '@testing-library/react'
import {ListUserService} from '#/app/config/ListUserService'
import {breakDown, isToldInEachOutage, OUTAGES} from '#/app/testing/outages'
import {openApp, type Start, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import type {EndpointName} from '#/service'

/**
 * The placeholder covers the signed-in member's own profile as well as those of the feed, so
 * breaking it affects both.
 */
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const SEARCHES = 'GET /api/v4/filters/{{pseudo}}'
/**
 * In the order of `DISCOVERY_LISTS`, so `LISTS[1]` is the online list and `LISTS[3]` the just
 * registered one.
 */
const LISTS = (['recommend', 'online', 'reverse-match', 'just-registered'] as const).map(
  list => `GET /api/v4/users/${list}` as const,
)

const shownName = () => screen.queryByLabelText('name')?.textContent

afterEach(() => ListUserService.reset())

/**
 * Needs the own profile to load: with `PROFILE` broken in `prepare`, the first wait would not end.
 */
async function openAtRest(start?: Start) {
  const app = await openApp({as: 'karim', ...start})
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  return app
}

describe.each(OUTAGES)('with %s', (_name, fault) => {
  test('the feed and the discovery tab offer to load their lists again', async () => {
    const app = await openAtRest({prepare: service => breakDown(service, LISTS, fault)})
    await screen.findByText('Réessayer')
    await app.navigate('Discovery')
    // The feed has already requested this list while the app opened, so the second request is the
    // one made by the tab.
    await until(() => app.service.requestsTo(LISTS[3]!).length === 2)
    await app.atRest()
    // One button belongs to the feed and one to the tab.
    await until(() => screen.queryAllByText('Réessayer').length === 2)

    app.service.recover()
    // Only the online list fails now, so the retry fills the other lists while the button stays
    // for this one.
    breakDown(app.service, [LISTS[1]!], fault)
    await pressText('Réessayer')
    await screen.findByLabelText('item-1-JUST_REGISTER')
    await app.atRest()
    app.service.recover()
    await pressText('Réessayer')
    await screen.findByLabelText('item-1-ONLINE')
  })

  test('a member of the feed and the saved searches can be requested again', async () => {
    const app = await openAtRest()
    // Emptied so that the text with 0 searches, expected at the end, is the right one.
    app.service.member('karim').searches = []
    breakDown(app.service, [PROFILE, SEARCHES], fault)
    // The first of the two was preloaded, so only the second one fails.
    for (const member of app.state.recommendUsers.data.slice(1, 3)) {
      await pressFirst('skip')
      await until(() => shownName() === member.name)
    }
    await screen.findByText('Réessayer')
    await app.navigate('SearchFilter')
    await pressText('Recherches enregistrées')
    await until(() => screen.queryAllByText('Réessayer').length === 2)

    app.service.recover()
    // Clicks the button of the feed's member and that of the saved searches; the two texts below
    // show that both have loaded.
    for (const retry of screen.getAllByText('Réessayer')) fireEvent.click(retry)
    await screen.findByText('Vous avez 0 recherche enregistrée')
    await screen.findByText('À propos de moi')
  })
})

test('a failed search is reported, and its criteria are kept', async () => {
  const app = await openAtRest()
  await app.navigate('SearchFilter')
  await pressFirst('switch-En ligne')
  // The action runs again for each outage, so it first returns to the form. The chip it waits for
  // is the criterion switched on above.
  await isToldInEachOutage(app, ['GET /api/v4/users/poolnolimit'], async () => {
    await app.navigate('SearchFilter')
    await screen.findByLabelText('save-search-item')
    await pressFirst('search-btn')
  })
})

test('a failure to save, rename or delete a search is reported', async () => {
  const app = await openAtRest({
    prepare(service) {
      service.member('karim').searches = [{time: '1', title: 'Près de moi', parameters: {online: '1'}}]
    },
  })
  /** Checks that the sheet stays open, so that the typed title can be sent again. */
  async function failsToSave(endpoint: EndpointName, button: string) {
    fireEvent.change(await screen.findByLabelText('search-title'), {target: {value: 'Lyon'}})
    // Reading the searches is broken along with the changing request, so a reload can't hide the
    // failure.
    await isToldInEachOutage(app, [endpoint, SEARCHES], () => pressText(button))
    expect(screen.getByLabelText<HTMLInputElement>('search-title').value).toBe('Lyon')
  }
  // Row 1 of the menu renames the search and row 2 deletes it, as used below.
  const choose = async (row: number) => {
    await pressFirst('save-search-item-menu')
    await pressFirst(`option-${row}`)
  }

  await app.navigate('SearchFilter')
  await pressFirst('switch-En ligne')
  await pressFirst('save-filter-btn')
  await failsToSave('POST /api/v4/filters/{{pseudo}}', 'Enregistrer')
  // The title is still in the field, so pressing the button again is enough, and the sheet closes
  // on success.
  await pressText('Enregistrer')
  await until(() => !screen.queryByLabelText('search-title'))
  expect(app.service.member('karim').searches.map(({title}) => title)).toContain('Lyon')
  await pressText('Recherches enregistrées')
  await choose(1)
  await failsToSave('PUT /api/v4/filters/{{pseudo}}/{{time}}', 'Enregistrer le nom')
  await pressFirst('close')
  await until(() => !screen.queryByLabelText('search-title'))
  await isToldInEachOutage(app, ['DELETE /api/v4/filters/{{pseudo}}/{{time}}', SEARCHES], async () => {
    await choose(2)
    await pressText('Confirmer la suppression')
    await until(() => !screen.queryByText('Confirmer la suppression'))
  })
  // Throws if the row is gone, so it proves that neither the rename nor the deletion took effect
  // on the screen.
  screen.getByText('Près de moi')
})

test('a failure to start a boost is reported', async () => {
  const app = await openAtRest()
  await app.navigate('Discovery')
  await isToldInEachOutage(app, ['PUT /api/v4/profile/{{uuid}}', PROFILE], () => pressText('Utiliser un Boost'))
})

test('a skip requests the member’s own profile again if it never loaded', async () => {
  // Doesn't use `openAtRest`, which waits for the very profile that fails here.
  const app = await openApp({as: 'karim', prepare: service => breakDown(service, [PROFILE], {status: 500})})
  await screen.findByText('Réessayer')
  await app.atRest()
  app.service.recover()
  await pressFirst('skip')
  await until(() => app.state.monprofil.monprofil.uuid)
  // The first skip went into reloading the own profile, so this one is expected to lead to the
  // second recommended member, at index 1.
  await pressFirst('skip')
  await until(() => shownName() === app.state.recommendUsers.data[1]!.name)
})
