/*
 * Breaks one endpoint at a time and checks that the member is told and can try again. The first
 * table holds steps that send something: each is brought to the point before sending, fails in
 * each kind of outage, and must then reach the next screen. The second holds lists that are loaded
 * when a screen opens, where a button to load again must stand in for the list. Both run against
 * the whole app, opened anew for each row.
 */
import {fireEvent, screen} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {breakDown, isToldInEachOutage, OUTAGES} from '#/app/testing/outages'
import {type App, openApp, type Start, until} from '#/app/testing/renderInApp'
import {allOf, press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'
import {fillForm} from '#/core/store/actions/forms'
import {controls as google} from '#/platform/signIn/googleSignIn'
import type {EndpointName} from '#/service'

const ANSWERS = {entity: 2, signUpLogin: 'Nour', birthday: '1994-03-03', origin: [999], city: 1}
const CONSENTS = {signUpAcceptPolicy: true, signUpAcceptUse: true}

/**
 * One row of the first table. `reach` stops just before the request to `to`, and `send` sets it
 * off. `send` runs many times on the same screen, so it must not rely on anything that a failed
 * attempt uses up.
 */
interface Step {
  to: EndpointName
  start?: Start
  reach(app: App): Promise<unknown>
  send(): Promise<unknown>
  /**
   * The route that proves the success of the last attempt.
   */
  next: string
}

/**
 * Shared by three rows that differ only in the endpoint that fails, because one press of the
 * Google button leads to the check of the identity, the making of the account and the first
 * sign-in.
 */
const withGoogle = {
  async reach(app: App) {
    google.signsIn('nour@example.org')
    await app.navigate('EntityForm')
    app.dispatch(fillForm('signup', {...ANSWERS, ...CONSENTS}))
    await app.navigate('GoogleApplePage')
  },
  send: () => pressLabel('login-google'),
  next: 'Congratulation',
}

const STEPS: Record<string, Step> = {
  'the check of the name': {
    to: 'POST /api/v4/verify/username',
    async reach(app) {
      await app.navigate('AddFirstnameSpecial')
      await type('input-username', 'Nour')
    },
    send: () => press('continue'),
    next: 'BirthdayForm',
  },
  'the look-up of a postal code': {
    to: 'GET /api/v4/atlas/{{country}}/{{zipcode}}/zipcode/cities',
    async reach(app) {
      // The country is part of the path of the look-up, so it has to be in the form before the
      // postal code is sent.
      app.dispatch(fillForm('signup', {country: 'FR'}))
      await app.navigate('ZipcodeForm')
      await type('postal_code', '75011')
    },
    send: () => press('continue'),
    next: 'CityForm',
  },
  'the check of the identity': {to: 'POST /api/v4/authentication/{{type}}', ...withGoogle},
  'the making of the account': {to: 'POST /api/pool/.json', ...withGoogle},
  'the first sign-in': {to: 'GET /api/deeplink/{{userid}}/{{puk}}.json', ...withGoogle},
  'an answer': {
    to: 'PUT /api/v4/profile/{{uuid}}',
    start: {as: 'amina'},
    // Waits until the app has arrived at `Congratulation` before going on, so that this move can't
    // come after the one to the question and replace it.
    async reach(app) {
      NavigationService.resetNavigate('RegisterInfo')
      await until(() => app.route() === 'Congratulation')
      await app.navigate('EnfantsForm')
      await press('children_no')
    },
    send: () => press('continue'),
    next: 'FeelPartnerHasChildren',
  },
}

/**
 * Filling in the country beforehand lets the test continue without choosing from the list.
 */
async function toRegions(app: App) {
  app.dispatch(fillForm('signup', {country: 'DZ'}))
  await app.navigate('CountryForm')
  await press('continue')
  await see('my_region')
}

/**
 * Builds on the way to the regions. The first region will do, since the test needs some region in
 * the path and not a certain one.
 */
async function toTowns(app: App) {
  await toRegions(app)
  await app.atRest()
  fireEvent.click(await until(() => allOf('radio')[0]))
  await press('continue')
}

/**
 * `words` is a text that appears once the list has really loaded.
 */
const LISTS: [name: string, from: EndpointName, open: (app: App) => Promise<unknown>, words: string | RegExp][] = [
  ['origins', 'GET /api/v4/geonames/origins', app => app.navigate('OriginForm'), /Algérie/],
  ['countries', 'GET /api/v4/atlas/countries', app => app.navigate('CountryForm'), /Algérie/],
  ['regions', 'GET /api/v4/atlas/{{country}}/regions', toRegions, /Alger/],
  ['towns', 'GET /api/v4/atlas/{{country}}/{{region}}/cities', toTowns, /Alger/],
]

test.each(Object.entries(STEPS))('a failure of %s is reported, and the next attempt works', async (_name, step) => {
  const app = await openApp(step.start)
  await step.reach(app)
  await isToldInEachOutage(app, [step.to], step.send)
  await step.send()
  await until(() => app.route() === step.next)
})

test.each(LISTS)(
  '%s that fail to load are not shown as an empty list, and can be loaded again',
  async (_, from, open, words) => {
    // The failure is set before the app opens, so that even the earliest request for the list
    // meets it.
    const app = await openApp({prepare: service => service.failAlways(from, {status: 500})})
    await open(app)
    // Each round swaps one fault for the next. The count is taken before the press, and a higher
    // one proves that a new request went out: after 1 request the loop waits for the 2nd. Without
    // it, the button left from the previous round could pass for the result of this one.
    for (const [, fault] of OUTAGES) {
      await see('re_check')
      await app.atRest()
      const asked = app.service.requestsTo(from).length
      app.service.recover()
      breakDown(app.service, [from], fault)
      await press('re_check')
      await until(() => app.service.requestsTo(from).length > asked)
    }
    await app.atRest()
    app.service.recover()
    await press('re_check')
    await app.atRest()
    // The button must go before the words are looked for, so a list shown beside a leftover error
    // doesn't pass.
    await until(() => !shown('re_check').length)
    await screen.findAllByText(words)
  },
)
