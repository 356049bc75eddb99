/*
 * Opens each screen that a visitor, a newcomer, a woman and a man can reach by name, takes its
 * picture, and searches it for raw texts and for barriers to a screen reader. Faults are collected
 * over the whole tour and compared once at the end, so one run reports them for all screens.
 */
import type {RouteName} from '#/app/navigation/routeTypes'
import {arriveAt} from './arriveAt'
import {barriersOn} from './barriers'
import {paramsFor, screensFor} from './everyRoute'
import {type Phone, setUpJourney} from './journey'
import {glance, isRaw} from './restless/glance'

const journey = setUpJourney()

const SMALL = {width: 360, height: 640}
/** In milliseconds, on a very busy machine. */
const LONGEST_TOUR = 900_000

test.each<{who: string; phone: Phone; screens: RouteName[]; partner?: string}>([
  {who: 'visitor', phone: {size: SMALL}, screens: screensFor.visitor},
  {who: 'newcomer', phone: {as: 'sarah', brand: 'quorisant', size: SMALL}, screens: screensFor.newcomer},
  {who: 'woman', phone: {as: 'amina', os: 'ios'}, screens: screensFor.member},
  {who: 'man', phone: {as: 'youssef', size: SMALL}, screens: screensFor.member, partner: 'salma'},
])(
  'no screen of a $who is blank, shows a raw text or is inaccessible to a screen reader',
  async ({who, phone, screens, partner = 'karim'}) => {
    const {id, name} = journey.service.member(partner)
    const params = paramsFor({uuid: id, name})
    const page = await journey.open(phone)
    // A phone without a member starts at the login. For the others, the search tab tells that the
    // app is ready.
    await page.getByLabel(phone.as ? 'tab-search' : 'login-button').waitFor()
    await page.waitForFunction(() => device.navigation)

    const faults: string[] = []
    for (const screen of screens) {
      // Screens that pile up would slow the page down.
      if (screens === screensFor.member) await page.evaluate(() => device.navigation.open('MyAccount'))
      await arriveAt(page, screen, params[screen])
      await journey.picture(page, `every-${who}-${screen}`)
      const {texts} = await page.evaluate(glance)
      // Each fault starts with the name of its screen, as the final list mixes all of them.
      faults.push(...[...texts.filter(isRaw), ...(await barriersOn(page))].map(fault => `${screen} ${fault}`))
    }
    expect(faults).toEqual([])
  },
  LONGEST_TOUR,
)
