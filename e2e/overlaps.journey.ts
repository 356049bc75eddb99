/*
 * Scrolls through pages on small screens and asks the browser what lies on top of the words about
 * a member. The question runs inside the page and answers with the covered texts, so the expected
 * result is an empty list. It is put again after each move that can shift the floating buttons:
 * the tour, a trip to the end and back, and short scrolls. The last test visits pages with offers,
 * where the named button must come in sight, and follows the fade at the lower edge.
 */
import type {Page} from 'playwright-core'
import {arriveAt} from './arriveAt'
import {paramsFor} from './everyRoute'
import {goTo, labelInSight, press, untilInSight} from './hands'
import {type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()

/** The labels of the texts over the photo. */
const ABOUT = ['name', 'age', 'location']

/**
 * Runs in the page: the words on which something lies, once all parts are there. What a header, the tabs or the ground of
 * the buttons hides is out of sight.
 */
function findCovered(labels: string[]) {
  // Playwright sends this function to the page as source text, so it can use only its argument and
  // the browser's globals, nothing from this module.
  const isShown = (element: Element) => element.checkVisibility({visibilityProperty: true})
  const profile = [...document.querySelectorAll('[data-testid="profile-scroll"]')].filter(isShown).at(-1)
  const parts = labels.flatMap(label => profile?.querySelector(`[aria-label="${label}"]`) ?? [])
  // `undefined` makes the caller's `until` ask again, whereas even an empty array is truthy and
  // ends the wait.
  if (!profile || parts.length < labels.length) return undefined
  const hides = (element: Element) =>
    element.closest('[role="tablist"], [aria-label="header"], [data-testid="bar-ground"]')
  const isCovered = (text: Element) => {
    const {left, width, top, height} = text.getBoundingClientRect()
    // One covered point is enough. A text at left 20 with a width of 100 is probed at x = 22, 40,
    // 60, 80, 100 and 118, all at half its height.
    return [0.02, 0.2, 0.4, 0.6, 0.8, 0.98].some(share => {
      const hit = document.elementsFromPoint(left + width * share, top + height / 2)
      // The browser lists the topmost element first, so whatever comes before the first element of
      // the profile lies above it. A point outside the window gives an empty list, and the text
      // there doesn't count as covered.
      const above = hit.slice(
        0,
        hit.findIndex(element => profile.contains(element)),
      )
      return above.length > 0 && !above.some(hides)
    })
  }
  // The elements with a `dir` attribute are measured instead of the whole part, whose empty area
  // may well lie under a button. The part itself is included if it has the attribute.
  return parts
    .flatMap(part => [...part.querySelectorAll('[dir]'), ...(part.matches('[dir]') ? [part] : [])])
    .filter(isCovered)
    .map(text => text.textContent)
}

async function expectReadable(page: Page, name: string, parts = [...ABOUT, 'info-block']) {
  // The picture comes before the check, so that it exists when the check fails.
  await journey.picture(page, `overlaps-${name}-${page.viewportSize()!.width}`)
  expect(await until(() => page.evaluate(findCovered, parts))).toEqual([])
}

const floating = (page: Page, label: string) =>
  page.getByTestId('floating-bar').getByLabel(label).filter({visible: true}).last()

const untilAtEnd = (page: Page) =>
  until(() =>
    page
      .getByText('Respect et bienveillance')
      .last()
      .evaluate(text => text.getBoundingClientRect().top < innerHeight),
  )

/** To the end, where the buttons have their place, and back to the top, where they float. */
async function readAndComeBack(page: Page, button: string) {
  const {width, height} = page.viewportSize()!
  // The wheel turns whatever is under the mouse, so the pointer has to be over the page first.
  await page.mouse.move(width / 2, height / 2)
  await page.mouse.wheel(0, 9000)
  await untilAtEnd(page)
  await page.mouse.wheel(0, -9000)
  await floating(page, button).waitFor()
}

describe.each([320, 390])('on a screen %i points wide nothing covers the first words about a member', width => {
  const size = {width, height: width === 320 ? 568 : 844}

  async function openFeed(phone: Phone) {
    const page = await journey.open({size, ...phone})
    await labelInSight(page, 'info-block').waitFor()
    return page
  }

  test('in the feed and on a page of its own, after the tour and once it was read', async () => {
    // `splice(0)` empties the array in place, so the service sees the change. It must happen
    // before the page loads its data.
    journey.service.world.contacts.invitations.splice(0)
    const page = await openFeed({as: 'karim', hasPrompts: true})
    const tour = page.getByLabel('app-tour')
    // Another dialog may come before the tour. Escape closes it, and as nothing is returned then,
    // the loop looks again.
    await until(async () => {
      if (await tour.count()) return true
      if (await page.getByRole('dialog').count()) await page.keyboard.press('Escape')
    })
    for (let step = 0; step < 3; step++) {
      await press(page, 'Suivant')
      // The first two steps leave the page at its end. The third press closes the tour, so there
      // is no such place to wait for.
      if (step < 2) await untilAtEnd(page)
    }
    await tour.waitFor({state: 'detached'})
    await floating(page, 'skip').waitFor()
    await expectReadable(page, 'tour')
    await readAndComeBack(page, 'skip')
    await expectReadable(page, 'feed')
    // The distances add up, as nothing scrolls back in between: the checks happen about 40, 110
    // and 300 points below the top.
    for (const distance of [40, 70, 190]) {
      await page.mouse.wheel(0, distance)
      await page.getByTestId('bar-ground').waitFor()
      await floating(page, 'skip').waitFor()
      await expectReadable(page, `feed-${distance}`)
    }

    await goTo(page, 'Profile', {uuid: 2001})
    await floating(page, 'super-invitation').waitFor()
    await expectReadable(page, 'profile')
    await readAndComeBack(page, 'love')
    await expectReadable(page, 'profile-read')
  })

  test('under an invitation that she has to answer', async () => {
    const {service} = journey
    const sarah = service.member('sarah')
    // The service's initial data must hold a pending invitation to her. Without one, reading
    // `inviter.from` fails.
    const inviter = service.world.contacts.invitations.find(({to, status}) => to === sarah.id && status === 'pending')!
    const page = await openFeed({as: 'sarah'})
    await goTo(page, 'Search', {uuid: inviter.from})
    await page.getByText('vous a envoyé une invitation').waitFor()
    // Only the name, age and place are demanded here, without `info-block`. A part that is absent
    // would keep the check waiting.
    await expectReadable(page, 'invited', ABOUT)
    await goTo(page, 'Profile', {uuid: inviter.from})
    await page.getByRole('button', {name: 'Accepter'}).waitFor()
    await expectReadable(page, 'asked')
  })
})

test('on the smallest phone no button of an offer lies below the edge, and a page that goes on fades there', async () => {
  const page = await journey.open({as: 'youssef', size: {width: 320, height: 568}})
  await labelInSight(page, 'tab-search').waitFor()
  const params = paramsFor({uuid: 0, name: ''})
  for (const [route, name, given] of [
    ['Subscription', 'buy-plan'],
    ['SalePromo', 'take-offer'],
    ['Offer3DaysFree', 'take-offer'],
    ['PromoSubscription', 'take-offer'],
    ['CongratulationPromo', 'J’ai un code promo'],
    ['SuccessSummary', 'Je m’engage'],
    ['Subscription', 'buy-plan', {limitType: 'invitation'}],
  ] as const) {
    // A row without a third entry takes the general parameters of its route. The last row opens
    // `Subscription` a second time with a limit of its own.
    await arriveAt(page, route, given ?? params[route])
    await untilInSight(page.getByRole('button', {name}))
    if (route === 'PromoSubscription') await untilInSight(page.getByText('29,99 €', {exact: true}).last())
    await journey.picture(page, `overlaps-${route}`)
  }

  // The computed opacity is a string, hence `Number`. It is read anew at each call, since it
  // changes with the scrolling.
  const strength = () =>
    page
      .getByTestId('fade')
      .last()
      .evaluate(fade => Number(getComputedStyle(fade).opacity))
  for (const route of ['SuccessSummary', 'VPN'] as const) {
    await arriveAt(page, route)
    await until(async () => (await strength()) === 1)
    // The middle of the 320 × 568 screen.
    await page.mouse.move(160, 284)
    await page.mouse.wheel(0, 9000)
    await until(async () => (await strength()) === 0)
  }
})
