/*
 * Drives a page of sample components in a browser and checks how carousels, tabs, lists, popups
 * and dialogs answer to mouse, finger and keyboard. A test opens the page, brings the component it
 * needs into view, acts on it and then waits for something visible, such as a "Pressed:" or
 * "Chosen:" text or a new position. Things move while they are being measured, so positions that
 * change are polled with until instead of being read once. Most coordinates count on a screen 390
 * wide and 844 high, whose middle is x 195.
 */
import type {Locator, Page} from 'playwright-core'
import {button, dragByFinger, dragByMouse, middleOf} from './hands'
import {type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()
/**
 * The phone's own settings are spread last, so they win over the query given here.
 */
const openKit = (phone?: Phone) => journey.open({query: {page: 'kit'}, ...phone})
/**
 * Playwright gives null for an element that is not visible, and the `!` only quiets the compiler.
 * Call this for something that is already drawn.
 */
const boxOf = async (thing: Locator) => (await thing.boundingBox())!

/**
 * Scrolls first and measures after, because the drags work with coordinates of the window and do
 * not bring their target into view themselves.
 */
async function centre(thing: Locator) {
  await thing.evaluate(node => node.scrollIntoView({block: 'center'}))
  return middleOf(thing)
}

/** Waits until that slide is the current one and rests in the middle. */
const slideShows = (page: Page, name: string) =>
  until(async () => Math.abs((await middleOf(button(page, name))).x - 195) < 1)

// Both tests run once per hand. The name of the hand also goes into the picture names, which keeps
// the two runs from overwriting each other.
describe.each([
  ['mouse', dragByMouse],
  ['finger', dragByFinger],
])('with the %s', (hand, drag) => {
  test('carousels and tabs turn without pressing anything, and let the page scroll', async () => {
    const page = await openKit({hasMotion: true})
    const from = await centre(button(page, 'Photo 0'))
    // From x 310, a stroke of 240 to the left ends at 70, still on the screen. Started in the
    // middle, at 195, it would end at -45.
    await drag(page, {...from, x: 310}, -240, 0)
    await slideShows(page, 'Photo 1')
    // The stroke began and ended on a slide that is itself a button, yet it must not count as a
    // press. The click further down shows that a real press does.
    await page.getByText('Pressed: nothing').waitFor()
    await journey.picture(page, `kit-carousels-${hand}`)
    await button(page, 'Photo 1').click()
    await page.getByText('Pressed: Photo 1').waitFor()

    // Dragging the first slide down asks for the one before it, so this carousel has to run round
    // from 0 to 4.
    await drag(page, await centre(button(page, 'Upright 0')), 0, 70)
    await button(page, 'Upright 4').waitFor()

    await drag(page, {...(await centre(page.getByText('Page Profil'))), x: 310}, -240, 0)
    await page.getByRole('tab', {name: 'Photos', selected: true}).waitFor()
    await journey.picture(page, `kit-tabs-${hand}`)

    // An upward stroke on a sideways carousel belongs to the page. Of its 150, more than 100 must
    // arrive as scrolling, which leaves room for a part lost at the start.
    const before = await centre(button(page, 'Photo 1'))
    await drag(page, before, 0, -150)
    await until(async () => (await middleOf(button(page, 'Photo 1'))).y < before.y - 100)
  })

  test('a long list draws only what is near, scrolls either way up, and is pulled to refresh', async () => {
    const page = await openKit()
    const row = (number: number) => button(page, `Row ${number}`)
    await button(page, 'FlatList').click()
    await row(0).hover()
    await drag(page, await middleOf(row(1)), 0, 220)
    await page.getByText('Reloads: 1').waitFor()
    await journey.picture(page, `kit-list-${hand}`)

    // Wheels on in each round until row 20 has left the document and a row with three digits is in
    // it. So the list must remove rows behind it, not just add new ones.
    await until(async () => {
      await page.mouse.wheel(0, 2000)
      return !(await row(20).count()) && (await page.getByText(/^Row \d{3}$/).count())
    })
    expect(await page.getByText(/^Row \d+$/).count()).toBeLessThan(150)
    await page.keyboard.press('Escape')

    // An inverted list starts with row 0 at the bottom, so pulling down is the direction that has
    // further rows to show.
    await button(page, 'FlatList, inverted').click()
    await row(5).hover()
    const before = await middleOf(row(5))
    await drag(page, before, 0, 150)
    await until(async () => (await middleOf(row(5))).y > before.y + 100)
  })
})

test('carousels turn by keys, arrows and thumbnails, and by themselves', async () => {
  const page = await openKit()
  await button(page, 'Photo 0').focus()
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('ArrowRight')
  await slideShows(page, 'Photo 2')
  // Focus began on Photo 0. Enter has to press Photo 2, so Tab must lead to the slide shown now.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await page.getByText('Pressed: Photo 2').waitFor()
  await page.getByLabel('thumbnail-4').click()
  await slideShows(page, 'Photo 4')
  await page.getByLabel('previous-slide').press('Enter')
  await slideShows(page, 'Photo 3')

  // Nothing touches this carousel. A Benefit other than 0 is proof that it turned by itself, and
  // the range leaves open how far it has come.
  await page.getByRole('button', {name: /Benefit [1-4]/}).waitFor()
  await page.getByRole('tab', {name: 'Valeurs'}).press('Space')
  await until(async () => Math.abs((await middleOf(page.getByText('Page Valeurs'))).x - 195) < 1)
})

test('a popup opens next to its button, fully visible, and reacts to finger, mouse and keys', async () => {
  const page = await openKit()
  const [first, last] = [page.getByLabel('option-0'), page.getByLabel('option-2')]
  // The first option gives the left, top and right edges and the last one the bottom, so two boxes
  // cover the height of the whole list.
  async function isInSight() {
    const [top, bottom] = [await boxOf(first), await boxOf(last)]
    return top.x >= 0 && top.y >= 0 && top.x + top.width <= 390 && bottom.y + bottom.height <= 844
  }

  const corner = page.getByLabel('popup-bottomLeft')
  const anchor = await centre(corner)
  await corner.tap()
  await until(isInSight)
  // Measured from the middle of the button to the top of the option: with the middle at 400, the
  // option must start between 410 and 430.
  expect((await boxOf(first)).y - anchor.y).toBeGreaterThan(10)
  expect((await boxOf(first)).y - anchor.y).toBeLessThan(30)
  await journey.picture(page, 'kit-popup')
  await last.tap()
  await page.getByText('Chosen: Supprimer').waitFor()
  // The next popup uses the same option labels, so this one must be gone before isInSight can say
  // anything about the next.
  await first.waitFor({state: 'detached'})

  const edge = page.getByLabel('popup-bottom', {exact: true})
  // Puts the button at the lower edge, where a popup below it would have no room and has to be
  // placed elsewhere.
  await edge.evaluate(node => node.scrollIntoView({block: 'end'}))
  await edge.click()
  await until(isInSight)
  await until(async () => {
    // A press is ignored until the popup has finished opening.
    await page.mouse.click(300, 100)
    return !(await first.count())
  })

  await edge.press('Enter')
  await until(isInSight)
  // The page still says "Chosen: Supprimer" from the first popup, so the other text expected here
  // can only come from these keys.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await page.getByText('Chosen: Marquer comme lu').waitFor()
})

test('on a desktop, where the phone is in the middle of the window, a popup opens next to its button too', async () => {
  const page = await openKit({size: {width: 1280, height: 1000}})
  const opener = page.getByLabel('popup-bottom', {exact: true})
  const anchor = await centre(opener)
  await opener.click()
  // The middle of the button must lie between the option's left and right edges. A popup placed
  // without the phone's offset inside the window would fail this.
  await until(async () => {
    const {x, y, width} = await boxOf(page.getByLabel('option-0'))
    return x < anchor.x && anchor.x < x + width && y > anchor.y && y < anchor.y + 30
  })
})

test.each([
  {width: 390, height: 844},
  {width: 320, height: 568},
])('every dialog can be left by a visible button on a phone $width wide', async size => {
  const page = await openKit({size})
  // Maps the button that opens a dialog to the accessible name of the button that leaves it.
  const waysOn = {
    ConfirmModal: 'submit',
    'ConfirmModal, red and upright': 'cancel',
    CenterInfoModal: 'J’ai compris',
    GeolocationModal: 'Plus tard',
    NewDesignModal: 'icon-back',
    'NewDesignModal, with headings': 'icon-back',
    'NewDesignModal, full screen': 'icon-back',
  }
  for (const [name, wayOn] of Object.entries(waysOn)) {
    await button(page, name).click()
    // Searched inside the dialog, so a button of the same name on the page behind is not taken for
    // the way out.
    const way = page.getByRole('dialog').getByRole('button', {name: wayOn})
    await way.waitFor()
    await journey.picture(page, `kit-dialog-${size.width}-${name.replace(/\W+/g, '-')}`)
    await way.tap()
    await way.waitFor({state: 'detached'})
  }
})
