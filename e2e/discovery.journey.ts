/*
 * Checks which members the feed, the newcomers' list and the searches show, and what skips, steps
 * back, visits and boosts do to the service's data. A test first shapes the world through
 * `meetOnly`, `ownsEverything` or direct changes to a member, then opens the app, so that the
 * first answers already carry that state. From then on it compares the name on the page with the
 * names it expects. The page changes some time after a press, so these comparisons poll through
 * `until`.
 */
import type {Page} from 'playwright-core'
import {allowTrouble, type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()

const NEWCOMERS = 'GET /api/v4/users/just-registered'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'

/**
 * Doesn't wait: with no member on the page the result is an empty string. While two elements carry
 * the label, their names are joined by a comma, which normally equals neither of them.
 */
const shownName = async (page: Page) => (await page.getByLabel('name', {exact: true}).allTextContents()).join()
const untilShown = (page: Page, name: string) => until(async () => (await shownName(page)) === name)
/**
 * More than one skip button can be in the page, and a click on a locator with several matches
 * would throw without `first`.
 */
const pressSkip = (page: Page) => page.getByLabel('skip', {exact: true}).first().click()

/** Skips a member. Returns the name of the next one. */
async function skip(page: Page) {
  // Waits for a name before pressing. If `before` were empty, the current member's appearance
  // would pass for the next one.
  const before = await until(() => shownName(page))
  await pressSkip(page)
  // An empty name between two members is falsy, so the polling goes on until a different name is
  // there. Members who follow each other therefore need different names.
  return until(async () => {
    const now = await shownName(page)
    return now !== before && now
  })
}

/** Hides all but `count` members of the other sex, strangers if possible. Returns their names, the newest first. */
function meetOnly(handle: string, count: number) {
  const {world} = journey.service
  const me = journey.service.member(handle)
  const others = world.members.filter(({sex}) => sex !== me.sex)
  // Everybody is hidden first, and the chosen ones are shown again below. Nobody from the initial
  // data can slip into the expected list that way.
  for (const other of others) other.incognito.enabled = true
  // Strangers count 0 and known members 1, so the ascending sort puts strangers in front. With 20
  // strangers and a `count` of 22, two known members fill the rest. If there are too few of both,
  // fewer names come back.
  const isKnown = ({id}: {id: number}) => Number(Boolean(world.contacts.between(me.id, id)))
  const left = others
    .filter(other => world.canMeet(me, other) && !world.contacts.areBlocked(me, other))
    .sort((a, b) => isKnown(a) - isKnown(b))
    .slice(0, count)
  for (const other of left) {
    // A member's own age and country filters can hide them from `me` even when they aren't
    // incognito, so both are switched off too.
    other.incognito.enabled = other.ageFilter.enable = other.countryFilter.enable = false
  }
  // The sort is by `joined`, descending, which is the order in which the tests expect the
  // newcomers. It has to be done anew because the previous sort was by acquaintance.
  return left.sort((a, b) => b.joined.localeCompare(a.joined)).map(({name}) => name)
}

/** A member who owns everything on sale sees no promotion between the members. */
function ownsEverything(handle: string) {
  // Incognito is owned for another 24 hours but switched off, so the member stays visible. The
  // whole object is replaced, and earlier changes to it are lost.
  journey.service.member(handle).incognito = {use: 1, enabled: false, until: Date.now() + 86_400_000}
}

/** The feed works only once the member's own profile has loaded. Then the boost button is disabled. */
async function openFeed(phone: Phone & {as: string}) {
  journey.service.member(phone.as).boosts = 1
  const page = await journey.open(phone)
  await until(() => page.getByLabel('boost-button').isDisabled())
  await until(() => shownName(page))
  return page
}

/**
 * The list is requested in advance when the app starts, and again by the tab. If the first request is still waiting then,
 * the second replaces it. So the tab is opened after the first answer, and a member after the second, since a list that
 * is loaded anew later would start the feed again.
 */
async function openNewcomers(page: Page) {
  // Counts requests that have a status, which means answered ones. A request still on its way
  // would otherwise end the wait too early.
  const answers = () => journey.service.requestsTo(NEWCOMERS).filter(({status}) => status).length
  await until(() => answers() === 1)
  await page.getByLabel('tab-discovery').click()
  await until(() => answers() === 2)
  await page.getByLabel('item-1-JUST_REGISTER').click()
}

test('a list is read through all its pages, one of them late and one failing, and starts again', async () => {
  // The steps below rely on pages of ten: names 0 to 9 come first, 10 to 19 second, and 20 and 21
  // on a short third page.
  const names = meetOnly('karim', 22)
  expect(names).toHaveLength(22)
  ownsEverything('karim')
  const page = await openFeed({as: 'karim'})
  await journey.picture(page, 'feed')
  await openNewcomers(page)
  await untilShown(page, names[0]!)
  const seen = [names[0]]

  // Held while the first member is shown, before the app needs the second page. The first ten
  // members can be read meanwhile.
  const secondPage = journey.service.hold(NEWCOMERS)
  while (seen.length < 10) seen.push(await skip(page))
  // `skip` would wait for the next name, which can't come before the release, so the button is
  // pressed without waiting.
  await pressSkip(page)
  secondPage.release()
  await untilShown(page, names[10]!)
  seen.push(names[10])

  allowTrouble(/status of 500/)
  // Set once the eleventh member is shown, when the second page has arrived, so the failure hits
  // the third.
  journey.service.failAlways(NEWCOMERS, {status: 500})
  while (seen.length < 20) seen.push(await skip(page))
  await pressSkip(page)
  await page.getByText(/réessayer/).waitFor()
  journey.service.recover()
  // The failed press has to leave the twentieth member in place: the first `skip` here is expected
  // to return names[20], the second names[21], and the third names[0], where the list starts
  // again.
  while (seen.length < 23) seen.push(await skip(page))
  expect(seen).toEqual([...names, names[0]])
})

test('a step back costs a credit and leads on to where the member was; promotions come between members', async () => {
  const names = meetOnly('karim', 18)
  ownsEverything('karim')
  // Two credits pay for the two steps back in this test, one from a member and one from a
  // promotion, which is why the count ends at 0.
  Object.assign(journey.service.member('karim'), {backs: 2, superInvitations: 0})
  const page = await openFeed({as: 'karim', os: 'ios'})
  await openNewcomers(page)
  await untilShown(page, names[0]!)
  expect(await skip(page)).toBe(names[1])

  await page.getByLabel('back-profile').click()
  await page.getByText('Seconde chance').waitFor()
  await journey.picture(page, 'feed-last-back')
  await page.getByRole('button', {name: 'Continuer'}).click()
  expect(await shownName(page)).toBe(names[0])
  expect(await skip(page)).toBe(names[1])
  // One credit is left at this point, yet no second step back is offered right after returning to
  // the same member.
  expect(await page.getByLabel('back-profile').count()).toBe(0)

  const promo = page.getByText('Votre invitation est prioritaire')
  let last = names[1]!
  // Skips until a promotion takes the place of a member. `now` is then empty, which ends the loop,
  // and `last` keeps the member shown before the promotion. A name that is empty for a moment
  // between two members doesn't end the wait, since neither `last` nor an empty string counts as
  // news.
  for (let now = last; now; ) {
    last = now
    await pressSkip(page)
    await until(async () => (await promo.count()) || ![last, ''].includes(await shownName(page)))
    now = await shownName(page)
  }
  await journey.picture(page, 'feed-promo')
  await page.getByLabel('back-profile').click()
  await untilShown(page, last)
  // Going on from `last` leads to the next member, so the promotion isn't shown a second time in
  // between.
  expect(await skip(page)).toBe(names[names.indexOf(last) + 1])
  expect(journey.service.member('karim').backs).toBe(0)
})

test('a man without membership is offered one when his free visits are used up', async () => {
  meetOnly('youssef', 8)
  // Fewer visits than the eight members who can be met, so that the visits run out before the feed
  // does.
  journey.service.member('youssef').visitsLeft = 3
  const page = await openFeed({as: 'youssef', brand: 'quorisant'})
  await page.getByLabel('tab-discovery').click()
  await page.getByLabel('item-1-JUST_REGISTER').waitFor()
  await journey.picture(page, 'discovery-free')
  await page.getByLabel('tab-search').click()

  // The plans are recognized by the absence of the tab bar. `isVisible` answers at once, so this
  // is meaningful only after the tabs have been shown, as they have been here.
  const isOnPlans = async () => !(await page.getByLabel('tab-search').isVisible())
  while (!(await isOnPlans())) {
    const before = await shownName(page)
    await pressSkip(page)
    await until(async () => (await isOnPlans()) || (await shownName(page)) !== before)
    // Bounds the loop: if the plans never came, it would otherwise go on skipping until the test's
    // timeout.
    expect(journey.service.requestsTo(PROFILE).length).toBeLessThan(20)
  }
  expect(journey.service.member('youssef').visitsLeft).toBe(0)
})

test('a new phone shows its guides one after the other, and a boost is started from the discovery tab', async () => {
  meetOnly('amina', 12)
  ownsEverything('amina')
  // Has to follow `ownsEverything`, which replaces the object with one that is switched off.
  journey.service.member('amina').incognito.enabled = true
  const page = await journey.open({as: 'amina', hasPrompts: true})
  const dialog = page.getByRole('dialog')
  // Other dialogs may come before the tour. Each round closes one with Escape and returns nothing,
  // which makes `until` try again.
  await until(async () => {
    if (await page.getByLabel('app-tour').count()) return true
    if (await dialog.count()) await page.keyboard.press('Escape')
  })
  await journey.picture(page, 'feed-tour-1')
  const tour = page.getByLabel('app-tour')
  // An upward drag of 200 pixels leaves the first page of the tour, and the button leaves the
  // other two. The intermediate steps make it a movement rather than a single jump.
  await tour.dragTo(tour, {sourcePosition: {x: 200, y: 500}, targetPosition: {x: 200, y: 300}, steps: 5})
  for (const step of [2, 3]) {
    await journey.picture(page, `feed-tour-${step}`)
    await page.getByRole('button', {name: 'Suivant'}).click()
  }
  await page.getByText('Activez ou désactivez ici').waitFor()
  await journey.picture(page, 'feed-incognito-tooltip')
  await page.mouse.click(200, 500)
  await page.getByRole('button', {name: 'Mode Incognito'}).click()
  await journey.picture(page, 'feed-incognito')
  await page.getByLabel('incognito-switch').click()
  await until(() => !journey.service.member('amina').incognito.enabled)

  await page.getByLabel('tab-discovery').click()
  await page.getByLabel('item-1-JUST_REGISTER').waitFor()
  await journey.picture(page, 'discovery')
  await page.getByRole('button', {name: 'Utiliser un Boost'}).click()
  await page.getByRole('timer').scrollIntoViewIfNeeded()
  await journey.picture(page, 'discovery-boosted')
})

test('a search finds the members who match it, and is saved, renamed, edited, run and deleted', async () => {
  const {service} = journey
  const karim = service.member('karim')
  karim.searches = []
  ownsEverything('karim')
  const page = await openFeed({as: 'karim'})
  // Serves country fields alone, since it types into the box with the placeholder for countries.
  // An option's name matches as a part of the text, so `first` settles several hits.
  const choose = async (field: RegExp, option: string, button = 'Continuer') => {
    await page.getByRole('button', {name: field}).click()
    await page.getByPlaceholder('Rechercher un pays').fill(option)
    await page.getByRole('radio', {name: option}).first().click()
    await page.getByRole('dialog').getByRole('button', {name: button}).click()
  }
  // Row 0 opens the criteria for editing and row 1 the title. The menu button is looked up without
  // a name, so exactly one search may be saved.
  const openMenu = async (row: number) => {
    await page.getByLabel('save-search-item-menu').click()
    await journey.picture(page, 'search-menu')
    await page.getByLabel(`option-${row}`).click()
  }
  // Undefined while no name is shown, hence the `?.` in the conditions that poll it.
  const shownMember = async () => {
    const name = await shownName(page)
    return service.world.members.find(member => member.name === name)
  }

  await page.getByLabel('search-filter').click()
  await choose(/^Pays/, 'Belgique')
  await page.getByRole('button', {name: /^Région/}).waitFor()
  await journey.picture(page, 'search-advanced')
  await page.getByLabel('switch-Profils avec photo visible').click()
  await page.getByText('Critères sélectionnés').scrollIntoViewIfNeeded()
  await journey.picture(page, 'search-criteria')
  await page.getByLabel('save-filter-btn').click()
  await page.getByLabel('search-title').fill('Bruxelles')
  await journey.picture(page, 'search-save')
  await page.keyboard.press('Enter')
  await until(() => karim.searches.length)
  await page.getByLabel('search-btn').click()
  await until(async () => (await shownMember())?.country === 'BE')
  await skip(page)
  expect((await shownMember())?.country).toBe('BE')

  await page.getByLabel('search-filter').click()
  await page.getByRole('tab', {name: 'Recherches enregistrées'}).click()
  await openMenu(1)
  await page.getByLabel('search-title').fill('Au nord')
  await page.getByRole('button', {name: 'Enregistrer le nom'}).click()
  await page.getByText('Au nord').waitFor()
  // The new title must leave the parameters alone: `BE` comes from the chosen country and
  // `picture` from the switch for visible photos.
  expect(karim.searches).toMatchObject([{title: 'Au nord', parameters: {country: 'BE', picture: '1'}}])

  await openMenu(0)
  await page.getByLabel('cancel-edit-filter-btn').waitFor()
  await choose(/^Pays/, 'Pays-Bas')
  await page.getByLabel('submit-edit-filter-btn').click()
  await until(() => karim.searches[0]?.parameters.country === 'NL')
  await page.getByText('Pays : Pays-Bas').waitFor()
  await page.getByLabel('filter', {exact: true}).click()
  await until(async () => (await shownMember())?.country === 'NL')

  await page.getByLabel('search-filter').click()
  await page.getByText('Pays : Pays-Bas').waitFor()
  await page.getByRole('tab', {name: 'Recherches enregistrées'}).click()
  const card = page.getByLabel('filter', {exact: true})
  // Dragging the card onto itself, from x 220 to x 20, is a swipe of 200 pixels to the left, which
  // uncovers the delete button.
  await card.dragTo(card, {sourcePosition: {x: 220, y: 20}, targetPosition: {x: 20, y: 20}, steps: 5})
  await journey.picture(page, 'search-swiped')
  await page.getByRole('button', {name: 'Supprimer', exact: true}).click()
  await journey.picture(page, 'search-delete')
  await page.getByRole('button', {name: 'Confirmer la suppression'}).click()
  await page.getByText('Vous avez 0 recherche enregistrée').waitFor()
  expect(karim.searches).toEqual([])
})
