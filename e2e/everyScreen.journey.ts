import type {Page} from 'playwright-core'
import {type Navigator, type RouteName, type RouteParams, tabs} from '#/app/navigation/routes'
import {appScreens} from '#/app/shell/navigation/routes'
import {barriersOn} from './barriers'
import {type Phone, setUpJourney, until} from './journey'
import {glance, isRaw} from './restless/glance'

const journey = setUpJourney()

const SMALL = {width: 360, height: 640}
/** In milliseconds, on a very busy machine. */
const LONGEST_TOUR = 900_000

const SENT_TO = {email: 'nour@example.org', phone: ''}
const DOT = 'data:image/gif;base64,R0lGODlhAQABAIAAAP///wAAACwAAAAAAQABAAACAkQBADs='

const paramsFor = (other: {uuid: number; name: string}): Partial<RouteParams> => ({
  CheckSmsCodeForgotPassword: {data: {...SENT_TO, request_id: '1'}},
  ChangeNewPassword: {...SENT_TO, resetToken: '1'},
  EmailDuplicated: {email: SENT_TO.email},
  PreviewPhoto: {data: {name: 'me.gif', uri: DOT}},
  Profile: {uuid: other.uuid},
  Chat: {uuid: other.uuid},
  SendSuperInvitation: {profile: other},
  CallFeedback: {callId: 1, callTime: '04:12', name: other.name},
  Offer3DaysFree: {promoId: 333},
  PromoSubscription: {code: btoa('334')},
  ApplyCodeSuccess: {heading: 'Un mois offert', benefits: ['Invitations illimitées']},
  CardPayment: {paymentInfo: {id: '213', type: 'subs', price: 19.99, localizedPrice: '19,99 €', periodNumber: 1}},
})

/** They don't stay open without a call, a closed service or the answers of a sign-up. Their own journeys open them. */
const NEED_MORE = ['Call', 'Maintenance', 'GoogleApplePage']

const routes = Object.entries(appScreens)
const holders: string[] = routes.flatMap(([, {navigators}]) => navigators)

/** A screen that stands in several navigators counts for the first. */
const screensOf = (...navigators: Navigator[]) =>
  routes
    .filter(([name]) => !holders.includes(name) && !NEED_MORE.includes(name))
    .filter(([, route]) => navigators.includes(route.navigators[0]!))
    .map(([name]) => name as RouteName)

const MAIN = screensOf(...(Object.keys(tabs) as Navigator[]), 'Main')

/** Until the screen is on top with its words and has loaded. One that has moved on by itself is opened again. */
const arriveAt = (page: Page, name: RouteName, params?: object) =>
  until(async () => {
    const seen = await page.evaluate(glance)
    if (seen.route !== name) await page.evaluate(to => device.navigation.open(to.name, to.params), {name, params})
    return seen.route === name && seen.texts.length > 0 && seen.spinners.length === 0
  })

test.each<{who: string; phone: Phone; screens: RouteName[]; partner?: string}>([
  {who: 'visitor', phone: {size: SMALL}, screens: screensOf('AuthStack', 'Root')},
  {who: 'newcomer', phone: {as: 'sarah', brand: 'quorisant', size: SMALL}, screens: screensOf('RegisterInfo')},
  {who: 'woman', phone: {as: 'amina', os: 'ios'}, screens: MAIN},
  {who: 'man', phone: {as: 'youssef', size: SMALL}, screens: MAIN, partner: 'salma'},
])(
  'no screen of a $who is blank, shows a raw text or bars a screen reader',
  async ({who, phone, screens, partner = 'karim'}) => {
    const {id, name} = journey.service.member(partner)
    const params = paramsFor({uuid: id, name})
    const page = await journey.open(phone)
    await page.getByLabel(phone.as ? 'tab-search' : 'login-button').waitFor()
    await page.waitForFunction(() => device.navigation)

    const faults: string[] = []
    for (const screen of screens) {
      // Screens that pile up would slow the page down.
      if (screens === MAIN) await page.evaluate(() => device.navigation.open('MyAccount'))
      await arriveAt(page, screen, params[screen])
      await journey.picture(page, `every-${who}-${screen}`)
      const {texts} = await page.evaluate(glance)
      faults.push(...[...texts.filter(isRaw), ...(await barriersOn(page))].map(fault => `${screen} ${fault}`))
    }
    expect(faults).toEqual([])
  },
  LONGEST_TOUR,
)
